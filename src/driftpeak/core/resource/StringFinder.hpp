// The texts of one section, found by key, by resource id, by the text itself and by its beginning. They stay
// packed as the localisation file holds them.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "driftpeak/core/resource/LocalizationSection.hpp"

namespace driftpeak::core {

// Positions in a section's list of texts, which is sorted without regard to case.
struct LocalizerIndexRange {
    std::string sectionName;  // set by whoever asked for the range
    std::string search;       // the beginning that was searched for, if the caller keeps it here
    std::int32_t start = -1;
    std::int32_t end = -1;

    bool IsFound() const { return start >= 0; }
    std::int32_t Length() const { return IsFound() ? end - start + 1 : 0; }
    // Shortens the range from its end. It can't grow.
    void SetLength(std::int32_t length) {
        if (length <= 0)
            start = end = -1;
        else if (length < Length())
            end = start + length - 1;
    }
};

class StringFinder {
public:
    // Whatever the section's indexes claim to lie outside of its blocks reads as an empty text.
    explicit StringFinder(std::shared_ptr<const LocalizationSection> section);

    std::optional<std::string_view> GetString(std::string_view key) const;
    std::optional<std::string_view> GetStringByResourceId(double id) const;

    // Finds the text without regard to case.
    std::optional<double> GetResourceIdFromString(std::string_view text) const;
    LocalizerIndexRange GetStringIndexRange(std::string_view prefix) const;
    std::vector<std::string> GetStringFromIndexRange(const LocalizerIndexRange& range) const;

private:
    struct SortedText {
        std::string_view text;
        double resourceId;
    };

    // The first text that does not come before the given one.
    std::vector<SortedText>::const_iterator FindPlace(const std::string& lowerCaseText) const;

    std::shared_ptr<const LocalizationSection> mSection;
    std::unordered_map<std::string_view, std::string_view> mTextsByKey;
    std::unordered_map<double, std::string_view> mTextsByResourceId;
    std::vector<SortedText> mSortedTexts;
};

}  // namespace driftpeak::core

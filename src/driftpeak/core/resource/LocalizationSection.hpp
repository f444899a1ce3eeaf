// One section of a localisation file: two blocks of packed keys and texts, and indexes that point into them.
//
// An entry of a block is its length in two bytes and as many bytes of UTF-8; an offset is where an entry
// begins.
#pragma once

#include <string>
#include <vector>

#include "platform/record/Record.hpp"

namespace driftpeak::core {

struct LocalizedText {
    std::string key;  // or a resource id as text: then the text is found by that number
    std::string text;
};

struct LocalizationSection : platform::Record {
    RECORD(LocalizationSection)
    std::string sectionName;
    std::string cultureCode;
    std::vector<std::int32_t> sortedByUTF;      // offsets of the texts, ordered by their lower-case form
    std::vector<double> resourceIdSortedByUTF;  // the resource ids of these texts
    std::vector<std::vector<std::int32_t>> sortedByGuid;  // for each text, the offset of its key and its own
    std::vector<std::vector<double>> sortedByResourceId;  // for each text, its resource id and its offset
    platform::ByteArray guid;
    platform::ByteArray string;

    // Throws if two texts have the same key, or if a text is too long.
    static std::shared_ptr<LocalizationSection> Pack(const std::string& name, const std::string& cultureCode,
                                                     const std::vector<LocalizedText>& texts);
};

}  // namespace driftpeak::core

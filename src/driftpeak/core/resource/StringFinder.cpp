/*
 * Turns the packed blocks of one section into two hash maps and a sorted list, all in the
 * constructor, and answers every lookup from these. The texts are views into the blocks, which
 * stay alive because the shared pointer to the section is kept; strings are copied only when a
 * range is read out. The lookups by text and by beginning share one binary search, so they rely on
 * the file's list being in lower-case order already.
 */
#include "driftpeak/core/resource/StringFinder.hpp"

#include <algorithm>

#include "platform/base/Bytes.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using platform::ToLower;
using tovra::Log;

namespace {

// An entry is a length of two bytes, high byte first, and then as many bytes of text: 0x01 0x02
// announces 258 bytes. The condition is written as a negation so that an offset that is not a
// number fails it too.
std::string_view ReadEntry(const platform::ByteArray& block, double offset) {
    if (!(offset >= 0 && offset + 2 <= static_cast<double>(block.size()))) return {};
    const auto start = static_cast<std::size_t>(offset);
    const auto byteAt = [&](std::size_t position) { return std::to_integer<std::size_t>(block[position]); };
    const std::size_t length = byteAt(start) << 8 | byteAt(start + 1);
    // The subtraction can't wrap below zero, as the first check has left room for the two length
    // bytes.
    if (length > block.size() - start - 2) return {};
    return platform::AsText(block).substr(start + 2, length);
}

}  // namespace

StringFinder::StringFinder(std::shared_ptr<const LocalizationSection> section)
    : mSection(std::move(section)) {
    const auto textAt = [this](double offset) { return ReadEntry(mSection->string, offset); };
    // Of two entries with the same key the first one stays, since try_emplace does not overwrite.
    // The same holds for resource ids below.
    for (const auto& pair : mSection->sortedByGuid)
        if (pair.size() == 2) mTextsByKey.try_emplace(ReadEntry(mSection->guid, pair[0]), textAt(pair[1]));
    for (const auto& pair : mSection->sortedByResourceId)
        if (pair.size() == 2) mTextsByResourceId.try_emplace(pair[0], textAt(pair[1]));
    // Text and id belong together by position, so the shorter list sets the limit.
    const std::size_t count = std::min(mSection->sortedByUTF.size(), mSection->resourceIdSortedByUTF.size());
    for (std::size_t i = 0; i < count; ++i)
        mSortedTexts.push_back({textAt(mSection->sortedByUTF[i]), mSection->resourceIdSortedByUTF[i]});
}

std::optional<std::string_view> StringFinder::GetString(std::string_view key) const {
    const auto found = mTextsByKey.find(key);
    if (found == mTextsByKey.end()) return std::nullopt;
    return found->second;
}

std::optional<std::string_view> StringFinder::GetStringByResourceId(double id) const {
    const auto found = mTextsByResourceId.find(id);
    if (found == mTextsByResourceId.end()) return std::nullopt;
    return found->second;
}

std::vector<StringFinder::SortedText>::const_iterator StringFinder::FindPlace(
    const std::string& lowerCaseText) const {
    return std::ranges::lower_bound(mSortedTexts, lowerCaseText, {},
                                    [](const SortedText& entry) { return ToLower(entry.text); });
}

std::optional<double> StringFinder::GetResourceIdFromString(std::string_view text) const {
    const std::string searched = ToLower(text);
    const auto found = FindPlace(searched);
    if (found == mSortedTexts.end() || ToLower(found->text) != searched) return std::nullopt;
    return found->resourceId;
}

LocalizerIndexRange StringFinder::GetStringIndexRange(std::string_view prefix) const {
    const std::string searched = ToLower(prefix);
    const auto first = FindPlace(searched);
    // Texts with the same beginning lie side by side in the sorted list, so their end can be found
    // by halving as well. With "bus", "Car", "Carpet", "dog" and the prefix "car", first is at 1
    // and behind at 3, which gives the range 1 to 2.
    const auto behind = std::partition_point(first, mSortedTexts.end(), [&](const SortedText& entry) {
        return ToLower(entry.text).starts_with(searched);
    });
    if (first == behind) return {};
    const auto positionOf = [this](auto entry) {
        return static_cast<std::int32_t>(entry - mSortedTexts.begin());
    };
    return {.start = positionOf(first), .end = positionOf(behind) - 1};
}

std::vector<std::string> StringFinder::GetStringFromIndexRange(const LocalizerIndexRange& range) const {
    const auto isInvalid = [&](const char* name, std::int32_t position) {
        if (position >= 0 && position < std::ssize(mSortedTexts)) return false;
        Log::Report("StringFinder::GetStringFromIndexRange",
                    std::string("The ") + name + " value is invalid : " + std::to_string(position),
                    Log::ERROR);
        return true;
    };
    // A range that was not found starts at -1, so it is logged and gives no texts.
    if (isInvalid("Start", range.start) || isInvalid("End", range.end)) return {};
    std::vector<std::string> texts;
    for (std::int32_t i = range.start; i <= range.end; ++i) texts.emplace_back(mSortedTexts[i].text);
    return texts;
}

}  // namespace driftpeak::core

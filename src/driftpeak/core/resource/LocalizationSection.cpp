/*
 * Packs keyed texts into one section. The texts go into their block in the order given, while
 * sorted containers gather the offsets; the indexes are then written from these containers and so
 * come out sorted.
 */
#include "driftpeak/core/resource/LocalizationSection.hpp"

#include <map>
#include <stdexcept>

#include "platform/base/Bytes.hpp"
#include "platform/base/Text.hpp"
#include "platform/record/Describe.hpp"

namespace driftpeak::core {

DESCRIBE_RECORD(LocalizationSection, platform::Record, platform::UNNAMED, sectionName, cultureCode,
                sortedByUTF, resourceIdSortedByUTF, sortedByGuid, sortedByResourceId, guid, string)

namespace {

constexpr double NO_RESOURCE_ID = -1;

// Adds an entry, and gives its offset.
std::int32_t AppendEntry(platform::ByteArray& block, const std::string& text) {
    // The length must fit into two bytes, so 65535 is the most. It counts bytes of UTF-8, not
    // characters.
    if (text.size() > 0xFFFF)
        throw std::length_error("Too long for a localisation file: " + text.substr(0, 100));
    const auto offset = static_cast<std::int32_t>(block.size());
    // The high byte goes first: a text of 300 bytes begins with 0x01, 0x2C.
    block.push_back(static_cast<std::byte>(text.size() >> 8));
    block.push_back(static_cast<std::byte>(text.size()));
    const auto bytes = platform::AsBytes(text);
    block.insert(block.end(), bytes.begin(), bytes.end());
    return offset;
}

double ToResourceId(const std::string& key) {
    // Only digits make a number, so "-1" stays a key and no parsed id can equal NO_RESOURCE_ID.
    const bool isNumber = !key.empty() && key.find_first_not_of("0123456789") == std::string::npos;
    return isNumber ? platform::TextToNumber(key) : NO_RESOURCE_ID;
}

}  // namespace

std::shared_ptr<LocalizationSection> LocalizationSection::Pack(const std::string& name,
                                                               const std::string& cultureCode,
                                                               const std::vector<LocalizedText>& texts) {
    auto section = std::make_shared<LocalizationSection>();
    section->sectionName = name;
    section->cultureCode = cultureCode;

    struct Entry {
        std::int32_t offset;
        double resourceId;
    };
    // A multimap, because different keys may have the same text. Texts that are equal in lower
    // case keep the order in which they were given.
    std::multimap<std::string, Entry> byText;
    std::map<std::string, std::int32_t> byKey;
    std::map<double, std::int32_t> byResourceId;
    for (const LocalizedText& text : texts) {
        const Entry entry{AppendEntry(section->string, text.text), ToResourceId(text.key)};
        byText.emplace(platform::ToLower(text.text), entry);
        // A text is indexed by its key or by its resource id, not by both. Ids are compared as
        // numbers, so "7" and "007" count as the same one and throw.
        const bool isNew = entry.resourceId == NO_RESOURCE_ID
                               ? byKey.emplace(text.key, entry.offset).second
                               : byResourceId.emplace(entry.resourceId, entry.offset).second;
        if (!isNew) throw std::invalid_argument("Two texts for " + text.key + " in " + name);
    }

    for (const auto& [text, entry] : byText) {
        section->sortedByUTF.push_back(entry.offset);
        section->resourceIdSortedByUTF.push_back(entry.resourceId);
    }
    // Only here is the key block filled, in sorted order; texts with a resource id leave nothing
    // in it.
    for (const auto& [key, offset] : byKey)
        section->sortedByGuid.push_back({AppendEntry(section->guid, key), offset});
    for (const auto& [id, offset] : byResourceId)
        section->sortedByResourceId.push_back({id, static_cast<double>(offset)});
    return section;
}

}  // namespace driftpeak::core

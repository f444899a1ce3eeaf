/*
 * Keeps each dictionary together with an index of its phrases. A lookup first finds the dictionary
 * by id, then searches the index or the dictionary's groups. The two `Find` methods do the first
 * step, and the one that takes an operation's name also logs a miss. Dictionaries are shared with
 * the caller and not changed here.
 */
#include "driftpeak/core/dictionary/DictionaryCacheLogic.hpp"

#include <ranges>

#include "platform/base/Text.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using tovra::Log;

namespace {

void Report(const char* operation, const std::string& message, Log::Level level) {
    Log::Report(std::string("DictionaryCacheLogic::") + operation, message, level);
}

}  // namespace

// The dictionary must not be null, as its phrases are read at once.
void DictionaryCacheLogic::PutDictionary(std::shared_ptr<const DictionaryObject> dictionary) {
    // Compares pointers, not ids: the same object is refused, but another one with the same id
    // becomes a second entry.
    if (std::ranges::find(mDictionaries, dictionary, &Entry::dictionary) != mDictionaries.end())
        return Report("PutDictionary", "Dictionary already in cache", Log::NORMAL);
    // The parameter is empty after the move, so the loop below reads the phrases through the
    // entry.
    Entry& entry = mDictionaries.emplace_back(std::move(dictionary));
    for (const auto& phrase : entry.dictionary->phrases)
        if (phrase) entry.phrases.Put(phrase);
}

void DictionaryCacheLogic::RemoveDictionary(std::int32_t dictionaryId) {
    // If two entries have id 7, this erases the older one, and lookups of 7 go on finding the
    // newer. An unknown id changes nothing.
    const auto first = std::ranges::find(mDictionaries, dictionaryId,
                                         [](const Entry& entry) { return entry.dictionary->id; });
    if (first != mDictionaries.end()) mDictionaries.erase(first);
}

// The result points into `mDictionaries`, so it may be used only until a dictionary is put or
// removed.
const DictionaryCacheLogic::Entry* DictionaryCacheLogic::Find(std::int32_t dictionaryId) const {
    for (const Entry& entry : mDictionaries | std::views::reverse)
        if (entry.dictionary->id == dictionaryId) return &entry;
    return nullptr;
}

const DictionaryCacheLogic::Entry* DictionaryCacheLogic::Find(std::int32_t dictionaryId,
                                                              const char* operation) const {
    const Entry* const entry = Find(dictionaryId);
    if (!entry) Report(operation, "Dictionary not found: " + std::to_string(dictionaryId), Log::ERROR);
    return entry;
}

std::shared_ptr<const DictionaryObject> DictionaryCacheLogic::GetDictionaryById(
    std::int32_t dictionaryId) const {
    // Uses the `Find` that doesn't log, so a caller can ask whether a dictionary is there without
    // leaving an error.
    const Entry* const entry = Find(dictionaryId);
    return entry ? entry->dictionary : nullptr;
}

DictionaryCacheLogic::PhrasePointer DictionaryCacheLogic::GetPhraseById(std::int32_t phraseId,
                                                                        std::int32_t dictionaryId) const {
    const Entry* const entry = Find(dictionaryId, "GetPhraseById");
    if (!entry) return nullptr;
    const PhrasePointer phrase = entry->phrases.GetById(phraseId);
    if (!phrase)
        Report("GetPhraseById",
               "Phrase not found: " + std::to_string(phraseId) +
                   " in dictionary: " + std::to_string(dictionaryId),
               Log::ERROR);
    return phrase;
}

DictionaryCacheLogic::PhrasePointer DictionaryCacheLogic::GetPhraseByResourceId(
    double resourceId, std::int32_t dictionaryId) const {
    const Entry* const entry = Find(dictionaryId, "GetPhraseByResourceId");
    if (!entry) return nullptr;
    // Several phrases may share one text; the first that the store gives is used.
    const auto phrases = entry->phrases.GetBy<&Phrase::resourceId>(resourceId);
    if (!phrases.empty()) return phrases.front();
    Report("GetPhraseByResourceId",
           "Phrase not found with resource id : " + platform::NumberToText(resourceId) +
               " in dictionary: " + std::to_string(dictionaryId),
           Log::ERROR);
    return nullptr;
}

std::int32_t DictionaryCacheLogic::GetPhraseIdFromResourceId(double resourceId,
                                                             std::int32_t dictionaryId) const {
    // A miss is logged twice or more: as an error by the lookup, then here.
    if (const PhrasePointer phrase = GetPhraseByResourceId(resourceId, dictionaryId)) return phrase->id;
    Report("GetPhraseIdFromResourceId", "Phrase not found", Log::NORMAL);
    return -1;
}

std::vector<std::shared_ptr<PhraseGroup>> DictionaryCacheLogic::GetPhraseGroup(
    std::int32_t dictionaryId) const {
    const Entry* const entry = Find(dictionaryId, "GetPhraseGroup");
    if (!entry) return {};
    // An empty list is returned either way, so only the log tells a dictionary without groups from
    // one that isn't there.
    if (entry->dictionary->phraseGroup.empty())
        Report("GetPhraseGroup", "Dictionary do not contain groups", Log::NORMAL);
    return entry->dictionary->phraseGroup;
}

std::vector<std::shared_ptr<PhraseToGroup>> DictionaryCacheLogic::GetPhraseFromGroup(
    std::int32_t groupId, std::int32_t dictionaryId) const {
    const Entry* const entry = Find(dictionaryId, "GetPhraseFromGroup");
    if (!entry) return {};
    // Null groups are skipped, and the first group with the id wins. The list is a copy, but its
    // elements are shared with the dictionary.
    for (const auto& group : entry->dictionary->phraseGroup)
        if (group && group->id == groupId) return group->phrasesToGroup;
    Report("GetPhraseFromGroup",
           entry->dictionary->phraseGroup.empty() ? "Dictionary do not contain groups"
                                                  : "Dictionary: " + std::to_string(dictionaryId) +
                                                        " do not contain group " + std::to_string(groupId),
           Log::WARNING);
    return {};
}

}  // namespace driftpeak::core

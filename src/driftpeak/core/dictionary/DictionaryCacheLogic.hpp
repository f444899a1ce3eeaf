// The phrases of all dictionaries that have been read. What isn't there is logged.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/dictionary/Dictionaries.hpp"

namespace driftpeak::core {

class DictionaryCacheLogic {
public:
    using PhrasePointer = std::shared_ptr<Phrase>;

    // Of two dictionaries with one id, lookups use the last, and `RemoveDictionary` removes the first.
    void PutDictionary(std::shared_ptr<const DictionaryObject> dictionary);
    void RemoveDictionary(std::int32_t dictionaryId);

    // Null when there is none.
    std::shared_ptr<const DictionaryObject> GetDictionaryById(std::int32_t dictionaryId) const;
    PhrasePointer GetPhraseById(std::int32_t phraseId, std::int32_t dictionaryId) const;
    PhrasePointer GetPhraseByResourceId(double resourceId, std::int32_t dictionaryId) const;
    // -1 when there is none.
    std::int32_t GetPhraseIdFromResourceId(double resourceId, std::int32_t dictionaryId) const;

    // In the order of the file.
    std::vector<std::shared_ptr<PhraseGroup>> GetPhraseGroup(std::int32_t dictionaryId) const;
    std::vector<std::shared_ptr<PhraseToGroup>> GetPhraseFromGroup(std::int32_t groupId,
                                                                   std::int32_t dictionaryId) const;

private:
    struct Entry {
        std::shared_ptr<const DictionaryObject> dictionary;
        common::RecordStore<Phrase, &Phrase::resourceId> phrases;
    };
    const Entry* Find(std::int32_t dictionaryId) const;
    // Finds a dictionary as the function above does, and logs if there is none.
    const Entry* Find(std::int32_t dictionaryId, const char* operation) const;

    std::vector<Entry> mDictionaries;
};

}  // namespace driftpeak::core

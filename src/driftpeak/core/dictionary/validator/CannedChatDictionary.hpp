// Players may say one of the dictionary's phrases at a time, and write nothing.
#pragma once

#include "driftpeak/core/dictionary/validator/AbstractDictionary.hpp"

namespace driftpeak::core {

class CannedChatDictionary : public AbstractDictionary {
public:
    // The phrases must stay there for as long as this object.
    CannedChatDictionary(std::string name, std::shared_ptr<const DictionaryObject> dictionary,
                         const DictionaryCacheLogic& phrases)
        : AbstractDictionary(std::move(name), std::move(dictionary)), mPhrases(phrases) {}

    bool ValidateIdMessage(std::span<const std::int32_t> phraseIds) const override {
        return phraseIds.size() == 1 && mPhrases.GetPhraseById(phraseIds[0], DictionaryId());
    }

private:
    const DictionaryCacheLogic& mPhrases;
};

}  // namespace driftpeak::core

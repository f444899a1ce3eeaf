// Says which messages a dictionary allows. By itself it allows none.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

#include "driftpeak/core/dictionary/DictionaryCacheLogic.hpp"

namespace driftpeak::core {

class AbstractDictionary {
public:
    // The name is the one by which the dictionary was loaded.
    AbstractDictionary(std::string name, std::shared_ptr<const DictionaryObject> dictionary)
        : mName(std::move(name)), mDictionary(std::move(dictionary)) {}
    virtual ~AbstractDictionary() = default;

    const std::string& DictionaryName() const { return mName; }
    std::int32_t DictionaryId() const { return mDictionary->id; }
    DictionaryTypes DictionaryType() const { return mDictionary->dictionaryTypeId; }
    const std::string& ResourceSectionName() const { return mDictionary->resourceFile; }

    virtual bool ValidateTextMessage(const std::string& text) const;
    // Checks a message that is made of phrases.
    virtual bool ValidateIdMessage(std::span<const std::int32_t> phraseIds) const;

private:
    std::string mName;
    std::shared_ptr<const DictionaryObject> mDictionary;
};

}  // namespace driftpeak::core

// Loads phrase dictionaries, and says by them what players may send in chats.
//
//     dictionaries.LoadDictionary("hello");   // `DICTIONARY_READY` tells when it can be used
//     const auto id = dictionaries.GetDictionaryIdFromType(DictionaryTypes::CANNED_CHAT);
//     dictionaries.ValidateIdMessage(phraseIds, id);
//
// The files lie in the folder of the setting `dictionary/dictionary_folder`, which ends with a slash: in
// "multi/" for a dictionary named "free_chat", and for any other in a folder named after the language. The
// first free and the first canned chat decide about messages. A dictionary of another type, or a second one
// of these, has its phrases in store, and nothing else.
#pragma once

#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/dictionary/DictionaryCacheLogic.hpp"
#include "driftpeak/core/dictionary/DictionaryManagerEvent.hpp"
#include "driftpeak/core/dictionary/validator/AbstractDictionary.hpp"
#include "driftpeak/core/resource/StringFinder.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace common {
class LocalizerManagerEvent;
}

namespace driftpeak::core {

class DictionaryManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.dictionary::DictionaryManager";

    void Init() override;
    void Dispose() override;

    // Told by a `DictionaryManagerEvent`. A name is asked for once in a run, also if it fails.
    void LoadDictionary(const std::string& name);
    void RemoveDictionary(std::int32_t dictionaryId);
    bool IsDictionaryLoaded(const std::string& name) const;
    // The first one loaded of that type, or -1.
    std::int32_t GetDictionaryIdFromType(DictionaryTypes type) const;

    // True if the message may be sent. Without a dictionary, any text may.
    bool ValidateTextMessage(const std::string& text, std::int32_t dictionaryId) const;
    bool ValidateIdMessage(std::span<const std::int32_t> phraseIds, std::int32_t dictionaryId) const;

    // True if the dictionary has such a phrase. Texts are compared without regard to case.
    bool ValidatePhrase(const std::string& text, std::int32_t dictionaryId) const;
    bool ValidateId(std::int32_t phraseId, std::int32_t dictionaryId) const;

    std::optional<std::string> GetPhraseById(std::int32_t phraseId, std::int32_t dictionaryId) const;
    // -1 if there is no such phrase.
    std::int32_t GetPhraseId(const std::string& text, std::int32_t dictionaryId) const;

    // These two find the phrases that begin like what the player has typed.
    LocalizerIndexRange GetPhraseListIndex(const std::string& prefix, std::int32_t dictionaryId) const;
    std::vector<std::string> GetPhraseFromListIndex(const LocalizerIndexRange& range) const;

    std::vector<std::shared_ptr<PhraseGroup>> GetPhraseGroup(std::int32_t dictionaryId) const;
    std::vector<std::shared_ptr<PhraseToGroup>> GetPhraseFromGroup(std::int32_t groupId,
                                                                   std::int32_t dictionaryId) const;

protected:
    // The manager is initialised once these are there, or have failed.
    virtual std::vector<std::string> DictionariesToLoadOnInit() const { return {}; }
    // Null for a type that decides about no messages.
    virtual std::unique_ptr<AbstractDictionary> CreateValidator(
        std::string name, std::shared_ptr<const DictionaryObject> dictionary) const;

private:
    // A dictionary that was asked for.
    struct Request {
        std::string name;
        // Where the dictionary's texts stand; known once its file is read.
        std::optional<std::string> sectionName;
        bool isReady = false;
    };

    void OnFileLoaded(std::size_t request, const tovra::FileContent& content);
    void OnSectionReady(common::LocalizerManagerEvent& event);
    void OnSectionFailed(common::LocalizerManagerEvent& event);
    void AddValidator(const std::string& name, const std::shared_ptr<const DictionaryObject>& dictionary);
    void Tell(platform::EventType type, const std::string& name);

    // Null if nothing decides by the dictionary.
    const AbstractDictionary* FindValidator(std::int32_t dictionaryId) const;
    // Finds the validator as `FindValidator` does, and logs if there is none.
    const AbstractDictionary* RequireValidator(std::int32_t dictionaryId, const char* operation,
                                               tovra::Log::Level level = tovra::Log::ERROR) const;

    DictionaryCacheLogic mCacheLogic;
    std::vector<std::unique_ptr<AbstractDictionary>> mValidators;
    std::vector<Request> mRequests;
    std::vector<std::string> mAwaitedOnInit;
};

}  // namespace driftpeak::core

/*
 * Loads dictionary files and answers questions about chat messages by them. `LoadDictionary`
 * records a request and starts the file; `OnFileLoaded` stores the phrases, adds a validator and
 * asks for the section of texts; `OnSectionReady` marks the request ready, and `Tell` sends the
 * event. Message checks go through `mValidators`, phrase lookups through `mCacheLogic`, and texts
 * come from `LocalizerManager`. Methods that need the section's name take it from the validator,
 * so they give a result only for a dictionary that has one. `Init` must run before any load, as it
 * adds the listeners that finish it.
 */
#include "driftpeak/core/dictionary/DictionaryManager.hpp"

#include <algorithm>
#include <ranges>

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/localization/LocalizerManagerEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/dictionary/validator/CannedChatDictionary.hpp"
#include "driftpeak/core/dictionary/validator/FreeChatDictionary.hpp"
#include "driftpeak/core/resource/LocalizerManager.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::core {

using common::LocalizerManagerEvent;
using common::ManagerA;
using tovra::Log;
using Event = DictionaryManagerEvent;

namespace {

// Must be in lower case, because names are lowered before they are compared with it.
constexpr const char* FREE_CHAT = "free_chat";

LocalizerManager& Texts() { return ManagerA::Require<LocalizerManager>(); }

bool IsFreeChat(const std::string& name) { return platform::ToLower(name) == FREE_CHAT; }

void Report(const char* operation, const std::string& message, Log::Level level) {
    Log::Report(std::string("DictionaryManager::") + operation, message, level);
}

std::shared_ptr<const DictionaryObject> ReadDictionary(const tovra::FileContent& content) {
    const auto value = common::ReadDataFile(content);
    if (!value) return nullptr;
    // The cast rests on `ToRecord` being given the type of `DictionaryObject`, so the two must
    // change together.
    return std::static_pointer_cast<DictionaryObject>(
        platform::ToRecord(*value, DictionaryObject::StaticRecordType()));
}

}  // namespace

void DictionaryManager::Init() {
    // The listeners come before the first load, so that no section can be announced unheard.
    Texts().AddEventListener(LocalizerManagerEvent::SECTION_READY,
                             {this, &DictionaryManager::OnSectionReady});
    Texts().AddEventListener(LocalizerManagerEvent::LOAD_SECTION_FAILED,
                             {this, &DictionaryManager::OnSectionFailed});
    const std::vector<std::string> names = DictionariesToLoadOnInit();
    if (names.empty()) return InitComplete();
    // Filled before the loop, because `Tell` may take names out as soon as a load ends. The loop
    // runs over `names`, which stays unchanged meanwhile.
    mAwaitedOnInit = names;
    for (const std::string& name : names) LoadDictionary(name);
}

void DictionaryManager::Dispose() {
    // Unlike `Texts()`, this allows for the other manager being gone already.
    if (auto* const texts = ManagerA::GetManager<LocalizerManager>()) {
        texts->RemoveEventListener(LocalizerManagerEvent::SECTION_READY,
                                   {this, &DictionaryManager::OnSectionReady});
        texts->RemoveEventListener(LocalizerManagerEvent::LOAD_SECTION_FAILED,
                                   {this, &DictionaryManager::OnSectionFailed});
    }
    // Validators go before the store, since a `CannedChatDictionary` keeps a reference to it.
    mValidators.clear();
    mCacheLogic = {};
}

// --- Loading ---

void DictionaryManager::LoadDictionary(const std::string& name) {
    constexpr const char* OPERATION = "LoadDictionary";
    if (IsDictionaryLoaded(name))
        return Report(OPERATION, "Dictionary is already loaded: " + name, Log::NORMAL);
    // Requests are never erased, so this also stops a name whose load failed or whose dictionary
    // was removed.
    if (std::ranges::find(mRequests, name, &Request::name) != mRequests.end())
        return Report(OPERATION, "Dictionary is already loading: " + name, Log::NORMAL);
    // The callback keeps an index, not a pointer, because `push_back` may move the elements. The
    // first name gets 0, the second 1, and these stay right as nothing is erased.
    const std::size_t request = mRequests.size();
    mRequests.push_back({name});
    Report(OPERATION, "Start Loading dictionary: " + name + " resId: " + std::to_string(request),
           Log::NORMAL);
    // With the folder "data/" and the language "en", "hello" is read from "data/en/hello.ace" and
    // "free_chat" from "data/multi/free_chat.ace". Without the setting, the path begins at "en/"
    // or "multi/".
    const std::string folder = ManagerA::Util->GetVar("dictionary", "dictionary_folder").value_or("");
    ManagerA::LoaderManager->LoadByte(
        folder + (IsFreeChat(name) ? "multi" : Texts().GetLanguage()) + "/" + name + ".ace",
        {this, [this, request](const tovra::FileContent& content) { OnFileLoaded(request, content); }});
}

void DictionaryManager::OnFileLoaded(std::size_t request, const tovra::FileContent& content) {
    // A copy, since a listener told below may load another dictionary and so move the elements of
    // `mRequests`.
    const std::string name = mRequests[request].name;
    const auto dictionary = ReadDictionary(content);
    if (!dictionary) {
        Report("OnDictionaryLoaded", "Loading failed for: " + std::to_string(request), Log::ERROR);
        Report("OnLoadDictionaryFailed", "Failed to load the dictionary: " + name, Log::ERROR);
        // A failed file counts as settled for `Init` too. Its request never gets a section name,
        // so no section event can make it ready.
        return Tell(Event::LOAD_DICTIONARY_FAILED, name);
    }
    mCacheLogic.PutDictionary(dictionary);
    AddValidator(name, dictionary);
    // Must come before `LoadSection`: `OnSectionReady` finds the request by this name, even if the
    // section is announced during that call.
    mRequests[request].sectionName = dictionary->resourceFile;
    Texts().LoadSection(dictionary->resourceFile);
}

void DictionaryManager::AddValidator(const std::string& name,
                                     const std::shared_ptr<const DictionaryObject>& dictionary) {
    constexpr const char* OPERATION = "CreateValidationClass";
    const DictionaryTypes type = dictionary->dictionaryTypeId;
    // Keeps at most one validator for each type, so the first dictionary of a type decides until
    // it is removed. The phrases of a later one are in the store by now all the same.
    if (std::ranges::any_of(mValidators, [type](const auto& each) { return each->DictionaryType() == type; }))
        return Report(OPERATION, "Validation class already created", Log::NORMAL);
    // A type without a validator is logged, but the load goes on, and its section is still
    // awaited.
    if (auto validator = CreateValidator(name, dictionary))
        mValidators.push_back(std::move(validator));
    else
        Report(OPERATION, "Dictionary type not handled: " + std::to_string(static_cast<std::int32_t>(type)),
               Log::ERROR);
}

std::unique_ptr<AbstractDictionary> DictionaryManager::CreateValidator(
    std::string name, std::shared_ptr<const DictionaryObject> dictionary) const {
    switch (dictionary->dictionaryTypeId) {
        case DictionaryTypes::FREE_CHAT:
            return std::make_unique<FreeChatDictionary>(std::move(name), std::move(dictionary));
        case DictionaryTypes::CANNED_CHAT:
            // The store is passed by reference; it is a member of this manager and so outlives the
            // validator.
            return std::make_unique<CannedChatDictionary>(std::move(name), std::move(dictionary),
                                                          mCacheLogic);
        default:
            return nullptr;
    }
}

// Several dictionaries may have their texts in one section: each event is for the first that still waits. The
// section may also come for somebody else; then the first one is told again.
void DictionaryManager::OnSectionReady(LocalizerManagerEvent& event) {
    // A request whose file hasn't been read has no section name, and an empty optional equals no
    // string, so it is never meant.
    const auto isMeant = [&](const Request& request) { return request.sectionName == event.SectionName(); };
    // If requests 0 and 1 both wait for one section, its first event makes 0 ready, the second
    // makes 1 ready, and a third tells about 0 again.
    auto request =
        std::ranges::find_if(mRequests, [&](const Request& each) { return isMeant(each) && !each.isReady; });
    if (request == mRequests.end()) request = std::ranges::find_if(mRequests, isMeant);
    if (request == mRequests.end()) return;
    // Set before telling, so that a listener that asks `IsDictionaryLoaded` sees the new state.
    request->isReady = true;
    // The name is copied because `Tell` still needs it after the listeners have run, and they may
    // have made `mRequests` grow.
    Tell(Event::DICTIONARY_READY, std::string(request->name));
}

void DictionaryManager::OnSectionFailed(LocalizerManagerEvent& event) {
    Report("OnSectionFailed", "Failed to load section: " + event.SectionName(), Log::ERROR);
}

void DictionaryManager::Tell(platform::EventType type, const std::string& name) {
    DispatchEvent(Event(type, name));
    // Listeners hear of the last dictionary before the manager counts as initialised. Names that
    // weren't awaited erase nothing, so later loads don't complete it again. A name listed twice
    // is cleared by one event.
    if (std::erase(mAwaitedOnInit, name) > 0 && mAwaitedOnInit.empty()) InitComplete();
}

bool DictionaryManager::IsDictionaryLoaded(const std::string& name) const {
    // The validator exists as soon as the file is read, so the request must also be ready, which
    // means that the texts have come. A dictionary without a validator never counts as loaded.
    const auto isWaiting = [&](const Request& request) { return request.name == name && !request.isReady; };
    return std::ranges::find(mValidators, name, [](const auto& each) { return each->DictionaryName(); }) !=
               mValidators.end() &&
           std::ranges::none_of(mRequests, isWaiting);
}

void DictionaryManager::RemoveDictionary(std::int32_t dictionaryId) {
    mCacheLogic.RemoveDictionary(dictionaryId);
    // Taking the validator away frees its type for a dictionary loaded later.
    std::erase_if(mValidators, [=](const auto& each) { return each->DictionaryId() == dictionaryId; });
}

// --- Messages ---

std::int32_t DictionaryManager::GetDictionaryIdFromType(DictionaryTypes type) const {
    const auto found =
        std::ranges::find(mValidators, type, [](const auto& each) { return each->DictionaryType(); });
    if (found != mValidators.end()) return (*found)->DictionaryId();
    Report("GetDictionaryIdFromType",
           "No dictionary found for that type: " + std::to_string(static_cast<std::int32_t>(type)),
           Log::ERROR);
    return -1;
}

const AbstractDictionary* DictionaryManager::FindValidator(std::int32_t dictionaryId) const {
    // Searches from the newest back, as the store does: if the free and the canned chat both had
    // id 7, the one loaded last would answer.
    for (const auto& validator : mValidators | std::views::reverse)
        if (validator->DictionaryId() == dictionaryId) return validator.get();
    return nullptr;
}

// The caller's `operation` goes into the log, so a miss can be traced to the question that was
// asked.
const AbstractDictionary* DictionaryManager::RequireValidator(std::int32_t dictionaryId,
                                                              const char* operation, Log::Level level) const {
    const AbstractDictionary* const validator = FindValidator(dictionaryId);
    if (!validator) Report(operation, "Dictionary not found: " + std::to_string(dictionaryId), level);
    return validator;
}

bool DictionaryManager::ValidateTextMessage(const std::string& text, std::int32_t dictionaryId) const {
    const AbstractDictionary* const validator = FindValidator(dictionaryId);
    if (!validator) Report("ValidateTextMessage", "Dictionary not found!", Log::WARNING);
    // The null test must come first, as the other terms use the pointer. A dictionary named
    // "free_chat", in whatever case, lets any text pass without asking its validator.
    return !validator || IsFreeChat(validator->DictionaryName()) || validator->ValidateTextMessage(text);
}

bool DictionaryManager::ValidateIdMessage(std::span<const std::int32_t> phraseIds,
                                          std::int32_t dictionaryId) const {
    const AbstractDictionary* const validator = RequireValidator(dictionaryId, "ValidateIdMessage");
    // Here a missing dictionary refuses the message, the opposite of `ValidateTextMessage`.
    return validator && validator->ValidateIdMessage(phraseIds);
}

// --- Phrases ---

bool DictionaryManager::ValidatePhrase(const std::string& text, std::int32_t dictionaryId) const {
    const AbstractDictionary* const validator = RequireValidator(dictionaryId, "ValidatePhrase");
    // Looks in the section of texts alone; `GetPhraseId` also needs a phrase that uses the text.
    return validator && Texts().GetResourceIdFromString(validator->ResourceSectionName(), text).has_value();
}

bool DictionaryManager::ValidateId(std::int32_t phraseId, std::int32_t dictionaryId) const {
    // Asks the store directly, so it also works for a dictionary that has no validator.
    return mCacheLogic.GetPhraseById(phraseId, dictionaryId) != nullptr;
}

std::optional<std::string> DictionaryManager::GetPhraseById(std::int32_t phraseId,
                                                            std::int32_t dictionaryId) const {
    const auto phrase = mCacheLogic.GetPhraseById(phraseId, dictionaryId);
    if (!phrase) Report("GetPhraseById", "Phrase not found: " + std::to_string(phraseId), Log::ERROR);
    // The phrase gives the text's id, and the validator the section to look in. Without a phrase
    // the validator isn't sought, which spares a second message about the same miss.
    const auto* const validator = phrase ? RequireValidator(dictionaryId, "GetPhraseById") : nullptr;
    if (!validator) return std::nullopt;
    return Texts().GetStringByResourceId(validator->ResourceSectionName(), phrase->resourceId);
}

std::int32_t DictionaryManager::GetPhraseId(const std::string& text, std::int32_t dictionaryId) const {
    const AbstractDictionary* const validator = RequireValidator(dictionaryId, "GetPhraseId");
    if (!validator) return -1;
    // Goes from text to text id to phrase: if "hello" has the text id 501 and phrase 12 uses 501,
    // the result is 12. A miss at either step gives -1.
    const auto resourceId = Texts().GetResourceIdFromString(validator->ResourceSectionName(), text);
    if (!resourceId) {
        Report("GetPhraseId", "String not found: " + text, Log::NORMAL);
        return -1;
    }
    const auto phrase = mCacheLogic.GetPhraseByResourceId(*resourceId, dictionaryId);
    if (phrase) return phrase->id;
    Report("GetPhraseId", "Phrase not found with resource id: " + platform::NumberToText(*resourceId),
           Log::NORMAL);
    return -1;
}

LocalizerIndexRange DictionaryManager::GetPhraseListIndex(const std::string& prefix,
                                                          std::int32_t dictionaryId) const {
    const AbstractDictionary* const validator = RequireValidator(dictionaryId, "GetPhraseListIndex");
    // An unknown dictionary gives a default range, not an error value.
    return validator ? Texts().GetStringIndexRange(validator->ResourceSectionName(), prefix)
                     : LocalizerIndexRange();
}

std::vector<std::string> DictionaryManager::GetPhraseFromListIndex(const LocalizerIndexRange& range) const {
    return Texts().GetStringFromIndexRange(range);
}

std::vector<std::shared_ptr<PhraseGroup>> DictionaryManager::GetPhraseGroup(std::int32_t dictionaryId) const {
    // The groups come from the store, but a validator is required first, so a dictionary that is
    // only in store gives an empty list.
    if (!RequireValidator(dictionaryId, "GetPhraseGroup", Log::CRITICAL)) return {};
    return mCacheLogic.GetPhraseGroup(dictionaryId);
}

std::vector<std::shared_ptr<PhraseToGroup>> DictionaryManager::GetPhraseFromGroup(
    std::int32_t groupId, std::int32_t dictionaryId) const {
    // The same condition as in `GetPhraseGroup`, so both answer for the same dictionaries.
    if (!RequireValidator(dictionaryId, "GetPhraseFromGroup", Log::CRITICAL)) return {};
    return mCacheLogic.GetPhraseFromGroup(groupId, dictionaryId);
}

}  // namespace driftpeak::core

// Chats, and the dictionaries that say what may be sent in them.
#include <gmock/gmock.h>

#include "driftpeak/core/chat/ChatManager.hpp"
#include "driftpeak/core/dictionary/DictionaryManager.hpp"
#include "driftpeak/core/resource/LocalizerManager.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace driftpeak::core {
namespace {

using common::ManagerA;
using testing::Contains;
using testing::ElementsAre;
using enum DictionaryTypes;

constexpr std::int32_t GREETINGS = 6;  // the dictionary's id
// A phrase's text is found under 100 plus its id: HELLO leads to text 101, "Hello", and MARK to
// 102, "!".
constexpr std::int32_t HELLO = 1;
constexpr std::int32_t MARK = 2;

class ChatTest : public testing::Test {
protected:
    // The records are registered and the loader is set before anything is read. The texts load in
    // the background, so the constructor waits until text 101 can be found; dictionaries refer to
    // these texts by number and would have nothing to show without them.
    ChatTest() {
        RegisterChatMessages();
        RegisterDictionaryRecords();
        ManagerA::LoaderManager.Set(platform::Make<tovra::Loader>());
        ManagerA::SetManager(LocalizerManager::DEFINITION, mTexts);
        const std::vector sections{
            LocalizationSection::Pack("phrases", "en", {{"101", "Hello"}, {"102", "!"}})};
        Write("texts/phrases.ace", sections);
        mTexts->LoadAllSectionFile("phrases.ace");
        mRuntime.RunUntil([&] { return mTexts->GetStringByResourceId("phrases", 101) == "Hello"; });
        WriteDictionary("en/greetings", GREETINGS, CANNED_CHAT);
        // The file's name is in lower case, while a test asks for "Free_Chat". The manager has to
        // find the file and still report the name as it was asked for.
        WriteDictionary("multi/free_chat", 9, FREE_CHAT);
    }

    // Stores content as the loaders expect to read it: written as AMF first and then compressed.
    // Reading undoes the steps in reverse.
    template <class Content>
    void Write(const std::string& path, const Content& content) {
        mRuntime.WriteApplicationFile(path,
                                      platform::AsText(platform::Compress(platform::WriteAmf(content))));
    }
    // Writes a dictionary whose phrases hold numbers instead of words; the words come from the
    // section "phrases". The single group has the id 3 and one entry, which is what the group
    // lookups count.
    void WriteDictionary(const std::string& path, std::int32_t id, DictionaryTypes type) {
        const auto dictionary = std::make_shared<DictionaryObject>();
        dictionary->id = id;
        dictionary->dictionaryTypeId = type;
        dictionary->resourceFile = "phrases";
        for (const std::int32_t phraseId : {HELLO, MARK}) {
            const auto phrase = std::make_shared<Phrase>();
            phrase->id = phraseId;
            phrase->resourceId = 100 + phraseId;
            dictionary->phrases.push_back(phrase);
        }
        const auto group = std::make_shared<PhraseGroup>();
        group->id = 3;
        group->phrasesToGroup = {std::make_shared<PhraseToGroup>()};
        dictionary->phraseGroup = {group};
        Write("phrases/" + path + ".ace", dictionary);
    }

    // Puts a manager to work, and writes down what it tells.
    void Start(const std::shared_ptr<DictionaryManager>& dictionaries) {
        // The listeners are added before Init, because a manager may begin loading there and its
        // news must not be missed. A failure is written down as "no " and the name.
        ManagerA::SetManager(DictionaryManager::DEFINITION, dictionaries);
        for (const auto type :
             {DictionaryManagerEvent::DICTIONARY_READY, DictionaryManagerEvent::LOAD_DICTIONARY_FAILED})
            dictionaries->AddEventListener(type, [this](DictionaryManagerEvent& event) {
                mTold.push_back((event.Type() == DictionaryManagerEvent::DICTIONARY_READY ? "" : "no ") +
                                event.dictionaryName);
            });
        dictionaries->Init();
    }
    // The count covers successes and failures since the start of the test, as the list is never
    // emptied. It must match exactly, so a count that has been passed already would let the wait
    // fail.
    void AwaitDictionaries(std::size_t count) {
        EXPECT_TRUE(mRuntime.RunUntil([&] { return mTold.size() == count; }));
    }

    test::TestRuntime mRuntime;
    // The folders given here must agree with the paths under which the fixture writes its files:
    // "texts/" for the localized texts and "phrases/" for the dictionaries.
    test::RegistryScope mRegistry{
        "<c><lang><var name='en' value='texts/'/><var name='default' value='texts/'/></lang>"
        "<dictionary><var name='dictionary_folder' value='phrases/'/></dictionary></c>"};
    test::TraceLines mLog;
    std::shared_ptr<LocalizerManager> mTexts = platform::Make<LocalizerManager>();
    std::vector<std::string> mTold;
};

// One of the two names has a file and the other has none, so the test shows that a failed
// dictionary does not hold up the start for good.
struct EagerDictionaryManager : DictionaryManager {
    std::vector<std::string> DictionariesToLoadOnInit() const override { return {"greetings", "missing"}; }
};

TEST_F(ChatTest, WaitsForTheDictionariesThatAGameNeeds) {
    const auto dictionaries = platform::Make<EagerDictionaryManager>();
    Start(dictionaries);
    EXPECT_FALSE(dictionaries->IsInit());
    AwaitDictionaries(2);
    EXPECT_TRUE(dictionaries->IsInit());
    EXPECT_THAT(mTold, testing::UnorderedElementsAre("greetings", "no missing"));
}

TEST_F(ChatTest, EachDictionarySaysWhatMayBeSent) {
    const auto dictionaries = platform::Make<DictionaryManager>();
    Start(dictionaries);
    // This manager names no dictionaries to load at the start, so it is ready as soon as Init
    // returns.
    EXPECT_TRUE(dictionaries->IsInit());
    // Four calls bring three results: the second "greetings" finds the first still loading, and is
    // logged and dropped.
    for (const char* const name : {"greetings", "Free_Chat", "greetings", "missing"})
        dictionaries->LoadDictionary(name);
    EXPECT_THAT(mLog.lines,
                Contains("DictionaryManager::LoadDictionary --> Dictionary is already loading: greetings"));
    AwaitDictionaries(3);
    EXPECT_THAT(mTold, testing::UnorderedElementsAre("greetings", "Free_Chat", "no missing"))
        << "though two have their texts in one section";
    EXPECT_TRUE(dictionaries->IsDictionaryLoaded("greetings"));
    EXPECT_FALSE(dictionaries->IsDictionaryLoaded("missing"));
    EXPECT_EQ(dictionaries->GetDictionaryIdFromType(CANNED_CHAT), GREETINGS);
    // The answer is -1 when no loaded dictionary has the type.
    EXPECT_EQ(dictionaries->GetDictionaryIdFromType(WHITE_LIST), -1);

    // Sums up a dictionary's rules in a string: "text " if free text passes, then the length of
    // each id list that passes. The lone "1" for GREETINGS means that one single-id list was
    // accepted, while the empty list, the pair and free text were not.
    const auto mayBeSent = [&](std::int32_t dictionary) {
        std::string allowed = dictionaries->ValidateTextMessage("Any", dictionary) ? "text " : "";
        for (const std::vector<std::int32_t>& ids :
             {std::vector<std::int32_t>{}, {HELLO}, {HELLO, MARK}, {99}})
            if (dictionaries->ValidateIdMessage(ids, dictionary)) allowed += std::to_string(ids.size());
        return allowed;
    };
    EXPECT_EQ(mayBeSent(GREETINGS), "1");
    EXPECT_EQ(mayBeSent(9), "text ");
    // An id without a loaded dictionary behaves like free chat: text passes and ids don't. The
    // same holds for GREETINGS once it has been removed.
    EXPECT_EQ(mayBeSent(-1), "text ");
    dictionaries->RemoveDictionary(GREETINGS);
    EXPECT_EQ(mayBeSent(GREETINGS), "text ");
    EXPECT_FALSE(dictionaries->IsDictionaryLoaded("greetings"));
}

TEST_F(ChatTest, FindsPhrasesByIdTextAndBeginning) {
    const auto dictionaries = platform::Make<DictionaryManager>();
    Start(dictionaries);
    dictionaries->LoadDictionary("greetings");
    AwaitDictionaries(1);
    EXPECT_EQ(dictionaries->GetPhraseById(HELLO, GREETINGS), "Hello");
    EXPECT_EQ(dictionaries->GetPhraseById(99, GREETINGS), std::nullopt);
    // Looking up an id ignores case but wants the whole text, so "HELLO" is found and "Hell" is
    // not.
    EXPECT_EQ(dictionaries->GetPhraseId("HELLO", GREETINGS), HELLO);
    EXPECT_EQ(dictionaries->GetPhraseId("Hell", GREETINGS), -1);
    EXPECT_TRUE(dictionaries->ValidatePhrase("hello", GREETINGS));
    // Searching by beginning takes two steps: the first gives the places in the phrase list, the
    // second turns them into texts.
    EXPECT_THAT(dictionaries->GetPhraseFromListIndex(dictionaries->GetPhraseListIndex("he", GREETINGS)),
                ElementsAre("Hello"));
    EXPECT_EQ(dictionaries->GetPhraseGroup(GREETINGS).size(), 1);
    EXPECT_EQ(dictionaries->GetPhraseFromGroup(3, GREETINGS).size(), 1);
    EXPECT_TRUE(dictionaries->GetPhraseFromGroup(4, GREETINGS).empty());
    // No dictionary 7 is loaded; the result is empty rather than an error.
    EXPECT_TRUE(dictionaries->GetPhraseGroup(7).empty());
}

TEST_F(ChatTest, SendsWhatIsAllowedAndTellsWhatOthersSay) {
    const auto dictionaries = platform::Make<DictionaryManager>();
    Start(dictionaries);
    dictionaries->LoadDictionary("greetings");
    AwaitDictionaries(1);
    const auto chat = platform::Make<ChatManager>();
    chat->Init();

    // None of these four messages may reach the server: two are empty, one is free text for a
    // canned dictionary, and one has two ids where a canned message takes a single phrase.
    chat->SendTextMessageToRoom(FREE_CHAT, "", 1);
    chat->SendIdMessageToRoom(CANNED_CHAT, {}, 1);
    EXPECT_THAT(mLog.lines, Contains("WARNING - ChatManager::SendIdMessageToRoom --> Message is empty"));
    chat->SendTextMessageToAvatar(CANNED_CHAT, "Any", 7);
    chat->SendIdMessageToAvatar(CANNED_CHAT, {HELLO, MARK}, 7);
    EXPECT_THAT(mLog.lines, Contains("ChatManager::SendIdMessageToAvatar --> Message is invalid"));
    EXPECT_TRUE(mRegistry.channel->sent.empty());

    std::vector<std::string> heard;
    for (const auto type : {ChatEvent::ROOM_TEXT_MESSAGE_RECEIVED, ChatEvent::ROOM_ID_MESSAGE_RECEIVED,
                            ChatEvent::AVATAR_TEXT_MESSAGE_RECEIVED, ChatEvent::AVATAR_ID_MESSAGE_RECEIVED})
        chat->AddEventListener(type, [&](ChatEvent& event) {
            // The event's room id is set for messages to a room and unset for those to one avatar,
            // which decides between " to all: " and ": ".
            heard.push_back(std::to_string(event.avatarId) +
                            (platform::IsSet(event.roomId) ? " to all: " : ": ") + event.textMessage);
        });
    // Fills in whichever fields the notification type has, so one helper serves all four types.
    // The parameters must be generic, as the branch that doesn't fit is discarded only when the
    // type depends on a template.
    const auto say = [&](auto notification, auto what) {
        if constexpr (requires { notification.messageIds; })
            notification.messageIds = what;
        else
            notification.message = what;
        if constexpr (requires { notification.roomId; }) notification.roomId = 3;
        notification.senderAvatarId = 8;
        notification.dictionaryId = GREETINGS;
        mRegistry.channel->Answer(std::move(notification));
    };
    // Id 99 has no phrase and is left out of the text. The room message joins the rest directly,
    // "Hello!", while the avatar message puts a space between them, "Hello !".
    const std::vector phrases{HELLO, 99, MARK};
    say(RoomTextMessageNotification(), "Hi");
    say(RoomIdsMessageNotification(), phrases);
    say(AvatarTextMessageNotification(), "Hi");
    say(AvatarIdsMessageNotification(), phrases);
    // The listeners hear this message as if avatar 5 had said it. Its empty text goes through,
    // unlike in SendTextMessageToRoom above.
    chat->SendFakeTextMessageToRoom(CANNED_CHAT, "", 1, 5);
    EXPECT_THAT(heard, ElementsAre("8 to all: Hi", "8 to all: Hello!", "8: Hi", "8: Hello !", "5 to all: "));
}

}  // namespace
}  // namespace driftpeak::core

// The managers that the framework offers to other games, and that no screen of this one uses: switched on,
// they start with the engine, and talk to the stand-in server over a real connection.
#include <gmock/gmock.h>

#include <filesystem>

#include "common/core/client/Util.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/EngineServerCom.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/chat/ChatManager.hpp"
#include "driftpeak/core/dictionary/DictionaryManager.hpp"
#include "driftpeak/core/facebook/FacebookManager.hpp"
#include "driftpeak/core/level/LevelManager.hpp"
#include "driftpeak/core/mailbox/MailboxManager.hpp"
#include "driftpeak/core/minigame/MinigameManager.hpp"
#include "driftpeak/core/packages/PackagesManager.hpp"
#include "driftpeak/core/scripting/ScriptingManager.hpp"
#include "driftpeak/core/trade/TradeManager.hpp"
#include "driftpeak/core/webcode/WebcodeManager.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "platform/net/CurlNetwork.hpp"
#include "support/FakeScreens.hpp"
#include "support/Folders.hpp"
#include "support/GameServer.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/io/InputManager.hpp"

namespace driftpeak::project {
namespace {

using common::ManagerA;
using platform::Value;
using Members = std::vector<platform::NamedValue>;

// --- What each manager needs, and what it says: add a new one to these tables ---

struct Setting {
    // The element under the root of mmog.xml that holds the setting. WriteSettings creates it if
    // the file has none.
    const char* section;
    const char* name;
    const char* value;
};
// Written over the copied config before the engine starts. The paths must fit the files of
// WriteFiles: "levels.ace" and "scripts.ace" stand there under the same names, and "phrases/" is
// the start of "phrases/en/greetings.ace". A change here needs the same change there.
const Setting SETTINGS[] = {
    {"client", "ChatManagerEnabled", "true"},        {"client", "DictionaryManagerEnabled", "true"},
    {"client", "MailboxManagerEnabled", "true"},     {"client", "MinigameManagerEnabled", "true"},
    {"client", "ScriptingManagerEnabled", "true"},   {"client", "WebcodeManagerEnabled", "true"},
    {"dictionary", "dictionary_folder", "phrases/"}, {"scripting", "scripting_path", "scripts.ace"},
    {"client", "LevelManagerEnabled", "true"},       {"level", "level_path", "levels.ace"},
};

// The definitions that StartWithTheEngine looks up. The packages and trade managers are left out,
// because the engine doesn't start them: AddManagersWithoutClass does so afterwards.
constexpr std::string_view MANAGERS[] = {
    core::ChatManager::DEFINITION,      core::DictionaryManager::DEFINITION,
    core::FacebookManager::DEFINITION,  core::LevelManager::DEFINITION,
    core::MailboxManager::DEFINITION,   core::minigame::MinigameManager::DEFINITION,
    core::ScriptingManager::DEFINITION, core::WebcodeManager::DEFINITION,
};

// Writes the data files that the managers read.
void WriteFiles(const test::TestRuntime& runtime) {
    // The content is written as AMF first and compressed after that. The parameter is generic,
    // because two files hold a list of records and the third holds a single record.
    const auto write = [&](const char* path, const auto& content) {
        runtime.WriteApplicationFile(path, platform::AsText(platform::Compress(platform::WriteAmf(content))));
    };
    write("levels.ace", std::vector{std::make_shared<core::Level>()});
    write("scripts.ace", std::vector{std::make_shared<core::Script>()});
    const auto greetings = std::make_shared<core::DictionaryObject>();
    // Chat requests with canned phrases are expected to say dictionaryId=6 and messageIds=[4], the
    // same numbers as here and at the phrase below. Change them together with the table in
    // AddChat.
    greetings->id = 6;
    greetings->dictionaryTypeId = core::DictionaryTypes::CANNED_CHAT;
    greetings->phrases = {std::make_shared<core::Phrase>()};
    greetings->phrases[0]->id = 4;
    // The name without folder and ending, "greetings", is what the tests hand to LoadDictionary.
    write("phrases/en/greetings.ace", greetings);
}

// This game has names for these two managers, but no classes. Other games get the framework's classes.
void AddManagersWithoutClass() {
    // Needed before an exchange of AddPackages or AddTrades can run, since these look their
    // managers up by type and by definition. The fixture calls this after the engine's start.
    ManagerA::Provide<core::PackagesManager>().Init();
    ManagerA::Provide<core::TradeManager>().Init();
}

// One question to the server, and what becomes of it.
template <class Manager, class Event>
struct Exchange {
    // Gets the manager when the question is asked, not when the table is built.
    std::function<void(Manager&)> ask;
    std::string request;  // as the server reads it
    // Without "exception": Run adds that member itself, as null or as a refusal.
    Members answer;       // the members of the response
    platform::EventType event;
    std::function<bool(const Event&)> isRight;  // where the event says more than its type
    // Takes the value of the member above unless an entry names another, so it has to stay
    // declared after it. Chat is the case that needs it: success and failure are two event types
    // there.
    platform::EventType refusal = event;        // told if the answer holds an exception
};

// A question to the server as above, without the types of its manager and its event.
struct AnyExchange {
    // One of the managers' DEFINITION constants. Run uses it to find the manager whose event it
    // awaits.
    std::string_view manager;
    std::function<void()> ask;
    std::string request;
    Members answer;
    platform::EventType event;
    // Unlike its counterpart in Exchange this is never empty once Add has filled it, so Run calls
    // it without a check.
    std::function<bool(const platform::Event&)> isRight;
    platform::EventType refusal;
};

using ExchangeTable = std::vector<AnyExchange>;

// Hides the types of manager and event behind plain functions, so that exchanges of all managers
// fit in one table. Both lambdas capture by value: they hold a copy of the whole exchange, and
// stay usable after the list that was passed in is gone.
template <class Manager, class Event>
void Add(ExchangeTable& table, const std::vector<Exchange<Manager, Event>>& exchanges) {
    for (const auto& each : exchanges)
        table.push_back({Manager::DEFINITION, [=] { each.ask(ManagerA::Require<Manager>()); }, each.request,
                         each.answer, each.event,
                         [=](const platform::Event& event) {
                             // Without a check of its own, an exchange is content with the event's
                             // type. The cast is to a reference, so an event of another class
                             // throws std::bad_cast instead of passing unnoticed.
                             return !each.isRight || each.isRight(dynamic_cast<const Event&>(event));
                         },
                         each.refusal});
}

// The expected texts show the numbers behind the statuses: READ is sent as -2, UNREAD as -1 and
// ARCHIVED as -5. Answers with null for "mails", "items" or "mail" must still lead to the event.
void AddMailbox(ExchangeTable& table) {
    using enum core::MailStatuses;
    using Event = core::MailboxEvent;
    // The template arguments are spelled out, here and in the functions below, because the
    // compiler can't deduce them from a braced list. The "auto&" parameters of the lambdas then
    // become the manager and the event named here.
    Add<core::MailboxManager, Event>(
        table, {{[](auto& mailbox) { mailbox.DoGetMailCount(7, READ); },
                 "GetMailCountRequest avatarId=7 mailStatusId=-2",
                 {{"mailCount", 3}, {"mailStatusId", -2}},
                 Event::GET_MAIL_COUNT,
                 [](auto& event) { return event.mailCount == 3; }},
                {[](auto& mailbox) { mailbox.DoGetMail(7, 0, 20, UNREAD); },
                 "GetMailRequest avatarId=7 rangeFrom=0 rangeTo=20 mailStatusType=-1",
                 {{"mails", nullptr}},
                 Event::GET_MAIL},
                {[](auto& mailbox) { mailbox.DoSendMail(8, "Hi", ""); },
                 "SendMailRequest to=8 subject=Hi body= attachments=[]",
                 {},
                 Event::SEND_MAIL},
                {[](auto& mailbox) {
                     // The attachment is left as constructed, so its item is null, and the request
                     // must carry it that way.
                     mailbox.DoTakeAttachmentFromMail(5, {std::make_shared<core::Attachment>()}, {1});
                 },
                 "TakeAttachmentFromMailRequest mailId=5 attachments=[Attachment item=null] "
                 "matchingContainerIds=[1]",
                 {{"items", nullptr}},
                 Event::TAKE_ATTACHMENT},
                {[](auto& mailbox) { mailbox.DoUpdateMailStatus(5, ARCHIVED); },
                 "UpdateMailStatusRequest mailId=5 statusId=-5",
                 {{"mail", nullptr}},
                 Event::UPDATE_MAIL}});
}

// Text and phrase ids, each to a room and to an avatar, make four requests that share one success
// event and one failure event.
void AddChat(ExchangeTable& table) {
    using enum core::DictionaryTypes;
    using Event = core::ChatEvent;
    constexpr auto SUCCESS = Event::SEND_MESSAGE_SUCCESS;
    // A success event must not carry an exception. The check isn't made for refusals, where Run
    // skips it.
    const auto isRight = [](auto& event) { return !event.exception; };
    const Members valid = {{"valid", true}};
    // Room 1e10 is too large for 32 bits, and the expected text demands that all its digits reach
    // the server. Free text goes out with dictionaryId=-1, phrases with the id of their
    // dictionary.
    Add<core::ChatManager, Event>(
        table, {{[](auto& chat) { chat.SendTextMessageToRoom(FREE_CHAT, "Hi", 1e10); },
                 "SendTextMessageToRoomRequest roomId=10000000000 dictionaryId=-1 message=Hi", valid, SUCCESS,
                 isRight, Event::SEND_MESSAGE_FAILED},
                {[](auto& chat) { chat.SendTextMessageToAvatar(FREE_CHAT, "Hi", 7); },
                 "SendTextMessageToAvatarRequest avatarId=7 dictionaryId=-1 message=Hi", valid, SUCCESS,
                 isRight, Event::SEND_MESSAGE_FAILED},
                {[](auto& chat) { chat.SendIdMessageToRoom(CANNED_CHAT, {4}, 3); },
                 "SendIdsMessageToRoomRequest roomId=3 dictionaryId=6 messageIds=[4]", valid, SUCCESS,
                 isRight, Event::SEND_MESSAGE_FAILED},
                {[](auto& chat) { chat.SendIdMessageToAvatar(CANNED_CHAT, {4}, 7); },
                 "SendIdsMessageToAvatarRequest avatarId=7 dictionaryId=6 messageIds=[4]", valid, SUCCESS,
                 isRight, Event::SEND_MESSAGE_FAILED}});
}

// Template 2 and avatar 7 are passed in opposite orders by the quick start and the high score. As
// the two numbers differ, swapped arguments would show in the request's text.
void AddMinigames(ExchangeTable& table) {
    using Event = core::minigame::MinigameManagerEvent;
    // The quick end stands before the quick start, so no answer has brought an instance id yet,
    // and -1 is expected in its request. A null list of high scores must become an empty one in
    // the event.
    Add<core::minigame::MinigameManager, Event>(table,
                                                {{[](auto& games) { games.RequestMinigameQuickEnd(900); },
                                                  "QuickEndMinigameRequest score=900 instanceId=-1",
                                                  {},
                                                  Event::ON_QUICK_END_MINIGAME},
                                                 {[](auto& games) { games.RequestMinigameQuickStart(2, 7); },
                                                  "QuickStartMinigameRequest avatarId=7 minigameTemplateId=2",
                                                  {{"instanceId", 41}},
                                                  Event::ON_QUICK_START_MINIGAME,
                                                  [](auto& event) { return event.instanceId == 41; }},
                                                 {[](auto& games) { games.RequestHighScore(7, 2); },
                                                  "GetHighScoreRequest mingameTemplateId=2 avatarId=7",
                                                  {{"highScores", nullptr}},
                                                  Event::ON_HIGH_SCORE,
                                                  [](auto& event) { return event.scores.empty(); }}});
}

// The request has no members to show, so its text is the bare name, without a space. Run has to
// cope with that when it cuts the name off. The external id, 7e10, is beyond 32 bits.
void AddFacebook(ExchangeTable& table) {
    using Event = core::FacebookEvent;
    Add<core::FacebookManager, Event>(table, {{[](auto& facebook) { facebook.GetFacebookCredits(); },
                                               "GetFacebookCreditsRequest",
                                               {{"externalId", 7e10}, {"facebookCredits", 30}},
                                               Event::GET_FACEBOOK_CREDITS}});
}

void AddLevels(ExchangeTable& table) {
    using Event = core::LevelEvent;
    // The second answer holds a record inside the response: its avatarId and experience have to
    // come out as avatarId and totalExperience of the event. The first is content with the event's
    // type, even for null.
    Add<core::LevelManager, Event>(
        table, {{[](auto& levels) { levels.GetAllProgressions(); },
                 "GetAllProgressionsRequest",
                 {{"allProgressions", nullptr}},
                 Event::GET_ALL_PROGRESSIONS},
                {[](auto& levels) { levels.GetProgressionAvatar(); },
                 "GetProgressionAvatarRequest",
                 {{"levelAvatar", test::Message("com.ziruvurizor.driftpeak.core.level.amf.ProgressionAvatar",
                                                {{"avatarId", 7}, {"experience", 20}})}},
                 Event::GET_PROGRESSION_AVATAR,
                 [](auto& event) { return event.avatarId == 7 && event.totalExperience == 20; }}});
}

// The packages are a plain text, "given", in place of a list. Finding that same text in the event
// shows that the manager hands the value on as it came.
void AddPackages(ExchangeTable& table) {
    using Event = core::PackagesEvent;
    const auto info = std::make_shared<core::PackageInfo>();
    info->foreignId = 4;
    // Sent as typeId=-12, as the expected text below shows.
    info->typeId = core::PackageTypes::LOOT;
    const auto isRight = [](auto& event) { return event.packages.ToText() == "given"; };
    // The answers name the packages differently: "packagesGiven", "packages", "UnconsumedPackages"
    // and "unconsumedPackages". The last two differ in the capital alone, yet both must lead to
    // the same event type.
    Add<core::PackagesManager, Event>(
        table, {{[](auto& packages) {
                     packages.ConsumePackages({3, 7});
                 },
                 "ConsumePackageRequest unconsumedPackageUsedToAvatarList=[3, 7]",
                 {{"packagesGiven", "given"}},
                 Event::PACKAGES_CONSUMED,
                 isRight},
                {[info](auto& packages) { packages.GetPackagesForEvent({info}); },
                 "GetPackageByForeignIdRequest packageInfo=[PackageInfo foreignId=4 typeId=-12]",
                 {{"packages", "given"}},
                 Event::PACKAGES_BY_FOREIGN_ID_RECEIVED,
                 isRight},
                {[](auto& packages) { packages.GetUnconsumedPackage(7); },
                 "GetUnconsumedPackageRequest avatarId=7",
                 {{"UnconsumedPackages", "given"}},
                 Event::UNCONSUMED_PACKAGES_RECEIVED,
                 isRight},
                {[](auto& packages) { packages.GetUnconsumedPackageByType(7, core::PackageTypes::WEBCODE); },
                 "GetUnconsumedPackageByTypeRequest avatarId=7 typeId=-1",
                 {{"unconsumedPackages", "given"}},
                 Event::UNCONSUMED_PACKAGES_RECEIVED,
                 isRight}});
}

// Whole trades stand in a test of their own.
void AddTrades(ExchangeTable& table) {
    using Event = core::TradeEvent;
    // A refusal has no request of its own: it goes out as an AcceptTradeRequest with
    // tradeAccepted=false.
    Add<core::TradeManager, Event>(table, {{[](auto& trade) { trade.RefuseTrade(); },
                                            "AcceptTradeRequest tradeAccepted=false containerIdTo=0",
                                            {{"tradeAccepted", false}},
                                            Event::EVENT_TRADE_REQUEST_RESPONSE,
                                            [](auto& event) { return !event.tradeRequestAccepted; }}});
}

void AddWebcodes(ExchangeTable& table) {
    using Event = core::WebcodeEvent;
    // The two answers tell different things. The first brings webcodeId 12, which must reach the
    // event; the second brings none, and the event is expected to hold -1 then.
    Add<core::WebcodeManager, Event>(
        table, {{[](auto& webcodes) { webcodes.ValidateWebcode("A1"); },
                 "IsConsumableRequest code=A1",
                 {{"isConsumable", false}, {"webcodeId", 12}},
                 Event::WEBCODE_VALIDATED,
                 [](auto& event) { return event.webcodeId == 12 && !event.isConsumed; }},
                {[](auto& webcodes) { webcodes.ConsumeWebcode("A1"); },
                 "ConsumeWebcodeRequest code=A1",
                 {{"isConsumed", true}, {"code", "A1"}},
                 Event::WEBCODE_CONSUMED,
                 [](auto& event) { return event.webcodeId == -1 && event.isConsumed; }}});
}

// Builds the table anew at each call. The first entry is the chat's text message to a room, which
// AskNothingWithoutAConnection takes by front(). A new Add function has to be called here, or its
// exchanges are never run.
ExchangeTable Exchanges() {
    ExchangeTable table;
    AddChat(table);
    AddFacebook(table);
    AddLevels(table);
    AddMailbox(table);
    AddMinigames(table);
    AddPackages(table);
    AddTrades(table);
    AddWebcodes(table);
    return table;
}

// --- The tests ---

std::string ToText(const Value& value);

// Gives the part of the alias after its last dot, then " name=value" for the fields in the order
// of the record type. Without a dot, rfind returns npos, which plus 1 wraps to 0, so the whole
// alias is kept. A PackageInfo becomes "PackageInfo foreignId=4 typeId=-12".
std::string ToText(const platform::Record& record) {
    const platform::RecordType& type = record.GetRecordType();
    std::string text(type.Alias().substr(type.Alias().rfind('.') + 1));
    // The fields "compressed" and "encrypted" are passed over, so the expected texts in the tables
    // needn't mention them.
    for (const platform::Field& field : type.Fields())
        if (field.name != "compressed" && field.name != "encrypted")
            text.append(" ").append(field.name) += "=" + ToText(field.operations->get(field.Of(record)));
    return text;
}

// Tries the kinds in turn: no value, record, array, and the value's own text for the rest. Records
// and arrays lead back into these two functions, so nested content is written out too: a list of 3
// and 7 gives "[3, 7]".
std::string ToText(const Value& value) {
    if (!value.HasValue()) return "null";
    // A value may hold a record pointer that is itself null, which reads "null" like a missing
    // value.
    if (const auto* const record = value.TryGet<std::shared_ptr<platform::Record>>())
        return *record ? ToText(**record) : "null";
    const auto* const array = value.TryGet<std::shared_ptr<platform::ValueArray>>();
    if (!array) return value.ToText();
    std::string text;
    for (const Value& element : (*array)->elements) text += (text.empty() ? "" : ", ") + ToText(element);
    return "[" + text + "]";
}

class FrameworkManagersTest : public testing::Test {
protected:
    // The order counts: settings and data files must lie in place before Init, since the managers
    // start with the engine. The managers without a class and the avatar come last, as they need a
    // started engine.
    FrameworkManagersTest() : mRuntime(test::MakeNetwork<platform::CurlNetwork>) {
        // Copied into the runtime's own folder, so that WriteSettings can change mmog.xml without
        // touching the game's files.
        for (const char* const folder : {"config", "inventory", "localization", "shop"})
            std::filesystem::copy(test::ApplicationFolder() / folder, mRuntime.ApplicationFolder() / folder,
                                  std::filesystem::copy_options::recursive);
        WriteSettings();
        WriteFiles(mRuntime);
        tovra::InputManager::Listen(*mRuntime.stage);
        // Registered before Init, so that the event can't be missed, however early it comes.
        mEngine->AddEventListener(common::EngineEvent::INITIALIZATION_SUCCESS, [this] { mIsStarted = true; });
        mEngine->Init(common::ZephyrVarData());
        // The result isn't looked at here. If the engine doesn't start, mIsStarted stays false,
        // and StartWithTheEngine reports it.
        mRuntime.RunUntil([this] { return mIsStarted; });
        AddManagersWithoutClass();
        SelectAvatar();
    }
    // This body runs before the members are destroyed, so the engine is disposed of while runtime,
    // server and screens still exist.
    ~FrameworkManagersTest() override { mEngine->Dispose(); }

    static void SelectAvatar() {
        auto& avatars = ManagerA::Require<core::AvatarManager>();
        const auto avatar = std::make_shared<core::Avatar>();
        // Both ids are 7, the avatar that the tables use in their requests and answers.
        avatar->id = avatar->avatarPlayerId = 7;
        // The avatar goes into the cache before its id is selected, so that the selected id
        // belongs to a known avatar.
        avatars.CacheLogic().PutAvatar(avatar);
        avatars.SetSelectedAvatarId(avatar->id);
    }
    // Changes the copied mmog.xml in place. It must run after the folders are copied and before
    // the engine starts.
    void WriteSettings() const {
        const std::filesystem::path path = mRuntime.ApplicationFolder() / "config/mmog.xml";
        pugi::xml_document config;
        config.load_file(path.c_str());
        // Sets a value in a section, and creates what is missing on the way. A setting that exists
        // is found by its "name" attribute and overwritten, so no second "var" of the same name is
        // added.
        const auto set = [&](const char* section, const char* name, const std::string& value) {
            pugi::xml_node parent = config.document_element().child(section);
            if (!parent) parent = config.document_element().append_child(section);
            pugi::xml_node setting = parent.find_child_by_attribute("name", name);
            if (!setting) {
                setting = parent.append_child("var");
                setting.append_attribute("name") = name;
                // Has to exist before the assignment below: pugixml ignores an assignment to a
                // missing attribute.
                setting.append_attribute("value");
            }
            setting.attribute("value") = value.c_str();
        };
        set("engine", "server", "Http");
        set("http", "serverUrl", mServer.Url());
        for (const Setting& setting : SETTINGS) set(setting.section, setting.name, setting.value);
        config.save_file(path.c_str());
    }

    // Asks, and waits for the event. The answer holds an exception if the server refuses.
    void Run(const AnyExchange& exchange, bool isRefused) {
        // Puts the request's text into the message of a failed check, which would otherwise not
        // tell which entry of the table it was.
        SCOPED_TRACE(exchange.request);
        std::string asked;
        // The handler is registered under the first word of the text, "GetMailRequest" for
        // example. Where the text has no space, find returns npos and substr gives the whole of
        // it.
        mServer.On(exchange.request.substr(0, exchange.request.find(' ')), [&](const Value& request) {
            asked = ToText(request);
            // A refusal carries nothing but the exception, so the manager has to manage without
            // the members it usually reads.
            Members members = isRefused ? Members() : exchange.answer;
            members.emplace_back("exception", isRefused ? test::Message(EXCEPTION) : nullptr);
            const auto& record = *request.TryGet<std::shared_ptr<platform::Record>>();
            std::string alias(record->GetRecordType().Alias());
            // The response's alias comes from the request's: "Request" at the end is replaced, so
            // "GetMailRequest" is answered by "GetMailResponse" in the same package.
            return test::Message(alias.replace(alias.rfind("Request"), std::string::npos, "Response"),
                                 members);
        });
        bool isTold = false;
        const auto type = isRefused ? exchange.refusal : exchange.event;
        // Awaited before the question is asked, so that the event can't slip by.
        ManagerA::GetManager(exchange.manager)->AwaitEvent({type}, [&](platform::Event& event) {
            isTold = true;
            // Some events aren't a GenericEvent, and those pass here. One that is must report
            // success exactly when the server didn't refuse.
            const auto* const generic = dynamic_cast<const util::GenericEvent*>(&event);
            EXPECT_TRUE(!generic || generic->Success() == !isRefused);
            EXPECT_TRUE(isRefused || exchange.isRight(event));
        });
        exchange.ask();
        // Runs the game's loop until the event is told. The comparison below comes after it,
        // because the request's text is known only once the server has read it.
        EXPECT_TRUE(mRuntime.RunUntil([&] { return isTold; }));
        EXPECT_EQ(asked, exchange.request);
    }
    // Asks for the file and runs the loop until it is loaded. The tests that go through the tables
    // call this first, since chat sends phrases by id.
    void LoadDictionary(const std::string& name) {
        auto& dictionaries = ManagerA::Require<core::DictionaryManager>();
        dictionaries.LoadDictionary(name);
        EXPECT_TRUE(mRuntime.RunUntil([&] { return dictionaries.IsDictionaryLoaded(name); }));
    }

    static constexpr const char* EXCEPTION = "com.ziruvurizor.commons.amf.exception.ManagerException";

    // Declared first, so it is built before the members below and destroyed after them. The engine
    // is made by its initializer, before the constructor's body runs.
    test::TestRuntime mRuntime;
    test::TraceLines mLog;
    test::GameServer mServer;
    test::FakeScreens mScreens;
    std::shared_ptr<MobileEngine> mEngine = platform::Make<MobileEngine>();
    bool mIsStarted = false;
};

TEST_F(FrameworkManagersTest, StartWithTheEngine) {
    EXPECT_TRUE(mIsStarted);
    for (const std::string_view manager : MANAGERS) {
        // An assertion, not an expectation: it ends the test before the next line would use a
        // manager that isn't there.
        ASSERT_TRUE(ManagerA::HasManager(manager)) << manager;
        EXPECT_TRUE(ManagerA::GetManager(manager)->IsInit()) << manager;
    }
}

TEST_F(FrameworkManagersTest, LogPlayersInAtTheChannel) {
    using common::EngineEvent;
    // Casting to a reference makes the test fail with std::bad_cast if the engine set up another
    // kind of channel.
    auto& channel = dynamic_cast<common::EngineServerCom&>(*ManagerA::EngineCom.Get());
    // Gives the text of whichever of the two events comes first, or an empty text if neither comes
    // before RunUntil gives up. The comparisons below then fail instead of hanging.
    const auto logIn = [&] {
        std::string told;
        mEngine->AwaitEvent({EngineEvent::LOGIN_SUCCESS, EngineEvent::LOGIN_FAILED},
                            [&](EngineEvent& event) { told = event.Type().Text(); });
        channel.Login("Mira", "secret");
        mRuntime.RunUntil([&] { return !told.empty(); });
        return told;
    };
    EXPECT_EQ(logIn(), "Login failed");  // there is no connection yet
    channel.Connect();
    EXPECT_EQ(logIn(), "Login success");
    EXPECT_TRUE(channel.IsLoggedIn());
    EXPECT_EQ(channel.ExternalId(), test::GameServer::TOKEN);
}

TEST_F(FrameworkManagersTest, TellWhatTheServerAnswers) {
    LoadDictionary("greetings");
    ManagerA::EngineCom->Connect();
    for (const AnyExchange& exchange : Exchanges()) Run(exchange, false);
}

// The same table as above, with refusals. Most entries expect their usual event, now without
// success; chat expects SEND_MESSAGE_FAILED.
TEST_F(FrameworkManagersTest, TellThatTheServerRefuses) {
    LoadDictionary("greetings");
    ManagerA::EngineCom->Connect();
    for (const AnyExchange& exchange : Exchanges()) Run(exchange, true);
}

// Questions asked while disconnected must be dropped: no event is told, and nothing is kept to be
// sent later.
TEST_F(FrameworkManagersTest, AskNothingWithoutAConnection) {
    LoadDictionary("greetings");
    int told = 0;
    for (const AnyExchange& exchange : Exchanges()) {
        // Listens for both outcomes, since a failure event would be as wrong here as a success.
        ManagerA::GetManager(exchange.manager)->AwaitEvent({exchange.event, exchange.refusal}, [&] {
            ++told;
        });
        exchange.ask();
    }
    EXPECT_EQ(told, 0);
    ManagerA::EngineCom->Connect();
    Run(Exchanges().front(), false);
    // One post, that of the exchange just run. Had an earlier question been stored until the
    // connection came, there would be more.
    EXPECT_THAT(mServer.Posts(), testing::SizeIs(1));
}

}  // namespace
}  // namespace driftpeak::project

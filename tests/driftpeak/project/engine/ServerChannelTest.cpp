// The server channel against the stand-in server, over a real connection.
#include <gmock/gmock.h>

#include <pugixml.hpp>

#include "common/core/client/GameLoop.hpp"
#include "common/core/client/Util.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "driftpeak/core/zone/ZoneMessages.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "driftpeak/project/engine/MobileEngineServerCom.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "platform/net/CurlNetwork.hpp"
#include "platform/record/Describe.hpp"
#include "support/FakeScreens.hpp"
#include "support/GameServer.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/io/InputManager.hpp"

namespace driftpeak::project {
namespace {

using common::EngineEvent;
using common::ManagerA;
using testing::ElementsAre;

// The number travels to the server and back in AskResponse, so a test can tell which of its
// requests were answered, and in what order.
struct AskRequest : common::AbstractRequest {
    RECORD(AskRequest)
    std::int32_t number = 0;
};
struct AskResponse : common::AbstractResponse {
    RECORD(AskResponse)
    std::int32_t number = 0;
};
// A record that counts how many of its kind exist.
struct Counted : platform::Record {
    RECORD(Counted)
    Counted() { ++count; }
    // Copies must count as well, since the destructor counts them down again.
    Counted(const Counted&) { ++count; }
    ~Counted() override { --count; }
    inline static int count = 0;
};
// The package name is the first part of the alias: the server's handler answers with
// "test.AskResponse".
static platform::RecordPackage TEST_MESSAGES("test");
DESCRIBE_RECORD(AskRequest, common::AbstractRequest, TEST_MESSAGES, number)
DESCRIBE_RECORD(AskResponse, common::AbstractResponse, TEST_MESSAGES, number)
DESCRIBE_RECORD(Counted, platform::Record, TEST_MESSAGES)

class ServerChannelTest : public testing::Test {
protected:
    // Runs once, before the first test of the suite. The message types have to be registered
    // before the channel can turn received data into records.
    static void SetUpTestSuite() {
        common::RegisterChannelMessages();
        core::RegisterZoneMessages();
        TEST_MESSAGES.Register();
    }

    ServerChannelTest() : runtime(test::MakeNetwork<platform::CurlNetwork>) {
        // Echoes the number. A test that wants a broken or late answer uses FailNext.
        server.On("AskRequest", [](const platform::Value& request) {
            const auto ask =
                std::dynamic_pointer_cast<AskRequest>(*request.TryGet<std::shared_ptr<platform::Record>>());
            return test::Message("test.AskResponse", {{"exception", nullptr}, {"number", ask->number}});
        });
    }
    ~ServerChannelTest() override {
        // Still empty if a test ends before it makes a channel.
        if (channel) channel->Dispose();
        // The managers are static, so they would outlast this test and be found by the next.
        ManagerA::Dispose();
    }

    // Sets up a connected channel by hand, without starting the engine: config, engine and channel
    // go into ManagerA, in that order. The settings are put unchanged into the XML of the http
    // section, so they must be whole elements.
    void Open(const std::string& settings = "", const std::string& timeout = "10000") {
        ManagerA::Dispose();
        const auto util = std::make_shared<common::Util>();
        pugi::xml_document document;
        document.load_string(
            ("<c><engine><var name='ping_count' value='3'/><var name='max_idle_time' value='60000'/>"
             "<var name='connection_time_out' value='" +
             timeout + "'/></engine><http><var name='serverUrl' value='" + server.Url() + "'/>" + settings +
             "</http></c>")
                .c_str());
        util->ReadConfig(document);
        ManagerA::Util.Set(util);
        engine = platform::Make<MobileEngine>();
        ManagerA::Engine.Set(engine);
        for (const platform::EventType type :
             {EngineEvent::CONNECTION_SUCCESS, EngineEvent::CONNECTION_FAILED, EngineEvent::CONNECTION_LOST,
              EngineEvent::SECURITY_ERROR, EngineEvent::SERVER_FULL, EngineEvent::RETRY_LOGIN})
            engine->AddEventListener(type, [this](EngineEvent& event) {
                // News is kept as text and error code, such as "Connection lost 35". An event
                // without a code of its own shows -1, as in "server full -1".
                told.push_back(std::string(event.Type().Text()) + " " +
                               std::to_string(event.EngineErrorCode()));
            });
        tovra::InputManager::Listen(*runtime.stage);
        channel = platform::Make<MobileEngineServerCom>();
        ManagerA::EngineCom.Set(channel);
        // In a helper, a failed assertion leaves only the helper. The test itself goes on after
        // Open.
        ASSERT_TRUE(channel->Init("Http"));
        channel->AddEventListener(common::ServerMessage::EventName(AskResponse::StaticRecordType()),
                                  [this](AskResponse& response) { answers.push_back(response.number); });
        channel->Connect();
        // Forgets the news of this first connection, so that the tests compare only what comes
        // afterwards.
        told.clear();
    }
    void Ask(std::int32_t number) {
        const auto request = std::make_shared<AskRequest>();
        request->number = number;
        channel->CallXTAMF(request);
    }
    // Counts all answers since the test began, not just new ones. False means that RunUntil gave
    // up.
    bool AwaitAnswers(std::size_t count) {
        return runtime.RunUntil([&] { return answers.size() >= count; });
    }
    bool AwaitNews(std::size_t count) {
        return runtime.RunUntil([&] { return told.size() >= count; });
    }

    test::TestRuntime runtime;
    test::TraceLines trace;
    test::GameServer server;
    test::FakeScreens screens;
    std::shared_ptr<MobileEngine> engine;
    std::shared_ptr<MobileEngineServerCom> channel;
    std::vector<std::string> told;
    std::vector<std::int32_t> answers;
};

// Eight requests with a batch size of five go out as three posts: the first alone, then five of
// the seven that waited, then the last two, 1 + 5 + 2.
TEST_F(ServerChannelTest, SendsWhatWaitsTogether) {
    Open("<var name='httpMessageBatching' value='true'/><var name='httpMaxBatchSize' value='5'/>");
    // The "ø" takes two bytes in UTF-8, so the token also shows whether text beyond ASCII arrives
    // intact.
    channel->SetExternalId("tøken");
    for (int i = 0; i < 8; ++i) Ask(i);
    ASSERT_TRUE(AwaitAnswers(8));
    EXPECT_THAT(answers, ElementsAre(0, 1, 2, 3, 4, 5, 6, 7));
    EXPECT_THAT(server.Posts(),
                ElementsAre("AskRequest", "AskRequest AskRequest AskRequest AskRequest AskRequest",
                            "AskRequest AskRequest"));
    EXPECT_EQ(server.LastToken(), "tøken");

    // Live duels may have a channel of their own, but not a session.
    const auto other = platform::Make<common::EngineServerCom>();
    ASSERT_TRUE(other->Init("Http"));
    other->Connect();
    // Set on the first channel, but expected with the request of the other: the external id is
    // shared between channels.
    channel->SetExternalId("another");
    other->CallXTAMF(std::make_shared<AskRequest>());
    EXPECT_TRUE(runtime.RunUntil([&] { return server.LastToken() == "another"; }));
    other->Dispose();
}

TEST_F(ServerChannelTest, TellsNotificationsAndSingleMessages) {
    Open();
    server.SetUnwrapsSingleMessages(true);
    Ask(1);
    ASSERT_TRUE(AwaitAnswers(1));

    double delay = 0;
    channel->AddEventListener(
        common::ServerMessage::EventName(core::SoftServerShutdownNotification::StaticRecordType()),
        [&](core::SoftServerShutdownNotification& notification) {
            delay = notification.delayBeforeShutdown;
        });
    server.Notify(test::Message("com.ziruvurizor.driftpeak.core.zone.amf.SoftServerShutdownNotification",
                                {{"delayBeforeShutdown", 5000}}));
    // Null and an unknown type are both unusable. The good notification still reaches its
    // listener, the two others together lead to one "Security error 20", and the connection stays.
    server.Notify(nullptr);
    server.Notify(test::Message("unknown.Message"));
    channel->CallXTAMF(std::make_shared<common::PingRequest>());
    ASSERT_TRUE(runtime.RunUntil([&] { return delay == 5000 && !told.empty(); }));
    EXPECT_THAT(told, ElementsAre("Security error 20"));
    EXPECT_TRUE(channel->IsConnected());
}

TEST_F(ServerChannelTest, TriesAgainAndThenSaysThatTheServerIsGone) {
    Open("<var name='httpRetries' value='2'/><var name='httpRetryDelay' value='20'/>");
    // Two failures of different kinds, an HTTP error and a connection cut off, stay within the two
    // retries, so the third try gets the answer and no news is told.
    server.FailNext({{.httpStatus = 500}, {.closesInTheMiddle = true}});
    Ask(1);
    ASSERT_TRUE(runtime.RunUntil([&] { return server.Posts().size() == 2; }));
    // Lets twenty frames pass without advancing the clock. The answer must not come yet, as the
    // retry waits for its delay.
    runtime.RunUntil([frames = 0]() mutable { return ++frames > 20; });
    EXPECT_TRUE(answers.empty());
    ASSERT_TRUE(runtime.RunUntil([&] {
        // Moves the clock a little in each round, so that the delay of 20 can run out.
        runtime.clock.Advance(1);
        return answers.size() == 1;
    }));
    EXPECT_TRUE(told.empty());

    // One try and two retries make three failures, which uses up what httpRetries allows.
    server.FailNext({{.httpStatus = 500}, {.httpStatus = 500}, {.httpStatus = 500}});
    Ask(2);
    Ask(3);  // this request waits, and is dropped when the connection ends
    ASSERT_TRUE(runtime.RunUntil([&] {
        runtime.clock.Advance(1);
        return told.size() == 2;
    }));
    EXPECT_THAT(told, ElementsAre("Connection lost 35", "Connection failed 2"));
    EXPECT_FALSE(channel->IsConnected());
    EXPECT_EQ(screens.disconnections, 1);

    channel->Connect();
    Ask(4);
    // The count includes the answer to request 1 from before. Requests 2 and 3 are never answered,
    // not even after the new connection.
    ASSERT_TRUE(AwaitAnswers(2));
    EXPECT_THAT(answers, ElementsAre(1, 4));
    channel->Connect();  // a second call while connected changes nothing
    EXPECT_TRUE(channel->IsConnected());
}

TEST_F(ServerChannelTest, SurvivesBrokenAnswers) {
    Open();
    // An empty body, one with nothing after its first four bytes, and one whose content can't be
    // unpacked. Each costs its request and one "Security error 20", but not the connection:
    // request 7 is answered.
    server.FailNext(
        {{.body = ""}, {.body = std::string(4, '\0')}, {.body = std::string(4, '\0') + "no zlib"}});
    for (int i = 0; i < 3; ++i) Ask(i);
    ASSERT_TRUE(AwaitNews(3));
    EXPECT_THAT(told, ElementsAre("Security error 20", "Security error 20", "Security error 20"));
    Ask(7);
    ASSERT_TRUE(AwaitAnswers(1));

    told.clear();
    // A status other than zero is more serious than a broken body: it ends the connection, with
    // two pieces of news, and request 8 gets no answer.
    server.FailNext({{.status = 1}});
    Ask(8);
    ASSERT_TRUE(AwaitNews(2));
    EXPECT_THAT(told, ElementsAre("Connection lost 35", "Connection lost 34"));
    EXPECT_EQ(answers.size(), 1u);
}

TEST_F(ServerChannelTest, FreesAnAnswerThatContainsItself) {
    const auto list = std::make_shared<platform::ValueArray>();
    // The list is its own first element. Reference counting alone would never free such a ring.
    list->elements = {list, std::make_shared<Counted>()};
    const auto answer = std::make_shared<platform::ValueArray>();
    answer->elements = {list};
    const auto packed = platform::Compress(platform::WriteAmf(platform::Value(answer)));
    // Breaks the ring of the test's own list once it is packed. Otherwise its Counted would live
    // on, and the count at the end could not reach 0.
    list->elements.clear();

    Open();
    // The four bytes in front belong to the body; the compressed AMF data follows them.
    server.FailNext({{.body = std::string(4, '\0') + std::string(platform::AsText(packed))}});
    Ask(1);
    Ask(2);
    // The answer to the second request shows that the one before it has been dealt with, so what
    // was read from it should be gone by now.
    ASSERT_TRUE(AwaitAnswers(1));
    EXPECT_EQ(Counted::count, 0);
}

TEST_F(ServerChannelTest, GoesOnWhenAListenerThrows) {
    Open();
    // Throws at each answer, yet all three must still be recorded by the listener that Open added.
    channel->AddEventListener(common::ServerMessage::EventName(AskResponse::StaticRecordType()),
                              [](AskResponse&) { throw std::logic_error("can't take it"); });
    for (int i = 0; i < 3; ++i) Ask(i);
    EXPECT_TRUE(AwaitAnswers(3));

    // The same for the engine's news: an exception here must not stop the requests that wait.
    engine->AddEventListener(EngineEvent::SECURITY_ERROR, [] { throw std::logic_error("nor this"); });
    server.FailNext({{.body = ""}});
    Ask(3);  // the answer to this request is broken
    Ask(4);  // this request waits until that answer has come
    ASSERT_TRUE(AwaitNews(1));
    Ask(5);
    // Five answers in all: 0, 1 and 2 from above, then 4 and 5. Request 3 had the broken one.
    EXPECT_TRUE(AwaitAnswers(5));
    EXPECT_THAT(answers, ElementsAre(0, 1, 2, 4, 5));
}

TEST_F(ServerChannelTest, KeepsTheRequestsOfOneSessionFromTheNext) {
    Open("", "1000");
    // Longer than the timeout of 1000, so the first request is still under way when the session
    // changes, and its time would run out during the next one.
    server.FailNext({{.delay = std::chrono::milliseconds(1500)}});
    Ask(1);
    ASSERT_TRUE(runtime.RunUntil([&] { return server.Posts().size() == 1; }));
    channel->Logout();
    channel->Connect();
    // Clears the news of logging out and connecting. From here on, the old request must cause
    // neither an answer nor an error.
    told.clear();
    Ask(2);
    ASSERT_TRUE(AwaitAnswers(1));
    EXPECT_THAT(answers, ElementsAre(2));
    EXPECT_THAT(told, testing::IsEmpty());
}

TEST_F(ServerChannelTest, NeedsAServerInTheSettings) {
    ManagerA::Dispose();
    // No config has been read into it, so there is no serverUrl, and Init must say no.
    ManagerA::Util.Set(std::make_shared<common::Util>());
    ManagerA::Engine.Set(platform::Make<MobileEngine>());
    channel = platform::Make<MobileEngineServerCom>();
    EXPECT_FALSE(channel->Init("Http"));  // a channel that can't be initialised can still be disposed
}

TEST_F(ServerChannelTest, GivesASilentServerUp) {
    Open("", "1000");
    // The answer would come after 1200 ms, past the timeout of 1000. Unlike in the test of the
    // retries, no number of retries is set, and a single slow answer ends the connection.
    server.FailNext({{.delay = std::chrono::milliseconds(1200)}});
    Ask(1);
    ASSERT_TRUE(AwaitNews(2));
    EXPECT_THAT(told, ElementsAre("Connection lost 35", "Connection failed 2"));
}

TEST_F(ServerChannelTest, FollowsTheServersFramesAndItsPlayersIdleness) {
    Open();
    // Each ping reports frame 1000, so the average of the three that ping_count asks for is (1000
    // + 1000 + 1000) / 3 = 1000.
    server.On("PingRequest", [](const platform::Value&) {
        return test::Message("com.ziruvurizor.driftpeak.core.player.amf.PingResponse",
                             {{"exception", nullptr}, {"gameframe", 1000}, {"ping", false}});
    });
    // After a login, the channel pings three times. The average sets the logic frame.
    engine->DispatchEvent(EngineEvent(EngineEvent::LOGIN_SUCCESS));
    ASSERT_TRUE(runtime.RunUntil([&] { return common::GameLoop::CurrentFrame() == 1000; }));
    EXPECT_EQ(server.Posts().size(), 3u);

    // The limit, max_idle_time, is 60000. At the first check 61000 have passed in all, but just
    // 21000 since the touch, so the player counts as active. Another 61000 without a touch exceed
    // the limit.
    runtime.clock.Advance(40'000);
    runtime.stage->OnTouchBegan(0, {});
    runtime.stage->OnTouchEnded(0, {});
    runtime.clock.Advance(21'000);
    runtime.loop.RunFrame();
    EXPECT_TRUE(channel->IsConnected());
    runtime.clock.Advance(61'000);
    runtime.loop.RunFrame();
    EXPECT_THAT(told, ElementsAre("Connection lost 35", "Connection lost 39"));
}

TEST_F(ServerChannelTest, MovesToTheEmptiestServer) {
    Open();
    const auto answerWith = [&](std::int32_t players) {
        // The number of players is captured by value, because the handler is called after this
        // lambda has returned.
        server.On("GetServersRequest", [&, players](const platform::Value&) {
            // A server without an address means the configured one.
            const auto list = std::make_shared<platform::ValueArray>();
            // The first server is full, with 50 of 50. With 9 players the second has room and is
            // taken; with 50 both are full, and "server full" is all that may be told.
            for (const std::int32_t others : {50, players})
                list->elements.push_back(test::Message("com.ziruvurizor.driftpeak.core.zone.amf.Server",
                                                       {{"concurrentPlayer", others}, {"maxPlayer", 50}}));
            return test::Message("com.ziruvurizor.driftpeak.core.zone.amf.GetServersResponse",
                                 {{"exception", nullptr}, {"servers", list}});
        });
    };
    answerWith(9);
    channel->ConnectToAnAvalaiblerServer();
    ASSERT_TRUE(AwaitNews(2));
    EXPECT_THAT(told, ElementsAre("retry login -1", "Connection success -1"));
    told.clear();
    answerWith(50);
    channel->ConnectToAnAvalaiblerServer();
    ASSERT_TRUE(AwaitNews(1));
    EXPECT_THAT(told, ElementsAre("server full -1"));
}

TEST_F(ServerChannelTest, ForgetsRequestsOfAnEarlierSession) {
    Open();
    Ask(1);  // this request waits until the network is known to be there
    // Request 1 has not been sent yet, unlike in the test with the delayed answer. Logging out
    // must empty the queue too, so that the next session sends request 2 alone.
    channel->Logout();
    channel->Connect();
    Ask(2);
    EXPECT_TRUE(AwaitAnswers(1));
    EXPECT_THAT(answers, ElementsAre(2));
}

}  // namespace
}  // namespace driftpeak::project

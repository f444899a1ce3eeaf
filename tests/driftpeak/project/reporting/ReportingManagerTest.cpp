/*
 * Checks how reports travel from the reporting manager to a server and what it tells its
 * listeners. By default they leave through the game's channel, here a fake one, and are held back
 * while it is not connected. With the http mode in the configuration they are posted to a local
 * server over real HTTP instead. Each outcome is recorded as "succeed" or "fail" with its code,
 * and the tests compare these lines in order. The last test covers the game's own manager, which
 * lets nothing out.
 */
#include "driftpeak/core/reporting/ReportingManager.hpp"

#include <gmock/gmock.h>

#include "common/core/engine/EngineEvent.hpp"
#include "driftpeak/core/analytic/AnalyticTypes.hpp"
#include "driftpeak/core/reporting/ReportingEvent.hpp"
#include "driftpeak/project/reporting/ReportingManagerProject.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "platform/net/CurlNetwork.hpp"
#include "support/LocalServer.hpp"
#include "support/OfflineEngine.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Reporter : ReportingManager {
    Reporter() : ReportingManager(true) {}
};

std::shared_ptr<AbstractAnalytic> Analytic(std::int32_t type) {
    const auto analytic = std::make_shared<PonctualAnalytic>();
    analytic->eventTypeId = type;
    return analytic;
}

std::vector<std::int32_t> TypesOf(const AnalyticRequest& request) {
    std::vector<std::int32_t> types;
    for (const auto& analytic : request.abstractAnalyticEvents) types.push_back(analytic->eventTypeId);
    return types;
}

class ReportingManagerTest : public testing::Test {
protected:
    static void SetUpTestSuite() { RegisterAnalyticMessages(); }

    // The listeners are added before Init, so an event raised while starting would be recorded
    // too.
    void Start(ReportingManager& manager) {
        common::ManagerA::Engine.Set(mEngine);
        for (const auto type : {ReportingEvent::SUCCEED, ReportingEvent::FAIL})
            manager.AddEventListener(type, [this](ReportingEvent& event) {
                mEvents.push_back(std::string(event.Type().Text()) + ' ' + std::to_string(event.code));
            });
        manager.Init();
    }

    test::TestRuntime mRuntime{test::MakeNetwork<platform::CurlNetwork>};
    std::shared_ptr<test::OfflineEngine> mEngine = platform::Make<test::OfflineEngine>();
    std::vector<std::string> mEvents;
};

TEST_F(ReportingManagerTest, KeepsReportsUntilThereIsAConnection) {
    const test::RegistryScope registry;
    const auto manager = platform::Make<Reporter>();
    Start(*manager);
    registry.channel->SetDtbId(17);
    registry.channel->isConnected = false;
    // A null report and an empty list are not queued. They account for the two "fail 5" lines at
    // the head of the expected events.
    manager->Report(nullptr);
    manager->ReportList({});
    manager->Report(Analytic(1));
    manager->ReportList({Analytic(2), Analytic(3)});
    manager->Report(Analytic(4));
    // Counts calls to report, not single analytics: {1}, {2, 3} and {4} make three.
    EXPECT_EQ(manager->PendingReporting(), 3u);
    EXPECT_THAT(registry.channel->sent, IsEmpty());

    registry.channel->isConnected = true;
    // Setting the flag alone sends nothing. The engine's event sets off the sending, and all that
    // waited leaves in one request, in the order it was reported.
    mEngine->DispatchEvent(common::EngineEvent(common::EngineEvent::CONNECTION_SUCCESS));
    ASSERT_EQ(registry.channel->sent.size(), 1u);
    const auto& request = dynamic_cast<const AnalyticRequest&>(*registry.channel->sent[0]);
    EXPECT_THAT(TypesOf(request), ElementsAre(1, 2, 3, 4));
    // The player's id is taken from the channel, where it was set to 17.
    EXPECT_EQ(request.playerId, 17);
    EXPECT_EQ(manager->PendingReporting(), 0u);

    registry.channel->Answer(AnalyticResponse());
    AnalyticResponse refusal;
    refusal.exception = std::make_shared<common::AbstractException>();
    // The code of a server's exception is passed on in the event unchanged, hence "fail 8".
    refusal.exception->code = 8;
    registry.channel->Answer(std::move(refusal));
    EXPECT_THAT(mEvents, ElementsAre("fail 5", "fail 5", "succeed 0", "fail 8"));
    manager->Dispose();
}

TEST_F(ReportingManagerTest, PostsToAServerForReports) {
    test::LocalServer<> server;
    std::vector<std::vector<std::int32_t>> posts;
    std::string answer;
    // A post carries an AMF request packed with zlib, so it is unpacked in the reverse order. The
    // reply is whatever the test last put into answer.
    server.Post("/reports", [&](const httplib::Request& post, httplib::Response& response) {
        const auto content = platform::Inflate(platform::AsBytes(post.body));
        posts.push_back(TypesOf(**platform::ReadAmf<std::shared_ptr<AnalyticRequest>>(*content)));
        response.set_content(answer, "binary/octet-stream");
    });
    const std::string config =
        "<config><reporting><var name='reportingMode' value='http'/><var name='serverUrl' value='" +
        server.Url("/reports") + "'/></reporting></config>";
    // The server has to exist by now, because its address is part of the configuration.
    const test::RegistryScope registry(config.c_str());
    const auto manager = platform::Make<Reporter>();
    Start(*manager);

    const auto compress = [](const auto& value) {
        return std::string(platform::AsText(platform::Compress(platform::WriteAmf(value))));
    };
    // Paired with the events below: a proper response succeeds, data that does not unpack gives 2,
    // a string or a plain object in place of a response gives 3, and an empty body gives 5.
    const std::string answers[] = {compress(std::make_shared<AnalyticResponse>()), "no zlib stream",
                                   compress(std::string("no response")),
                                   compress(platform::Value(std::make_shared<platform::ValueObject>())), ""};
    for (const std::string& each : answers) {
        answer = each;
        const std::size_t before = mEvents.size();
        manager->Report(Analytic(1));
        // Waits for the outcome before the next round. A report made while a request is still
        // running would be queued, and the answers would no longer match the events.
        ASSERT_TRUE(mRuntime.RunUntil([&] { return mEvents.size() > before; }));
    }
    EXPECT_THAT(mEvents, ElementsAre("succeed 0", "fail 2", "fail 3", "fail 3", "fail 5"));

    // Only one request is sent at a time. The other reports wait, and then leave together.
    answer = answers[0];
    posts.clear();
    for (const std::int32_t type : {5, 6, 7}) manager->Report(Analytic(type));
    // Report 5 is on its way already, so only 6 and 7 are waiting.
    EXPECT_EQ(manager->PendingReporting(), 2u);
    // Five events from the rounds above plus one for each of the two posts make 7.
    ASSERT_TRUE(mRuntime.RunUntil([&] { return mEvents.size() == 7; }));
    EXPECT_THAT(posts, ElementsAre(ElementsAre(5), ElementsAre(6, 7)));
    manager->Dispose();
}

TEST_F(ReportingManagerTest, RefusesToStartWithoutItsServer) {
    // The http mode is chosen but no serverUrl is given, so Init must leave the manager
    // uninitialised and reporting switched off.
    const test::RegistryScope registry(
        "<config><reporting><var name='reportingMode' value='http'/></reporting></config>");
    const auto manager = platform::Make<Reporter>();
    Start(*manager);
    EXPECT_FALSE(manager->IsInit());
    EXPECT_FALSE(manager->IsReportingEnable());
}

// The game's own reports stay on the device.
TEST_F(ReportingManagerTest, GameSendsNothing) {
    struct Watched : project::ReportingManagerProject {
        void SendReport(AnalyticList analytics, common::HttpWorker* worker) override {
            // Copied before the list is moved on, since nothing can be relied on in it afterwards.
            // Only the latest list is kept.
            seen = analytics;
            ReportingManagerProject::SendReport(std::move(analytics), worker);
        }
        AnalyticList seen;
    };
    const test::RegistryScope registry;
    const auto manager = platform::Make<Watched>();
    Start(*manager);
    manager->SetAvatarId(17);
    manager->QuickReport(AnalyticEventTypes::OPEN_A_TREASURE);
    ASSERT_EQ(manager->seen.size(), 1u);
    EXPECT_EQ(manager->seen[0]->eventTypeId, 4);
    // The avatar id set on the manager is stamped on the report, though the call did not pass one.
    EXPECT_EQ(manager->seen[0]->avatarId, 17);
    manager->ReportInviteFriend({1, 2, 3});
    EXPECT_EQ(manager->seen[0]->eventTypeId, 2);
    // The reports are not held back for later either: nothing is pending and nothing was sent.
    EXPECT_EQ(manager->PendingReporting(), 0u);
    EXPECT_THAT(registry.channel->sent, IsEmpty());
}

}  // namespace
}  // namespace driftpeak::core

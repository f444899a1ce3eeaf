// What a live duel asks the server, and how long it waits for what the server owes it.
#include "driftpeak/project/livepvp/LivePvPManager.hpp"

#include <gtest/gtest.h>

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::project {
namespace {

// The runtime and the registry are declared before the manager, so they exist when it is made and
// are destroyed after it. The listener captures this and adds to timeouts, so the tests check a
// running total.
class LivePvPManagerTest : public testing::Test {
protected:
    LivePvPManagerTest() {
        RegisterGeneratedCode();
        manager->Init();
        manager->AddEventListener(LivePvPManagerEvent::TIMEOUT_OCCURED,
                                  {platform::UNOWNED, [this] { ++timeouts; }});
    }
    ~LivePvPManagerTest() override { manager->Dispose(); }

    // The manager tells of overdue answers in a frame, so the clock moves first and one Update
    // follows. However long the step, it is a single frame, which is why Wait(0) can still bring
    // an event.
    void Wait(double milliseconds) {
        runtime.clock.Advance(milliseconds);
        common::UpdateManager::GetInstance().Update(1);
    }

    test::TestRuntime runtime;
    test::RegistryScope registry;
    std::shared_ptr<LivePvPManager> manager = platform::Make<LivePvPManager>();
    int timeouts = 0;
};

// The request goes out twice, yet one notification, 1 ms before the limit of 40 seconds, ends the
// wait for both. The end request has a limit of 20 seconds, reached exactly at 19'999 + 1.
TEST_F(LivePvPManagerTest, TellsWhatIsOverdue) {
    manager->DoKlangReadyRequest(1, 15, {{0, 5}});
    manager->DoKlangReadyRequest(1, 15, {{0, 5}});
    EXPECT_TRUE(registry.channel->awaitsNotifications);
    Wait(39'999);
    registry.channel->Answer(KlangReadyNotification());
    Wait(60'000);
    EXPECT_EQ(timeouts, 0);
    EXPECT_FALSE(registry.channel->awaitsNotifications);

    manager->DoKlangEndRequest(1, 7);
    Wait(19'999);
    EXPECT_EQ(timeouts, 0);
    Wait(1);
    EXPECT_EQ(timeouts, 1);

    // If two answers are overdue, each frame tells of one.
    manager->DoStartRoundRequest();
    manager->DoKlangEndRequest(1, 7);
    Wait(40'000);
    EXPECT_EQ(timeouts, 2);
    Wait(0);
    EXPECT_EQ(timeouts, 3);
}

// The early notification already satisfies the request that follows it, so nothing is awaited. The
// next StartRoundNotification clears this, and the same kind of request then times out after 40
// seconds.
TEST_F(LivePvPManagerTest, AwaitsTheOtherPlayersCardsOnceARound) {
    registry.channel->Answer(StartDuelNotification());
    registry.channel->Answer(StartRoundNotification());
    registry.channel->Answer(KlangReadyNotification());  // the other player has chosen first
    manager->DoKlangReadyRequest(1, 15, {{0, 5}});
    EXPECT_TRUE(dynamic_cast<const KlangReadyRequest*>(registry.channel->sent.back().get()));
    Wait(100'000);
    EXPECT_EQ(timeouts, 0);

    registry.channel->Answer(StartRoundNotification());
    manager->DoKlangReadyRequest(1, 14, {{0, 5}});
    Wait(40'000);
    EXPECT_EQ(timeouts, 1);
}

// A surrender ends the open wait and keeps later requests from starting one, until
// StartDuelNotification begins another duel.
TEST_F(LivePvPManagerTest, WaitsForNothingOnceAPlayerHasSurrendered) {
    manager->DoStartRoundRequest();
    registry.channel->Answer(OpponentSurrenderedNotification());
    manager->DoStartRoundRequest();
    Wait(100'000);
    EXPECT_EQ(timeouts, 0);
    registry.channel->Answer(StartDuelNotification());
    manager->DoStartRoundRequest();
    Wait(100'000);
    EXPECT_EQ(timeouts, 1);

    manager->DoSurrenderRequest(1, 15);
    // Surrendering goes out as a KlangReadyRequest with forfeit set, and no answer to it is
    // awaited.
    EXPECT_TRUE(dynamic_cast<const KlangReadyRequest&>(*registry.channel->sent.back()).forfeit);
    EXPECT_FALSE(registry.channel->awaitsNotifications);
}

}  // namespace
}  // namespace driftpeak::project

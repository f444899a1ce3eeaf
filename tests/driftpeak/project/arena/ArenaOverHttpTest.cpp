// The arena's results against the stand-in server, in their real format.
#include <gmock/gmock.h>

#include <algorithm>
#include <functional>

#include "driftpeak/project/arena/ArenaManagerVEX.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "support/FakeScreens.hpp"
#include "support/SavedPlayer.hpp"

namespace driftpeak::project {
namespace {

using common::ManagerA;
using enum MatchResultTypes;

// Runs the manager through the whole connection, where answers come only while the runtime is
// running. The player is given the server's address, so the server must be declared first.
class ArenaOverHttpTest : public testing::Test {
protected:
    void Connect() {
        ManagerA::EngineCom->Connect();
        // A failed ASSERT leaves only this helper, and the test itself goes on.
        ASSERT_TRUE(mPlayer.Runtime().RunUntil([] { return ManagerA::EngineCom->IsConnected(); }));
    }
    // The handler writes to a local variable of this function, so it must not be called after the
    // wait has ended.
    void Await(const std::function<void(const ArenaManagerVEX::DoneHandler& onDone)>& ask) {
        bool isDone = false;
        ask({platform::UNOWNED, [&] { isDone = true; }});
        ASSERT_TRUE(mPlayer.Runtime().RunUntil([&] { return isDone; }));
    }
    void FetchSet() {
        const auto& deck = VEXMDefaultDataUtil::DEFAULT_DECK;
        Await([&](const auto& onDone) { mArena->GetArenaDuel({deck.begin(), deck.end()}, onDone); });
    }

    test::GameServer mServer;
    test::FakeScreens mScreens;
    test::SavedPlayer mPlayer{&mServer};
    std::shared_ptr<ArenaManagerVEX> mArena = platform::Make<ArenaManagerVEX>();
};

// Three duels end after the logout, and the fetches after the new connection must bring them to
// the server.
TEST_F(ArenaOverHttpTest, BringsEachDuelOnceThatWasFinishedOffline) {
    mPlayer.SocialNetwork().Login();
    Connect();
    FetchSet();
    ManagerA::EngineCom->Logout();
    constexpr MatchResultTypes RESULTS[] = {VICTORY, DEFEAT, VICTORY};
    for (std::size_t i = 0; i < std::size(RESULTS); ++i)
        Await([&](const auto& onDone) {
            mArena->CompleteDuelArena(mArena->GetCurrentUserMatches()->duels.at(i)->externalId, RESULTS[i],
                                      onDone);
        });
    Connect();
    FetchSet();
    // The second fetch must find nothing left to send, so the server has still seen three results
    // and not six.
    FetchSet();

    EXPECT_EQ(std::ranges::count(mServer.Posts(), "CompleteDuelArenaRequest"), 3);
    const auto set = mArena->GetCurrentUserMatches();
    for (std::size_t i = 0; i < std::size(RESULTS); ++i) EXPECT_EQ(set->duels[i]->matchResultId, RESULTS[i]);
    EXPECT_EQ(set->duels[3]->matchResultId, PENDING);
    // The defeat between the two wins breaks the row, so the second win gives 50 again and not
    // 100.
    EXPECT_EQ(mArena->GetCurrentUserPlayerRegistry()->score, 50 + 50);
    EXPECT_EQ(mArena->GetCurrentUserPlayerRegistry()->defeat, 1);
}

}  // namespace
}  // namespace driftpeak::project

// How the arena's results get to the server. The test uses the game's own server, not a stand-in.
#include <gmock/gmock.h>

#include <numeric>

#include "common/core/engine/EngineEvent.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "driftpeak/project/arena/ArenaManagerVEX.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "driftpeak/project/server/GameServer.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/amf/Amf.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::project {
namespace {

using common::EngineEvent;
using common::ManagerA;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using enum MatchResultTypes;

// Each test starts logged in, with a set of duels already fetched and the count of finished calls
// back at zero. Requests gather in the channel's sent list until a test hands them to the server
// or drops them, so a test decides at which point an answer gets lost. The server's surroundings
// take the runtime's clock, so the runtime has to stay declared before the server.
struct ArenaManagerTest : testing::Test {
    ArenaManagerTest() {
        RegisterGeneratedCode();
        GameSettings::GetInstance().LoadDefaults();
        ManagerA::Engine.Set(platform::Make<MobileEngine>());
        ManagerA::SetManager(IFacebookManagerMobile::DEFINITION, network);
        network->Login();
        arena->GetArenaDuel({82}, onDone);
        Deliver();
        // The fetch above has already called the handler, and the tests count only their own
        // calls.
        done = 0;
    }
    static GameServer::Surroundings MakeSurroundings(const platform::Clock& clock) {
        // The ids run from 3'000'000'000 to 3'000'000'019. They lie above the range of a signed
        // 32-bit integer, but a double still holds them exactly.
        std::vector<double> people(20);
        std::iota(people.begin(), people.end(), 3'000'000'000);
        return {.clock = clock,
                .chance = platform::RandomSource(1),
                .people = people,
                .makeDeck = [](const auto& other, double, auto&) { return other; }};
    }
    // Runs until nothing is left to send, because an answer can make the manager send its next
    // request. The list is emptied before its requests are answered, so new ones land in a fresh
    // list and not in the one being walked.
    void Deliver() {
        while (!registry.channel->sent.empty())
            for (const auto& request : std::exchange(registry.channel->sent, {}))
                if (const auto response = server.Answer(*request))
                    registry.channel->Answer(std::move(*response));
    }
    // The channel is marked as disconnected before the event goes out, so whoever reacts to the
    // event already finds it offline. Clearing the list means that the server never hears of those
    // requests.
    void LoseConnection() {
        registry.channel->isConnected = false;
        registry.channel->sent.clear();
        ManagerA::Engine->DispatchEvent(EngineEvent(EngineEvent::CONNECTION_LOST));
    }
    void Complete(std::size_t duel, MatchResultTypes result) {
        arena->CompleteDuelArena(Duel(duel).externalId, result, onDone);
    }
    const DuelArena& Duel(std::size_t index) { return *arena->GetCurrentUserMatches()->duels.at(index); }
    std::int32_t Score() { return arena->GetCurrentUserPlayerRegistry()->score; }
    const std::vector<std::int32_t>& Unsent() { return arena->CacheLogic().UnsentDuels(); }

    test::TestRuntime runtime;
    test::RegistryScope registry;
    std::shared_ptr<test::FakeSocialNetwork> network = platform::Make<test::FakeSocialNetwork>();
    std::shared_ptr<ArenaManagerVEX> arena = platform::Make<ArenaManagerVEX>();
    GameServer server{MakeSurroundings(runtime.clock), {}};
    int done = 0;
    ArenaManagerVEX::DoneHandler onDone{platform::UNOWNED, [this] { ++done; }};
};

// A win gives 50 points and the next one in a row 100, while a defeat starts the row again. Here
// that is 50 for duel 3, 100 for duel 0, nothing for duel 1 and 50 for duel 2.
TEST_F(ArenaManagerTest, SendsWhatWasFoughtWithoutAConnectionOnceAndInItsOrder) {
    LoseConnection();
    Complete(3, VICTORY);
    Complete(0, VICTORY);
    Complete(1, DEFEAT);
    Complete(2, VICTORY);
    // Without a connection each call is done at once, and its result waits in the unsent list.
    EXPECT_EQ(done, 4);
    EXPECT_EQ(Score(), 50 + 100 + 50);
    EXPECT_THAT(Unsent(), SizeIs(4));

    registry.channel->isConnected = true;
    arena->CompletePendingDuelArenas(onDone);
    // The server's answer to the first result doesn't include the later ones yet.
    const auto first = std::exchange(registry.channel->sent, {});
    // Only the first request is answered here. The others must be sent after this answer, since
    // Deliver passes on only what gathers in the list from now on.
    registry.channel->Answer(std::move(*server.Answer(*first.at(0))));
    EXPECT_EQ(Score(), 200);
    EXPECT_EQ(Duel(1).matchResultId, DEFEAT);
    EXPECT_EQ(done, 4);
    Deliver();
    // Sending all four pending results calls the handler once, not once per result.
    EXPECT_EQ(done, 5);
    EXPECT_EQ(Score(), 200);
    EXPECT_EQ(arena->GetCurrentUserMatches()->bonusTypeId, 1);
    EXPECT_THAT(Unsent(), IsEmpty());
}

TEST_F(ArenaManagerTest, LosesNoResultWithItsAnswer) {
    Complete(0, VICTORY);
    // The server counts the win, but its answer is thrown away. The device can't tell this from a
    // request that never arrived.
    server.Answer(*registry.channel->sent.at(0));
    EXPECT_EQ(done, 0);
    LoseConnection();
    EXPECT_EQ(done, 1);
    EXPECT_THAT(Unsent(), SizeIs(1));
    registry.channel->isConnected = true;
    Complete(1, VICTORY);
    Deliver();
    EXPECT_EQ(done, 2);
    // The first win is sent again together with the second, and the server must not count it
    // twice: 50 + 100 = 150.
    EXPECT_EQ(Score(), 150);
    EXPECT_THAT(Unsent(), IsEmpty());
}

// The game ended when the server had heard of a win, but the device hadn't saved it.
TEST_F(ArenaManagerTest, LetsAWinStayThatOnlyTheServerKnows) {
    arena->StartDuelArena(Duel(0).externalId);
    // Deep copies, taken when the duel has begun but has no result. Later changes to the current
    // records can't reach them.
    const auto savedSet = platform::CloneRecordGraph(*arena->GetCurrentUserMatches());
    const auto savedRegistry = platform::CloneRecordGraph(*arena->GetCurrentUserPlayerRegistry());
    Complete(0, VICTORY);
    Deliver();
    arena->CacheLogic().PutMatches(savedSet);
    arena->CacheLogic().PutPlayerRegistry(savedRegistry);
    // For the device the restored duel was begun and never finished, so it becomes a defeat until
    // the server's set arrives.
    arena->LoseUnfinishedDuels();
    EXPECT_EQ(Duel(0).matchResultId, DEFEAT);
    arena->GetArenaDuel({82}, onDone);
    Deliver();
    EXPECT_EQ(Duel(0).matchResultId, VICTORY);
    EXPECT_EQ(Score(), 50);
}

TEST_F(ArenaManagerTest, SendsResultsAlsoWhenTheListOfThemIsLost) {
    LoseConnection();
    Complete(2, VICTORY);
    // Now only the set itself still tells of the win, so the fetch has to find the unsent result
    // there.
    arena->CacheLogic().SetUnsentDuels({});
    registry.channel->isConnected = true;
    arena->GetArenaDuel({82}, onDone);
    Deliver();
    EXPECT_EQ(Duel(2).matchResultId, VICTORY);
    EXPECT_THAT(Unsent(), IsEmpty());
    EXPECT_EQ(Score(), 50);
}

// The device's settings name a duel whose result is missing in the save, which is older.
TEST_F(ArenaManagerTest, SendsNoDuelWithoutAResult) {
    arena->CacheLogic().PutUnsentDuel(Duel(1).externalId);
    arena->GetArenaDuel({82}, onDone);
    Deliver();
    EXPECT_EQ(Duel(1).matchResultId, PENDING);
    // A pending duel must not reach the server as a defeat. Its id is just dropped from the list.
    EXPECT_EQ(arena->GetCurrentUserPlayerRegistry()->defeat, 0);
    EXPECT_THAT(Unsent(), IsEmpty());
    EXPECT_EQ(done, 1);
}

TEST_F(ArenaManagerTest, PassesOverOpponentsThatAreNone) {
    arena->GetArenaDuel({82}, onDone);
    GetDuelArenaResponse response;
    response.matches = platform::CloneRecordGraph(*arena->GetCurrentUserMatches());
    // Changing a copy keeps the current set whole until the answer arrives.
    response.matches->duels[2] = nullptr;
    response.playerRegistry = arena->GetCurrentUserPlayerRegistry();
    registry.channel->Answer(std::move(response));
    EXPECT_EQ(done, 1);
    EXPECT_THAT(arena->GetCurrentUserMatches()->duels, SizeIs(4));
}

TEST_F(ArenaManagerTest, BeginsAnewWhenTheServerMissesTheOpponent) {
    Complete(0, VICTORY);
    CompleteDuelArenaResponse response;
    response.exception = std::make_shared<common::AbstractException>();
    response.exception->code = CompleteDuelArenaResponse::OPPONENT_INEXISTANT;
    registry.channel->Answer(std::move(response));
    EXPECT_EQ(done, 1);
    // Without the opponent the set can't be continued, so set, registry and unsent results all go,
    // and the handler is still called.
    EXPECT_FALSE(arena->GetCurrentUserMatches());
    EXPECT_FALSE(arena->GetCurrentUserPlayerRegistry());
    EXPECT_THAT(Unsent(), IsEmpty());
}

}  // namespace
}  // namespace driftpeak::project

// The game server's arena: its sets, its points, and what it keeps.
#include "driftpeak/project/server/GameServer.hpp"

#include <gmock/gmock.h>

#include <numeric>

#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "driftpeak/project/server/OthersScores.hpp"
#include "support/FakeClock.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::project {
namespace {

using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;
using enum MatchResultTypes;

// Larger than 32 bits can hold, so an id that was squeezed into an integer on its way would no
// longer match.
constexpr double PLAYER = 5'000'000'000;
constexpr double HOUR = 3'600'000;

// `kept` takes the place of the file on the disk: the server hands its state to keepState, and
// Restart() builds a new server from the last state that was accepted.
struct GameServerTest : testing::Test {
    GameServerTest() {
        RegisterGeneratedCode();
        std::iota(people.begin(), people.end(), 1);
        Restart();
    }
    // The new server knows nothing but `kept`. Its random source starts from the same seed again.
    void Restart() {
        server = std::make_unique<GameServer>(
            GameServer::Surroundings{.clock = clock,
                                     .chance = platform::RandomSource(1),
                                     .newestVersion = "1.2.3",
                                     .people = people,
                                     .makeDeck = [](const auto& other, double, auto&) { return other; },
                                     .keepState =
                                         [this](const ServerState& state) {
                                             // Returning false tells the server that nothing was
                                             // stored, and `kept` stays as it was.
                                             if (isDiskFull) return false;
                                             kept = state;
                                             return true;
                                         }},
            kept);
    }
    template <class Response, class Request>
    std::shared_ptr<Response> Ask(const Request& request) {
        // Gives null if the answer has another type than the one asked for.
        return std::dynamic_pointer_cast<Response>(server->Answer(request));
    }
    std::shared_ptr<GetDuelArenaResponse> GetSet() {
        GetDuelArenaRequest request;
        request.externalId = PLAYER;
        request.cardTemplatesId = {82, 82};
        return Ask<GetDuelArenaResponse>(request);
    }
    // Asks for the current set first to find the opponent's id, so a call after a full day also
    // brings a new set. `duel` is a place in that set, from 0 to 4.
    std::shared_ptr<CompleteDuelArenaResponse> Complete(std::size_t duel, MatchResultTypes result) {
        CompleteDuelArenaRequest request;
        request.externalId = PLAYER;
        request.opponentExternalId = GetSet()->matches->duels.at(duel)->externalId;
        request.matchResultId = result;
        return Ask<CompleteDuelArenaResponse>(request);
    }

    test::FakeClock clock;
    std::vector<double> people = std::vector<double>(12);
    bool isDiskFull = false;
    ServerState kept;
    // Declared last and so destroyed first, because its keepState uses the members above.
    std::unique_ptr<GameServer> server;
};

TEST_F(GameServerTest, CountsEachDuelOnceAndKeepsAStreakUntilADefeat) {
    std::vector<std::int32_t> scores;
    for (std::size_t i = 0; i < 5; ++i) scores.push_back(Complete(i, VICTORY)->playerRegistry->score);
    // The gain doubles with each win in a row: 50, 100, 200, 400, 800, which adds up to 1550.
    EXPECT_THAT(scores, ElementsAre(50, 150, 350, 750, 1550));
    Restart();
    // Reports another result for a duel that is already decided, to a server that knows of it only
    // from the kept state.
    const auto again = Complete(1, DEFEAT);
    EXPECT_EQ(again->playerRegistry->score, 1550);
    EXPECT_EQ(again->matches->duels[1]->matchResultId, VICTORY) << "the first result stays";

    clock.Advance(24 * HOUR);
    // The sixth win brings 800 like the fifth, and so does the seventh below: the gain grows no
    // further.
    EXPECT_EQ(Complete(0, VICTORY)->playerRegistry->score, 1550 + 800)
        << "the streak goes on in the next set";
    EXPECT_EQ(Complete(1, VICTORY)->playerRegistry->score, 1550 + 1600);
    const auto lost = Complete(2, DEFEAT);
    EXPECT_EQ(lost->matches->bonusTypeId, 0);
    EXPECT_EQ(lost->playerRegistry->defeat, 1);
    // The defeat has ended the streak, so this win brings 50 again: 1600 + 50.
    EXPECT_EQ(Complete(3, VICTORY)->playerRegistry->score, 1550 + 1650);
}

// Requests don't say when a duel was fought. So one that was won without a network counts when the server
// hears of it, and brings its points in any case.
TEST_F(GameServerTest, CountsAResultThatComesAfterTheWeeksEndInTheNewWeek) {
    const auto weeklyScore = [this] {
        GetHighScoresRequest request;
        request.externalId = PLAYER;
        return Ask<GetHighScoresResponse>(request)->playerHighScoreWeekly->score;
    };
    const std::int32_t week = OthersScores::WeekOf({clock.CalendarNow()});
    while (OthersScores::WeekOf({clock.CalendarNow() + HOUR}) == week) clock.Advance(HOUR);
    // The clock now stands in the last hour of its week, so the next HOUR leads into the new one.
    Complete(0, VICTORY);
    EXPECT_EQ(weeklyScore(), 50);
    clock.Advance(HOUR);
    EXPECT_EQ(weeklyScore(), 0);
    EXPECT_EQ(Complete(1, VICTORY)->playerRegistry->score, 150);
    // The streak has gone on across the weeks: the second win brought 100. The new week counts
    // only those, while the total is 150.
    EXPECT_EQ(weeklyScore(), 100);
}

TEST_F(GameServerTest, GivesANewSetAfterADayOrForMoney) {
    const auto opponents = [](const auto& response) {
        std::vector<double> ids;
        for (const auto& duel : response->matches->duels) ids.push_back(duel->externalId);
        return ids;
    };
    const auto first = opponents(GetSet());
    EXPECT_EQ(first.size(), 5);
    // One millisecond short of a day the set must still be the same; the next millisecond brings
    // the new one.
    clock.Advance(24 * HOUR - 1);
    EXPECT_EQ(opponents(GetSet()), first);
    clock.Advance(1);
    const auto second = opponents(GetSet());
    EXPECT_EQ(kept.players[0]->registry->aiVictories + kept.players[0]->registry->aiDefeat, 5)
        << "others have fought the player's deck";
    // Two sets need 10 of the 12 people, so the second can do without anybody from the first.
    for (const double id : second) EXPECT_THAT(first, Each(testing::Ne(id))) << "everybody else comes first";

    PayDuelArenaRequest request;
    request.externalId = PLAYER;
    // Only two people are left who haven't been met, so the lists must differ as a whole but may
    // share opponents.
    EXPECT_NE(opponents(Ask<PayDuelArenaResponse>(request)), second);

    // The current set now lies two days in the future. The server has to start a day at the new
    // time, or it would wait for the old time to come round or give a new set at every request.
    clock.SetCalendar(clock.CalendarNow() - 48 * HOUR);
    const auto third = opponents(GetSet());
    clock.Advance(HOUR);
    EXPECT_EQ(opponents(GetSet()), third) << "a clock that was set back starts a new day";
}

TEST_F(GameServerTest, RefusesWhatItCannotKeep) {
    GetSet();
    isDiskFull = true;
    // The set exists already, but even this request is refused while the state can't be kept.
    EXPECT_TRUE(GetSet()->exception);
    isDiskFull = false;
    // Put together while the disk has room, since finding the opponent needs an answer from the
    // server.
    CompleteDuelArenaRequest request;
    request.externalId = PLAYER;
    request.opponentExternalId = GetSet()->matches->duels[0]->externalId;
    request.matchResultId = VICTORY;
    isDiskFull = true;
    EXPECT_TRUE(Ask<CompleteDuelArenaResponse>(request)->exception);
    isDiskFull = false;
    // The same request again counts as the first: the refused one must not have marked the duel as
    // decided or added a win.
    EXPECT_EQ(Ask<CompleteDuelArenaResponse>(request)->playerRegistry->victories, 1);
}

TEST_F(GameServerTest, KeepsItsFileWholeOrSetsItAside) {
    const test::TestRuntime runtime;
    const test::TraceLines trace;
    // There is no file yet, which gives an empty state and not an error.
    EXPECT_THAT(ServerStateFile::Read().players, IsEmpty());
    Complete(0, VICTORY);
    ASSERT_TRUE(ServerStateFile::Write(kept));
    EXPECT_EQ(ServerStateFile::Read().players.at(0)->registry->score, 50);
    // Ten bytes that are no state: reading gives an empty one and renames the file, so the next
    // write can't replace it.
    runtime.files.Write("Data/GameServer.sav", platform::ByteArray(10));
    EXPECT_THAT(ServerStateFile::Read().players, IsEmpty());
    EXPECT_TRUE(runtime.files.Exists(platform::Folder::STORAGE, "Data/GameServer.sav.old"));
}

// Points only grow while a week lasts, and everybody begins the next one with none.
TEST(OthersScoresTest, FollowFromNumberAndDate) {
    // The first millisecond of a week, as the last check shows: one millisecond earlier belongs to
    // the week before.
    constexpr double MONDAY = 1'400'457'600'000;
    for (const double person : {1.0, 50.0, 1001.0}) {
        std::int32_t before = 0;
        // Goes through the week in 168 steps of an hour. `before` starts at 0, so a negative score
        // would fail as well.
        for (double time = MONDAY; time < MONDAY + 7 * 24 * HOUR; time += HOUR) {
            const std::int32_t score = OthersScores::GetWeeklyScore(person, {time});
            EXPECT_GE(score, before);
            EXPECT_GE(OthersScores::GetAllTimeScore(person, {time}), score);
            before = score;
        }
        EXPECT_EQ(OthersScores::GetWeeklyScore(person, {MONDAY + 7 * 24 * HOUR}), 0);
    }
    EXPECT_EQ(OthersScores::WeekOf({MONDAY - 1}) + 1, OthersScores::WeekOf({MONDAY}));
}

}  // namespace
}  // namespace driftpeak::project

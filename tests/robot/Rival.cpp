/*
 * Runs the opponent of a live duel from single words. A step without a word starts a duel between
 * the player and a simulated rival on the test server, and later words change the rival's mood or
 * ask for the outcome. The moods therefore need a duel that was started before.
 */
#include "robot/Rival.hpp"

#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "platform/base/Text.hpp"

namespace robot {

namespace {

constexpr double RIVAL_ID = 7;  // the number of a person in people.json
constexpr std::int32_t PLAYER_DECK[] = {92, 561, 83, 87, 336, 92, 338, 352, 83, 356, 353, 92, 366, 83, 94};
constexpr std::int32_t RIVAL_DECK[] = {84, 102, 68, 93, 641, 84, 8, 88, 587, 68, 99, 84, 93, 94, 68};

// A type of its own lets the rival's manager exist beside the player's.
class RivalsManager : public driftpeak::project::LivePvPManager {};

}  // namespace

bool Rival::Do(const std::string& what) {
    using enum test::LivePlayer::Mood;
    if (what.empty()) {
        StartDuel();
        return true;
    }
    // This only asks the server, and is false as long as it names no winner.
    if (what == "agrees") return mServer.WinnerOfDuel().has_value();
    const std::pair<std::string, test::LivePlayer::Mood> moods[] = {
        {"surrenders", SURRENDERS}, {"falls silent", FALLS_SILENT}, {"cheats", CHEATS}};
    const auto mood = std::ranges::find(moods, what, &std::pair<std::string, test::LivePlayer::Mood>::first);
    // An unknown word and a rival who isn't there yet are refused alike.
    if (mood == std::end(moods) || !mPlayer) return false;
    mPlayer->SetMood(mood->second);
    return true;
}

void Rival::StartDuel() {
    const auto* const user = driftpeak::project::IFacebookManagerMobile::FindOwnUser();
    const test::LiveDuels::Player player{test::GameServer::TOKEN,
                                         user ? platform::TextToNumber(user->uid) : 0,
                                         {std::begin(PLAYER_DECK), std::end(PLAYER_DECK)}};
    const test::LiveDuels::Player rival{"rival", RIVAL_ID, {std::begin(RIVAL_DECK), std::end(RIVAL_DECK)}};
    mPlayer.reset();  // the former player must go first, as there is only one manager of each class
    mPlayer = platform::Make<test::LivePlayer>(mServer, rival, platform::Make<RivalsManager>());
    mRuntime.loop.AddFrameCallback({mPlayer.get(), &test::LivePlayer::Update});
    mServer.StartDuel(player, rival);
}

}  // namespace robot

/*
 * Fetches the boards and the player's own rows in one request, and limits how often that happens.
 * `GetHighScores` either finishes at once with what is known or queues its handler and, if due,
 * asks the server. `OnHighScores` then replaces the boards and calls all queued handlers, whether
 * or not an answer came.
 */
#include "driftpeak/project/leaderboardvex/LeaderboardManagerVEX.hpp"

#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

namespace {

// In milliseconds.
constexpr double MIN_TIME_SINCE_LAST_GET = 30'000;

}  // namespace

void LeaderboardManagerVEX::GetHighScores(bool force, const DoneHandler& onDone) {
    const double now = platform::Runtime::Current().clock.Now();
    // Asked at 10,000, a call at 25,000 is recent, but one at 40,000 asks again. The time of
    // asking counts, so a failed request also delays the next unforced one.
    const bool isRecent = mLastAsked && now - *mLastAsked < MIN_TIME_SINCE_LAST_GET;
    if (isRecent && !force && mAwaiting.empty()) return onDone();
    mAwaiting.push_back(onDone);
    if (isRecent && !force) return;  // the answer is on its way
    mLastAsked = now;
    Ask();
}

void LeaderboardManagerVEX::Ask() {
    const auto request = std::make_shared<GetHighScoresRequest>();
    request->externalId = IFacebookManagerMobile::OwnNumber();
    for (const auto& known : IFacebookManagerMobile::FindFriendsWhoPlay())
        request->friendExternalIds.push_back(known->ExternalId);
    AskServer<GetHighScoresResponse>(mQuestion, request, {this, &LeaderboardManagerVEX::OnHighScores});
}

void LeaderboardManagerVEX::OnHighScores(const GetHighScoresResponse* response) {
    if (response) {
        const auto fill = [this](LeaderboardTypes type, const auto& rows) {
            Board& board = mBoards.at(type);
            // Emptied first, so rows that dropped off the board don't linger.
            board.Clear();
            for (const auto& row : rows)
                if (row) board.Put(row);
        };
        fill(LeaderboardTypes::ALLTIME, response->highScoreAllTime);
        fill(LeaderboardTypes::WEEKLY, response->highScoreWeekly);
        fill(LeaderboardTypes::ALLTIME_FRIEND, response->highScoreFriendAllTime);
        fill(LeaderboardTypes::WEEKLY_FRIEND, response->highScoreFriendWeekly);
        mPlayerAllTime = response->playerHighScoreAllTime;
        mPlayerWeekly = response->playerHighScoreWeekly;
        mLastRefresh = response->lastRefresh;
    }
    if (response && mPlayerWeekly)
        LocalQuestActionListener::Notify(ActionTypes::ARENA_SCORE_UPDATED, QuestTargetTypes::AMOUNT,
                                         platform::ToInt32(mPlayerWeekly->score), true);
    // The list is emptied before the first handler runs, so a handler may call `GetHighScores`
    // again without disturbing this loop.
    for (const DoneHandler& onDone : std::exchange(mAwaiting, {})) onDone();
}

}  // namespace driftpeak::project

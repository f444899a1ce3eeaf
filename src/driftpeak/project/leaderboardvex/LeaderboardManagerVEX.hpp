// The arena's boards: of all players and of the player's friends, of this week and of all time. They come
// from the game server, and stay known until the game ends.
#pragma once

#include <map>

#include "common/core/dal/RecordStore.hpp"
#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/engine/ServerQuestion.hpp"
#include "driftpeak/project/leaderboardvex/LeaderboardMessages.hpp"

namespace driftpeak::project {

class LeaderboardManagerVEX : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.project.leaderboardvex::LeaderboardManagerVEX";

    using Board = common::RecordStore<HighScore, &HighScore::avatarId, &HighScore::externalId,
                                      &HighScore::scoreTypeId, &HighScore::leaderboardTypeId>;
    using DoneHandler = platform::Callback<void()>;

    void Init() override { InitComplete(); }

    // Asks the server again, but not twice within half a minute unless it must. Done in any case, perhaps
    // within the call, and also without an answer.
    void GetHighScores(bool force, const DoneHandler& onDone);

    const Board& GetBoard(LeaderboardTypes type) const { return mBoards.at(type); }
    // The player's own row on the board of all time. Null before the first answer.
    const std::shared_ptr<HighScoreAllTime>& PlayerHighScoreAllTime() const { return mPlayerAllTime; }
    const std::shared_ptr<HighScoreWeekly>& PlayerHighScoreWeekly() const { return mPlayerWeekly; }
    // When the server last worked out the boards.
    const std::optional<platform::Date>& LastRefresh() const { return mLastRefresh; }

private:
    void Ask();
    void OnHighScores(const GetHighScoresResponse* response);

    std::map<LeaderboardTypes, Board> mBoards{{LeaderboardTypes::ALLTIME, {}},
                                              {LeaderboardTypes::WEEKLY, {}},
                                              {LeaderboardTypes::ALLTIME_FRIEND, {}},
                                              {LeaderboardTypes::WEEKLY_FRIEND, {}}};
    std::shared_ptr<HighScoreAllTime> mPlayerAllTime;
    std::shared_ptr<HighScoreWeekly> mPlayerWeekly;
    std::optional<platform::Date> mLastRefresh;
    std::optional<double> mLastAsked;
    std::vector<DoneHandler> mAwaiting;
    std::shared_ptr<ServerQuestion<GetHighScoresResponse>> mQuestion;
};

}  // namespace driftpeak::project

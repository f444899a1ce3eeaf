// The arena's boards, as the game asks for them and hears of them.
#pragma once

#include <optional>

#include "common/core/amf/Message.hpp"
#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::project {

enum class ScoreTypes : std::int32_t { DEFAULT = 0, ARENA = 1 };
inline constexpr common::EnumRow<ScoreTypes> SCORE_TYPES[] = {
    ENUM_ROW(ScoreTypes, DEFAULT),
    {ScoreTypes::ARENA, "Arena"},
};
constexpr auto EnumRows(ScoreTypes) { return std::span(SCORE_TYPES); }

enum class LeaderboardTypes : std::int32_t { ALLTIME = 1, WEEKLY = 2, ALLTIME_FRIEND = 3, WEEKLY_FRIEND = 4 };
inline constexpr common::EnumRow<LeaderboardTypes> LEADERBOARD_TYPES[] = {
    ENUM_ROW(LeaderboardTypes, ALLTIME),
    ENUM_ROW(LeaderboardTypes, WEEKLY),
    ENUM_ROW(LeaderboardTypes, ALLTIME_FRIEND),
    ENUM_ROW(LeaderboardTypes, WEEKLY_FRIEND),
};
constexpr auto EnumRows(LeaderboardTypes) { return std::span(LEADERBOARD_TYPES); }

// A player's row. Each board has a class of its own for them.
struct HighScore : platform::Record {
    RECORD(HighScore)
    std::int32_t id = 0;  // the id of the row
    std::int32_t avatarId = 0;
    double externalId = platform::UNSET;  // the player's number in the social network
    ScoreTypes scoreTypeId{};
    LeaderboardTypes leaderboardTypeId{};
    double score = 0;
    std::optional<platform::Date>
        dateAdded;  // when they reached it: of equal scores, the earlier one stands first
    std::string firstName;
    std::string lastName;
};
struct HighScoreAllTime : HighScore {
    RECORD(HighScoreAllTime)
};
struct HighScoreWeekly : HighScore {
    RECORD(HighScoreWeekly)
};
struct HighScoreFriendAllTime : HighScore {
    RECORD(HighScoreFriendAllTime)
};
struct HighScoreFriendWeekly : HighScore {
    RECORD(HighScoreFriendWeekly)
};

struct GetHighScoresRequest : common::AbstractRequest {
    RECORD(GetHighScoresRequest)
    double externalId = platform::UNSET;
    std::vector<std::string> friendExternalIds;  // the numbers of the friends who play the game
};
struct GetHighScoresResponse : common::AbstractResponse {
    RECORD(GetHighScoresResponse)
    std::vector<std::shared_ptr<HighScoreAllTime>> highScoreAllTime;
    std::vector<std::shared_ptr<HighScoreWeekly>> highScoreWeekly;
    std::vector<std::shared_ptr<HighScoreFriendAllTime>> highScoreFriendAllTime;
    std::vector<std::shared_ptr<HighScoreFriendWeekly>> highScoreFriendWeekly;
    // The player's own rows.
    std::shared_ptr<HighScoreAllTime> playerHighScoreAllTime;
    std::shared_ptr<HighScoreWeekly> playerHighScoreWeekly;
    std::optional<platform::Date> lastRefresh;
};

void RegisterLeaderboardMessages();

}  // namespace driftpeak::project

/*
 * Describes a leaderboard row, the request for the boards and its response as records of one
 * package, which RegisterLeaderboardMessages registers as a whole. The response holds a separate
 * list for each of the four boards, and the player's own rows beside them.
 */
#include "driftpeak/project/leaderboardvex/LeaderboardMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

static platform::RecordPackage LEADERBOARD("com.ziruvurizor.driftpeak.project.leaderboardvex.amf");

// The second argument is the base. The four boards below name HighScore there and list no fields,
// as they add none to its own.
DESCRIBE_RECORD(HighScore, Record, LEADERBOARD, id, avatarId, externalId, scoreTypeId, leaderboardTypeId,
                score, dateAdded, firstName, lastName)
DESCRIBE_RECORD(HighScoreAllTime, HighScore, LEADERBOARD)
DESCRIBE_RECORD(HighScoreWeekly, HighScore, LEADERBOARD)
DESCRIBE_RECORD(HighScoreFriendAllTime, HighScore, LEADERBOARD)
DESCRIBE_RECORD(HighScoreFriendWeekly, HighScore, LEADERBOARD)
DESCRIBE_RECORD(GetHighScoresRequest, AbstractRequest, LEADERBOARD, externalId, friendExternalIds)
DESCRIBE_RECORD(GetHighScoresResponse, AbstractResponse, LEADERBOARD, highScoreAllTime, highScoreWeekly,
                highScoreFriendAllTime, highScoreFriendWeekly, playerHighScoreAllTime, playerHighScoreWeekly,
                lastRefresh)

void RegisterLeaderboardMessages() { LEADERBOARD.Register(); }

}  // namespace driftpeak::project

/*
 * Describes the league requests, their responses and the server's notifications as records of one
 * package, and registers them together.
 */
#include "driftpeak/project/league/LeagueMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

// Static, so this is a different object from the LEAGUE in Leagues.cpp, though both bear the same
// package name. RegisterLeagueMessages covers only the messages here; the League they carry is
// registered by RegisterLeagueRecords.
static platform::RecordPackage LEAGUE("com.ziruvurizor.driftpeak.project.league.amf");

DESCRIBE_RECORD(GetLeagueByAvatarIdRequest, AbstractRequest, LEAGUE, avatarId)
DESCRIBE_RECORD(GetLeagueByAvatarIdResponse, AbstractResponse, LEAGUE, league)
DESCRIBE_RECORD(GetLeaguesByAvatarIdsRequest, AbstractRequest, LEAGUE, avatarIds)
DESCRIBE_RECORD(GetLeaguesByAvatarIdsResponse, AbstractResponse, LEAGUE, leagues)
DESCRIBE_RECORD(LeagueUpNotification, common::ServerMessage, LEAGUE, newLeague)
DESCRIBE_RECORD(ExperienceNotification, common::ServerMessage, LEAGUE, league, experienceChange)
DESCRIBE_RECORD(LeagueNotification, common::ServerMessage, LEAGUE, league)

void RegisterLeagueMessages() { LEAGUE.Register(); }

}  // namespace driftpeak::project

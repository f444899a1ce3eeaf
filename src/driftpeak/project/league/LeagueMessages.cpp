#include "driftpeak/project/league/LeagueMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.league.amf." name

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

DESCRIBE_RECORD(GetLeagueByAvatarIdRequest, AbstractRequest, ALIAS("GetLeagueByAvatarIdRequest"), avatarId)
DESCRIBE_RECORD(GetLeagueByAvatarIdResponse, AbstractResponse, ALIAS("GetLeagueByAvatarIdResponse"), league)
DESCRIBE_RECORD(GetLeaguesByAvatarIdsRequest, AbstractRequest, ALIAS("GetLeaguesByAvatarIdsRequest"),
                avatarIds)
DESCRIBE_RECORD(GetLeaguesByAvatarIdsResponse, AbstractResponse, ALIAS("GetLeaguesByAvatarIdsResponse"),
                leagues)
DESCRIBE_RECORD(LeagueUpNotification, common::ServerMessage, ALIAS("LeagueUpNotification"), newLeague)

void RegisterLeagueMessages() {
    platform::RecordRegistry::Add<GetLeagueByAvatarIdRequest, GetLeagueByAvatarIdResponse,
                                  GetLeaguesByAvatarIdsRequest, GetLeaguesByAvatarIdsResponse,
                                  LeagueUpNotification>();
}

}  // namespace driftpeak::project

// What the game asks of the server about leagues, and what it hears.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/project/league/Leagues.hpp"

namespace driftpeak::project {

struct GetLeagueByAvatarIdRequest : common::AbstractRequest {
    RECORD(GetLeagueByAvatarIdRequest)
    std::int32_t avatarId = 0;
};
struct GetLeagueByAvatarIdResponse : common::AbstractResponse {
    RECORD(GetLeagueByAvatarIdResponse)
    std::shared_ptr<League> league;
};

struct GetLeaguesByAvatarIdsRequest : common::AbstractRequest {
    RECORD(GetLeaguesByAvatarIdsRequest)
    std::vector<std::int32_t> avatarIds;
    CONSTRAINTS(AtLeast("avatarIds", 0))
};
struct GetLeaguesByAvatarIdsResponse : common::AbstractResponse {
    RECORD(GetLeaguesByAvatarIdsResponse)
    std::vector<std::shared_ptr<League>> leagues;
};

struct LeagueUpNotification : common::ServerMessage {
    RECORD(LeagueUpNotification)
    std::shared_ptr<League> newLeague;
};

// Sent by servers that count experience themselves. Here the device counts it, and ignores this message.
struct ExperienceNotification : common::ServerMessage {
    RECORD(ExperienceNotification)
    std::shared_ptr<League> league;
    std::int32_t experienceChange = 0;
};
struct LeagueNotification : common::ServerMessage {
    RECORD(LeagueNotification)
    std::shared_ptr<League> league;
};

void RegisterLeagueMessages();

}  // namespace driftpeak::project

// Guilds, which the server calls teams, and how the game asks for them.
#pragma once

#include "common/core/amf/Message.hpp"

namespace driftpeak::project::guild {

struct GuildTeamTemplate : platform::Record {
    RECORD(GuildTeamTemplate)
    std::int32_t id = 0;
    double teamNameResourceId = 0;
    double teamPictureAssetId = 0;
};

// One of the best players of a team.
struct PlayerGuildInfo : platform::Record {
    RECORD(PlayerGuildInfo)
    double externalId = 0;  // the player's number in the account service
    std::string name;
    std::int32_t rank = 0;
    std::int32_t score = 0;
};

// Asks for the player's team. The answer has 0 if there is none.
struct GetTeamRequest : common::AbstractRequest {
    RECORD(GetTeamRequest)
};
struct GetTeamResponse : common::AbstractResponse {
    RECORD(GetTeamResponse)
    std::int32_t teamTemplateId = 0;
};
struct JoinTeamRequest : common::AbstractRequest {
    RECORD(JoinTeamRequest)
};
struct JoinTeamResponse : common::AbstractResponse {
    RECORD(JoinTeamResponse)
    std::int32_t teamTemplateId = 0;
};
struct CancelJoinTeamRequest : common::AbstractRequest {
    RECORD(CancelJoinTeamRequest)
};
struct CancelJoinTeamResponse : common::AbstractResponse {
    RECORD(CancelJoinTeamResponse)
};
struct GetTeamInfoRequest : common::AbstractRequest {
    RECORD(GetTeamInfoRequest)
    std::int32_t teamTemplateId = 0;
};
struct GetTeamInfoResponse : common::AbstractResponse {
    RECORD(GetTeamInfoResponse)
    std::int32_t teamRank = 0;
    std::int32_t teamScore = 0;
    std::vector<std::shared_ptr<PlayerGuildInfo>> top50;
};
// Asks for the player's own place in their team.
struct GetPlayerInfoRequest : common::AbstractRequest {
    RECORD(GetPlayerInfoRequest)
};
struct GetPlayerInfoResponse : common::AbstractResponse {
    RECORD(GetPlayerInfoResponse)
    std::int32_t playerScore = 0;
    std::int32_t playerRank = 0;
};

void RegisterGuildMessages();

}  // namespace driftpeak::project::guild

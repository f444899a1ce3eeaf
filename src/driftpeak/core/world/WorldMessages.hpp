// The messages about avatars that are near, and about what they do with the objects of the world. Moves
// travel with the avatars' own messages.
#pragma once

#include <vector>

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/relation/Relations.hpp"

namespace driftpeak::core {

struct NearbyAvatar : platform::Record {
    RECORD(NearbyAvatar)
    std::int32_t avatarPlayerId = 0;
    std::string avatarPlayerName;
    std::int32_t avatarId = 0;
    std::int32_t avatarTemplateId = 0;
    std::string avatarName;
    RelationTypes relationTypeId{};
    RelationStatuses relationStatusId{};
};
struct GetNearbyListRequest : common::AbstractRequest {
    RECORD(GetNearbyListRequest)
};
struct GetNearbyListResponse : common::AbstractResponse {
    RECORD(GetNearbyListResponse)
    std::vector<std::shared_ptr<NearbyAvatar>> nearbyAvatars;
};
struct UnregisterAvatarToNearbyListRequest : common::AbstractRequest {
    RECORD(UnregisterAvatarToNearbyListRequest)
    double channelId = platform::UNSET;
};
struct UnregisterAvatarToNearbyListResponse : common::AbstractResponse {
    RECORD(UnregisterAvatarToNearbyListResponse)
};

struct DoAvatarInteractiveObjectActionRequest : common::AbstractRequest {
    RECORD(DoAvatarInteractiveObjectActionRequest)
    std::int32_t avatarId = 0;
    std::int32_t interactiveObjectId = 0;
    std::int32_t frame = 0;
    std::int32_t interactionType = 0;
    std::int32_t rotX = 0;
    std::int32_t rotY = 0;
    std::int32_t rotZ = 0;
};
struct DoAvatarInteractiveObjectActionResponse : common::AbstractResponse {
    RECORD(DoAvatarInteractiveObjectActionResponse)
};
// Tells other players that an avatar does something with an object.
struct DoAvatarInteractiveObjectActionNotification : common::ServerMessage {
    RECORD(DoAvatarInteractiveObjectActionNotification)
    std::int32_t avatarId = 0;
    std::int32_t interactiveObjectId = 0;
    std::int32_t frame = 0;
    std::int32_t interactionType = 0;
    double rotX = platform::UNSET;
    double rotY = platform::UNSET;
    double rotZ = platform::UNSET;
};

// Sent without a request, when another avatar comes or goes.
struct AvatarEnterAreaResponse : common::AbstractResponse {
    RECORD(AvatarEnterAreaResponse)
    std::int32_t avatarId = 0;
};
struct AvatarLeaveAreaResponse : common::AbstractResponse {
    RECORD(AvatarLeaveAreaResponse)
    std::int32_t avatarId = 0;
};

void RegisterWorldMessages();

}  // namespace driftpeak::core

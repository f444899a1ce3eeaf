// What the avatar manager asks of the server, and what it hears.
#pragma once

#include <vector>

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/avatar/Avatar.hpp"

namespace driftpeak::core {

using AvatarList = std::vector<std::shared_ptr<Avatar>>;

struct AddAvatarRequest : common::AbstractRequest {
    RECORD(AddAvatarRequest)
    AvatarTemplates avatarTemplateId{};
    std::string avatarName;
};
struct AddAvatarResponse : common::AbstractResponse {
    RECORD(AddAvatarResponse)
    std::shared_ptr<Avatar> avatar;
};

struct ChooseAvatarRequest : common::AbstractRequest {
    RECORD(ChooseAvatarRequest)
    std::int32_t avatarId = 0;
};
struct ChooseAvatarResponse : common::AbstractResponse {
    RECORD(ChooseAvatarResponse)
    std::int32_t avatarId = 0;
};

struct UpdateAvatarNameRequest : common::AbstractRequest {
    RECORD(UpdateAvatarNameRequest)
    std::int32_t avatarId = 0;
    std::string avatarName;
};
struct UpdateAvatarNameResponse : common::AbstractResponse {
    RECORD(UpdateAvatarNameResponse)
    std::int32_t avatarId = 0;
    std::string newAvatarName;
};

// Asks for the player's own avatars.
struct GetAvatarsRequest : common::AbstractRequest {
    RECORD(GetAvatarsRequest)
};
struct GetAvatarsResponse : common::AbstractResponse {
    RECORD(GetAvatarsResponse)
    std::shared_ptr<Avatar> avatarPlayer;
    AvatarList avatars;
};

// Asks for anybody's avatars, by their ids.
struct GetAvatarListRequest : common::AbstractRequest {
    RECORD(GetAvatarListRequest)
    std::vector<std::int32_t> avatarIds;
};
struct GetAvatarListResponse : common::AbstractResponse {
    RECORD(GetAvatarListResponse)
    AvatarList avatars;
};

// Asks for the avatars that some players are playing now.
struct GetCurrentAvatarsRequest : common::AbstractRequest {
    RECORD(GetCurrentAvatarsRequest)
    std::vector<std::int32_t> avatarPlayerIds;
};
struct GetCurrentAvatarsResponse : common::AbstractResponse {
    RECORD(GetCurrentAvatarsResponse)
    AvatarList currentAvatars;
};

// Asks for the avatars of a user of an account service.
struct GetAvatarsByExternalIdRequest : common::AbstractRequest {
    RECORD(GetAvatarsByExternalIdRequest)
    double externalId = platform::UNSET;
    ExternalTypes externalTypeId{};
};
struct GetAvatarsByExternalIdResponse : common::AbstractResponse {
    RECORD(GetAvatarsByExternalIdResponse)
    std::shared_ptr<Avatar> avatarPlayer;
    AvatarList avatars;
};

void RegisterAvatarMessages();

}  // namespace driftpeak::core

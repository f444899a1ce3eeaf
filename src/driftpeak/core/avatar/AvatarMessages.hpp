// What the avatar manager asks of the server, and what it hears.
#pragma once

#include <optional>
#include <vector>

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/avatar/Avatar.hpp"

namespace driftpeak::core {

using AvatarList = std::vector<std::shared_ptr<Avatar>>;

struct AddAvatarRequest : common::AbstractRequest {
    // Goes with the DESCRIBE_RECORD line of the same name in the source file; each record here has
    // such a pair.
    RECORD(AddAvatarRequest)
    AvatarTemplates avatarTemplateId{};
    std::string avatarName;
};
// The pointer is null until an avatar is filled in, so check it before use.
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

// The manager can rename the selected avatar or the player who owns it. There is one id field for
// both cases, so the id given decides whose name changes.
struct UpdateAvatarNameRequest : common::AbstractRequest {
    RECORD(UpdateAvatarNameRequest)
    std::int32_t avatarId = 0;
    std::string avatarName;
};
// Carries both the id and the new name, so the change can be applied without keeping the request.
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
    // The player's record has a field of its own above, beside this list. The pointer may be null
    // and the list empty, independently of each other.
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
    // These are players' ids, not avatars' ids. For an avatar with id 7 and avatarPlayerId 3, this
    // request takes 3, while GetAvatarListRequest takes 7.
    RECORD(GetCurrentAvatarsRequest)
    std::vector<std::int32_t> avatarPlayerIds;
};
struct GetCurrentAvatarsResponse : common::AbstractResponse {
    RECORD(GetCurrentAvatarsResponse)
    AvatarList currentAvatars;
};

// Asks for the avatars of a user of an account service.
struct GetAvatarsByExternalIdRequest : common::AbstractRequest {
    // The external id is a double, which holds whole numbers exactly only up to 9007199254740992.
    // One more than that would be rounded back to the same value.
    RECORD(GetAvatarsByExternalIdRequest)
    double externalId = platform::UNSET;
    ExternalTypes externalTypeId{};
};
struct GetAvatarsByExternalIdResponse : common::AbstractResponse {
    RECORD(GetAvatarsByExternalIdResponse)
    std::shared_ptr<Avatar> avatarPlayer;
    AvatarList avatars;
};

struct GetAvatarsByNameRequest : common::AbstractRequest {
    RECORD(GetAvatarsByNameRequest)
    std::optional<std::string> name;
    // The constraint finds the field by its text, which the compiler does not compare with the
    // member: rename both together. Being optional, the name can be absent, which differs from an
    // empty string.
    CONSTRAINTS(Required("name"))
};
// The manager's handler for this answer only validates it and does not pass the list on.
struct GetAvatarsByNameResponse : common::AbstractResponse {
    RECORD(GetAvatarsByNameResponse)
    AvatarList avatars;
};

// The rest is about avatars in an isometric world: who is near, and what they look like and do.
struct GetAvatarRequest : common::AbstractRequest {
    RECORD(GetAvatarRequest)
    std::int32_t avatarId = 0;
};
struct GetAvatarResponse : common::AbstractResponse {
    RECORD(GetAvatarResponse)
    std::shared_ptr<Avatar> avatar;
};
// Sent without a request, when avatars come near or go.
struct UpdateProximityResponse : common::AbstractResponse {
    // Only ids come with this news. The record and the look of an avatar have requests of their
    // own, GetAvatarRequest and GetLookRequest.
    RECORD(UpdateProximityResponse)
    std::vector<std::int32_t> newlySeenAvatarIds;
    std::vector<std::int32_t> newlyLeftAvatarIds;
};

struct GetLookRequest : common::AbstractRequest {
    RECORD(GetLookRequest)
    std::int32_t avatarId = 0;
};
struct GetLookResponse : common::AbstractResponse {
    RECORD(GetLookResponse)
    std::int32_t avatarId = 0;
};
struct UpdateLookRequest : common::AbstractRequest {
    RECORD(UpdateLookRequest)
    std::int32_t avatarId = 0;
};
struct UpdateLookResponse : common::AbstractResponse {
    RECORD(UpdateLookResponse)
    std::int32_t avatarId = 0;
};

// A point of an avatar's way.
struct NodePath : platform::Record {
    // Coordinates start as UNSET and not as 0, because 0 is itself a valid position.
    RECORD(NodePath)
    double x = platform::UNSET;
    double y = platform::UNSET;
    double z = platform::UNSET;
    double orientationX = platform::UNSET;
    double orientationY = platform::UNSET;
    double orientationZ = platform::UNSET;
};
struct MoveAvatarRequest : common::AbstractRequest {
    RECORD(MoveAvatarRequest)
    double speed = platform::UNSET;
    double distance = platform::UNSET;
    std::vector<std::shared_ptr<NodePath>> nodePathArray;
    // Only the path is required; speed and distance may stay unset.
    CONSTRAINTS(Required("nodePathArray"))
};
// Names the avatar that moves, which the request does not.
struct MoveAvatarResponse : common::AbstractResponse {
    RECORD(MoveAvatarResponse)
    std::int32_t avatarId = 0;
    double speed = platform::UNSET;
    double distance = platform::UNSET;
    std::vector<std::shared_ptr<NodePath>> nodePathArray;
};

// An avatar shows what it feels.
struct DoAvatarActionRequest : common::AbstractRequest {
    RECORD(DoAvatarActionRequest)
    std::int32_t avatarId = 0;
    std::vector<std::int32_t> emoteIds;  // the first one is played
    // The frame and the rotations are whole numbers, unlike the doubles of NodePath: assigning
    // 12.7 to one of them stores 12.
    std::int32_t frame = 0;
    std::int32_t rotX = 0;
    std::int32_t rotY = 0;
    std::int32_t rotZ = 0;
};
struct DoAvatarActionResponse : common::AbstractResponse {
    RECORD(DoAvatarActionResponse)
    std::int32_t avatarId = 0;
    std::vector<std::int32_t> emoteIds;
    std::int32_t frame = 0;
    std::int32_t rotX = 0;
    std::int32_t rotY = 0;
    std::int32_t rotZ = 0;
};
// Holds one emote and one orientation, where the two messages above have a list of emotes and
// three rotation values.
struct AvatarAction : platform::Record {
    RECORD(AvatarAction)
    std::int32_t avatarId = 0;
    std::int32_t emoteId = 0;
    std::int32_t frame = 0;
    std::int32_t orientation = 0;
};

void RegisterAvatarMessages();

}  // namespace driftpeak::core

/*
 * Describes the messages about near avatars and their actions on objects, all under one package
 * that `RegisterWorldMessages` registers.
 */
#include "driftpeak/core/world/WorldMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

static platform::RecordPackage WORLD("com.ziruvurizor.driftpeak.core.world.amf");

// `NearbyAvatar` is a plain record and no message: it travels inside the list of
// `GetNearbyListResponse`. The request for an object's action and its notification name the same
// seven fields, but their types come from the structs: the rotations are whole numbers in the
// request, and doubles that start as `UNSET` in the notification.
DESCRIBE_RECORD(NearbyAvatar, platform::Record, WORLD, avatarPlayerId, avatarPlayerName, avatarId,
                avatarTemplateId, avatarName, relationTypeId, relationStatusId)
DESCRIBE_RECORD(GetNearbyListRequest, AbstractRequest, WORLD)
DESCRIBE_RECORD(GetNearbyListResponse, AbstractResponse, WORLD, nearbyAvatars)
DESCRIBE_RECORD(UnregisterAvatarToNearbyListRequest, AbstractRequest, WORLD, channelId)
DESCRIBE_RECORD(UnregisterAvatarToNearbyListResponse, AbstractResponse, WORLD)
DESCRIBE_RECORD(DoAvatarInteractiveObjectActionRequest, AbstractRequest, WORLD, avatarId, interactiveObjectId,
                frame, interactionType, rotX, rotY, rotZ)
DESCRIBE_RECORD(DoAvatarInteractiveObjectActionResponse, AbstractResponse, WORLD)
DESCRIBE_RECORD(DoAvatarInteractiveObjectActionNotification, common::ServerMessage, WORLD, avatarId,
                interactiveObjectId, frame, interactionType, rotX, rotY, rotZ)
DESCRIBE_RECORD(AvatarEnterAreaResponse, AbstractResponse, WORLD, avatarId)
DESCRIBE_RECORD(AvatarLeaveAreaResponse, AbstractResponse, WORLD, avatarId)

void RegisterWorldMessages() { WORLD.Register(); }

}  // namespace driftpeak::core

/*
 * Describes the avatar messages to the record system, so that their fields are known by name. The
 * structs in the header hold the data; each has a line here that names its base, its package and
 * its own fields. The lines only declare this: RegisterAvatarMessages hands the whole package over
 * in one call. A message therefore takes part only if it has both its struct and its line here.
 */
#include "driftpeak/core/avatar/AvatarMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

// Private to this file, so RegisterAvatarMessages is the way for other code to register it. It has
// to stand above the descriptions, since they refer to it.
static platform::RecordPackage AVATAR("com.ziruvurizor.driftpeak.core.avatar.amf");

// The arguments are the record, its base, the package and then the fields that the record itself
// adds. A field added to a struct must be added to its line too, or the description will lack it.
// Inherited fields are left to the base: GetAvatarsRequest adds nothing, so its list is empty. The
// names are spelled as the members are, so renaming a member means changing it here as well.
DESCRIBE_RECORD(AddAvatarRequest, AbstractRequest, AVATAR, avatarTemplateId, avatarName)
DESCRIBE_RECORD(AddAvatarResponse, AbstractResponse, AVATAR, avatar)
DESCRIBE_RECORD(ChooseAvatarRequest, AbstractRequest, AVATAR, avatarId)
DESCRIBE_RECORD(ChooseAvatarResponse, AbstractResponse, AVATAR, avatarId)
DESCRIBE_RECORD(UpdateAvatarNameRequest, AbstractRequest, AVATAR, avatarId, avatarName)
DESCRIBE_RECORD(UpdateAvatarNameResponse, AbstractResponse, AVATAR, avatarId, newAvatarName)
DESCRIBE_RECORD(GetAvatarsRequest, AbstractRequest, AVATAR)
DESCRIBE_RECORD(GetAvatarsResponse, AbstractResponse, AVATAR, avatarPlayer, avatars)
DESCRIBE_RECORD(GetAvatarListRequest, AbstractRequest, AVATAR, avatarIds)
DESCRIBE_RECORD(GetAvatarListResponse, AbstractResponse, AVATAR, avatars)
DESCRIBE_RECORD(GetCurrentAvatarsRequest, AbstractRequest, AVATAR, avatarPlayerIds)
DESCRIBE_RECORD(GetCurrentAvatarsResponse, AbstractResponse, AVATAR, currentAvatars)
DESCRIBE_RECORD(GetAvatarsByExternalIdRequest, AbstractRequest, AVATAR, externalId, externalTypeId)
DESCRIBE_RECORD(GetAvatarsByExternalIdResponse, AbstractResponse, AVATAR, avatarPlayer, avatars)
DESCRIBE_RECORD(GetAvatarsByNameRequest, AbstractRequest, AVATAR, name)
DESCRIBE_RECORD(GetAvatarsByNameResponse, AbstractResponse, AVATAR, avatars)
DESCRIBE_RECORD(GetAvatarRequest, AbstractRequest, AVATAR, avatarId)
DESCRIBE_RECORD(GetAvatarResponse, AbstractResponse, AVATAR, avatar)
DESCRIBE_RECORD(UpdateProximityResponse, AbstractResponse, AVATAR, newlySeenAvatarIds, newlyLeftAvatarIds)
DESCRIBE_RECORD(GetLookRequest, AbstractRequest, AVATAR, avatarId)
DESCRIBE_RECORD(GetLookResponse, AbstractResponse, AVATAR, avatarId)
DESCRIBE_RECORD(UpdateLookRequest, AbstractRequest, AVATAR, avatarId)
DESCRIBE_RECORD(UpdateLookResponse, AbstractResponse, AVATAR, avatarId)
DESCRIBE_RECORD(NodePath, platform::Record, AVATAR, x, y, z, orientationX, orientationY, orientationZ)
DESCRIBE_RECORD(MoveAvatarRequest, AbstractRequest, AVATAR, speed, distance, nodePathArray)
DESCRIBE_RECORD(MoveAvatarResponse, AbstractResponse, AVATAR, avatarId, speed, distance, nodePathArray)
DESCRIBE_RECORD(DoAvatarActionRequest, AbstractRequest, AVATAR, avatarId, emoteIds, frame, rotX, rotY, rotZ)
DESCRIBE_RECORD(DoAvatarActionResponse, AbstractResponse, AVATAR, avatarId, emoteIds, frame, rotX, rotY, rotZ)
DESCRIBE_RECORD(AvatarAction, platform::Record, AVATAR, avatarId, emoteId, frame, orientation)

void RegisterAvatarMessages() { AVATAR.Register(); }

}  // namespace driftpeak::core

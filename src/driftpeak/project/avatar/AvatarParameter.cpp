/*
 * Describes the game's avatar records to the record system under one package, which
 * RegisterAvatarRecords then registers as a whole.
 */
#include "driftpeak/project/avatar/AvatarParameter.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

static platform::RecordPackage AVATAR("com.ziruvurizor.driftpeak.project.avatar.amf");

// After the record come its base, the package and the fields that it adds itself. Inherited fields
// are not repeated: AvatarPlayerMobile names none, although AvatarMobile brings eight.
DESCRIBE_RECORD(AvatarParameter, core::AvatarParameter, AVATAR, projectSpecific)
DESCRIBE_RECORD(AvatarPlayer, core::AvatarPlayer, AVATAR, projectSpecific)
DESCRIBE_RECORD(AvatarAvatar, core::AvatarAvatar, AVATAR, projectSpecific)
DESCRIBE_RECORD(AvatarNPC, core::AvatarNPC, AVATAR, projectSpecific)
DESCRIBE_RECORD(AvatarGaia, core::AvatarGaia, AVATAR, projectSpecific)
DESCRIBE_RECORD(AvatarMobile, platform::Record, AVATAR, id, avatarPlayerId, avatarPlayerName,
                avatarTemplateId, avatarTypeId, name, externalId, externalTypeId)
DESCRIBE_RECORD(AvatarPlayerMobile, AvatarMobile, AVATAR)
DESCRIBE_RECORD(AvatarAvatarMobile, AvatarMobile, AVATAR)
DESCRIBE_RECORD(AvatarNPCMobile, AvatarMobile, AVATAR)
DESCRIBE_RECORD(AvatarMailboxMobile, AvatarMobile, AVATAR)
DESCRIBE_RECORD(AvatarGaiaMobile, AvatarMobile, AVATAR)

void RegisterAvatarRecords() { AVATAR.Register(); }

}  // namespace driftpeak::project

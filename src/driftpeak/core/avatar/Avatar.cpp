/*
 * Tells the record system which fields an avatar record has, all under one package. The derived
 * kinds add no fields, so each is described by its name and its base alone. RegisterAvatarRecords
 * hands the package over.
 */
#include "driftpeak/core/avatar/Avatar.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

static platform::RecordPackage AVATAR("com.ziruvurizor.driftpeak.core.avatar.amf");

DESCRIBE_RECORD(AvatarParameter, Record, AVATAR)
DESCRIBE_RECORD(Avatar, Record, AVATAR, id, avatarPlayerId, avatarPlayerName, avatarTemplateId, avatarTypeId,
                name, x, y, z, orientationX, orientationY, orientationZ, areaId, externalId, externalTypeId,
                avatarParameter)
DESCRIBE_RECORD(AvatarPlayer, Avatar, AVATAR)
DESCRIBE_RECORD(AvatarAvatar, Avatar, AVATAR)
DESCRIBE_RECORD(AvatarNPC, Avatar, AVATAR)
DESCRIBE_RECORD(AvatarGaia, Avatar, AVATAR)
DESCRIBE_RECORD(AvatarMailbox, Avatar, AVATAR)

void RegisterAvatarRecords() { AVATAR.Register(); }

}  // namespace driftpeak::core

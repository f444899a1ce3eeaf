#include "driftpeak/core/avatar/Avatar.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.avatar.amf." name

namespace driftpeak::core {

using platform::Record;

DESCRIBE_RECORD(AvatarParameter, Record, ALIAS("AvatarParameter"))
DESCRIBE_RECORD(Avatar, Record, ALIAS("Avatar"), id, avatarPlayerId, avatarPlayerName, avatarTemplateId,
                avatarTypeId, name, x, y, z, orientationX, orientationY, orientationZ, areaId, externalId,
                externalTypeId, avatarParameter)

void RegisterAvatarRecords() { platform::RecordRegistry::Add<AvatarParameter, Avatar>(); }

}  // namespace driftpeak::core

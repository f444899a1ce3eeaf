#include "driftpeak/core/avatar/Avatar.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

static platform::RecordPackage AVATAR("com.ziruvurizor.driftpeak.core.avatar.amf");

DESCRIBE_RECORD(AvatarParameter, Record, AVATAR)
DESCRIBE_RECORD(Avatar, Record, AVATAR, id, avatarPlayerId, avatarPlayerName, avatarTemplateId, avatarTypeId,
                name, x, y, z, orientationX, orientationY, orientationZ, areaId, externalId, externalTypeId,
                avatarParameter)

void RegisterAvatarRecords() { AVATAR.Register(); }

}  // namespace driftpeak::core

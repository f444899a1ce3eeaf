#include "driftpeak/project/avatar/AvatarParameter.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

static platform::RecordPackage AVATAR("com.ziruvurizor.driftpeak.project.avatar.amf");

DESCRIBE_RECORD(AvatarParameter, core::AvatarParameter, AVATAR, projectSpecific)

void RegisterAvatarRecords() { AVATAR.Register(); }

}  // namespace driftpeak::project

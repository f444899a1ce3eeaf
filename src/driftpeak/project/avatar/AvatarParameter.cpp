#include "driftpeak/project/avatar/AvatarParameter.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

DESCRIBE_RECORD(AvatarParameter, core::AvatarParameter,
                "com.ziruvurizor.driftpeak.project.avatar.amf.AvatarParameter", projectSpecific)

void RegisterAvatarRecords() { platform::RecordRegistry::Add<AvatarParameter>(); }

}  // namespace driftpeak::project

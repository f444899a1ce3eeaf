#include "driftpeak/core/zone/ZoneMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

DESCRIBE_RECORD(SoftServerShutdownNotification, common::ServerMessage,
                "com.ziruvurizor.driftpeak.core.zone.amf.SoftServerShutdownNotification", delayBeforeShutdown,
                resourceShutdownMessageId)

void RegisterZoneMessages() { platform::RecordRegistry::Add<SoftServerShutdownNotification>(); }

}  // namespace driftpeak::core

#include "driftpeak/core/zone/ZoneMessages.hpp"

#include "common/core/amf/RegisterRecords.hpp"
#include "platform/record/Describe.hpp"

namespace driftpeak::core {

DESCRIBE_RECORD(SoftServerShutdownNotification, common::ServerMessage,
                "com.ziruvurizor.driftpeak.core.zone.amf.SoftServerShutdownNotification", delayBeforeShutdown,
                resourceShutdownMessageId)

void RegisterZoneMessages() { common::RegisterRecords<SoftServerShutdownNotification>(); }

}  // namespace driftpeak::core

/*
 * Describes the notice that a server will shut down, a `ServerMessage` and no answer to a request,
 * and registers its package.
 */
#include "driftpeak/core/zone/ZoneMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

static platform::RecordPackage ZONE("com.ziruvurizor.driftpeak.core.zone.amf");

DESCRIBE_RECORD(SoftServerShutdownNotification, common::ServerMessage, ZONE, delayBeforeShutdown,
                resourceShutdownMessageId)

void RegisterZoneMessages() { ZONE.Register(); }

}  // namespace driftpeak::core

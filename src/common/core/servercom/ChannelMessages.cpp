/*
 * Describes the fields of the channel's messages and assigns each to one of two packages, which
 * `RegisterChannelMessages` registers. The names listed must be those of the members in the
 * header.
 */
#include "common/core/servercom/ChannelMessages.hpp"

#include "platform/record/Describe.hpp"

namespace common {

// The packages must stand above the descriptions that name them.
static platform::RecordPackage PLAYER("com.ziruvurizor.driftpeak.core.player.amf");
static platform::RecordPackage ZONE("com.ziruvurizor.driftpeak.core.zone.amf");

DESCRIBE_RECORD(PingRequest, AbstractRequest, PLAYER, gameframe, idle)
DESCRIBE_RECORD(PingResponse, AbstractResponse, PLAYER, gameframe, ping)
DESCRIBE_RECORD(LogoutRequest, AbstractRequest, PLAYER)

DESCRIBE_RECORD(Server, platform::Record, ZONE, Id, serverTypeId, dns, port, active, concurrentPlayer,
                maxPlayer)
DESCRIBE_RECORD(GetServersRequest, AbstractRequest, ZONE)
DESCRIBE_RECORD(GetServersResponse, AbstractResponse, ZONE, servers)

void RegisterChannelMessages() {
    PLAYER.Register();
    ZONE.Register();
}

}  // namespace common

#include "common/core/servercom/ChannelMessages.hpp"

#include "platform/record/Describe.hpp"

namespace common {

DESCRIBE_RECORD(PingRequest, AbstractRequest, "com.ziruvurizor.driftpeak.core.player.amf.PingRequest",
                gameframe, idle)
DESCRIBE_RECORD(PingResponse, AbstractResponse, "com.ziruvurizor.driftpeak.core.player.amf.PingResponse",
                gameframe, ping)
DESCRIBE_RECORD(LogoutRequest, AbstractRequest, "com.ziruvurizor.driftpeak.core.player.amf.LogoutRequest")

DESCRIBE_RECORD(Server, platform::Record, "com.ziruvurizor.driftpeak.core.zone.amf.Server", Id, serverTypeId,
                dns, port, active, concurrentPlayer, maxPlayer)
DESCRIBE_RECORD(GetServersRequest, AbstractRequest,
                "com.ziruvurizor.driftpeak.core.zone.amf.GetServersRequest")
DESCRIBE_RECORD(GetServersResponse, AbstractResponse,
                "com.ziruvurizor.driftpeak.core.zone.amf.GetServersResponse", servers)

void RegisterChannelMessages() {
    platform::RecordRegistry::Add<PingRequest, PingResponse, LogoutRequest, Server, GetServersRequest,
                                  GetServersResponse>();
}

}  // namespace common

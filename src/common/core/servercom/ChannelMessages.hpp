// The messages that the server channel itself sends and reads.
#pragma once

#include <string>
#include <vector>

#include "common/core/amf/Message.hpp"

namespace common {

// Keeps the connection alive, and the logic frames of game and server in step.
struct PingRequest : AbstractRequest {
    RECORD(PingRequest)
    double gameframe = 0;
    double idle = 0;  // milliseconds since the player's last input
};
struct PingResponse : AbstractResponse {
    RECORD(PingResponse)
    double gameframe = 0;
    bool ping = false;  // true if the server wants another ping
};

struct LogoutRequest : AbstractRequest {
    RECORD(LogoutRequest)
};

struct Server : platform::Record {
    RECORD(Server)
    std::int32_t Id = 0;
    std::int32_t serverTypeId = 0;
    std::string dns;  // the host or, over HTTP, the whole URL
    std::int32_t port = 0;
    bool active = false;
    std::int32_t concurrentPlayer = 0;
    std::int32_t maxPlayer = 0;
};
struct GetServersRequest : AbstractRequest {
    RECORD(GetServersRequest)
};
struct GetServersResponse : AbstractResponse {
    RECORD(GetServersResponse)
    std::vector<std::shared_ptr<Server>> servers;
};

void RegisterChannelMessages();

}  // namespace common

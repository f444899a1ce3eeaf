// The real network: libcurl on a thread of its own.
#pragma once

#include "platform/net/CallRegister.hpp"
#include "platform/net/Network.hpp"
#include "platform/net/NetworkThread.hpp"

namespace platform {

class CurlNetwork : public Network {
public:
    // The network must be destroyed before the loop. Calls that are under way then end, and their handlers
    // hear nothing more.
    explicit CurlNetwork(MainLoop& loop) : mLoop(loop) {}

    std::shared_ptr<NetworkCall> Send(HttpRequest request, HttpHandlers handlers) override;
    std::shared_ptr<SocketConnection> Connect(const std::string& host, std::uint16_t port,
                                              std::chrono::milliseconds timeout,
                                              SocketHandlers handlers) override;
    bool OpenWebPage(const std::string& address) override;

private:
    MainLoop& mLoop;
    CallRegister mCalls;
    NetworkThread mThread;
};

}  // namespace platform

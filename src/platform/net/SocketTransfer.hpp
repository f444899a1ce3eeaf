// A TCP connection: libcurl finds the host and connects, then the socket is served here.
#pragma once

#include <string>

#include "platform/net/CallRegister.hpp"
#include "platform/net/Network.hpp"
#include "platform/net/NetworkThread.hpp"

namespace platform {

class SocketTransfer : public Transfer {
public:
    SocketTransfer(const std::string& host, std::uint16_t port, std::chrono::milliseconds timeout,
                   Reporter<SocketHandlers> reporter);
    ~SocketTransfer() override;

    void OnFinished(CURLcode result) override;
    bool Continue(std::vector<curl_waitfd>& sockets) override;
    // Data given before the connection stands is sent as soon as it does.
    void Send(std::span<const std::byte> data);

private:
    void SendPending();
    void Receive();
    void End(SocketEnd end);

    const Reporter<SocketHandlers> mReporter;
    int mSocket = -1;
    bool mIsEnded = false;
    ByteArray mPending;
};

}  // namespace platform

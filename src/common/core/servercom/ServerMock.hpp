// The transport to a game server inside the game: hands requests to the manager of `IMockManager`, and brings
// its answers back in the form in which a socket would.
//
// An answer without a delay comes within `SendData`, others with the first update pass in which they are due.
// Those that are still to come at the end of a connection wait for the next one.
#pragma once

#include <memory>
#include <vector>

#include "common/core/servercom/IMockManager.hpp"
#include "common/core/servercom/IServerCom.hpp"

namespace common {

class ServerMock : public IServerCom {
public:
    std::string Technology() const override { return "Mock"; }
    bool NeedsNetwork() const override { return false; }
    void Init(const Util& settings, std::chrono::milliseconds timeout,
              std::function<std::string()> sessionToken, DataHandler onReceivedData) override;
    void Connect(const std::string& host, std::int32_t port) override;
    void Disconnect() override;
    void SendData(std::shared_ptr<const AbstractRequest> message) override;

private:
    struct DelayedMessage {
        platform::ByteArray message;
        double timeToSendMessage;
    };

    void Update();

    DataHandler mOnReceivedData;
    IMockManager* mMockManager = nullptr;
    std::vector<DelayedMessage> mDelayedMessageList;  // in the order of their requests
    bool mIsConnected = false;
};

}  // namespace common

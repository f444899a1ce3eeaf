// The transport over a socket: one connection that stays open, over which the server can tell what nobody
// asked for.
//
// Both ways, each message stands behind its length in 32 bits: flags in 32 bits, then AMF3, compressed and
// enciphered as the flags say.
#pragma once

#include <chrono>
#include <memory>
#include <optional>
#include <span>
#include <string>

#include "common/core/servercom/EncryptionStrategy.hpp"
#include "common/core/servercom/IServerCom.hpp"
#include "platform/net/Network.hpp"

namespace common {

class ServerComMina : public IServerCom {
public:
    ~ServerComMina() override;

    std::string Technology() const override { return "Mina"; }
    void Init(const Util& settings, std::chrono::milliseconds timeout,
              std::function<std::string()> sessionToken, DataHandler onReceivedData) override;
    // Begins to connect. An event tells the outcome later.
    void Connect(const std::string& host, std::int32_t port) override;
    // Closes the connection, and tells no event.
    void Disconnect() override;
    void SendData(std::shared_ptr<const AbstractRequest> message) override;
    void StartCipher(std::int32_t seed) override;

private:
    void OnConnect();
    void OnData(std::span<const std::byte> data);
    void OnEnd(platform::SocketEnd end);
    // Takes the next whole message from what has arrived, or nothing.
    std::optional<platform::ByteArray> TakeMessage();
    void Decipher(platform::ByteArray& message);

    DataHandler mOnReceivedData;
    std::chrono::milliseconds mTimeout{0};
    bool mAllowEncryptedMessage = false;
    std::shared_ptr<platform::SocketConnection> mConnection;
    bool mIsConnected = false;
    platform::ByteArray mReceived;  // what has arrived and was not yet taken as a message
    std::optional<EncryptionStrategy> mCipher;
};

}  // namespace common

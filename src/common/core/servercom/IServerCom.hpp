// A transport to the game server: carries requests there, and brings back the bodies of the answers unread.
#pragma once

#include <chrono>
#include <cstdint>
#include <memory>
#include <string>

#include "common/core/amf/Message.hpp"
#include "platform/event/EventDispatcher.hpp"
#include "util/event/GenericEvent.hpp"

namespace common {

class Util;

class ServerComEvent : public util::GenericEvent {
public:
    using GenericEvent::GenericEvent;

    static constexpr platform::EventType CONNECT_SUCCESS = "connect_success";
    // A connection or a request failed for good.
    static constexpr platform::EventType CONNECT_FAILED = "connect_failed";
    static constexpr platform::EventType CONNECT_SECURITY = "connect_security";
    static constexpr platform::EventType CONNECT_CLOSED = "connect_closed";
};

class IServerCom : public platform::EventDispatcher {
public:
    using DataHandler = platform::Callback<void(const platform::ByteArray& data)>;

    virtual std::string Technology() const = 0;
    // False for a server that is always at hand, whatever network there is.
    virtual bool NeedsNetwork() const { return true; }
    // The function gives the session token. It is called whenever a request leaves.
    virtual void Init(const Util& settings, std::chrono::milliseconds timeout,
                      std::function<std::string()> sessionToken, DataHandler onReceivedData) = 0;
    // The outcome may be told before this returns. The same is true of `Disconnect`.
    virtual void Connect(const std::string& host, std::int32_t port) = 0;
    virtual void Disconnect() = 0;
    virtual void SendData(std::shared_ptr<const AbstractRequest> message) = 0;
    // From now on, messages may be enciphered; the seed came with the session token. Without a cipher of its
    // own, a transport needs none.
    virtual void StartCipher(std::int32_t /*seed*/) {}
};

// "Http", "Mock" for the server inside the game, or else "Mina", over a socket.
std::shared_ptr<IServerCom> MakeServerCom(const std::string& technology);

}  // namespace common

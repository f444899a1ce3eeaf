// The one road to the game server, as the managers and their data access see it.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "common/core/amf/Message.hpp"
#include "platform/event/EventDispatcher.hpp"

namespace common {

// Every message of the server is told to whoever listens for its class.
class IEngineServerCom : public platform::EventDispatcher, public platform::IDisposable {
public:
    // Takes the name of the transport. False if the channel can't work.
    virtual bool Init(const std::string& technology) = 0;
    virtual bool InitializeAuthentication() = 0;

    virtual bool IsConnected() const = 0;
    virtual bool IsLoggedIn() const = 0;

    // Connects to the configured server. An engine event tells how that went.
    virtual void Connect() = 0;
    virtual void Logout() = 0;

    // Queues a request. False if there is no connection. The answer comes later, if at all.
    virtual bool CallXTAMF(std::shared_ptr<const AbstractRequest> request) = 0;

    // Notifications come only with an answer. While somebody waits for one, the channel pings each second.
    virtual void AwaitNotifications(bool isAwaiting) = 0;

    // The session token that heads every request. Empty if there is no session.
    virtual const std::string& ExternalId() const = 0;
    virtual void SetExternalId(std::string token) = 0;

    // The id of the player who is logged in, in the server's database. -1 if nobody is.
    virtual std::int32_t DtbId() const = 0;
    virtual void SetDtbId(std::int32_t id) = 0;
};

}  // namespace common

// Finds out whether a server can be reached at all: opens a connection to its host, and closes it at once.
#pragma once

#include <memory>
#include <string>

#include "platform/event/EventDispatcher.hpp"
#include "platform/net/Network.hpp"

namespace common {

class NetworkUtilEvent : public platform::Event {
public:
    using Event::Event;

    static constexpr platform::EventType NETWORK_WORKING = "network_working";
    static constexpr platform::EventType NETWORK_NOT_WORKING = "network_not_working";
};

class NetworkUtil : public platform::EventDispatcher {
public:
    ~NetworkUtil() override;

    // Tells the outcome by one event, in a later frame. Calls made while a test is under way share its
    // outcome.
    void Try(const std::string& url);

private:
    void OnResult(platform::EventType result);

    std::shared_ptr<platform::SocketConnection> mSocket;
};

}  // namespace common

// A network in which nobody ever answers. It keeps what was asked.
#pragma once

#include <vector>

#include "platform/net/Network.hpp"

namespace platform {
class MainLoop;
}

namespace test {

// Neither the loop nor the handlers given to it are kept, so nothing can be reported later.
struct DeafNetwork : platform::Network {
    explicit DeafNetwork(platform::MainLoop&) {}
    // Moves the request to the end of `requests` and gives a null call. The handlers are dropped,
    // so the asking code hears neither success nor failure.
    std::shared_ptr<platform::NetworkCall> Send(platform::HttpRequest request,
                                                platform::HttpHandlers) override {
        requests.push_back(std::move(request));
        return nullptr;
    }
    std::shared_ptr<platform::SocketConnection> Connect(const std::string&, std::uint16_t,
                                                        std::chrono::milliseconds,
                                                        platform::SocketHandlers) override {
        return nullptr;
    }
    // Claims success, though the address is neither opened nor kept.
    bool OpenWebPage(const std::string&) override { return true; }

    std::vector<platform::HttpRequest> requests;
};

}  // namespace test

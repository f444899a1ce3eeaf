// HTTP requests and TCP connections.
//
// Answers come on the main thread, in a later frame, and end with their owner.
#pragma once

#include <chrono>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "platform/base/Callback.hpp"
#include "platform/record/Value.hpp"

namespace platform {

struct HttpRequest {
    std::string url;
    std::string method = "GET";  // or "POST"
    std::vector<std::pair<std::string, std::string>> headers;
    ByteArray body;
    // How long nothing may be sent or received, once it is the request's turn; 0 waits for ever.
    std::chrono::milliseconds timeout{0};
};

struct HttpResponse {
    // 0 when no whole answer came; then `error` says why. An answer counts whatever its status.
    int status = 0;
    std::string error;
    bool isTimeout = false;
    std::vector<std::pair<std::string, std::string>> headers;
    ByteArray body;

    bool IsOk() const { return status == 200; }
};

struct HttpHandlers {
    Callback<void(const HttpResponse& response)> onComplete;
    // Bytes received and expected so far; the second is 0 while unknown.
    Callback<void(std::uint64_t received, std::uint64_t total)> onProgress;
    // When set, takes the body piece by piece as it comes, and the response's body stays empty.
    Callback<void(std::span<const std::byte> piece)> onData;
};

// A request or connection under way. Dropping the handle does not end it; `Cancel` does, and then nothing
// more is told.
class NetworkCall {
public:
    virtual ~NetworkCall() = default;
    virtual void Cancel() = 0;
};

enum class SocketEnd { CLOSED, FAILED, TIMED_OUT };

struct SocketHandlers {
    Callback<void()> onConnect;
    Callback<void(std::span<const std::byte> data)> onData;
    Callback<void(SocketEnd end)> onEnd;  // called once, whether there ever was a connection or not
};

class SocketConnection : public NetworkCall {
public:
    virtual void Send(std::span<const std::byte> data) = 0;
};

class Network {
public:
    virtual ~Network() = default;
    virtual std::shared_ptr<NetworkCall> Send(HttpRequest request, HttpHandlers handlers) = 0;
    // The time-out limits connecting only.
    virtual std::shared_ptr<SocketConnection> Connect(const std::string& host, std::uint16_t port,
                                                      std::chrono::milliseconds timeout,
                                                      SocketHandlers handlers) = 0;
    // Opens the page in the system's browser. False if there is none.
    virtual bool OpenWebPage(const std::string& /*address*/) { return false; }
};

}  // namespace platform

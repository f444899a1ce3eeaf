// An HTTP request under way.
#pragma once

#include <chrono>
#include <optional>
#include <span>

#include "platform/net/CallRegister.hpp"
#include "platform/net/Network.hpp"
#include "platform/net/NetworkThread.hpp"

namespace platform {

class HttpTransfer : public Transfer {
public:
    HttpTransfer(HttpRequest request, const HttpHandlers& handlers, Reporter<HttpHandlers> reporter);

    void OnFinished(CURLcode result) override;
    // Breaks off a request that stands still.
    bool Continue(std::vector<curl_waitfd>&) override;

private:
    using Clock = std::chrono::steady_clock;

    void SetHeaders();
    void SetBody();
    // False if the body has become too large.
    bool OnPiece(std::span<const std::byte> piece);
    void OnProgress(curl_off_t moved);
    HttpResponse TakeResponse();

    const HttpRequest mRequest;
    const Reporter<HttpHandlers> mReporter;
    const bool mReportsProgress;
    const bool mReportsData;
    Handle<curl_slist, curl_slist_free_all> mHeaders;

    std::uint64_t mReceived = 0;
    curl_off_t mMoved = 0;  // bytes sent and received
    std::optional<Clock::time_point> mLastMove;
    ByteArray mBody;
    char mError[CURL_ERROR_SIZE] = "";
    bool mIsFinished = false;
};

}  // namespace platform

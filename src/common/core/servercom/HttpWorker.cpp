/*
 * Sends one request and keeps its address and body until the outcome is final, so that a retry can
 * post the same again. An answer leads to `Finish` or, through a timer, back to `Post`.
 */
#include "common/core/servercom/HttpWorker.hpp"

#include "platform/Runtime.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace common {

namespace {

constexpr const char* CONTENT_TYPE = "binary/octet-stream";

}  // namespace

// Callers check `IsInUse` first, as a second call would replace the address and body that a
// waiting retry still needs.
void HttpWorker::Send(std::string url, platform::ByteArray body) {
    mIsInUse = true;
    mRetries = 0;
    mUrl = std::move(url);
    mBody = std::move(body);
    Post();
}

void HttpWorker::Post() {
    platform::Runtime::Current().network.Send({.url = mUrl,
                                               .method = "POST",
                                               .headers = {{"Content-Type", CONTENT_TYPE}},
                                               .body = mBody,
                                               .timeout = mSettings.timeout},
                                              {.onComplete = {this, &HttpWorker::OnResponse}});
}

void HttpWorker::OnResponse(const platform::HttpResponse& response) {
    if (response.IsOk()) return Finish(&response.body);
    tovra::Log::Report("HttpWorker :: OnResponse",
                       response.error.empty() ? "Status " + std::to_string(response.status) : response.error,
                       tovra::Log::WARNING);
    if (mRetries >= mSettings.maxRetries) return Finish(nullptr);
    // Multiplies by the count before this retry: with a delay of 500 ms, the waits are 0, 500 and
    // 1000 ms.
    const auto delay = static_cast<double>(mSettings.retryDelay.count()) * mRetries++;
    mRetryTimer =
        platform::Make<platform::Timer>(delay, 1, platform::Callback<void()>{this, &HttpWorker::Post});
    mRetryTimer->Start();
}

void HttpWorker::Finish(const platform::ByteArray* body) {
    // The state is reset before the handler runs, so the handler may call `Send` at once without
    // losing its new body.
    mIsInUse = false;
    mBody.clear();
    mOnResult(body);
}

}  // namespace common

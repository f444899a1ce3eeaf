// Posts one request at a time, and tries again while retries are left. A request still arrives at the server
// if the worker is gone meanwhile.
#pragma once

#include <chrono>
#include <memory>
#include <string>

#include "platform/loop/Timer.hpp"
#include "platform/net/Network.hpp"

namespace common {

struct HttpSettings {
    unsigned maxRetries = 0;
    // How long to wait before a retry. The first retry leaves at once, and each further one waits one delay
    // more.
    std::chrono::milliseconds retryDelay{0};
    std::chrono::milliseconds timeout{10'000};
};

class HttpWorker : public platform::Object {
public:
    // Takes the body of the answer, or null if the request failed for good.
    using ResultHandler = platform::Callback<void(const platform::ByteArray* body)>;

    HttpWorker(HttpSettings settings, ResultHandler onResult)
        : mSettings(settings), mOnResult(std::move(onResult)) {}

    bool IsInUse() const { return mIsInUse; }
    void Send(std::string url, platform::ByteArray body);

private:
    void Post();
    void OnResponse(const platform::HttpResponse& response);
    void Finish(const platform::ByteArray* body);

    const HttpSettings mSettings;
    const ResultHandler mOnResult;
    bool mIsInUse = false;
    unsigned mRetries = 0;
    std::string mUrl;
    platform::ByteArray mBody;
    std::shared_ptr<platform::Timer> mRetryTimer;
};

}  // namespace common

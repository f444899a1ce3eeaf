/*
 * Posts through one `HttpWorker` with default settings, so a failed post is not tried again, and
 * turns each result into a log line.
 */
#include "common/core/servercom/HttpRequest.hpp"

#include "common/core/servercom/ServerComHTTP.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace common {

using tovra::Log;

void HttpRequest::OnCreated() {
    mWorker =
        platform::Make<HttpWorker>(HttpSettings(), HttpWorker::ResultHandler{this, &HttpRequest::OnResult});
}

void HttpRequest::Call(const std::shared_ptr<const AbstractRequest>& message) {
    // A success doesn't reset the count, so three failures in all end the posting, even with
    // successes between them.
    if (mErrorCount >= MAX_ERROR_COUNT || !message || mWorker->IsInUse()) return;
    const std::string_view alias = message->GetRecordType().Alias();
    // Without a dot, `rfind` gives npos, and npos + 1 wraps to 0: the whole alias is kept.
    mWorker->Send(mServerUrl + "?r=" + std::string(alias.substr(alias.rfind('.') + 1)),
                  WriteRequestBody(mSessionId, {&message, 1}));
}

void HttpRequest::OnResult(const platform::ByteArray* body) {
    const std::string owner = "com.ziruvurizor.common.core.servercom.HttpRequest::";
    if (body) return Log::Report(owner + "OnResponse", "Received server response!");
    Log::Report(owner + "OnError", "Connection error!", Log::ERROR, "", true);
    ++mErrorCount;
}

}  // namespace common

// Posts messages by itself, without the server channel, and reads no answer. Gives up at the third failure.
#pragma once

#include <memory>
#include <string>

#include "common/core/amf/Message.hpp"
#include "common/core/servercom/HttpWorker.hpp"

namespace common {

class HttpRequest : public platform::Object {
public:
    static constexpr int MAX_ERROR_COUNT = 3;

    HttpRequest(std::string serverUrl, std::string sessionId)
        : mServerUrl(std::move(serverUrl)), mSessionId(std::move(sessionId)) {}

    // Posts a message, whose name stands in the address, too: "https://…?r=PingRequest". Does nothing while
    // another message is under way.
    void Call(const std::shared_ptr<const AbstractRequest>& message);

protected:
    void OnCreated() override;

private:
    void OnResult(const platform::ByteArray* body);

    const std::string mServerUrl;
    const std::string mSessionId;
    std::shared_ptr<HttpWorker> mWorker;
    int mErrorCount = 0;
};

}  // namespace common

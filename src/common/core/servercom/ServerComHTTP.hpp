// The transport over HTTP: a few workers post requests, and messages wait in line for a free one. Several
// that wait leave together when batching is on.
//
// A request is a zlib stream of the session token, behind its length in 16 bits, and an AMF3 array of
// messages.
#pragma once

#include <deque>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "common/core/servercom/HttpWorker.hpp"
#include "common/core/servercom/IServerCom.hpp"

namespace common {

platform::ByteArray WriteRequestBody(const std::string& sessionToken,
                                     std::span<const std::shared_ptr<const AbstractRequest>> messages);

class ServerComHTTP : public IServerCom {
public:
    std::string Technology() const override { return "Http"; }
    void Init(const Util& settings, std::chrono::milliseconds timeout,
              std::function<std::string()> sessionToken, DataHandler onReceivedData) override;
    // The host is the server's whole URL. No request is sent: whether the server can be reached shows later.
    void Connect(const std::string& host, std::int32_t port) override;
    void Disconnect() override;
    void SendData(std::shared_ptr<const AbstractRequest> message) override;

private:
    using Messages = std::vector<std::shared_ptr<const AbstractRequest>>;

    std::shared_ptr<HttpWorker> MakeWorker();
    void SendWaiting();
    void Post(HttpWorker& worker, const Messages& messages);
    void OnResult(const platform::ByteArray* body);

    std::function<std::string()> mSessionToken;
    DataHandler mOnReceivedData;
    std::string mServerUrl;
    bool mIsConnected = false;
    HttpSettings mWorkerSettings;
    std::size_t mMaxBatchMessageCount = 1;
    std::vector<std::shared_ptr<HttpWorker>> mWorkers;
    std::deque<std::shared_ptr<const AbstractRequest>> mWaiting;
};

}  // namespace common

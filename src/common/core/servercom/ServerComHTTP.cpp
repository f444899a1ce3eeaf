#include "common/core/servercom/ServerComHTTP.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/launcher/LoadingAnalyser.hpp"
#include "common/core/servercom/ServerComMina.hpp"
#include "common/core/servercom/ServerMock.hpp"
#include "platform/amf/AmfWriter.hpp"
#include "platform/base/Text.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace common {

using tovra::Log;

namespace {

constexpr unsigned DEFAULT_POOL_SIZE = 1;
constexpr unsigned DEFAULT_BATCH_SIZE = 5;

unsigned ReadCount(const Util& settings, const char* name) {
    return static_cast<unsigned>(
        std::max(platform::LeadingInteger(settings.GetVar("http", name).value_or("")), 0));
}

unsigned ReadSize(const Util& settings, const char* name, unsigned otherwise, const char* complaint,
                  Log::Level level) {
    const unsigned size = ReadCount(settings, name);
    if (size == 0) Log::Report("ServerComHTTP :: Init", complaint, level);
    return size == 0 ? otherwise : size;
}

}  // namespace

void ServerComHTTP::Init(const Util& settings, std::chrono::milliseconds timeout,
                         std::function<std::string()> sessionToken, DataHandler onReceivedData) {
    mSessionToken = std::move(sessionToken);
    mOnReceivedData = std::move(onReceivedData);
    mWorkerSettings = {.maxRetries = ReadCount(settings, "httpRetries"),
                       .retryDelay = std::chrono::milliseconds(ReadCount(settings, "httpRetryDelay")),
                       .timeout = timeout};
    const unsigned poolSize =
        ReadSize(settings, "httpPoolSize", DEFAULT_POOL_SIZE, "Invalid pool size", Log::CRITICAL);
    for (unsigned i = 0; i < poolSize; ++i) mWorkers.push_back(MakeWorker());
    if (settings.GetVar("http", "httpMessageBatching") == "true")
        mMaxBatchMessageCount =
            ReadSize(settings, "httpMaxBatchSize", DEFAULT_BATCH_SIZE, "Invalid batch size", Log::WARNING);
}

void ServerComHTTP::Connect(const std::string& host, std::int32_t) {
    if (mIsConnected) Log::Report("ServerComHTTP :: Connect", "Already connected!", Log::WARNING);
    mIsConnected = true;
    mServerUrl = host;
    DispatchEvent(ServerComEvent(ServerComEvent::CONNECT_SUCCESS));
}

void ServerComHTTP::Disconnect() {
    mIsConnected = false;
    // The waiting messages belong to the session that ends. If they stayed, they would hold up those of the
    // next one.
    mWaiting.clear();
    for (auto& worker : mWorkers)
        if (worker->IsInUse()) worker = MakeWorker();
    DispatchEvent(ServerComEvent(ServerComEvent::CONNECT_CLOSED));
}

std::shared_ptr<HttpWorker> ServerComHTTP::MakeWorker() {
    return platform::Make<HttpWorker>(mWorkerSettings,
                                      HttpWorker::ResultHandler{this, &ServerComHTTP::OnResult});
}

void ServerComHTTP::SendData(std::shared_ptr<const AbstractRequest> message) {
    if (!mIsConnected) return Log::Report("ServerComHTTP :: SendData", "Client not connected!", Log::ERROR);
    mWaiting.push_back(std::move(message));
    SendWaiting();
}

void ServerComHTTP::SendWaiting() {
    for (const auto& worker : mWorkers) {
        if (mWaiting.empty()) return;
        if (worker->IsInUse()) continue;
        const auto count = static_cast<std::ptrdiff_t>(std::min(mWaiting.size(), mMaxBatchMessageCount));
        const Messages messages(mWaiting.begin(), mWaiting.begin() + count);
        mWaiting.erase(mWaiting.begin(), mWaiting.begin() + count);
        if (count > 1)
            Log::Report(
                "ServerComHTTP::SendPendingMessage",
                "BATCH [" + std::to_string(count) + "] QUEUED [" + std::to_string(mWaiting.size()) + "]",
                Log::INFO);
        Post(*worker, messages);
    }
}

void ServerComHTTP::Post(HttpWorker& worker, const Messages& messages) {
    worker.Send(mServerUrl, WriteRequestBody(mSessionToken(), messages));
}

void ServerComHTTP::OnResult(const platform::ByteArray* body) {
    if (body) {
        mOnReceivedData(*body);
        return SendWaiting();
    }
    Log::Report(
        "ServerComHTTP :: OnError",
        "Unable to send message:[HTTPEvent type=com.ziruvurizor.common.core.servercom.HttpEvent::FAIL "
        "data=null bubbles=false cancelable=false]",
        Log::ERROR);
    Disconnect();
    DispatchEvent(ServerComEvent(ServerComEvent::CONNECT_FAILED));
}

platform::ByteArray WriteRequestBody(const std::string& sessionToken,
                                     std::span<const std::shared_ptr<const AbstractRequest>> messages) {
    platform::AmfWriter array;
    array.WriteOne([&] {
        array.WriteList(messages.size(), [&] {
            for (const auto& message : messages) array.WriteRecord(message.get());
        });
    });
    platform::ByteWriter body;
    body.WriteText(sessionToken);
    body.WriteBytes(array.Bytes());
    return platform::Compress(body.Bytes());
}

std::shared_ptr<IServerCom> MakeServerCom(const std::string& technology) {
    if (technology == "Http") return platform::Make<ServerComHTTP>();
    if (technology == "Mock") {
        LoadingAnalyser::GetInstance().PreciseError("ERROR_ServerCom_ServerMock");
        return platform::Make<ServerMock>();
    }
    LoadingAnalyser::GetInstance().PreciseError("ERROR_ServerCom_ServerComMinaCreated");
    return platform::Make<ServerComMina>();
}

}  // namespace common

#include "common/core/servercom/ServerMock.hpp"

#include "common/core/client/UpdateManager.hpp"
#include "common/core/manager/FindManager.hpp"
#include "common/core/servercom/ServerAnswer.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/TakeIf.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace common {

using tovra::Log;

namespace {

double Now() { return platform::Runtime::Current().clock.Now(); }

}  // namespace

void ServerMock::Init(const Util&, std::chrono::milliseconds, std::function<std::string()>,
                      DataHandler onReceivedData) {
    mOnReceivedData = std::move(onReceivedData);
}

void ServerMock::Connect(const std::string&, std::int32_t) {
    const std::string owner = "ServerMock :: Connect";
    if (mIsConnected) Log::Report(owner, "Already connected!", Log::WARNING);
    mMockManager = FindManager<IMockManager>();
    if (!mMockManager) {
        Log::Report(owner, "Unable to retrive MockManager", Log::CRITICAL);
        return DispatchEvent(ServerComEvent(ServerComEvent::CONNECT_FAILED));
    }
    mIsConnected = true;
    UpdateManager::GetInstance().RegisterForUpdate({this, &ServerMock::Update});
    DispatchEvent(ServerComEvent(ServerComEvent::CONNECT_SUCCESS));
}

void ServerMock::Disconnect() {
    mIsConnected = false;
    UpdateManager::GetInstance().UnregisterForUpdate({this, &ServerMock::Update});
    DispatchEvent(ServerComEvent(ServerComEvent::CONNECT_CLOSED));
}

void ServerMock::SendData(std::shared_ptr<const AbstractRequest> message) {
    const std::string owner = "ServerMock :: SendData";
    if (!mIsConnected) return Log::Report(owner, "Client not connected!", Log::ERROR);
    const MockResponse response = mMockManager->GetMessageResponse(*message);
    if (!response.mockedData)
        return Log::Report(
            owner, "Mocked data not found for request:" + std::string(message->GetRecordType().Alias()),
            Log::WARNING);
    const platform::ByteArray frame = ServerAnswer::WriteFrame(*response.mockedData);
    if (response.delay == 0) return mOnReceivedData(frame);
    mDelayedMessageList.push_back({frame, Now() + response.delay});
}

void ServerMock::Update() {
    const double now = Now();
    const auto isDue = [now](const DelayedMessage& each) { return each.timeToSendMessage <= now; };
    for (const DelayedMessage& due : platform::TakeIf(mDelayedMessageList, isDue))
        mOnReceivedData(due.message);
}

}  // namespace common

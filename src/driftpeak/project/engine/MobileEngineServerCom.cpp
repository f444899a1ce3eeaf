#include "driftpeak/project/engine/MobileEngineServerCom.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/engine/Engine.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/MainLoop.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using common::EEngineErrorCode;
using common::EngineEvent;
using common::ManagerA;

namespace {

constexpr platform::EventType FAILURES[] = {EngineEvent::CONNECTION_FAILED, EngineEvent::CONNECTION_LOST};

}  // namespace

void MobileEngineServerCom::Connect() {
    mPendingCalls.clear();  // these requests belong to the session before
    EngineServerCom::Connect();
}

bool MobileEngineServerCom::CallXTAMF(std::shared_ptr<const common::AbstractRequest> request) {
    if (!IsConnected()) {
        tovra::Log::Report("MobileEngineServerCom/CallXTAMF",
                           "Unable to send these call since there is no connection to the server.",
                           tovra::Log::WARNING);
        return false;
    }
    mPendingCalls.push_back(std::move(request));
    CheckNetworkAvalaibility();
    return true;
}

void MobileEngineServerCom::CheckNetworkAvalaibility() {
    if (!NeedsNetwork()) {
        if (!std::exchange(mIsAnswerDue, true))
            platform::Runtime::Current().loop.CallLater(0, {this, &MobileEngineServerCom::OnNetworkWorking});
        return;
    }
    if (!mProbe) {
        mProbe = platform::Make<common::NetworkUtil>();
        mProbe->AddEventListener(common::NetworkUtilEvent::NETWORK_WORKING,
                                 {this, &MobileEngineServerCom::OnNetworkWorking});
        mProbe->AddEventListener(common::NetworkUtilEvent::NETWORK_NOT_WORKING,
                                 {this, &MobileEngineServerCom::OnNetworkNotWorking});
    }
    mProbe->Try(ProbedUrl());
}

void MobileEngineServerCom::ForceStartPingCycle() {
    if (!IsOverSocket()) RestartPingTimer();
}

std::string MobileEngineServerCom::ProbedUrl() const {
    return ManagerA::Util->GetVar("http", "serverUrl").value_or("");
}

void MobileEngineServerCom::OnNetworkWorking() {
    mIsAnswerDue = false;
    for (auto& call : std::exchange(mPendingCalls, {})) {
        for (const platform::EventType failure : FAILURES)
            ManagerA::Engine->AddEventListener(failure, {this, &MobileEngineServerCom::OnConnectionGone});
        EngineServerCom::CallXTAMF(std::move(call));
    }
    DispatchEvent(MobileEngineServerComEvent(MobileEngineServerComEvent::NETWORK_AVAILABLE));
}

void MobileEngineServerCom::OnNetworkNotWorking() {
    if (!std::exchange(mPendingCalls, {}).empty()) IScreens::Current().TellDisconnection();
    DispatchEvent(MobileEngineServerComEvent(MobileEngineServerComEvent::NETWORK_UNAVAILABLE));
    if (!IsConnected()) return;
    PopupManagerUtil::ShowDisconnectionWarning();
    // Whoever waits for an answer must hear that none will come, and a closed socket tells nothing.
    Disconnect(IsOverSocket() ? EEngineErrorCode::DISCONNECT_BY_CONNETION_CLOSED : EEngineErrorCode::NONE);
}

void MobileEngineServerCom::OnConnectionGone(EngineEvent& event) {
    for (const platform::EventType failure : FAILURES)
        ManagerA::Engine->RemoveEventListener(failure, {this, &MobileEngineServerCom::OnConnectionGone});
    IScreens::Current().TellDisconnection();
    DispatchEvent(EngineEvent(event.Type()));
}

}  // namespace driftpeak::project

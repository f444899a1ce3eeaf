// The game's server channel: finds out before every send whether the network can be reached at all, and tells
// the current screen when the connection is gone.
#pragma once

#include <memory>
#include <vector>

#include "common/core/servercom/EngineServerCom.hpp"
#include "common/core/servercom/NetworkUtil.hpp"

namespace driftpeak::project {

class MobileEngineServerComEvent : public platform::Event {
public:
    using Event::Event;

    static constexpr platform::EventType NETWORK_AVAILABLE = "network_available";
    static constexpr platform::EventType NETWORK_UNAVAILABLE = "network_unavailable";
};

// The channel. It also tells connection failures, for those who wait for an answer.
class MobileEngineServerCom : public common::EngineServerCom {
public:
    using EngineServerCom::Connect;
    void Connect() override;
    // True if the request now waits to be sent. If the network is gone, it may still be dropped.
    bool CallXTAMF(std::shared_ptr<const common::AbstractRequest> request) override;
    // Finds out whether the server can be reached, and tells NETWORK_AVAILABLE or NETWORK_UNAVAILABLE.
    void CheckNetworkAvalaibility();
    // Pings start by this call, once the player has a session. A socket needs none: over it, the server tells
    // its news by itself.
    void ForceStartPingCycle();

protected:
    void StartPingCycle() override {}
    // The address that is tried to find out whether the network can be reached. Only its host matters.
    virtual std::string ProbedUrl() const;

private:
    bool IsOverSocket() const { return NeedsNetwork() && !IsOverHttp(); }
    void OnNetworkWorking();
    void OnNetworkNotWorking();
    void OnConnectionGone(common::EngineEvent& event);

    std::shared_ptr<common::NetworkUtil> mProbe;
    bool mIsAnswerDue = false;  // `OnNetworkWorking` is about to be called
    std::vector<std::shared_ptr<const common::AbstractRequest>> mPendingCalls;
};

}  // namespace driftpeak::project

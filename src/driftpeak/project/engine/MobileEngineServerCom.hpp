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

// Connection failures are told here once more, to those who wait for an answer.
class MobileEngineServerCom : public common::EngineServerCom {
public:
    using EngineServerCom::Connect;
    void Connect() override;
    // True once the request waits to be sent. It may still be dropped, when the network is gone.
    bool CallXTAMF(std::shared_ptr<const common::AbstractRequest> request) override;
    // Answers with one of the events above.
    void CheckNetworkAvalaibility();
    // The pings wait for the player's session, and start by this.
    void ForceStartPingCycle() { RestartPingTimer(); }

protected:
    void StartPingCycle() override {}

private:
    void OnNetworkWorking();
    void OnNetworkNotWorking();
    void OnConnectionGone(common::EngineEvent& event);

    std::shared_ptr<common::NetworkUtil> mProbe;
    std::vector<std::shared_ptr<const common::AbstractRequest>> mPendingCalls;
};

}  // namespace driftpeak::project

// Sends reports of the game's use to the server, and hands over its answers. This game uses the
// `ReportingManager` instead.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/core/analytic/Analytics.hpp"

namespace driftpeak::core {

class IAnalyticResponse {
public:
    virtual ~IAnalyticResponse() = default;
    virtual void OnAnalyticResponse(AnalyticResponse& response) = 0;
};

class AnalyticManagerDal : public common::AbstractDal {
public:
    explicit AnalyticManagerDal(IAnalyticResponse& manager) {
        Receive(manager, &IAnalyticResponse::OnAnalyticResponse);
    }
};

// Sends no report, whatever the connection.
class AnalyticManagerDalMobile : public AnalyticManagerDal {
public:
    explicit AnalyticManagerDalMobile(IAnalyticResponse& manager) : AnalyticManagerDal(manager) {
        Answer(&AnalyticManagerDalMobile::DoAnalyticRequest);
    }

private:
    void DoAnalyticRequest(const AnalyticRequest&) {}
};

}  // namespace driftpeak::core

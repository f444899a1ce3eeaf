// The game's own reports. They are made and checked, but leave the device for nobody: this game collects
// nothing of its players.
#pragma once

#include "driftpeak/core/reporting/ReportingManager.hpp"

namespace driftpeak::project {

class ReportingManagerProject : public core::ReportingManager {
public:
    ReportingManagerProject() : ReportingManager(true) {}

    // Takes the friends' numbers in the account service.
    void ReportInviteFriend(std::vector<double> invited);

protected:
    void SendReport(AnalyticList, common::HttpWorker*) override {}
};

}  // namespace driftpeak::project

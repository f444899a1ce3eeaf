// What is reported of players who turn to others. They are told by their numbers in the account service.
#pragma once

#include "driftpeak/core/analytic/Analytics.hpp"

namespace driftpeak::project {

struct GiftPunctualAnalytic : core::PonctualAnalytic {
    RECORD(GiftPunctualAnalytic)
    double senderExternalId = 0;
    std::vector<double> receiverExternalId;
};
struct InvitePunctualAnalytic : core::PonctualAnalytic {
    RECORD(InvitePunctualAnalytic)
    double senderExternalId = 0;
    std::vector<double> receiverExternalId;
};

void RegisterAnalyticRecords();

}  // namespace driftpeak::project

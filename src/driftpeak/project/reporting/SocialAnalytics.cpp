/*
 * Describes the gift and invitation reports for one package, which RegisterAnalyticRecords
 * registers as a whole.
 */
#include "driftpeak/project/reporting/SocialAnalytics.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

static platform::RecordPackage ANALYTIC("com.ziruvurizor.driftpeak.project.analytic.amf");

// Both records list the same two fields, though the receiver is a vector.
DESCRIBE_RECORD(GiftPunctualAnalytic, core::PonctualAnalytic, ANALYTIC, senderExternalId, receiverExternalId)
DESCRIBE_RECORD(InvitePunctualAnalytic, core::PonctualAnalytic, ANALYTIC, senderExternalId,
                receiverExternalId)

void RegisterAnalyticRecords() { ANALYTIC.Register(); }

}  // namespace driftpeak::project

/*
 * Builds the report of an invitation and passes it to the base class's Report.
 */
#include "driftpeak/project/reporting/ReportingManagerProject.hpp"

#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/reporting/SocialAnalytics.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::project {

void ReportingManagerProject::ReportInviteFriend(std::vector<double> invited) {
    const auto analytic = std::make_shared<InvitePunctualAnalytic>();
    analytic->avatarId = AvatarId();
    analytic->eventTypeId = static_cast<std::int32_t>(core::AnalyticEventTypes::SEND_A_INVITE);
    // Without a user of one's own the sender keeps its default of 0, and the report is still made.
    if (const FBUserBO* const user = IFacebookManagerMobile::FindOwnUser())
        analytic->senderExternalId = platform::TextToNumber(user->uid);
    // Moved rather than copied, so invited must not be read after this.
    analytic->receiverExternalId = std::move(invited);
    Report(analytic);
}

}  // namespace driftpeak::project

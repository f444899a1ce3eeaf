/*
 * Answers what is asked by mail status, from the mails or from the separate counts.
 */
#include "driftpeak/core/mailbox/MailboxCacheLogic.hpp"

#include <algorithm>

namespace driftpeak::core {

MailboxCacheLogic::MailList MailboxCacheLogic::GetMailByStatusId(MailStatuses status) const {
    MailList mails;
    // Status is no key of the store, so the whole list is scanned, which keeps its order.
    std::ranges::copy_if(GetAllMail(), std::back_inserter(mails),
                         [status](const auto& mail) { return mail->statusId == status; });
    return mails;
}

std::int32_t MailboxCacheLogic::GetCountByStatusId(MailStatuses status) const {
    const auto count = mCounts.find(status);
    return count == mCounts.end() ? 0 : count->second;
}

}  // namespace driftpeak::core

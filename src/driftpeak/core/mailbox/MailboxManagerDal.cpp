/*
 * Connects the server's mail messages to the handlers of the manager.
 */
#include "driftpeak/core/mailbox/MailboxManagerDal.hpp"

#include "driftpeak/core/mailbox/MailboxManager.hpp"

namespace driftpeak::core {

MailboxManagerDal::MailboxManagerDal(MailboxManager& manager) {
    // A handler added to `MailboxManager` has to be added to this list too, or nothing is
    // delivered to it through here.
    Receive(manager, &MailboxManager::OnGetMailCountNotification, &MailboxManager::OnGetMailCountResponse,
            &MailboxManager::OnGetMailResponse, &MailboxManager::OnSendMailResponse,
            &MailboxManager::OnTakeAttachmentFromMailResponse, &MailboxManager::OnUpdateMailStatusResponse);
}

}  // namespace driftpeak::core

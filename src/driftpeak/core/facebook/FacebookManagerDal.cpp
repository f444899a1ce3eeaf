/*
 * Ties four server messages to their handlers in FacebookManager, which creates this object in its
 * Init. The parameter of each handler says which message it takes.
 */
#include "driftpeak/core/facebook/FacebookManagerDal.hpp"

#include "driftpeak/core/facebook/FacebookManager.hpp"

namespace driftpeak::core {

FacebookManagerDal::FacebookManagerDal(FacebookManager& manager) {
    Receive(manager, &FacebookManager::OnGetFacebookCreditsResponse,
            &FacebookManager::OnGetFacebookCreditsTransactionNotification,
            &FacebookManager::OnSynchronizeFacebookRelationsNotification,
            &FacebookManager::OnSynchronizeFriendListResponse);
}

}  // namespace driftpeak::core

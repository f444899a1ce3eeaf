/*
 * Hands the five handlers of `BundleManager` to `Receive`, which ties each to the message type it
 * takes; a new message needs its handler added here.
 */
#include "driftpeak/core/bundle/BundleManagerDal.hpp"

#include "driftpeak/core/bundle/BundleManager.hpp"

namespace driftpeak::core {

BundleManagerDal::BundleManagerDal(BundleManager& manager) {
    Receive(manager, &BundleManager::OnConsumeBundleResponse,
            &BundleManager::OnGetUnconsumedBundleByTypeResponse,
            &BundleManager::OnGetUnconsumedBundleResponse, &BundleManager::OnRaiseBundleConsumedNotification,
            &BundleManager::OnRaiseBundleNotification);
}

}  // namespace driftpeak::core

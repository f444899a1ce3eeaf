// Plays the server for rewards: no bundle ever waits for the player on the device, as each is granted at
// once.
#pragma once

#include "driftpeak/core/bundle/BundleManagerDal.hpp"
#include "driftpeak/core/bundle/BundleMessages.hpp"
#include "driftpeak/project/bundle/GameBundles.hpp"

namespace driftpeak::project {

class BundleManagerDalMobile : public core::BundleManagerDal {
public:
    explicit BundleManagerDalMobile(core::BundleManager& manager);

private:
    void DoGetUnconsumedBundleRequest(const core::GetUnconsumedBundleRequest& request);
    // Offers every bundle of the kind, each time anew.
    void DoGetUnconsumedBundleByTypeRequest(const core::GetUnconsumedBundleByTypeRequest& request);
    void DoConsumeBundleRequest(const core::ConsumeBundleRequest&) {}
    void DoConsumeDeckRequest(const ConsumeDeckRequest&) {}

    core::BundleManager& mManager;
};

}  // namespace driftpeak::project

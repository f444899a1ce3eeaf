/*
 * Answers bundle requests on the device by filling a response and handing it to the bundle manager
 * within the call. The general query yields an empty list, while the query by type builds bundles
 * from the cached templates.
 */
#include "driftpeak/project/bundle/BundleManagerDal.hpp"

#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/bundle/BundleManager.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

BundleManagerDalMobile::BundleManagerDalMobile(core::BundleManager& manager)
    : core::BundleManagerDal(manager), mManager(manager) {
    Answer(&BundleManagerDalMobile::DoGetUnconsumedBundleRequest,
           &BundleManagerDalMobile::DoGetUnconsumedBundleByTypeRequest,
           &BundleManagerDalMobile::DoConsumeBundleRequest, &BundleManagerDalMobile::DoConsumeDeckRequest);
}

void BundleManagerDalMobile::DoGetUnconsumedBundleRequest(const core::GetUnconsumedBundleRequest&) {
    // Left empty on purpose of the protocol: the manager still gets its response, just with no
    // bundles in it.
    core::GetUnconsumedBundleResponse response;
    mManager.OnGetUnconsumedBundleResponse(response);
}

void BundleManagerDalMobile::DoGetUnconsumedBundleByTypeRequest(
    const core::GetUnconsumedBundleByTypeRequest& request) {
    core::GetUnconsumedBundleByTypeResponse response;
    for (const auto& definition : mManager.CacheLogic().GetBundleTemplateList()) {
        // One bundle is made per matching template, so three templates of the type give three
        // bundles. Each takes a new id, hence repeating the request yields different ids for the
        // same templates.
        if (definition->bundleTypeId != request.bundleTypeId) continue;
        const auto bundle = std::make_shared<core::Bundle>();
        bundle->id = VEXMData::GetNextId();
        bundle->bundleTemplateId = definition->id;
        bundle->avatarId = core::SelectedAvatarId();
        bundle->dateGiven = platform::Date{platform::Runtime::Current().clock.CalendarNow()};
        response.bundles.push_back(bundle);
    }
    mManager.OnGetUnconsumedBundleByTypeResponse(response);
}

}  // namespace driftpeak::project

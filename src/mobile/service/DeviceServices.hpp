// What phones offer and a PC doesn't. A port to a phone sets its services before the game starts. A service
// that is null isn't available, and everybody does without it.
#pragma once

#include <memory>

#include "driftpeak/project/rating/IRatingPrompt.hpp"
#include "mobile/apppurchase/StoreHandler.hpp"
#include "mobile/service/FlurryAnalytics.hpp"
#include "mobile/service/IPushNotifications.hpp"

namespace mobile {

struct DeviceServices {
    std::shared_ptr<IAnalyticsExtension> analytics;
    std::shared_ptr<IPushNotifications> pushNotifications;
    std::shared_ptr<driftpeak::project::IRatingPrompt> ratingPrompt;
    std::shared_ptr<StoreHandler> store;

    static DeviceServices& Current() {
        static DeviceServices services;
        return services;
    }
};

}  // namespace mobile

// The records of rewards in memory. `BundleCacheLogic` finds in them what the game asks for.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/bundle/Bundles.hpp"

namespace driftpeak::core {

struct BundleCache {
    common::RecordStore<Bundle, &Bundle::bundleTemplateId, &Bundle::avatarId> bundles;
    common::RecordStore<BundleTemplate, &BundleTemplate::bundleTypeId> bundleTemplates;
    // For products that a server defines alone. In this game's data, they stand in the definitions of
    // bundles.
    common::RecordStore<ProductTemplate, &ProductTemplate::productTypeId> productTemplates;
};

}  // namespace driftpeak::core

// The packages that a game has learned of. The framework keeps none itself.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/packages/Packages.hpp"

namespace driftpeak::core {

struct PackagesCache {
    common::RecordStore<PackageObject> packageObjects;
    common::RecordStore<PackageUsedToAvatar> packagesUsedToAvatar;
    common::RecordStore<Packages> packages;
};

}  // namespace driftpeak::core

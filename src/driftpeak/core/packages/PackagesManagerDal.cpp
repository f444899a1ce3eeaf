#include "driftpeak/core/packages/PackagesManagerDal.hpp"

#include "driftpeak/core/packages/PackagesManager.hpp"

namespace driftpeak::core {

PackagesManagerDal::PackagesManagerDal(PackagesManager& manager) {
    Receive(manager, &PackagesManager::OnConsumePackageResponse,
            &PackagesManager::OnGetPackageByForeignIdResponse,
            &PackagesManager::OnGetUnconsumedPackageByTypeResponse,
            &PackagesManager::OnGetUnconsumedPackageResponse, &PackagesManager::OnNewPackagesResponse);
}

}  // namespace driftpeak::core

// Asks the server which packages the player's avatars were given, and has them consumed.
//
// What comes of it is told by a `PackagesEvent`. What can't be asked for is logged, and no event comes.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/packages/Packages.hpp"
#include "driftpeak/core/packages/PackagesEvent.hpp"
#include "driftpeak/core/packages/PackagesManagerDal.hpp"

namespace driftpeak::core {

class PackagesManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.packages::PackagesManager";

    void Init() override;
    void Dispose() override;

    // Uses up packages, named by the ids of their `PackageUsedToAvatar`.
    void ConsumePackages(const std::vector<std::int32_t>& ids);
    // Asks which packages are given for these events.
    void GetPackagesForEvent(std::vector<std::shared_ptr<PackageInfo>> events);
    void GetUnconsumedPackage(std::int32_t avatarId);
    void GetUnconsumedPackageByType(std::int32_t avatarId, PackageTypes type);

    // Called by the data access when the server answers.
    void OnConsumePackageResponse(ConsumePackageResponse& response);
    void OnGetPackageByForeignIdResponse(GetPackageByForeignIdResponse& response);
    void OnGetUnconsumedPackageByTypeResponse(GetUnconsumedPackageByTypeResponse& response);
    void OnGetUnconsumedPackageResponse(GetUnconsumedPackageResponse& response);
    void OnNewPackagesResponse(NewPackagesResponse& response);

protected:
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<PackagesEvent>(type);
    }

private:
    void OnAnswer(const common::AbstractResponse& response, platform::EventType type,
                  const platform::Value& packages);

    std::shared_ptr<PackagesManagerDal> mDal;
};

}  // namespace driftpeak::core

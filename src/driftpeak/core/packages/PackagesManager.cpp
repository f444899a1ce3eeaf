#include "driftpeak/core/packages/PackagesManager.hpp"

#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using tovra::Log;

namespace {

void Refuse(const std::string& operation, const std::string& reason) {
    Log::Report("PackagesManager::" + operation, reason, Log::ERROR);
}

bool ValidateAvatar(std::int32_t avatarId, const std::string& operation) {
    if (IsOwnAvatar(avatarId)) return true;
    Refuse(operation, "Avatar is not yours: " + std::to_string(avatarId));
    return false;
}

}  // namespace

void PackagesManager::Init() {
    mDal = platform::Make<PackagesManagerDal>(*this);
    InitComplete();
}

void PackagesManager::Dispose() {
    if (mDal) mDal->Dispose();
}

void PackagesManager::ConsumePackages(const std::vector<std::int32_t>& ids) {
    if (ids.empty()) return Refuse("ConsumePackages", "List is empty");
    ConsumePackageRequest request;
    request.unconsumedPackageUsedToAvatarList = ids;
    mDal->DoAmfRequest(request);
}

void PackagesManager::GetPackagesForEvent(std::vector<std::shared_ptr<PackageInfo>> events) {
    for (std::size_t count = std::erase(events, nullptr); count > 0; --count)
        Refuse("GetPackagesForEvent", "element in list is not PackageDefinitionInfo");
    if (events.empty()) return Refuse("GetPackagesForEvent", "List is empty");
    GetPackageByForeignIdRequest request;
    request.packageInfo = std::move(events);
    mDal->DoAmfRequest(request);
}

void PackagesManager::GetUnconsumedPackage(std::int32_t avatarId) {
    if (!ValidateAvatar(avatarId, "GetUnconsumedPackage")) return;
    GetUnconsumedPackageRequest request;
    request.avatarId = avatarId;
    mDal->DoAmfRequest(request);
}

void PackagesManager::GetUnconsumedPackageByType(std::int32_t avatarId, PackageTypes type) {
    if (!ValidateAvatar(avatarId, "GetUnconsumedPackageByType")) return;
    GetUnconsumedPackageByTypeRequest request;
    request.avatarId = avatarId;
    request.typeId = type;
    mDal->DoAmfRequest(request);
}

void PackagesManager::OnAnswer(const common::AbstractResponse& response, platform::EventType type,
                               const platform::Value& packages) {
    if (!ValidateResponse(response, type)) return;
    const auto event = MakeEvent<PackagesEvent>(type, PackagesEvent::CODE_SUCCESS);
    event->packages = packages;
    DispatchEvent(*event);
}

void PackagesManager::OnConsumePackageResponse(ConsumePackageResponse& response) {
    OnAnswer(response, PackagesEvent::PACKAGES_CONSUMED, response.packagesGiven);
}
void PackagesManager::OnGetPackageByForeignIdResponse(GetPackageByForeignIdResponse& response) {
    OnAnswer(response, PackagesEvent::PACKAGES_BY_FOREIGN_ID_RECEIVED, response.packages);
}
void PackagesManager::OnGetUnconsumedPackageByTypeResponse(GetUnconsumedPackageByTypeResponse& response) {
    OnAnswer(response, PackagesEvent::UNCONSUMED_PACKAGES_RECEIVED, response.unconsumedPackages);
}
void PackagesManager::OnGetUnconsumedPackageResponse(GetUnconsumedPackageResponse& response) {
    OnAnswer(response, PackagesEvent::UNCONSUMED_PACKAGES_RECEIVED, response.UnconsumedPackages);
}
void PackagesManager::OnNewPackagesResponse(NewPackagesResponse& response) {
    OnAnswer(response, PackagesEvent::NEW_PACKAGES_RECEIVED, nullptr);
}

}  // namespace driftpeak::core

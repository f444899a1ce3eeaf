#include "driftpeak/core/avatar/AvatarManager.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

std::shared_ptr<Avatar> AvatarManager::GetAvatarAMF(std::int32_t avatarId) const {
    const auto avatar = mAvatars.GetById(avatarId);
    if (!avatar)
        tovra::Log::Report("AvatarManager::GetAvatarAMF",
                           "Counld not find avatar amf in cache for aAvatarId:" + std::to_string(avatarId),
                           tovra::Log::ERROR);
    return avatar;
}

void AvatarManager::SetSelectedAvatarId(std::int32_t avatarId) {
    mSelectedAvatarId = avatarId;
    DispatchEvent(*MakeEvent<util::GenericEvent>(ON_AVATAR_SELECTED, util::GenericEvent::CODE_SUCCESS));
}

std::int32_t SelectedAvatarId() {
    const auto* const avatars = common::ManagerA::GetManager<AvatarManager>();
    return avatars ? avatars->GetSelectedAvatarId() : AvatarManager::NO_AVATAR;
}

std::shared_ptr<Avatar> FindAvatar(std::int32_t avatarId) {
    const auto* const avatars = common::ManagerA::GetManager<AvatarManager>();
    return avatars ? avatars->GetAvatarAMF(avatarId) : nullptr;
}

}  // namespace driftpeak::core

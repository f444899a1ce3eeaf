#include "driftpeak/core/avatar/AvatarCacheLogic.hpp"

#include <algorithm>

namespace driftpeak::core {

AvatarList AvatarCacheLogic::GetAvatarByAvatarPlayerId(std::int32_t avatarPlayerId) const {
    AvatarList avatars = mAvatars.GetBy<&Avatar::avatarPlayerId>(avatarPlayerId);
    std::ranges::sort(avatars, {}, &Avatar::id);
    return avatars;
}

std::shared_ptr<Avatar> AvatarCacheLogic::GetCurrentAvatarByAvatarPlayerId(
    std::int32_t avatarPlayerId) const {
    for (const auto& avatar : mAvatars.GetBy<&Avatar::avatarPlayerId>(avatarPlayerId))
        if (avatar->id != avatarPlayerId) return avatar;
    return nullptr;
}

void AvatarCacheLogic::PutAvatarList(const AvatarList& avatars) {
    for (const auto& avatar : avatars)
        if (avatar) PutAvatar(avatar);
}

}  // namespace driftpeak::core

/*
 * Looks up avatar records by their player and changes them in the store.
 */
#include "driftpeak/core/avatar/AvatarCacheLogic.hpp"

#include <algorithm>

#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

AvatarList AvatarCacheLogic::GetAvatarByAvatarPlayerId(std::int32_t avatarPlayerId) const {
    AvatarList avatars = mAvatars.GetBy<&Avatar::avatarPlayerId>(avatarPlayerId);
    // Sorts a list of its own, so the store is left as it is.
    std::ranges::sort(avatars, {}, &Avatar::id);
    return avatars;
}

std::shared_ptr<Avatar> AvatarCacheLogic::GetCurrentAvatarByAvatarPlayerId(
    std::int32_t avatarPlayerId) const {
    // The player's own record has avatarPlayerId as its id: for player 7 with records 7 and 12,
    // this gives 12.
    for (const auto& avatar : mAvatars.GetBy<&Avatar::avatarPlayerId>(avatarPlayerId))
        if (avatar->id != avatarPlayerId) return avatar;
    return nullptr;
}

void AvatarCacheLogic::PutAvatarList(const AvatarList& avatars) {
    for (const auto& avatar : avatars)
        if (avatar) PutAvatar(avatar);
}

void AvatarCacheLogic::ApplyAvatarPosition(std::int32_t avatarId, std::int32_t areaId,
                                           const tovra::Point3D& place) {
    const auto avatar = GetAvatarById(avatarId);
    if (!avatar)
        return tovra::Log::Report("AvatarCacheLogic::ApplyAvatarPosition",
                                  "Trying to update the avatar position, but it's not in the cache",
                                  tovra::Log::WARNING);
    // The record is shared, so its holders see the new place. The store doesn't look records up by
    // these fields, so it needn't be put again.
    avatar->areaId = areaId;
    avatar->x = place._x;
    avatar->y = place._y;
    avatar->z = place._z;
}

}  // namespace driftpeak::core

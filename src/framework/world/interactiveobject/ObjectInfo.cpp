/*
 * Tracks which avatars use an object, and switches its special animation by their number. Adding
 * or removing an avatar doesn't switch it by itself: TriggerSpecialAnim must be called after the
 * list changes. DoAction lets only the player's own avatar reach the subclass's StartInteraction.
 */
#include "framework/world/interactiveobject/ObjectInfo.hpp"

#include <algorithm>
#include <utility>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"

namespace framework {

void ObjectInfo::Dispose() {
    // Clearing the flag here makes a second Dispose leave the animation alone.
    if (std::exchange(mIsSpecialAnimOn, false)) DoStopSpecialAnim();
    for (const AvatarPointer& avatar : std::exchange(mAvatars, {})) avatar->interactiveObjectInfo.reset();
}

void ObjectInfo::RemoveAvatar(const AvatarPointer& avatar) {
    const auto found = std::ranges::find(mAvatars, avatar);
    if (found != mAvatars.end()) mAvatars.erase(found);
}

bool ObjectInfo::FindAvatar(const AvatarPointer& avatar) const {
    return std::ranges::find(mAvatars, avatar) != mAvatars.end();
}

void ObjectInfo::TriggerSpecialAnim() {
    // With avatarsForSpecialAnim 2, the second avatar starts the animation, a third changes
    // nothing, and a drop to one stops it.
    const bool areEnough = std::ssize(mAvatars) >= mTemplate.avatarsForSpecialAnim;
    if (areEnough == mIsSpecialAnimOn) return;
    mIsSpecialAnimOn = areEnough;
    if (areEnough)
        DoStartSpecialAnim();
    else
        DoStopSpecialAnim();
}

bool ObjectInfo::IsMyAvatar(const AvatarPointer& avatar) {
    const auto* const avatars = common::FindManager<driftpeak::core::AvatarManager>();
    return avatar && avatars && avatars->GetSelectedAvatar() == avatar;
}

void ObjectInfo::DoAction(const AvatarPointer& avatar) {
    if (IsMyAvatar(avatar)) StartInteraction();
}

void ObjectInfo::RemoveCurrentAvatar(const AvatarPointer& avatar) {
    if (mTemplate.slotCount == 0 && !mAvatars.empty() && IsMyAvatar(avatar)) mAvatars.erase(mAvatars.begin());
}

}  // namespace framework

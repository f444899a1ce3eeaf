// All avatars that the game knows. In the card game these are the player's own.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/avatar/AvatarMessages.hpp"
#include "tovraToolKit/math/Point3D.hpp"

namespace driftpeak::core {

class AvatarCacheLogic {
public:
    // Null when there is none. The records are shared: what changes them changes the store.
    std::shared_ptr<Avatar> GetAvatarById(std::int32_t avatarId) const { return mAvatars.GetById(avatarId); }
    // All avatars, by rising id.
    const AvatarList& GetAvatarList() const { return mAvatars.GetList(); }
    AvatarList GetAvatarByAvatarPlayerId(std::int32_t avatarPlayerId) const;
    AvatarList GetAvatarByAvatarTemplateId(AvatarTemplates avatarTemplate) const {
        return mAvatars.GetBy<&Avatar::avatarTemplateId>(avatarTemplate);
    }
    AvatarList GetAvatarByAvatarTypeId(AvatarTypes type) const {
        return mAvatars.GetBy<&Avatar::avatarTypeId>(type);
    }
    // The avatar that the player is playing. The record of the player themselves doesn't count. Null if there
    // is none.
    std::shared_ptr<Avatar> GetCurrentAvatarByAvatarPlayerId(std::int32_t avatarPlayerId) const;

    // Replaces the avatar of the same id.
    void PutAvatar(const std::shared_ptr<Avatar>& avatar) { mAvatars.Put(avatar); }
    void PutAvatarList(const AvatarList& avatars);
    void RemoveAvatar(const Avatar& avatar) { mAvatars.Remove(avatar); }
    void ClearAvatar() { mAvatars.Clear(); }
    // Where an avatar is: in which area, and where there.
    void ApplyAvatarPosition(std::int32_t avatarId, std::int32_t areaId, const tovra::Point3D& place);

private:
    common::RecordStore<Avatar, &Avatar::avatarPlayerId, &Avatar::avatarTemplateId, &Avatar::avatarTypeId>
        mAvatars;
};

}  // namespace driftpeak::core

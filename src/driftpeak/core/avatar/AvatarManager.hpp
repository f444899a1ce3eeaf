// Knows the player's avatars, and which of them plays.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/avatar/Avatar.hpp"

namespace driftpeak::core {

class AvatarManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.avatar::AvatarManager";
    static constexpr std::int32_t NO_AVATAR = -1;
    static constexpr platform::EventType ON_AVATAR_SELECTED = "On avatar selected";

    void Init() override { InitComplete(); }

    void PutAvatar(std::shared_ptr<Avatar> avatar) { mAvatars.Put(std::move(avatar)); }
    // Null, with a log line, when there is none.
    std::shared_ptr<Avatar> GetAvatarAMF(std::int32_t avatarId) const;

    // The owner of all items, decks and currencies that the player sees.
    std::int32_t GetSelectedAvatarId() const { return mSelectedAvatarId; }
    void SetSelectedAvatarId(std::int32_t avatarId);

private:
    common::RecordStore<Avatar> mAvatars;
    std::int32_t mSelectedAvatarId = NO_AVATAR;
};

// What the other domains ask of the game's manager. While there is none, nobody plays and no avatar is known.
std::int32_t SelectedAvatarId();
std::shared_ptr<Avatar> FindAvatar(std::int32_t avatarId);

}  // namespace driftpeak::core

// An avatar that is present in a world, as the avatar manager keeps it. This class only remembers what it is
// told: one that can be seen derives from it.
#pragma once

#include "driftpeak/core/avatar/AvatarMessages.hpp"
#include "platform/base/Object.hpp"

namespace driftpeak::core {

enum class EAvatarState {
    IDLE_STATE,
    MOVE_STATE,
    MOVE_TO_ITEM_STATE,
    EXIT_ITEM_STATE,
    IN_ITEM_STATE,
    SPECIAL_MOVE_STATE,
    WAIT_RESERVATION_STATE,
    WAIT_ENTER_OBJECT_STATE,
    PREPARE_TO_MOVE_TO_ITEM_STATE,
};

// Who is shown first when there are many: the levels of the manager's priority list.
enum EAvatarPriority {
    AVATAR_PRIORITY_SELECTED_AVATAR,
    AVATAR_PRIORITY_ADMIN,
    AVATAR_PRIORITY_NPC,
    AVATAR_PRIORITY_FRIENDS,
    AVATAR_PRIORITY_OTHERS,
    AVATAR_PRIORITY_COUNT,
};

class AbstractAvatar : public platform::Object, public platform::IDisposable {
public:
    void Dispose() override { look = nullptr; }

    std::int32_t Id() const { return mId; }
    // Takes from the record who the avatar is. Called again when the record changes.
    virtual void SetAvatarInfo(const Avatar& avatar) {
        mId = avatar.id;
        templateId = avatar.avatarTemplateId;
        typeId = avatar.avatarTypeId;
        name = avatar.name;
    }

    virtual void Show() { mIsVisible = true; }
    virtual void Hide() { mIsVisible = false; }
    bool IsVisible() const { return mIsVisible; }

    // The avatar shows a feeling, or makes a movement, each known by a number.
    virtual void Emote(std::int32_t emoteId) { mEmote = emoteId; }
    virtual void Anim(std::int32_t animationId) { mAnim = animationId; }
    std::int32_t LastEmote() const { return mEmote; }
    std::int32_t LastAnim() const { return mAnim; }

    AvatarTemplates templateId = AvatarTemplates::GENERIC;
    AvatarTypes typeId = AvatarTypes::AVATAR_AVATAR;
    std::string name;
    std::shared_ptr<const GetLookResponse> look;
    EAvatarState state = EAvatarState::IDLE_STATE;
    std::int32_t priority = -1;  // the level in the manager's priority list; -1 before it is in there

    // The object that the avatar is using. The two flags say whether it waits for the server, and for its
    // turn.
    std::weak_ptr<const platform::Object> interactiveObjectInfo;
    bool isWaitingResponse = false;
    bool isWaitingInteraction = false;

private:
    std::int32_t mId = 0;
    bool mIsVisible = false;
    std::int32_t mEmote = 0;
    std::int32_t mAnim = 0;
};

}  // namespace driftpeak::core

// What came of an operation on avatars.
#pragma once

#include "driftpeak/core/avatar/AvatarMessages.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class AvatarManagerEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType EVENT_ON_PLAYER_AVATAR_LIST = "Event on player avatar list";
    static constexpr platform::EventType EVENT_ON_AVATAR_ADDED = "On avatar added";
    static constexpr platform::EventType EVENT_ON_UPDATE_AVATAR_NAME = "Event player avatar name";
    static constexpr platform::EventType EVENT_ON_GET_AVATAR_BY_EXTERNAL_ID = "On get avatar by external id";
    static constexpr platform::EventType EVENT_ON_AVATAR_SELECTED = "On avatar selected";
    static constexpr platform::EventType EVENT_ON_MULTIPLE_AVATAR_PROPERTIES = "On multiple avatars prop";
    static constexpr platform::EventType EVENT_ON_CURRENT_AVATARS_PROPERTIES = "On current avatars list";

    using GenericEvent::GenericEvent;

    std::int32_t avatarId = -1;
    std::shared_ptr<Avatar> avatarAMF;
    AvatarList avatarAMFList;
};

}  // namespace driftpeak::core

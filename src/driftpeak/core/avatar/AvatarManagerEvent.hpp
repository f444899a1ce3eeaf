// What came of an operation on avatars.
#pragma once

#include "driftpeak/core/avatar/AbstractAvatar.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

// One class serves all the operations, so the type decides which of the fields below mean
// anything. Those that the sender does not fill keep their defaults: null pointers, an empty list
// and an id of -1.
class AvatarManagerEvent : public util::GenericEvent {
public:
    // The texts follow no single pattern ("Event on" beside "On"), so listen by the constant and
    // not by a text typed out.
    static constexpr platform::EventType EVENT_ON_PLAYER_AVATAR_LIST = "Event on player avatar list";
    static constexpr platform::EventType EVENT_ON_AVATAR_ADDED = "On avatar added";
    static constexpr platform::EventType EVENT_ON_UPDATE_AVATAR_NAME = "Event player avatar name";
    static constexpr platform::EventType EVENT_ON_GET_AVATAR_BY_EXTERNAL_ID = "On get avatar by external id";
    static constexpr platform::EventType EVENT_ON_AVATAR_SELECTED = "On avatar selected";
    static constexpr platform::EventType EVENT_ON_MULTIPLE_AVATAR_PROPERTIES = "On multiple avatars prop";
    static constexpr platform::EventType EVENT_ON_CURRENT_AVATARS_PROPERTIES = "On current avatars list";
    // The rest is about avatars that are present in an isometric world.
    static constexpr platform::EventType EVENT_ON_AVATAR_ENTER_PROXIMITY = "On avatar enter proximity";
    static constexpr platform::EventType EVENT_ON_AVATAR_PROPERTIES = "On avatar properties";
    static constexpr platform::EventType EVENT_ON_AVATAR_ZERO_REGISTERED = "On avatar zero registered";
    static constexpr platform::EventType EVENT_ON_AVATAR_LOOK = "On avatar look";
    static constexpr platform::EventType EVENT_ON_AVATAR_CREATED = "On avatar instance created";
    static constexpr platform::EventType EVENT_ON_REMOVE_AVATAR = "On remove avatar";
    static constexpr platform::EventType EVENT_ON_AVATAR_MOVE = "On avatar move";

    using GenericEvent::GenericEvent;

    // The default equals both NO_AVATAR and AVATAR_GAIA in the manager, so -1 alone does not tell
    // "no avatar" from that one.
    std::int32_t avatarId = -1;
    std::shared_ptr<Avatar> avatarAMF;
    AvatarList avatarAMFList;
    // The object that stands in the world, as against avatarAMF, which is the record.
    std::shared_ptr<AbstractAvatar> avatarInstance;
    // Const, because listeners share this one object with each other.
    std::shared_ptr<const GetLookResponse> look;
    std::shared_ptr<const MoveAvatarResponse> path;
};

}  // namespace driftpeak::core

// What the server told of the social network.
#pragma once

#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class FacebookEvent : public util::GenericEvent {
public:
    // The player's friends in the network are now their friends in the game.
    static constexpr platform::EventType FRIENDS_SYNCHRONIZED = "FRIENDS_SYNCHRONIZED";
    static constexpr platform::EventType RELATION_NOTIFICATION = "RELATION_NOTIFICATION";
    static constexpr platform::EventType TRANSACTION_NOTIFICATION = "TRANSACTION_NOTIFICATION";
    static constexpr platform::EventType GET_FACEBOOK_CREDITS = "GET_FACEBOOK_CREDITS";
    // The player's own user in the network is known.
    static constexpr platform::EventType OWN_USER_LOADED =
        "com.ziruvurizor.driftpeak.core.social.facebook.events.FacebookManagerEvent::OWN_USER_LOADED";

    using GenericEvent::GenericEvent;
};

}  // namespace driftpeak::core

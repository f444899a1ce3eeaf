// What came of a request about the player's account. A refusal has the server's own code.
#pragma once

#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class PlayerEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType LOGIN_PLAYER = "login player";
    static constexpr platform::EventType LOGIN_GUEST = "login guest";
    static constexpr platform::EventType GET_TOKEN = "get token";
    static constexpr platform::EventType REGISTER_PLAYER = "register player";
    static constexpr platform::EventType GET_PLAYER = "get player";
    static constexpr platform::EventType CHECK_LOGIN = "check login";
    static constexpr platform::EventType CHECK_PASSWORD = "check password";
    static constexpr platform::EventType SERVER_TIME = "get server time";
    static constexpr platform::EventType LOGOUT_PLAYER = "logout player";

    static constexpr std::int32_t CODE_LOGIN_NAME_UNAVAILABLE = 2;

    using GenericEvent::GenericEvent;

protected:
    bool IsSuccess(std::int32_t code) const override {
        return code != CODE_LOGIN_NAME_UNAVAILABLE && GenericEvent::IsSuccess(code);
    }
};

}  // namespace driftpeak::core

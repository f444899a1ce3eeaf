// Messages that reach a phone while the game doesn't run. The player must allow them.
#pragma once

#include <string>

#include "platform/base/Callback.hpp"
#include "platform/record/Value.hpp"

namespace mobile {

class IPushNotifications {
public:
    struct Handlers {
        platform::Callback<void()> onAllowed;
        platform::Callback<void(const std::string& reason)> onRefused;
        platform::Callback<void(const platform::Value& parameters)> onReceived;
    };
    virtual ~IPushNotifications() = default;

    // Asks the player for permission, if they haven't been asked yet.
    virtual void Register(Handlers handlers) = 0;
};

}  // namespace mobile

// The question of a phone's store, whether the player would like to rate the game. The store's own service
// shows it, counts launches, and knows who has answered. Other devices have none.
#pragma once

#include <cstdint>
#include <string>

#include "platform/base/Callback.hpp"

namespace driftpeak::project {

class IRatingPrompt {
public:
    struct Texts {
        std::string title;
        std::string message;
        std::string rateNow;
        std::string later;
        std::string never;
    };
    struct Handlers {
        platform::Callback<void()> onDisplayed;
        platform::Callback<void()> onLater;
    };
    virtual ~IRatingPrompt() = default;

    // After this, the question is still only shown on demand.
    virtual void SetUp(const Texts& texts, std::int32_t minimumLaunches, std::int32_t coolDownDays,
                       Handlers handlers) = 0;
    virtual void OnLaunch() = 0;
    virtual void CountSignificantEvent() = 0;
    // True if the player has launched the game often enough, and not rated this version.
    virtual bool CanBeShown() const = 0;
    virtual void Show() = 0;
};

}  // namespace driftpeak::project

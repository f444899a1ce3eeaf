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
    // What must have happened before the question can be shown.
    struct Rules {
        std::int32_t minimumLaunches = 0;
        std::int32_t minimumEvents = 0;
        std::int32_t minimumDays = 0;
        std::int32_t coolDownDays = 0;  // between two questions
    };
    struct Handlers {
        platform::Callback<void()> onDisplayed;
        platform::Callback<void()> onLater;
    };
    virtual ~IRatingPrompt() = default;

    // Takes the number by which the store knows the game. After this, the question is still only shown on
    // demand.
    virtual void SetUp(const std::string& applicationId, const Texts& texts, const Rules& rules,
                       Handlers handlers) = 0;
    virtual void OnLaunch() = 0;
    virtual void CountSignificantEvent() = 0;
    // True if the player has launched the game often enough, and not rated this version.
    virtual bool CanBeShown() const = 0;
    virtual void Show() = 0;
};

}  // namespace driftpeak::project

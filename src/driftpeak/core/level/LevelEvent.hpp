// What the game learned of levels and experience.
#pragma once

#include "driftpeak/core/level/Levels.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class LevelEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType LEVEL_CHANGED = "on level changed";
    static constexpr platform::EventType NOTIFICATION_EXPERIENCE_GAINED = "notification experience gained";
    static constexpr platform::EventType GET_ALL_PROGRESSIONS = "get all progressions";
    static constexpr platform::EventType GET_PROGRESSION_AVATAR = "get progression avatar";

    using GenericEvent::GenericEvent;

    std::int32_t totalExperience = 0;
    std::int32_t experienceGain = 0;
    std::int32_t avatarId = 0;                      // -1 if the event is about no avatar
    std::shared_ptr<Progression> levelProgression;  // for games that tell it; the framework doesn't
};

}  // namespace driftpeak::core

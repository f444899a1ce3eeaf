// What has become of a quick game. A refusal is told like any other answer.
#pragma once

#include "driftpeak/core/minigame/MinigameMessages.hpp"

namespace driftpeak::core::minigame {

class MinigameManagerEvent : public platform::Event {
public:
    static constexpr platform::EventType ON_QUICK_END_MINIGAME = "On Quick End Minigame";
    static constexpr platform::EventType ON_QUICK_START_MINIGAME = "On Quick Start Minigame";
    static constexpr platform::EventType ON_HIGH_SCORE = "OOn high Score";

    using Event::Event;

    double instanceId = platform::UNSET;                     // the id of a game that has started
    std::vector<std::shared_ptr<MinigameHighScore>> scores;  // told by `ON_HIGH_SCORE`
};

}  // namespace driftpeak::core::minigame

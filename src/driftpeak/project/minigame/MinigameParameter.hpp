// The game's own settings of a mini-game. The server may send either these or the framework's.
#pragma once

#include "driftpeak/core/minigame/MinigameMessages.hpp"

namespace driftpeak::project {

struct MinigameParameter : core::minigame::MinigameParameter {
    RECORD(MinigameParameter)
    bool projectSpecific = false;
};

void RegisterMinigameRecords();

}  // namespace driftpeak::project

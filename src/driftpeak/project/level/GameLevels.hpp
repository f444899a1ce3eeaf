// What levels have in this game, beyond the framework's.
#pragma once

#include "driftpeak/core/level/Levels.hpp"

namespace driftpeak::project {

struct LevelParameter : core::LevelParameter {
    RECORD(LevelParameter)
    bool projectSpecific = false;
};
struct LevelAvatarPlayer : core::LevelAvatarPlayer {
    RECORD(LevelAvatarPlayer)
    bool projectSpecific = false;
};

void RegisterLevelRecords();

}  // namespace driftpeak::project

// How a duel of the arena has ended, for the screen that opens next.
#pragma once

#include "driftpeak/project/arena/Matches.hpp"

namespace driftpeak::project {

struct ArenaModuleData {
    double externalId = platform::UNSET;  // the opponent's number in the social network
    MatchResultTypes matchResultId{};
    std::int32_t bonusId = 0;  // how many wins in a row the player had when the duel began
};

}  // namespace driftpeak::project

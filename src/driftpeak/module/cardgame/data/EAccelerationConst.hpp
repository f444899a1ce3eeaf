// How fast a round is replayed.
#pragma once

#include <algorithm>
#include <iterator>

namespace driftpeak::screen::cardgame {

struct EAccelerationConst {
    static constexpr int SPEEDS[] = {1, 4, 8};
    static constexpr int DEFAULT = 4;

    static constexpr int GetValidSpeed(int speed) {
        return std::ranges::find(SPEEDS, speed) != std::end(SPEEDS) ? speed : DEFAULT;
    }
};

}  // namespace driftpeak::screen::cardgame

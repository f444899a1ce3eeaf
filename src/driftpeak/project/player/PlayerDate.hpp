// The time of the game's rules: when energy comes back, quests end and sales begin.
#pragma once

#include "platform/record/Value.hpp"

namespace driftpeak::project {

// What the player's clock shows; while there is no player, the device's time.
platform::Date PlayerDate();

}  // namespace driftpeak::project

// The arena's quests begin anew: one each day, the others with the week's points.
#pragma once

#include <optional>

#include "platform/record/Value.hpp"

namespace driftpeak::project {

// When the player enters the arena, and its sets and boards are there. The date is that of the set before:
// who comes a little earlier than yesterday has a new set all the same, and its reward to win.
void ResetArenaQuests(const std::optional<platform::Date>& formerSetDate);

}  // namespace driftpeak::project

// The arena's quests begin anew: one each day, the others with the week's points.
#pragma once

#include <optional>

#include "platform/record/Value.hpp"

namespace driftpeak::project {

// Called when the player enters the arena, once its sets and boards are there. The date is that of the set
// before. A player who comes a little earlier than on the day before has a new set all the same, and can win
// its reward.
void ResetArenaQuests(const std::optional<platform::Date>& formerSetDate);

}  // namespace driftpeak::project

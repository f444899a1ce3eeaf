// The arena's rules, by which the server counts, and the device until the server has heard of a duel.
#pragma once

#include "driftpeak/project/arena/Matches.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project::ArenaRules {

// Null for somebody who isn't in the set.
std::shared_ptr<DuelArena> FindDuel(const Matches& set, double opponentExternalId);

// A win brings points, the more the longer the player hasn't lost. Anything else is a defeat.
void CountDuel(DuelArena& duel, MatchResultTypes result, Matches& set, PlayerRegistry& registry);

// When the player gets a new set: after 24 hours or, where summer time begins, at the same time of the next
// day.
platform::Date GetNextSetDate(const Matches& set, const platform::Clock& clock);

}  // namespace driftpeak::project::ArenaRules

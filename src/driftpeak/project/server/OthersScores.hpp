// How many points the people have whom the game server makes up. Nothing of it is stored: it follows from a
// person's number and the date, so that the boards move while the player is away.
#pragma once

#include <cstdint>

#include "platform/record/Value.hpp"

namespace driftpeak::project::OthersScores {

// Counts the weeks, which begin on Mondays, the same for everybody.
std::int32_t WeekOf(platform::Date date);

std::int32_t GetWeeklyScore(double externalId, platform::Date now);
std::int32_t GetAllTimeScore(double externalId, platform::Date now);

}  // namespace driftpeak::project::OthersScores

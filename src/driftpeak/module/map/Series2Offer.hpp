// Tells the player, once, that the chapter of the second card series is open, and leads him there.
#pragma once

#include <cstdint>
#include <vector>

namespace driftpeak::screen::map {

// The templates of the world nodes that were just unlocked.
void OfferSeries2(const std::vector<std::int32_t>& unlocked);

}  // namespace driftpeak::screen::map

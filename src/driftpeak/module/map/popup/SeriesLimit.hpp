// Chapters may ask for decks of one card series.
#pragma once

#include <cstdint>

#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::map {

// Says so: a sign, and a text below its middle.
void AddSeriesLimit(platform::DisplayContainer& popup, std::int32_t series, double middle, double y);
// Whether the player's deck will do; if not, they are told, and can go to change it. 0 asks for nothing.
bool IsDeckAllowed(std::int32_t series);

}  // namespace driftpeak::screen::map

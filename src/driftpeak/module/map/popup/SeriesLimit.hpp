// Chapters may ask for decks of one card series.
#pragma once

#include <cstdint>

#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::map {

// These add a sign and a text to a popup that say which series the chapter asks for. The text stands below
// the sign, with both around `middle`, or to the right of a smaller sign.
void AddSeriesLimit(platform::DisplayContainer& popup, std::int32_t series, double middle, double y);
void AddSmallSeriesLimit(platform::DisplayContainer& popup, std::int32_t series, double x, double y);
// Whether the player's deck may be used in a chapter that asks for this series. If not, the player is told,
// and can go to change it. With 0, any deck may be used.
bool IsDeckAllowed(std::int32_t series);

}  // namespace driftpeak::screen::map

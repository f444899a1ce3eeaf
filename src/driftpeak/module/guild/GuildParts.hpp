// What the guild's screen and its popups have in common: places, and rewards that shine.
#pragma once

#include <string_view>

#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::guild {

// Makes the badge of a place. The first three places have frames of their own in the clip. All others have
// its last frame, with their number on it.
std::shared_ptr<platform::DisplayContainer> CreateRankBadge(std::string_view clip, std::int32_t rank);

// Adds a light to a plate, strongest in the plate's middle.
void AddBacklight(platform::DisplayContainer& parent, std::string_view picture,
                  const platform::Rectangle& plate);
// Adds three sparks near the ends of a plate.
void AddSparkles(platform::DisplayContainer& parent, std::string_view picture,
                 const platform::Rectangle& plate);

}  // namespace driftpeak::screen::guild

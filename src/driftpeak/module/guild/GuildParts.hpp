// What the guild's screen and its popups have in common: places, and rewards that shine.
#pragma once

#include <string_view>

#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::guild {

// The first three places have pictures of their own, all others the clip's last one with their number.
std::shared_ptr<platform::DisplayContainer> CreateRankBadge(std::string_view clip, std::int32_t rank);

// Light on a plate, strongest in its middle.
void AddBacklight(platform::DisplayContainer& parent, std::string_view picture,
                  const platform::Rectangle& plate);
// Three sparks near the ends of a plate.
void AddSparkles(platform::DisplayContainer& parent, std::string_view picture,
                 const platform::Rectangle& plate);

}  // namespace driftpeak::screen::guild

// A power-up's picture as it lies in the tray and under the finger, with the amount that it gives or takes:
// +1250, -5000, x2.
#pragma once

#include <cstdint>

#include "platform/display/DisplayObject.hpp"

namespace driftpeak::screen::cardgame {

platform::DisplayPointer CreatePowerUpDisc(std::int32_t powerUpTemplateId);

}  // namespace driftpeak::screen::cardgame

// The time on the player's clock, in milliseconds since 1970.
#pragma once

#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

inline double PlayerDate() { return platform::Runtime::Current().clock.CalendarNow(); }

}  // namespace driftpeak::project

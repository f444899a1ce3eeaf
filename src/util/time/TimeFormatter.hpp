// Times left, as players read them: "01:01:01".
#pragma once

#include <string>

#include "platform/record/Value.hpp"

namespace util::TimeFormatter {

// The time from b to a. The hours go on beyond 24.
std::string FormatTimeBetweenDateToHHMMSS(platform::Date a, platform::Date b);
// The time without its whole days.
std::string FormatTimeToHHMMSS(double milliseconds);

}  // namespace util::TimeFormatter

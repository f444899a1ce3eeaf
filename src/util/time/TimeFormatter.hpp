// Times left, as players read them: "01:01:01".
#pragma once

#include <string>

#include "platform/record/Value.hpp"

namespace util::TimeFormatter {

// From b to a; hours go on beyond 24.
std::string FormatTimeBetweenDateToHHMMSS(platform::Date a, platform::Date b);
// Without the whole days.
std::string FormatTimeToHHMMSS(double milliseconds);

}  // namespace util::TimeFormatter

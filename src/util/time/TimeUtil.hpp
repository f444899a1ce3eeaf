// Milliseconds in other units, and countdowns in minutes.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <string>

#include "platform/base/Numbers.hpp"
#include "platform/record/Value.hpp"

namespace util::TimeUtil {

inline constexpr std::int32_t MILLISECOND = 1;
inline constexpr std::int32_t SECOND = 1000;
inline constexpr std::int32_t MINUTE = 60 * SECOND;
inline constexpr std::int32_t HOUR = 60 * MINUTE;
inline constexpr std::int32_t DAY = 24 * HOUR;

// The same date without its parts of a second.
inline platform::Date CloneDate(platform::Date date) { return {std::floor(date.time / SECOND) * SECOND}; }
// Milliseconds from b to a; 0 when one of them is not set.
inline std::int64_t CompareDates(platform::Date a, platform::Date b) {
    constexpr double LONGEST = 1e17;  // more than between any two days of a calendar
    const double difference = a.time - b.time;
    if (!platform::IsSet(difference)) return 0;
    return static_cast<std::int64_t>(std::clamp(difference, -LONGEST, LONGEST));
}

inline double MillisecondsToSeconds(std::int32_t milliseconds) { return milliseconds / 1000.0; }
inline double MillisecondsToMinutes(std::int32_t milliseconds) { return milliseconds / 60000.0; }

// 125000 gives "2:05", an hour "60:00".
inline std::string MillisecondsToMinutesString(std::int32_t milliseconds) {
    const std::string seconds = std::to_string(milliseconds % MINUTE / SECOND);
    return std::to_string(milliseconds / MINUTE) + (seconds.size() < 2 ? ":0" : ":") + seconds;
}

}  // namespace util::TimeUtil

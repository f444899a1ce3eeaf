// A duration in whole milliseconds.
#pragma once

#include <cmath>
#include <cstdint>

#include "platform/Runtime.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/loop/Clock.hpp"
#include "platform/record/Value.hpp"

namespace util {

// Holds one signed total, from which all parts and totals are worked out on demand. Spans are made
// by the `from…` functions, as the constructor is private, and no method changes one afterwards.
class TimeSpan {
public:
    static constexpr double MILLISECONDS_IN_SECOND = 1000;
    static constexpr double MILLISECONDS_IN_MINUTE = 60 * MILLISECONDS_IN_SECOND;
    static constexpr double MILLISECONDS_IN_HOUR = 60 * MILLISECONDS_IN_MINUTE;
    static constexpr double MILLISECONDS_IN_DAY = 24 * MILLISECONDS_IN_HOUR;

    static TimeSpan fromMilliseconds(double count) { return TimeSpan(count); }
    static TimeSpan fromSeconds(double count) { return TimeSpan(count * MILLISECONDS_IN_SECOND); }
    static TimeSpan fromMinutes(double count) { return TimeSpan(count * MILLISECONDS_IN_MINUTE); }
    static TimeSpan fromHours(double count) { return TimeSpan(count * MILLISECONDS_IN_HOUR); }
    static TimeSpan fromDays(double count) { return TimeSpan(count * MILLISECONDS_IN_DAY); }
    // The span is negative if the end lies before the start.
    static TimeSpan fromDates(platform::Date start, platform::Date end) {
        return TimeSpan(end.time - start.time);
    }

    // The parts of "2 days, 3:04:05.006", all with the sign of the whole.
    std::int32_t days() const { return Part(MILLISECONDS_IN_DAY, INFINITY); }
    std::int32_t hours() const { return Part(MILLISECONDS_IN_HOUR, 24); }
    std::int32_t minutes() const { return Part(MILLISECONDS_IN_MINUTE, 60); }
    std::int32_t seconds() const { return Part(MILLISECONDS_IN_SECOND, 60); }
    std::int32_t milliseconds() const { return Part(1, 1000); }

    // The totals give the whole span in one unit, with its fraction: for 90 minutes `totalHours`
    // is 1.5, while `hours` is 1.
    double totalDays() const { return mTotal / MILLISECONDS_IN_DAY; }
    double totalHours() const { return mTotal / MILLISECONDS_IN_HOUR; }
    double totalMinutes() const { return mTotal / MILLISECONDS_IN_MINUTE; }
    double totalSeconds() const { return mTotal / MILLISECONDS_IN_SECOND; }
    double totalMilliseconds() const { return mTotal; }

    // Adds the span as the player's clock counts it, even if summer time begins or ends in between.
    platform::Date add(platform::Date date) const {
        // The sum is made in local time and then turned back, so a day added keeps the time of day
        // even where that day has only 23 hours.
        const auto& clock = platform::Runtime::Current().clock;
        return {clock.FromLocalTime(clock.ToLocalTime(date.time) + mTotal)};
    }

private:
    // Rounds down, also below zero: -0.5 becomes -1.
    explicit TimeSpan(double milliseconds) : mTotal(std::floor(milliseconds)) {}

    // Counts the full units in the total, then drops those that fill the next larger unit. For
    // 183845006 the hours are 51, less 48, which is 3. Days pass infinity, which leaves their
    // count whole. Both steps keep the sign, so -90 seconds are -1 minutes and -30 seconds.
    std::int32_t Part(double unit, double count) const {
        return platform::ToInt32(std::fmod(std::trunc(mTotal / unit), count));
    }

    // As a double it also holds spans beyond the 24 days or so that 32 bits of milliseconds allow.
    double mTotal;
};

}  // namespace util

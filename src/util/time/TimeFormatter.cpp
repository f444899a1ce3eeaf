/*
 * Splits a number of milliseconds into hours, minutes and seconds and joins them with colons,
 * either for the time between two dates or for a plain duration.
 */
#include "util/time/TimeFormatter.hpp"

#include <cmath>
#include <cstdint>

#include "platform/base/Numbers.hpp"
#include "util/time/TimeUtil.hpp"

namespace util::TimeFormatter {

namespace {

std::string Join(std::int64_t hours, std::int64_t minutes, std::int64_t seconds) {
    const auto twoDigits = [](std::int64_t number) {
        const std::string text = std::to_string(number);
        // Only a single character gets a zero in front, so "-1" and "100" stay as they are.
        return text.size() < 2 ? "0" + text : text;
    };
    return twoDigits(hours) + ":" + twoDigits(minutes) + ":" + twoDigits(seconds);
}

}  // namespace

std::string FormatTimeBetweenDateToHHMMSS(platform::Date a, platform::Date b) {
    // Only the hours have a sign. So a second ago reads as minus one hour, and 59 minutes and 59 seconds.
    const std::int64_t difference = TimeUtil::CompareDates(a, b);
    // Rounding down, not towards zero, keeps the rest from 0 to just under an hour. For -1000 the
    // hours are -1 and the rest is 3599000.
    const auto hours =
        static_cast<std::int64_t>(std::floor(static_cast<double>(difference) / TimeUtil::HOUR));
    const std::int64_t rest = difference - hours * TimeUtil::HOUR;
    return Join(hours, rest / TimeUtil::MINUTE, rest % TimeUtil::MINUTE / TimeUtil::SECOND);
}

std::string FormatTimeToHHMMSS(double milliseconds) {
    // 90061000 loses one day and leaves 3661000, which reads "01:01:01".
    const auto time = platform::ToInt32(std::floor(std::fmod(milliseconds, TimeUtil::DAY)));
    return Join(time / TimeUtil::HOUR, time % TimeUtil::HOUR / TimeUtil::MINUTE,
                time % TimeUtil::MINUTE / TimeUtil::SECOND);
}

}  // namespace util::TimeFormatter

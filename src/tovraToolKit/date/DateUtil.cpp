/*
 * Measures the time between dates and answers questions about the calendar. Units up to days are
 * plain divisions of milliseconds, but months differ in length, so `DayToMonth` walks through the
 * calendar from a reference date, in the local time of the device. Years are built on that result,
 * as twelfths of it.
 */
#include "tovraToolKit/date/DateUtil.hpp"

#include <cmath>

#include "platform/Runtime.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/loop/Clock.hpp"
#include "util/time/TimeUtil.hpp"

namespace tovra::DateUtil {

// The days run from b to a, so b is the date from which the months are counted.
double GetMonthBetweenDate(Date a, Date b) { return DayToMonth(GetDayBetweenDate(a, b), b); }
double GetYearBetweenDate(Date a, Date b) { return GetMonthBetweenDate(a, b) / 12; }

double GetTimeBetweenDate(Date a, Date b, std::string_view unit) {
    constexpr std::pair<std::string_view, double (*)(Date, Date)> UNITS[] = {
        {YEAR, GetYearBetweenDate},
        {MONTH, GetMonthBetweenDate},
        {DAY, GetDayBetweenDate},
        {HOUR, GetHourBetweenDate},
        {MINUTE, GetMinuteBetweenDate},
        {SECOND, GetSecondBetweenDate},
        {MILLISECOND, GetMillisecondBetweenDate},
    };
    // The later date goes first into the measure, so the difference doesn't come out negative.
    const auto [earlier, later] = GetOlderDate(a, b);
    for (const auto& [name, measure] : UNITS)
        if (name == unit) return measure(later, earlier);
    return platform::UNSET;
}

std::pair<Date, Date> GetOlderDate(Date a, Date b) {
    return b.time < a.time ? std::pair(b, a) : std::pair(a, b);
}

std::chrono::local_time<std::chrono::milliseconds> GetLocalTime(Date date) {
    using std::chrono::milliseconds;
    const double time = platform::Runtime::Current().clock.ToLocalTime(date.time);
    return std::chrono::local_time<milliseconds>(milliseconds(static_cast<std::int64_t>(time)));
}

bool IsLeapYear(std::int32_t year) { return std::chrono::year(year).is_leap(); }

std::int32_t GetDayInMonth(std::int32_t month, std::int32_t year) {
    constexpr std::int32_t DAYS[] = {31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
    // A month outside the year has no days, and that makes `ValidateDate` refuse every day in it.
    if (month < 0 || month > 11) return 0;
    return month == 1 && IsLeapYear(year) ? 29 : DAYS[month];
}

double DayToMonth(double days, Date reference) {
    // In milliseconds from 1970; what lies beyond is no real date.
    constexpr double FARTHEST = 3000.0 * 365 * util::TimeUtil::DAY;
    const double end = reference.time + days * util::TimeUtil::DAY;
    // The comparison is negated because any comparison with a NaN is false: an unset date ends
    // here, before its time is turned into an integer.
    if (!(std::abs(reference.time) < FARTHEST && std::abs(end) < FARTHEST)) return platform::UNSET;

    // Rounds down, not towards zero, so that times before 1970 also fall on the right day.
    const std::chrono::year_month_day date(std::chrono::floor<std::chrono::days>(GetLocalTime(reference)));
    std::chrono::year_month month(date.year(), date.month());
    // Reads `month` by reference, so its result changes as the loop below moves on.
    const auto length = [&month] {
        return GetDayInMonth(static_cast<std::int32_t>(static_cast<unsigned>(month.month())) - 1,
                             static_cast<std::int32_t>(month.year()));
    };

    // The days left in the first month. For 30 days from 15 January 2023, 16 are left, which gives
    // 16/31 of a month. The other 14 cover half of February's 28, so the result is about 1.02.
    const double left = length() - static_cast<double>(static_cast<unsigned>(date.day()));
    // Negative days end here too, measured by the length of the reference's month.
    if (days <= left) return days / length();
    double months = left / length();
    for (double remaining = days - left; remaining > 0; remaining -= length()) {
        // Adding a month to December moves on to January of the next year.
        month += std::chrono::months(1);
        months += std::min(remaining / length(), 1.0);
    }
    return months;
}

bool ValidateDate(std::uint32_t year, std::uint32_t month, std::uint32_t day) {
    // A year of 99 becomes 1999, while 100 is taken as it is.
    const auto fullYear = static_cast<std::int32_t>(year < 100 ? year + 1900 : year);
    const std::int32_t length = GetDayInMonth(static_cast<std::int32_t>(month), fullYear);
    return day >= 1 && day <= static_cast<std::uint32_t>(length);
}

}  // namespace tovra::DateUtil

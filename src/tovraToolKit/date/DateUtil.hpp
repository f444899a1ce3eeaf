// How far dates lie apart, and what the calendar allows. Months count from 0.
#pragma once

#include <chrono>
#include <cstdint>
#include <string_view>
#include <utility>

#include "platform/record/Value.hpp"

namespace tovra::DateUtil {

using platform::Date;

inline constexpr std::string_view YEAR = "YEAR";
inline constexpr std::string_view MONTH = "MONTH";
inline constexpr std::string_view DAY = "DAY";
inline constexpr std::string_view HOUR = "HOUR";
inline constexpr std::string_view MINUTE = "MINUTE";
inline constexpr std::string_view SECOND = "SECOND";
inline constexpr std::string_view MILLISECOND = "MILLISECOND";

// The time from b to a: negative when a is earlier.
inline double GetMillisecondBetweenDate(Date a, Date b) { return a.time - b.time; }
inline double GetSecondBetweenDate(Date a, Date b) { return GetMillisecondBetweenDate(a, b) / 1000; }
inline double GetMinuteBetweenDate(Date a, Date b) { return GetSecondBetweenDate(a, b) / 60; }
inline double GetHourBetweenDate(Date a, Date b) { return GetMinuteBetweenDate(a, b) / 60; }
inline double GetDayBetweenDate(Date a, Date b) { return GetHourBetweenDate(a, b) / 24; }
double GetMonthBetweenDate(Date a, Date b);
double GetYearBetweenDate(Date a, Date b);

// How far two dates lie apart in one of the units above, whichever is earlier. Not a number for any other
// unit.
double GetTimeBetweenDate(Date a, Date b, std::string_view unit);
// Gives both dates, the earlier one first.
std::pair<Date, Date> GetOlderDate(Date a, Date b);

// What clock and calendar show on the device at that date.
std::chrono::local_time<std::chrono::milliseconds> GetLocalTime(Date date);
bool IsLeapYear(std::int32_t year);
std::int32_t GetDayInMonth(std::int32_t month, std::int32_t year);
// How many months, each by its own length, that many days cover from a date on; not a number when a date is
// unset or thousands of years away.
double DayToMonth(double days, Date reference);
// Whether the month has such a day. Years below 100 are those of the 20th century.
bool ValidateDate(std::uint32_t year, std::uint32_t month, std::uint32_t day);

}  // namespace tovra::DateUtil

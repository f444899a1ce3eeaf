/*
 * Picks a date text apart with sscanf, checks the calendar day, and counts from 1970 in UTC; a
 * text that doesn't fill all seven fields gives UNSET.
 */
#include "platform/base/DateText.hpp"

#include <chrono>
#include <cstdio>

#include "platform/base/Numbers.hpp"

namespace platform {

double ReadDateText(const std::string& text) {
    static constexpr std::string_view MONTHS = "JanFebMarAprMayJunJulAugSepOctNovDec";
    char monthName[4] = {};
    int day = 0, hour = 0, minute = 0, second = 0, zone = 0, year = 0;
    if (std::sscanf(text.c_str(), "%*3s %3s %2d %2d:%2d:%2d GMT%5d %4d", monthName, &day, &hour, &minute,
                    &second, &zone, &year) != 7)
        return UNSET;
    const auto month = static_cast<unsigned>(MONTHS.find(monthName) / 3 + 1);
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month),
                                           std::chrono::day(static_cast<unsigned>(day))};
    if (!date.ok()) return UNSET;
    // The zone is read as one signed number, and division and remainder both keep its sign: -800
    // gives -480 minutes. Subtracting it turns midnight at GMT-0800 into 08:00 UTC.
    const int minutes = hour * 60 + minute - (zone / 100 * 60 + zone % 100);
    const double days = std::chrono::sys_days(date).time_since_epoch().count();
    return ((days * 24 * 60 + minutes) * 60 + second) * 1000;
}

}  // namespace platform

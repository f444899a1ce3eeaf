/*
 * Time spans, month lengths and the rules of the calendar are checked with dates in 2013 and
 * around leap years. Dates are milliseconds and months count from 0, so month 1 is February. The
 * runtime is made first where dates are measured, and its clock holds the zone offset.
 */
#include "tovraToolKit/date/DateUtil.hpp"

#include <gtest/gtest.h>

#include "support/TestRuntime.hpp"

namespace tovra::DateUtil {
namespace {

constexpr double HOUR_LENGTH = 3'600'000;
constexpr double DAY_LENGTH = 24 * HOUR_LENGTH;
constexpr Date JANUARY_1_2013{1'356'998'400'000};

TEST(DateUtil, MeasuresBetweenDates) {
    test::TestRuntime runtime;
    const Date later{JANUARY_1_2013.time + 1.5 * DAY_LENGTH};
    // This difference has a sign, the first date minus the second; GetTimeBetweenDate below is
    // positive in either order.
    EXPECT_EQ(GetDayBetweenDate(later, JANUARY_1_2013), 1.5);
    EXPECT_EQ(GetDayBetweenDate(JANUARY_1_2013, later), -1.5);
    EXPECT_EQ(GetTimeBetweenDate(JANUARY_1_2013, later, DAY), 1.5);
    EXPECT_EQ(GetTimeBetweenDate(later, JANUARY_1_2013, HOUR), 36);
    EXPECT_FALSE(platform::IsSet(GetTimeBetweenDate(later, JANUARY_1_2013, "WEEK")));
    const Date nextYear{JANUARY_1_2013.time + 365 * DAY_LENGTH};
    EXPECT_NEAR(GetTimeBetweenDate(JANUARY_1_2013, nextYear, YEAR), 1, 1e-9);
}

TEST(DateUtil, CountsMonthsByTheirLengths) {
    test::TestRuntime runtime;
    // January and February of 2013 have 31 + 28 = 59 days.
    EXPECT_NEAR(DayToMonth(59, JANUARY_1_2013), 2, 1e-12);
    // Ten days from January 10 stay within January, so they are 10 of its 31 days.
    EXPECT_EQ(DayToMonth(10, {JANUARY_1_2013.time + 9 * DAY_LENGTH}), 10.0 / 31);
    // In the local time zone it is still December.
    runtime.clock.SetZoneOffset(-60);
    // December and January both have 31 days, so the result is still one month.
    EXPECT_NEAR(DayToMonth(31, JANUARY_1_2013), 1, 1e-12);

    for (const double broken : {1e300, -1e300, platform::UNSET}) {
        EXPECT_FALSE(platform::IsSet(DayToMonth(broken, JANUARY_1_2013)));
        EXPECT_FALSE(platform::IsSet(DayToMonth(1, {broken})));
    }
}

TEST(DateUtil, KnowsTheCalendar) {
    EXPECT_TRUE(IsLeapYear(2000));
    EXPECT_FALSE(IsLeapYear(1900));
    EXPECT_EQ(GetDayInMonth(1, 2012), 29);
    EXPECT_EQ(GetDayInMonth(1, 2013), 28);
    EXPECT_EQ(GetDayInMonth(12, 2013), 0);
    EXPECT_TRUE(ValidateDate(2012, 1, 29));
    EXPECT_TRUE(ValidateDate(2013, 0, 31));
    // Month 3 is April, which has no day 31. Year 0 is refused, although it can be divided by 400.
    for (const auto& [year, month, day] :
         {std::tuple(2013u, 1u, 29u), {2013u, 3u, 31u}, {2013u, 12u, 1u}, {2013u, 0u, 0u}, {0u, 1u, 29u}})
        EXPECT_FALSE(ValidateDate(year, month, day)) << year << '-' << month << '-' << day;
}

}  // namespace
}  // namespace tovra::DateUtil

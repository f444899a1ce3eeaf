/*
 * Checks the texts made from times, the comparison of dates, the parts and totals of spans, and
 * delayed calls that are paused, killed or dropped. Times are in milliseconds. Tests that add
 * spans to dates or wait for calls set up a TestRuntime, and the latter move its clock with
 * Advance.
 */
#include <gtest/gtest.h>

#include "platform/base/Numbers.hpp"
#include "support/TestRuntime.hpp"
#include "util/time/DelayedMethodCall.hpp"
#include "util/time/TimeFormatter.hpp"
#include "util/time/TimeSpan.hpp"
#include "util/time/TimeUtil.hpp"

namespace util {
namespace {

using platform::Date;

TEST(TimeTexts, ShowWhatIsLeft) {
    // The time between two dates keeps counting hours, so 30 hours stay "30:00:00", while
    // FormatTimeToHHMMSS starts again after a day: 90000000 ms are 25 hours and give "01:00:00".
    // One second below zero borrows from the hours, "-1:59:59", whereas the minutes text puts a
    // sign on both parts. Unset times read as zero.
    const std::pair<std::string, std::string> CASES[] = {
        {TimeUtil::MillisecondsToMinutesString(0), "0:00"},
        {TimeUtil::MillisecondsToMinutesString(59000), "0:59"},
        {TimeUtil::MillisecondsToMinutesString(125000), "2:05"},
        {TimeUtil::MillisecondsToMinutesString(3600000), "60:00"},
        {TimeUtil::MillisecondsToMinutesString(-90000), "-1:-30"},
        {TimeFormatter::FormatTimeBetweenDateToHHMMSS({3661000}, {0}), "01:01:01"},
        {TimeFormatter::FormatTimeBetweenDateToHHMMSS({30 * 3.6e6}, {0}), "30:00:00"},
        {TimeFormatter::FormatTimeBetweenDateToHHMMSS({1000 * 3.6e6}, {0}), "1000:00:00"},
        {TimeFormatter::FormatTimeBetweenDateToHHMMSS({0}, {1000}), "-1:59:59"},
        {TimeFormatter::FormatTimeToHHMMSS(3661000), "01:01:01"},
        {TimeFormatter::FormatTimeToHHMMSS(86399999), "23:59:59"},
        {TimeFormatter::FormatTimeToHHMMSS(90000000), "01:00:00"},
        {TimeFormatter::FormatTimeToHHMMSS(1500.7), "00:00:01"},
        {TimeFormatter::FormatTimeBetweenDateToHHMMSS({platform::UNSET}, {0}), "00:00:00"},
        {TimeFormatter::FormatTimeToHHMMSS(platform::UNSET), "00:00:00"},
    };
    for (const auto& [text, expected] : CASES) EXPECT_EQ(text, expected);
}

TEST(TimeUtil, ComparesDatesThatLieFarApart) {
    const Date year1970{0};
    const Date year2026{1'780'000'000'000};
    EXPECT_GT(TimeUtil::CompareDates(year2026, year1970), 0);
    EXPECT_LT(TimeUtil::CompareDates(year1970, year2026), 0);
    // A difference of this size fits no integer type, so the sign mustn't come from a cast.
    EXPECT_GT(TimeUtil::CompareDates({1e300}, year1970), 0) << "Servers may send any number";
    // Cloning cuts the date down to whole seconds.
    EXPECT_EQ(TimeUtil::CloneDate({1999}).time, 1000);
}

TEST(TimeSpan, HasPartsAndTotals) {
    const auto span = TimeSpan::fromMinutes(2 * 24 * 60 + 90);
    EXPECT_EQ(span.days(), 2);
    EXPECT_EQ(span.hours(), 1);
    EXPECT_EQ(span.minutes(), 30);
    // 48 hours and 90 minutes are 49.5 hours in total, but 2 days, 1 hour and 30 minutes in parts.
    EXPECT_EQ(span.totalHours(), 49.5);
    // Parts are cut towards zero, so -1500 ms are -1 s and -500 ms. The total of -1.5 below goes
    // to -2 instead.
    EXPECT_EQ(TimeSpan::fromMilliseconds(-1500).seconds(), -1);
    EXPECT_EQ(TimeSpan::fromMilliseconds(-1500).milliseconds(), -500);
    EXPECT_EQ(TimeSpan::fromMilliseconds(-1.5).totalMilliseconds(), -2);
}

TEST(TimeSpan, IsAddedToTheTimeOnTheWall) {
    // A clock whose local time is an hour ahead from the second day on.
    class SummerClock : public platform::SystemClock {
        int ZoneOffsetMinutes(double time) const override { return time < TimeUtil::DAY ? 0 : 60; }
    } clock;
    test::TestRuntime runtime;
    const auto& all = platform::Runtime::Current();
    // Takes everything but the clock from the test runtime. The scope is declared last, so it ends
    // before the runtime it borrows from.
    platform::Runtime inSummer{clock,      all.loop,   all.workers, all.files, all.network,     all.random,
                               all.tweens, all.sounds, all.fonts,   all.stage, all.installation};
    const platform::RuntimeScope scope(inSummer);
    const Date noon{TimeUtil::DAY / 2.0};
    // Noon stays noon on the wall, and as the next day's local time is an hour ahead, only 23
    // hours pass.
    EXPECT_EQ(TimeSpan::fromDays(1).add(noon).time, noon.time + TimeUtil::DAY - TimeUtil::HOUR);
    EXPECT_EQ(TimeSpan::fromHours(1).add(noon).time, noon.time + TimeUtil::HOUR);
}

TEST(DelayedMethodCall, IsPausedAndKilled) {
    test::TestRuntime runtime;
    int calls = 0;
    const auto count = [&] { ++calls; };
    auto call = platform::Make<DelayedMethodCall>(count, 100);
    const auto killed = platform::Make<DelayedMethodCall>(count, 100);
    // A call lives only as long as its pointer is held, so this one must never count.
    platform::Make<DelayedMethodCall>(count, 100);  // dropped at once
    runtime.Advance(60);
    call->Pause();
    killed->Kill();
    killed->Kill();
    runtime.Advance(200);
    EXPECT_EQ(calls, 0);
    call->Resume();
    // Resuming starts the whole 100 ms again. Had the 60 ms before the pause counted, 40 would
    // have been left and the call would have come within this step.
    runtime.Advance(60);
    EXPECT_EQ(calls, 0);
    runtime.Advance(100);
    EXPECT_EQ(calls, 1);
    // Nothing is held here, yet the call must survive until its time comes.
    callMethodDelayed(count, 500);
    runtime.Advance(600);
    EXPECT_EQ(calls, 2);
}

}  // namespace
}  // namespace util

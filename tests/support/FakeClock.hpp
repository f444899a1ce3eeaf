// A clock that stands still until a test moves it.
#pragma once

#include <algorithm>

#include "platform/loop/Clock.hpp"

namespace test {

class FakeClock : public platform::Clock {
public:
    double Now() const override { return mNow; }
    void WaitUntil(double time, std::unique_lock<std::mutex>&, std::condition_variable&) override {
        // Jumps to the awaited time instead of sleeping. The maximum keeps time from running
        // backwards: at 500, waiting until 300 leaves it at 500.
        mNow = std::max(mNow, time);
    }
    double CalendarNow() const override { return mCalendarStart + mNow; }
    int ZoneOffsetMinutes(double) const override { return mZoneOffset; }

    void Advance(double milliseconds) { mNow += milliseconds; }
    // Stores the difference, so that the calendar moves on with mNow: at 200, setting 1000 stores
    // 800, and after Advance(50) CalendarNow gives 1050.
    void SetCalendar(double calendarNow) { mCalendarStart = calendarNow - mNow; }
    void SetZoneOffset(int minutes) { mZoneOffset = minutes; }

private:
    double mNow = 0;
    double mCalendarStart = 1'400'000'000'000;
    int mZoneOffset = 0;
};

}  // namespace test

// The two times a game reads: how long it runs, and what the calendar says.
#pragma once

#include <condition_variable>
#include <mutex>

namespace platform {

class Clock {
public:
    virtual ~Clock() = default;
    // Milliseconds since the program started; never goes back.
    virtual double Now() const = 0;
    // Lets the time pass until then, or until the signal comes.
    virtual void WaitUntil(double time, std::unique_lock<std::mutex>& lock,
                           std::condition_variable& signal) = 0;
    // Milliseconds since 1970, UTC; follows the device's calendar.
    virtual double CalendarNow() const = 0;
    // Minutes that the device's local time is ahead of UTC at a calendar time.
    virtual int ZoneOffsetMinutes(double calendarTime) const = 0;

    // What a clock on the wall shows, in milliseconds since 1970, and back.
    double ToLocalTime(double calendarTime) const;
    double FromLocalTime(double localTime) const;
};

class SystemClock : public Clock {
public:
    double Now() const override;
    void WaitUntil(double time, std::unique_lock<std::mutex>& lock, std::condition_variable& signal) override;
    double CalendarNow() const override;
    int ZoneOffsetMinutes(double calendarTime) const override;
};

}  // namespace platform

// The two times a game reads: how long it runs, and what the calendar says.
#pragma once

namespace platform {

class Clock {
public:
    virtual ~Clock() = default;
    // Milliseconds since the program started; never goes back.
    virtual double Now() const = 0;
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
    double CalendarNow() const override;
    int ZoneOffsetMinutes(double calendarTime) const override;
};

}  // namespace platform

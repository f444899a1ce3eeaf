#include "platform/loop/Clock.hpp"

#include <chrono>
#include <ctime>

namespace platform {

namespace {

// Reads a steady clock that goes on while the device sleeps.
double ReadClock() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

const double PROGRAM_START = ReadClock();

constexpr double MINUTE = 60'000;

}  // namespace

double Clock::ToLocalTime(double calendarTime) const {
    return calendarTime + ZoneOffsetMinutes(calendarTime) * MINUTE;
}

double Clock::FromLocalTime(double localTime) const {
    // The time zone's offset may change between the time sought and the one that is read as UTC.
    const double nearby = localTime - ZoneOffsetMinutes(localTime) * MINUTE;
    return localTime - ZoneOffsetMinutes(nearby) * MINUTE;
}

double SystemClock::Now() const { return ReadClock() - PROGRAM_START; }

void SystemClock::WaitUntil(double time, std::unique_lock<std::mutex>& lock,
                            std::condition_variable& signal) {
    signal.wait_for(lock, std::chrono::duration<double, std::milli>(time - Now()));
}

double SystemClock::CalendarNow() const {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return static_cast<double>(std::chrono::duration_cast<std::chrono::milliseconds>(now).count());
}

int SystemClock::ZoneOffsetMinutes(double calendarTime) const {
    const auto seconds = static_cast<std::time_t>(calendarTime / 1000);
    std::tm local{};
    localtime_r(&seconds, &local);
    return static_cast<int>(local.tm_gmtoff / 60);
}

}  // namespace platform

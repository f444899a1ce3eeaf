#include "platform/loop/Clock.hpp"

#include <chrono>
#include <ctime>

namespace platform {

namespace {

const auto PROGRAM_START = std::chrono::steady_clock::now();

template <class Duration>
double Milliseconds(Duration duration) {
    return std::chrono::duration<double, std::milli>(duration).count();
}

constexpr double MINUTE = 60'000;

}  // namespace

double Clock::ToLocalTime(double calendarTime) const {
    return calendarTime + ZoneOffsetMinutes(calendarTime) * MINUTE;
}

double Clock::FromLocalTime(double localTime) const {
    // The offset at the time sought may differ from the one at the time that is read as UTC.
    const double nearby = localTime - ZoneOffsetMinutes(localTime) * MINUTE;
    return localTime - ZoneOffsetMinutes(nearby) * MINUTE;
}

double SystemClock::Now() const { return Milliseconds(std::chrono::steady_clock::now() - PROGRAM_START); }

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

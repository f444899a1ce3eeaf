/*
 * Measures elapsed time from one shared start mark, and logs conditions that should not hold.
 */
#include "util/debug/Debug.hpp"

#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace util::Debug {

namespace {

// There is one mark for the whole program, so a second `ProfilerStart` overwrites the first and
// measurements can't be nested.
double startTime = 0;

double Now() { return platform::Runtime::Current().clock.Now(); }

}  // namespace

void ProfilerStart() { startTime = Now(); }
// The cast drops fractions of a millisecond.
std::int32_t ProfilerEnd() { return static_cast<std::int32_t>(Now() - startTime); }

bool Swerr(bool condition, std::string_view expression, std::string_view location, std::int32_t line) {
    if (condition)
        tovra::Log::Report("Debug::Swerr",
                           "Expression: " + std::string(expression) + " Location: " + std::string(location) +
                               ":" + std::to_string(line),
                           tovra::Log::ERROR);
    return condition;
}

}  // namespace util::Debug

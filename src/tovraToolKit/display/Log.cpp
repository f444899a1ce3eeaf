/*
 * Turns a report into one line of text and hands it on. Report drops what lies below the
 * threshold, has MakeLine join the parts, and passes the line to the error function, then to the
 * trace, and last, if asked for, throws it. The three settings are shared by the whole program and
 * hold until they are set again.
 */
#include "tovraToolKit/display/Log.hpp"

#include <stdexcept>
#include <utility>

#include "platform/Runtime.hpp"
#include "platform/base/StackText.hpp"
#include "platform/base/Trace.hpp"
#include "platform/loop/Clock.hpp"

namespace tovra {

namespace {

// Indexed by Log::Level, so the order must follow that enum. Levels past CRITICAL get no prefix.
constexpr std::string_view PREFIXES[] = {"",           "DEBUG - ", "INFO - ",
                                         "WARNING - ", "ERROR - ", "CRITICAL ERROR - "};

std::uint32_t threshold = Log::NORMAL;
Log::ErrorReportFunction errorReportFunction;
bool isThrowing = false;

std::string MakeLine(std::string_view owner, std::string_view message, std::uint32_t level,
                     std::string_view tag, bool timestamp) {
    std::string line;
    if (timestamp)
        line = std::to_string(static_cast<long long>(platform::Runtime::Current().clock.Now())) + "::";
    if (level < std::size(PREFIXES)) line += PREFIXES[level];
    line.append(owner).append(" --> ").append(message);
    if (!tag.empty()) line.append(" :: ").append(tag);
    return line;
}

}  // namespace

void Log::Report(std::string_view owner, std::string_view message, std::uint32_t level, std::string_view tag,
                 bool timestamp) {
    // This also keeps a report from the error function and from throwing. With the threshold at
    // IGNORE, even CRITICAL is dropped, as 5 < 6.
    if (level < threshold) return;
    const std::string line = MakeLine(owner, message, level, tag, timestamp);
    const bool isError = level == ERROR || level == CRITICAL;
    // The stack is gathered only if it has a reader: an ERROR line is traced without it.
    const bool showsStack = level == CRITICAL || (isError && errorReportFunction);
    const std::string stack = showsStack && platform::IsDebugRuntime() ? platform::StackText() : "";
    if (isError && errorReportFunction) errorReportFunction(0, "Error", line, stack);
    platform::Trace(level == CRITICAL ? line + stack : line);
    if (level == CRITICAL && isThrowing && platform::IsDebugRuntime()) throw std::runtime_error(line);
}

void Log::SetPriority(std::uint32_t priority) { threshold = priority; }
void Log::SetErrorReportFunction(ErrorReportFunction function) { errorReportFunction = std::move(function); }
void Log::SetErrorReportingEnabled(bool isEnabled) { isThrowing = isEnabled; }

}  // namespace tovra

// The system's one logger. A line reads "ERROR - Owner::Method --> message :: tag".
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace tovra {

class Log {
public:
    enum Level : std::uint32_t { NORMAL, DEBUG, INFO, WARNING, ERROR, CRITICAL, IGNORE };

    // The owner is free text that says where the report comes from, most often class and method. With the
    // timestamp, the line starts with the milliseconds since the program started.
    static void Report(std::string_view owner, std::string_view message, std::uint32_t level = NORMAL,
                       std::string_view tag = {}, bool timestamp = false);

    // Reports below this level are dropped whole.
    static void SetPriority(std::uint32_t priority);

    // Takes every ERROR and CRITICAL line before it is written.
    using ErrorReportFunction = std::function<void(std::int32_t id, std::string_view name,
                                                   std::string_view message, std::string_view stack)>;
    static void SetErrorReportFunction(ErrorReportFunction function);

    // In a debug runtime, a CRITICAL report throws as soon as it is written, once this is switched on.
    static void SetErrorReportingEnabled(bool isEnabled);
};

}  // namespace tovra

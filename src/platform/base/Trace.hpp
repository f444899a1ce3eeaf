// The program's trace output: where log lines end up. Anything but this layer logs through `Log`.
#pragma once

#include <functional>
#include <string_view>

namespace platform {

using TraceSink = std::function<void(std::string_view line)>;

// Writes a line to the sink, which is standard error until another one is set. Callable from any thread.
void Trace(std::string_view line);
// Returns the sink that was in force before. An empty sink drops every line. Call it from the main thread,
// while no worker traces.
TraceSink SetTraceSink(TraceSink sink);

// True in a build that gives errors a stack text.
bool IsDebugRuntime();

}  // namespace platform

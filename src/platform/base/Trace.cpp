/*
 * Passes each line to one replaceable sink, which a mutex guards.
 */
#include "platform/base/Trace.hpp"

#include <cstdio>
#include <mutex>
#include <string>
#include <utility>

namespace platform {

namespace {

void WriteToStandardError(std::string_view line) {
    // Joined with its line break first, so that the line goes out in a single write.
    std::string text(line);
    text += '\n';
    std::fwrite(text.data(), 1, text.size(), stderr);
}

std::mutex sinkMutex;
TraceSink sink = WriteToStandardError;

}  // namespace

void Trace(std::string_view line) {
    const std::scoped_lock lock(sinkMutex);
    // The sink runs under the lock, so it must not call `Trace` or `SetTraceSink` itself.
    if (sink) sink(line);
}

TraceSink SetTraceSink(TraceSink newSink) {
    const std::scoped_lock lock(sinkMutex);
    return std::exchange(sink, std::move(newSink));
}

bool IsDebugRuntime() {
#ifdef NDEBUG
    return false;
#else
    return true;
#endif
}

}  // namespace platform

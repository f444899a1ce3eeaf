// Collects what is logged, for as long as it lives.
#pragma once

#include <string>
#include <vector>

#include "platform/base/Trace.hpp"

namespace test {

class TraceLines {
public:
    TraceLines()
        : mPrevious(platform::SetTraceSink([this](std::string_view line) { lines.emplace_back(line); })) {}
    ~TraceLines() { platform::SetTraceSink(std::move(mPrevious)); }
    TraceLines(const TraceLines&) = delete;
    TraceLines& operator=(const TraceLines&) = delete;

    std::vector<std::string> lines;

private:
    platform::TraceSink mPrevious;
};

}  // namespace test

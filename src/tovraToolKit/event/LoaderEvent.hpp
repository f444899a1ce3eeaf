// What the file loader tells of its work.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>

#include "platform/event/Event.hpp"

namespace tovra {

class LoaderEvent : public platform::Event {
public:
    static constexpr platform::EventType START_LOADING = "START_LOADING";  // a burst of loads begins
    static constexpr platform::EventType STOP_LOADING = "STOP_LOADING";    // nothing is left to load
    static constexpr platform::EventType START = "ON_START";               // one transfer begins
    static constexpr platform::EventType PROGRESS = "progress";
    static constexpr platform::EventType RETRY = "ON_RETRY";
    // A file has come after failed tries.
    static constexpr platform::EventType FILE_WAS_RETRY = "FILE_WAS_RETRY";
    static constexpr platform::EventType LOADING_ERROR = "LOADING_ERROR";  // a file has failed for good

    explicit LoaderEvent(platform::EventType type) : Event(type) {}

    std::string url;  // known from START on
    std::int32_t resourceId = 0;
    std::int32_t httpStatus = 0;
    std::int32_t numberRetry = 0;
    double bytesLoaded = 0;
    double bytesTotal = 1;

    // How much of the file is loaded, from 0 to 1.
    double ProgressPercent() const { return std::clamp(bytesLoaded / std::max(bytesTotal, 1.0), 0.0, 1.0); }
};

}  // namespace tovra

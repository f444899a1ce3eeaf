// A game that comes apart from its engine, and starts by itself once the managers are there.
#pragma once

#include "platform/event/EventDispatcher.hpp"

namespace common {

class IProject : public platform::EventDispatcher {
public:
    // Tells `DriftPeakProgressionEvent::INIT_PROGRESS_EVENT` any number of times, then
    // `INIT_COMPLETED_EVENT`.
    virtual void Init() = 0;
};

}  // namespace common

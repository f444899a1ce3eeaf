// The mouse wheel was turned: told to the topmost object under the pointer, and to all that hold it. Whoever
// moves by it stops the event, so that a list within another one moves alone.
#pragma once

#include "platform/event/Event.hpp"

namespace platform {

class WheelEvent : public Event {
public:
    static constexpr EventType WHEEL = "wheel";

    explicit WheelEvent(double notches) : Event(WHEEL, true), mNotches(notches) {}

    // Towards the beginning of what is looked through; below 0, towards its end.
    double Notches() const { return mNotches; }

private:
    const double mNotches;
};

}  // namespace platform

// What display objects tell of themselves.
#pragma once

#include "platform/event/Event.hpp"

namespace platform {

class DisplayEvent : public Event {
public:
    using Event::Event;

    // A child was added to a container: told by the child, and then up the tree. A removal is told before the
    // child leaves.
    static constexpr EventType ADDED = "added";
    static constexpr EventType REMOVED = "removed";
    // Told to every object of a branch that gets on the stage, or off it.
    static constexpr EventType ADDED_TO_STAGE = "addedToStage";
    static constexpr EventType REMOVED_FROM_STAGE = "removedFromStage";
    // Once a frame, and at most 60 times a second, to every object on the stage that listens. What moves by
    // the same step each time is as fast on every screen.
    static constexpr EventType ENTER_FRAME = "enterFrame";
    // A button was pressed and let go.
    static constexpr EventType TRIGGERED = "triggered";
    // A clip has come to its end.
    static constexpr EventType COMPLETE = "complete";
    // The window has another size: told by the stage.
    static constexpr EventType RESIZE = "resize";
    // The game went to the back of the device, or to the front again: told by the stage.
    static constexpr EventType DEACTIVATE = "deactivate";
    static constexpr EventType ACTIVATE = "activate";
};

}  // namespace platform

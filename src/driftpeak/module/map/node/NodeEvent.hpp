// What the nodes of a map tell it.
#pragma once

#include "platform/display/Geometry.hpp"
#include "platform/event/Event.hpp"

namespace driftpeak::screen::map {

class NodeEvent : public platform::Event {
public:
    // A touch on the node has begun, or moved. The event has its place on the stage.
    static constexpr platform::EventType NODE_BEGAN = "NodeEvent::NODE_BEGAN";
    static constexpr platform::EventType NODE_MOVED = "NodeEvent::NODE_MOVED";
    // The touch has ended. The map decides whether it was a tap.
    static constexpr platform::EventType NODE_SELECTED = "NodeEvent::NODE_SELECTED";

    explicit NodeEvent(platform::EventType type, platform::Point touched = {})
        : Event(type), position(touched) {}

    platform::Point position;
};

}  // namespace driftpeak::screen::map

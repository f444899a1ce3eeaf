// The marker on a story map: walks along a route, a node at a time, and decides where the way ends.
#pragma once

#include "driftpeak/module/map/pointer/AbstractPointer.hpp"

namespace driftpeak::screen::map {

class PointerEvent : public platform::Event {
public:
    // The marker has stopped at the end of its way, or before that.
    static constexpr platform::EventType POINTER_STOP_MOVING =
        "com.ziruvurizor.driftpeak.module.map.pointer.event.PointerEvent::POINTER_STOP_MOVING";

    explicit PointerEvent(bool ambushed) : Event(POINTER_STOP_MOVING), wasAmbushed(ambushed) {}

    bool wasAmbushed;
};

class StoryMapPointer : public AbstractPointer {
public:
    static constexpr double MOVE_POINTER_DELAY = 150;  // milliseconds from node to node

    using FindNode = std::function<NodePointer(const std::string& name)>;
    explicit StoryMapPointer(FindNode findNode)
        : AbstractPointer({12, -12}, 0.85), mFindNode(std::move(findNode)) {}

    // Walks along the route, a list of nodes. Without a route, a TELEPORT node takes the marker to its
    // partner.
    void MovePointer(XMLNode::Names route = {});
    bool IsMoving() const { return mIsMoving; }
    // Stops the marker on the node that it has reached, without an event.
    void StopMoving();
    void Dispose() override;

private:
    void Update();
    void DoPointerMove();
    // True when the marker stays on its node.
    bool ExamineCurrentNode();
    void FollowTeleport();
    void Arrive(bool isAmbushed);

    const FindNode mFindNode;
    XMLNode::Names mRoute;  // the nodes to come
    bool mIsMoving = false;
    // When the marker goes on to the next node, in milliseconds since the program's start.
    double mNextMove = 0;
    // Whether the marker does what its node asks for. It doesn't on the node where a way begins, unless that
    // is a TELEPORT.
    bool mCheckNode = false;
    bool mIsTeleportDone = false;
};

}  // namespace driftpeak::screen::map

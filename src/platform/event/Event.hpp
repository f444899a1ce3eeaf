// What a dispatcher tells its listeners. Events with more to say derive from it.
#pragma once

#include "platform/event/EventType.hpp"

namespace platform {

class EventDispatcher;

enum class EventPhase { NONE, CAPTURE, AT_TARGET, BUBBLING };

class Event {
public:
    // A bubbling event is also told to the ancestors of its target.
    explicit Event(EventType type, bool bubbles = false) : mType(type), mBubbles(bubbles) {}
    virtual ~Event() = default;

    EventType Type() const { return mType; }
    bool Bubbles() const { return mBubbles; }

    // Valid while the event is delivered.
    EventDispatcher* Target() const { return mDelivery.target; }
    EventDispatcher* CurrentTarget() const { return mDelivery.currentTarget; }
    EventPhase Phase() const { return mDelivery.phase; }

    // Lets the current dispatcher finish, and leaves out the ones after it.
    void StopPropagation() { mDelivery.isStopped = true; }
    // Leaves out the remaining listeners as well.
    void StopImmediatePropagation() { mDelivery.isStopped = mDelivery.isStoppedAtOnce = true; }

protected:
    Event(const Event&) = default;
    Event& operator=(const Event&) = default;

    void SetType(EventType type) { mType = type; }

private:
    friend class EventDispatcher;

    // Saved and restored around every dispatch, so that a listener can send the event on.
    struct Delivery {
        EventDispatcher* target = nullptr;
        EventDispatcher* currentTarget = nullptr;
        EventPhase phase = EventPhase::NONE;
        bool isStopped = false;
        bool isStoppedAtOnce = false;
    };

    EventType mType;
    bool mBubbles;
    Delivery mDelivery;
};

}  // namespace platform

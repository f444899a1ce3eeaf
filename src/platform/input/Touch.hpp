// A finger on the screen, or the mouse.
#pragma once

#include <memory>
#include <vector>

#include "platform/display/DisplayObject.hpp"
#include "platform/event/Event.hpp"

namespace platform {

enum class TouchPhase {
    HOVER,  // the mouse, without a button
    BEGAN,
    // One of the two in every frame, until it ends.
    MOVED,
    STATIONARY,
    ENDED,
};

class Touch {
public:
    Touch(int id, Point point) : mId(id), mPoint(point) {}

    int Id() const { return mId; }
    TouchPhase Phase() const { return mPhase; }
    // The topmost object where the touch began. It may have left the stage since; null when it is gone.
    DisplayPointer Target() const { return mTarget.lock(); }

    // In the stage's space, and in that of any object.
    Point StagePoint() const { return mPoint; }
    Point GetLocation(const DisplayObject& space) const { return space.GlobalToLocal(mPoint); }
    Point GetPreviousLocation(const DisplayObject& space) const {
        return space.GlobalToLocal(mPreviousPoint);
    }

private:
    friend class Stage;

    int mId;
    TouchPhase mPhase = TouchPhase::BEGAN;
    Point mPoint;
    Point mPreviousPoint = mPoint;
    Point mNextPoint = mPoint;  // to be told with the next frame
    bool mIsNew = true;         // since the last one
    std::weak_ptr<DisplayObject> mTarget;
    // From the target to the stage, as it was in the beginning.
    std::vector<std::weak_ptr<EventDispatcher>> mPath;
};

// Told to the object where the touch began, and to all that held it then, the stage last.
class TouchEvent : public Event {
public:
    static constexpr EventType TOUCH = "touch";

    explicit TouchEvent(const Touch& touch) : Event(TOUCH, true), mTouch(touch) {}

    const Touch& GetTouch() const { return mTouch; }
    TouchPhase TouchedPhase() const { return mTouch.Phase(); }

private:
    const Touch& mTouch;
};

}  // namespace platform

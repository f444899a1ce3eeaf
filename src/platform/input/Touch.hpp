// A finger on the screen, or the mouse.
#pragma once

#include <memory>
#include <vector>

#include "platform/display/DisplayObject.hpp"
#include "platform/event/Event.hpp"

namespace platform {

enum class TouchPhase {
    HOVER,  // the mouse moves, and no button is held
    BEGAN,
    // Every frame tells either MOVED or STATIONARY, until the touch ends.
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

    // Where the touch is: in the stage's space, or in that of any object.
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
    Point mNextPoint = mPoint;  // where the next frame tells the touch to be
    bool mIsNew = true;         // it began after the last frame
    std::weak_ptr<DisplayObject> mTarget;
    // The way from the target to the stage, as it was when the touch began.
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

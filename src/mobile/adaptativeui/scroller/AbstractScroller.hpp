// The base of lists: their content follows the finger along one axis, and glides on when it is lifted. The
// mouse wheel pushes it, too.
//
// It also tells what was done to one of its children: tapped, tapped twice, or pulled out across the list.
// What can be tapped inside of it hears nothing of a touch that has moved the list, or pulled out a child.
#pragma once

#include <deque>

#include "mobile/adaptativeui/Element.hpp"
#include "platform/input/Touch.hpp"
#include "platform/input/WheelEvent.hpp"

namespace mobile {

class ScrollerEvent : public platform::Event {
public:
    static constexpr platform::EventType CHILD_TAPPED =
        "com.ziruvurizor.mobile.adaptativeui.scroller.event.ScrollerEvent::CHILD_TAPPED";
    static constexpr platform::EventType CHILD_DOUBLE_TAPPED =
        "com.ziruvurizor.mobile.adaptativeui.scroller.event.ScrollerEvent::CHILD_DOUBLE_TAPPED";
    static constexpr platform::EventType CHILD_DRAGGED =
        "com.ziruvurizor.mobile.adaptativeui.scroller.event.ScrollerEvent::CHILD_DRAGGED";

    ScrollerEvent(platform::EventType type, platform::DisplayPointer child)
        : Event(type), activeChild(child) {}

    const platform::DisplayPointer activeChild;
    // For CHILD_DRAGGED: which finger, where it is, and where in the child it began.
    int touchId = 0;
    platform::Point stageTouchPosition;
    platform::Point childTouchPosition;
};

// What shows how far the list has come, and where it stands at the list's start and end. The list moves,
// hides and disposes it; its owner puts it on the screen.
struct ScrollBar {
    platform::DisplayPointer visual;
    double start = 0;
    double end = 0;
    platform::DisplayPointer track = nullptr;  // the groove behind the bar; never moved, only hidden
};

class AbstractScroller : public Element {
public:
    // The layout's `align` says along which axis the list scrolls: LEFT or TOP.
    AbstractScroller(const ElementLayout& layout, ScrollBar scrollBar)
        : Element(layout), mScrollBar(std::move(scrollBar)) {}

    // Changes the speed at which the list glides on.
    void SetAccelerationSpeed(double factor) { mAccelerationSpeed = factor; }
    // How far a finger goes before the list follows it.
    void SetMinimumDistanceToStartMoving(double distance) { mMinimumDistance = distance; }

    // Moves the two ends of the scroll bar's way.
    void SetScrollBarRange(double start, double end);
    // Ends a glide.
    void StopVelocity() { StopDrag(); }

    void Dispose() override;

protected:
    void OnCreated() override;
    void LayOutChildren() override;

    bool IsHorizontalAlign() const { return IsHorizontal(Layout().align); }
    double Along(platform::Point point) const { return IsHorizontalAlign() ? point.x : point.y; }
    double LengthOf(const platform::DisplayObject& object) const {
        return IsHorizontalAlign() ? object.Width() : object.Height();
    }
    double ContentLength() const {
        return IsHorizontalAlign() ? ProcessTotalContentWidth() : ProcessTotalContentHeight();
    }

    double ContentOffset() const { return Layout().contentOffset; }
    void SetContentOffset(double offset);
    // Moves the content, and gives true if it has come to an end of the list.
    virtual bool MoveContent(double distance);
    virtual bool HandleContentOffsetLimit() = 0;
    // How far the list has come, from 0 at its start to 1 at its end. The scroll bar shows it.
    virtual double ScrolledPart() const = 0;
    virtual bool NeedsScrollBar() const = 0;

    double MoveDistance() const { return mMoveDistance; }
    double Velocity() const { return mVelocity; }
    virtual void StopDrag() { mVelocity = 0; }

private:
    struct Movement {
        platform::Point vector;
        double time;
    };

    void OnTouch(platform::TouchEvent& event);
    void OnTouchBegin(const platform::Touch& touch);
    void OnTouchMoved(const platform::Touch& touch);
    void OnTouchEnd(const platform::Touch& touch);
    void OnWheel(platform::WheelEvent& event);
    void OnFrame();
    void CheckDragPossibility();
    bool ListensToTaps() const;
    // Lets what is being touched no longer look pressed. False if the touch could not be a tap any more.
    bool EndTap();
    void TellTap(const platform::DisplayPointer& released);
    // True if the list has just moved by a few points.
    bool HasMoved() const;
    void OnTriggeredInside(platform::Event& event);
    double ProcessVelocity() const;
    void ApplyDragFriction();
    // The child of the list that holds an object. Null for the background, and for what is not in the list.
    platform::DisplayPointer FindChild(const platform::DisplayObject* object) const;
    void UpdateScrollBar();

    ScrollBar mScrollBar;
    double mAccelerationSpeed = 1;
    double mMinimumDistance = 15;

    // The touch that moves the list or, when no finger is down, the last one that did.
    std::optional<int> mTouchId;
    double mTouchBeginTime = 0;
    std::optional<platform::Point> mOrigin;  // where the touch began, until the list follows the finger
    std::weak_ptr<platform::DisplayObject> mTouchedChild;
    platform::Point mChildTouchPosition;
    platform::Point mStagePosition;
    std::deque<Movement> mMovements;
    bool mCanBeTap = false;
    bool mCanBeDragOut = false;
    bool mIsDraggedOut = false;
    std::weak_ptr<platform::DisplayObject> mTappedChild;  // the child tapped last, to notice a second tap

    double mMoveDistance = 0;
    double mVelocity = 0;  // points a frame
    bool mIsGliding = false;
};

}  // namespace mobile

/*
 * Turns touches and wheel notches into scrolling, gliding, taps and children being pulled out of
 * the list. One finger at a time is followed, known by mTouchId. OnTouchMoved moves the content
 * and notes each movement; OnTouchEnd makes a velocity of those notes, and OnFrame glides with it
 * until friction has used it up. A touch starts as a possible tap and stops being one when the
 * finger goes far enough, a child is pulled out or too much time passes. Subclasses limit the
 * offset and say how far the list is scrolled.
 */
#include "mobile/adaptativeui/scroller/AbstractScroller.hpp"

#include <algorithm>
#include <cmath>

#include "mobile/display/OnTap.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace mobile {

using platform::DisplayEvent;
using platform::DisplayPointer;
using platform::Point;
using platform::TouchEvent;
using platform::TouchPhase;
using platform::WheelEvent;

namespace {

// Times are in milliseconds, distances in points.
constexpr double TAP_MAX_TIME = 250;
constexpr double DOUBLE_TAP_MAX_TIME = 500;
constexpr double MAX_TAP_MOVE_DISTANCE = 2;
constexpr double MAX_START_DRAG_TIME = 500;
constexpr std::size_t MIN_MOVEMENTS_FOR_DIRECTION = 3;
constexpr std::size_t MAX_MOVEMENTS = 11;
constexpr double MAX_TIME_KEEP_MOVEMENT = 500;
constexpr double MAX_TIME_CALCULATE_VELOCITY = 300;
constexpr double FRICTION = 0.05;
// Friction in a frame is 5 percent of the velocity, but at least this much. Below 2 points per
// frame the minimum takes over and brings the velocity to exactly zero.
constexpr double MINIMUM_FRICTION = 0.1;

double Now() { return platform::Runtime::Current().clock.Now(); }

}  // namespace

void AbstractScroller::OnCreated() {
    Element::OnCreated();
    if (mScrollBar.visual) mScrollBar.visual->SetVisible(false);
    AddEventListener(TouchEvent::TOUCH, {this, &AbstractScroller::OnTouch});
    AddEventListener(WheelEvent::WHEEL, {this, &AbstractScroller::OnWheel});
    AddEventListener(DisplayEvent::TRIGGERED, {this, &AbstractScroller::OnTriggeredInside}, 0, true);
}

void AbstractScroller::Dispose() {
    if (mScrollBar.visual) mScrollBar.visual->Discard();
    Element::Dispose();
}

void AbstractScroller::LayOutChildren() {
    Element::LayOutChildren();
    UpdateScrollBar();
}

void AbstractScroller::SetScrollBarRange(double start, double end) {
    mScrollBar.start = start;
    mScrollBar.end = end;
    UpdateScrollBar();
}

void AbstractScroller::UpdateScrollBar() {
    if (!mScrollBar.visual) return;
    mScrollBar.visual->SetVisible(NeedsScrollBar());
    if (mScrollBar.track) mScrollBar.track->SetVisible(NeedsScrollBar());
    // With a range from 10 to 110 and a quarter scrolled, the bar stands at 35.
    const double position = mScrollBar.start + (mScrollBar.end - mScrollBar.start) * ScrolledPart();
    if (IsHorizontalAlign())
        mScrollBar.visual->SetX(position);
    else
        mScrollBar.visual->SetY(position);
}

void AbstractScroller::OnTouch(TouchEvent& event) {
    const platform::Touch& touch = event.GetTouch();
    const TouchPhase phase = touch.Phase();
    if (phase == TouchPhase::BEGAN && !mTouchId) {
        mTouchId = touch.Id();
        OnTouchBegin(touch);
    }
    if (mTouchId != touch.Id()) return;  // another finger moves the list already
    if (phase == TouchPhase::MOVED) OnTouchMoved(touch);
    if (phase == TouchPhase::ENDED) {
        mTouchId.reset();
        OnTouchEnd(touch);
    }
}

// Climbs from the touched object to the direct child that holds it. The list itself, something
// outside it or static content such as a hit zone gives null, so such a touch can scroll but not
// tap.
DisplayPointer AbstractScroller::FindChild(const platform::DisplayObject* object) const {
    while (object && object->Parent() != this) object = object->Parent();
    for (const DisplayPointer& child : StackedChildren())
        if (child.get() == object) return child;
    return nullptr;
}

void AbstractScroller::OnTouchBegin(const platform::Touch& touch) {
    const double now = Now();
    const auto tapped = mTappedChild.lock();
    // Compares with the touch before, so it must come before mTouchedChild and mTouchBeginTime are
    // set anew. Tapping A, then B, then A again is no double tap on A, however quick.
    if (now - mTouchBeginTime > DOUBLE_TAP_MAX_TIME || mTouchedChild.lock() != tapped) mTappedChild.reset();
    const auto child = FindChild(touch.Target().get());
    mTouchedChild = child;
    mChildTouchPosition = child ? touch.GetLocation(*child) : Point{};
    mStagePosition = touch.StagePoint();
    mOrigin = touch.GetLocation(*this);
    mTouchBeginTime = now;
    mMovements.clear();
    mCanBeTap = true;
    if (child && ListensToTaps()) ShowPressed(*child, true);
    mCanBeDragOut = child != nullptr;
    mIsDraggedOut = false;
    mIsGliding = false;
    mVelocity = 0;
    AddEventListener(DisplayEvent::ENTER_FRAME, {this, &AbstractScroller::OnFrame});
}

void AbstractScroller::OnTouchMoved(const platform::Touch& touch) {
    if (mIsDraggedOut) return;
    const Point current = touch.GetLocation(*this);
    const Point previous = touch.GetPreviousLocation(*this);
    mStagePosition = touch.StagePoint();
    if (mMovements.size() == MAX_MOVEMENTS) mMovements.pop_front();
    mMovements.push_back({{current.x - previous.x, current.y - previous.y}, Now()});

    // As soon as the list follows the finger, it also makes up for the distance that the finger had to go
    // before.
    double distance = Along(current) - Along(mOrigin.value_or(previous));
    // Until the finger is mMinimumDistance away from mOrigin, nothing moves. If that were 10,
    // steps of 4, 5 and 3 would move the list by 0, 0 and then 12 at once; from then on each step
    // counts by itself.
    if (mOrigin && std::abs(distance) < mMinimumDistance) distance = 0;
    if (distance != 0) {
        mOrigin.reset();
        EndTap();
    }
    MoveContent(distance);
}

void AbstractScroller::OnTouchEnd(const platform::Touch& touch) {
    // After a child was pulled out, the release is neither a tap nor the start of a glide.
    if (std::exchange(mIsDraggedOut, false)) return;
    mCanBeDragOut = false;
    mIsGliding = true;
    mVelocity = ProcessVelocity();
    platform::DisplayObject* const released = HitTest(touch.GetLocation(*this));
    if (EndTap()) TellTap(FindChild(released));
}

bool AbstractScroller::ListensToTaps() const {
    return HasEventListener(ScrollerEvent::CHILD_TAPPED) ||
           HasEventListener(ScrollerEvent::CHILD_DOUBLE_TAPPED);
}

bool AbstractScroller::EndTap() {
    if (const auto child = mTouchedChild.lock(); child && ListensToTaps()) ShowPressed(*child, false);
    return std::exchange(mCanBeTap, false);
}

void AbstractScroller::OnWheel(WheelEvent& event) {
    constexpr double PUSH = 7;  // for one notch of the wheel: friction ends it after about 120 points
    // Returns before the event is stopped, so that something around a list too short to scroll can
    // still hear the wheel.
    if (mTouchId || LengthOf(*this) > ContentLength()) return;
    event.StopPropagation();
    const double push = event.Notches() * PUSH;
    // Notches in the same direction add to what friction has left of the velocity. One the other
    // way replaces it, so the list turns at once.
    mVelocity = push * mVelocity > 0 ? mVelocity + push : push;
    mIsGliding = true;
    AddEventListener(DisplayEvent::ENTER_FRAME, {this, &AbstractScroller::OnFrame});
}

void AbstractScroller::TellTap(const DisplayPointer& released) {
    const auto child = mTouchedChild.lock();
    if (!child || child != released || Now() - mTouchBeginTime > TAP_MAX_TIME || HasMoved()) return;
    if (child == mTappedChild.lock() && HasEventListener(ScrollerEvent::CHILD_DOUBLE_TAPPED)) {
        // Cleared, so that a third quick tap counts as a first one.
        mTappedChild.reset();
        DispatchEvent(ScrollerEvent(ScrollerEvent::CHILD_DOUBLE_TAPPED, child));
    } else if (HasEventListener(ScrollerEvent::CHILD_TAPPED)) {
        mTappedChild = child;
        DispatchEvent(ScrollerEvent(ScrollerEvent::CHILD_TAPPED, child));
    }
}

bool AbstractScroller::HasMoved() const {
    double sum = 0;
    // The sum is signed, so steps of 3 and -2 leave 1 and the touch is still a tap.
    for (const Movement& movement : mMovements) sum += Along(movement.vector);
    return std::abs(sum) > MAX_TAP_MOVE_DISTANCE;
}

// The list hears of a tap before the button does. It stops the tap if the finger has moved the list, or
// pulled a child out.
void AbstractScroller::OnTriggeredInside(platform::Event& event) {
    // OnTouchMoved gives up mOrigin even in a list too short to move, so the lengths are compared
    // too: there the button keeps its tap.
    const bool hasFollowed = !mOrigin && LengthOf(*this) <= ContentLength();
    if (mTouchId && (hasFollowed || mIsDraggedOut)) event.StopPropagation();
}

void AbstractScroller::OnFrame() {
    if (mIsGliding) {
        if (MoveContent(mVelocity)) StopDrag();
        ApplyDragFriction();
    }
    const double now = Now();
    if (mCanBeTap && now - mTouchBeginTime > TAP_MAX_TIME) EndTap();
    while (!mMovements.empty() && now - mMovements.front().time > MAX_TIME_KEEP_MOVEMENT)
        mMovements.pop_front();
    if (mCanBeDragOut && HasEventListener(ScrollerEvent::CHILD_DRAGGED)) CheckDragPossibility();
}

void AbstractScroller::CheckDragPossibility() {
    Point sum;
    for (const Movement& movement : mMovements) {
        sum.x += movement.vector.x;
        sum.y += movement.vector.y;
    }
    // Steps to and fro cancel out. In a horizontal list with enough to scroll, 4 along and 9
    // across pulls the child out, while 9 along and 4 across only scrolls.
    const double along = std::abs(Along(sum));
    const double across = std::abs(IsHorizontalAlign() ? sum.y : sum.x);
    // Where there is nothing to scroll, a child can be pulled out any way.
    const bool isOut = along < across || (LengthOf(*this) > ContentLength() && along >= mMinimumDistance);
    if (mMovements.size() >= MIN_MOVEMENTS_FOR_DIRECTION && isOut) {
        ScrollerEvent event(ScrollerEvent::CHILD_DRAGGED, mTouchedChild.lock());
        event.touchId = mTouchId.value_or(0);
        event.stageTouchPosition = mStagePosition;
        event.childTouchPosition = mChildTouchPosition;
        mCanBeDragOut = false;
        mIsDraggedOut = true;
        EndTap();
        DispatchEvent(event);
    } else if (Now() - mTouchBeginTime > MAX_START_DRAG_TIME) {
        mCanBeDragOut = false;
    }
}

// The mean of the last movements. Newer ones count more. The comparisons below keep the sign: so a list
// glides faster towards its end than back.
double AbstractScroller::ProcessVelocity() const {
    if (mMovements.size() < 2) return 0;
    const double now = Now();
    const double span = now - mMovements.front().time;
    // Movements are kept for up to 500 milliseconds, so a finger that rested long enough before
    // its release has an old one in front and starts no glide.
    if (span > MAX_TIME_CALCULATE_VELOCITY) return 0;
    const std::size_t count = mMovements.size() - 1;  // the newest movement isn't counted
    double mean = 0;
    for (std::size_t i = 0; i < count; ++i) mean += Along(mMovements[i].vector) / static_cast<double>(count);
    double sum = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const double distance = Along(mMovements[i].vector);
        const double age = now - mMovements[i].time;
        if (age == 0) continue;
        // For a span of 100, a movement 20 milliseconds old weighs 5 and the oldest 1.
        const double weight = span / std::max(age, 1.0);
        // With a mean of 10, a step of 20 is halved. Towards the end of the list the step is
        // negative, so is the ratio, and nothing is taken off.
        const double ratio = distance / std::max(mean, 1.0);
        sum += distance * weight / std::max(ratio, 1.0);
    }
    return sum / static_cast<double>(count) * mAccelerationSpeed;
}

void AbstractScroller::ApplyDragFriction() {
    if (LengthOf(*this) > ContentLength()) mVelocity = 0;  // a list that is too short to move
    const double friction = std::max(std::abs(mVelocity) * FRICTION, MINIMUM_FRICTION);
    mVelocity = std::copysign(std::max(std::abs(mVelocity) - friction, 0.0), mVelocity);
    if (mVelocity != 0) return;
    StopDrag();
    mIsGliding = false;
    // OnFrame has nothing left to do; the next touch or notch adds it again.
    RemoveEventListener(DisplayEvent::ENTER_FRAME, {this, &AbstractScroller::OnFrame});
}

void AbstractScroller::SetContentOffset(double offset) {
    // Each change of layout invalidates the element, so an equal offset is passed over.
    if (offset != ContentOffset()) ChangeLayout([offset](auto& layout) { layout.contentOffset = offset; });
}

bool AbstractScroller::MoveContent(double distance) {
    mMoveDistance = distance;
    if (LengthOf(*this) > ContentLength()) return false;
    // May go past the limit for a moment. HandleContentOffsetLimit pulls it back and returns
    // whether it had to, which OnFrame takes as the sign to call StopDrag.
    SetContentOffset(ContentOffset() + distance);
    return HandleContentOffsetLimit();
}

}  // namespace mobile

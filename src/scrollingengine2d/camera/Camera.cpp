/*
 * Moves the view port after a focus that is held weakly; once the focus is gone, the camera stands
 * still. `Update` adds the target's movement to the way that remains and takes an eased part of
 * it. `Line::Move` then applies that part to each axis within the limit.
 */
#include "scrollingengine2d/camera/Camera.hpp"

#include <cmath>

namespace scrolling {

void Camera::InitFocus(const std::shared_ptr<const IFocus>& focus) {
    mFocus = focus;
    mSkipEasing = true;
}

void Camera::Update() {
    const auto focus = mFocus.lock();
    if (!focus) return;
    const platform::Point point = focus->FocusPoint();
    const platform::Point target{point.x - mViewPort.width / 2, point.y - mViewPort.height / 2};
    // If 5 remain and the target moves by 10, 15 remain; the default easing then takes 1.5 of
    // them.
    mRemaining.x += target.x - mLastTarget.x;
    mRemaining.y += target.y - mLastTarget.y;
    if (target != mLastTarget) mIsEasingCompleted = false;
    mLastTarget = target;

    const platform::Point step =
        std::exchange(mSkipEasing, false)
            ? mRemaining
            : platform::Point{focus->Easing(mRemaining.x), focus->Easing(mRemaining.y)};
    mRemaining.x -= step.x;
    mRemaining.y -= step.y;
    if (!mIsEasingCompleted && std::abs(mRemaining.x) < 1 && std::abs(mRemaining.y) < 1) {
        mIsEasingCompleted = true;
        DispatchEvent(CameraEvent(CameraEvent::EASING_COMPLETED));
    }

    mViewPort.x = Line{point.x, mViewPort.x, mViewPort.width, mLimit.x, mLimit.Right()}.Move(step.x);
    mViewPort.y = Line{point.y, mViewPort.y, mViewPort.height, mLimit.y, mLimit.Bottom()}.Move(step.y);
}

double Camera::Line::Move(double step) const {
    // If a limit holds the camera back, it waits there until the focus comes to its middle.
    const double fromMiddle = focus - position - size / 2;
    if ((fromMiddle < 0 && step > 0) || (fromMiddle > 0 && step < 0)) return position;
    // The begin is applied last, so it wins where the limit is smaller than the view.
    return std::max(limitBegin, std::min(position + step, limitEnd - size));
}

}  // namespace scrolling

/*
 * Turns either the travel of a followed target or the sum of manual moves into one shift of the
 * view per update. Following measures how far the target is from `mLastFollowed`, and adds the
 * step taken back to it, so that the next update sees new travel alone.
 */
#include "framework/iso/Camera.hpp"

#include <utility>

#include "framework/iso/CoordinateTransform.hpp"

namespace framework {

using platform::Point;
using tovra::Point3D;

void Camera::BindToPoint(const Point3D& point) {
    UnBind();
    mPoint = &point;
    // Starting from the camera's own place makes the first update cover the whole distance to the
    // point. `BindToInstance` starts from the object's place instead, so its first step is zero
    // until the object moves.
    mLastFollowed = mPosition;
}

void Camera::BindToInstance(const GeometryPointer& object) {
    UnBind();
    mObject = object;
    mLastFollowed = object->Position3D();
}

void Camera::UnBind() {
    mPoint = nullptr;
    mObject.reset();
}

void Camera::Move(double x, double y) {
    UnBind();
    // Moves add up until the next update: 5 and then 3 at speed 2 give 16 pixels.
    mPendingMove = {mPendingMove.x + x * mSpeed, mPendingMove.y + y * mSpeed};
}

const Point3D* Camera::Followed() const {
    if (mPoint) return mPoint;
    const GeometryPointer object = mObject.lock();
    return object && !object->IsDisposed() ? &object->Position3D() : nullptr;
}

void Camera::Update() {
    if (const Point3D* const followed = Followed())
        // Heights don't count, as the view would jump with whoever jumps.
        mComputedMove = CoordinateTransform::WorldToScreen(
            {followed->_x - mLastFollowed._x, followed->_y - mLastFollowed._y});
    else
        mComputedMove = std::exchange(mPendingMove, {});
    if (mComputedMove == Point{}) return;
    mView.Move(mComputedMove.x, mComputedMove.y);
    mLastFollowed.Add(CoordinateTransform::ScreenToWorld(mComputedMove));
}

void Camera::SetPosition3D(const Point3D& position) {
    mPosition = position;
    mView.SetViewPosition3D(position);
    mIsRedrawNeeded = true;
}

void Camera::SetViewportSize(double width, double height) {
    mView.SetViewSize(width, height);
    mIsRedrawNeeded = true;
}

void Camera::OnViewMoved(Point worldMove) {
    const Point point = CoordinateTransform::WorldToScreen(mPosition);
    mPosition = CoordinateTransform::ScreenToWorld({point.x - worldMove.x, point.y - worldMove.y});
}

}  // namespace framework

// Moves the view of an isometric world: after a point or an object, or by hand.
#pragma once

#include <memory>

#include "framework/iso/ICameraManageable.hpp"
#include "framework/iso/scene/Geometry.hpp"

namespace framework {

class Camera {
public:
    // The view must outlive the camera.
    explicit Camera(ICameraManageable& view) : mView(view) {}
    virtual ~Camera() = default;

    // Both end whatever the camera did before. `BindToPoint` moves the view to a point, and follows it; the
    // point must live as long as that. `BindToInstance` follows an object, which stays where it is now seen
    // on the screen.
    void BindToPoint(const tovra::Point3D& point);
    void BindToInstance(const GeometryPointer& object);
    void UnBind();
    // Moves the view by so many pixels, times the speed, with the next update. The camera stops following.
    void Move(double x, double y);
    double Speed() const { return mSpeed; }
    void SetSpeed(double speed) { mSpeed = speed; }

    virtual void Update();
    // By how many pixels the last update has moved the view.
    platform::Point ComputedMove() const { return mComputedMove; }

    // Where the camera is, in tiles.
    const tovra::Point3D& Position3D() const { return mPosition; }
    void SetPosition3D(const tovra::Point3D& position);
    // Called when the view has moved by so many pixels, so that the camera knows its new place.
    void OnViewMoved(platform::Point worldMove);
    // Whether the world must be drawn anew, as after a new position or size. Whoever draws it sets this back
    // to false.
    bool CompleteRedrawNeeded() const { return mIsRedrawNeeded; }
    void SetCompleteRedrawNeeded(bool isNeeded) { mIsRedrawNeeded = isNeeded; }

    platform::Point ViewportSize() const { return mView.GetViewSize(); }
    void SetViewportSize(double width, double height);

private:
    // What the camera follows; null if it follows nothing.
    const tovra::Point3D* Followed() const;

    ICameraManageable& mView;
    const tovra::Point3D* mPoint = nullptr;
    std::weak_ptr<Geometry> mObject;
    tovra::Point3D mLastFollowed;  // up to which place the view has followed it
    tovra::Point3D mPosition;
    platform::Point mPendingMove;
    platform::Point mComputedMove;
    double mSpeed = 1;
    bool mIsRedrawNeeded = false;
};

}  // namespace framework

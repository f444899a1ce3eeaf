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

    // Each ends what was before. The first begins to follow from where the camera is, so that the view comes
    // to the point with the next update; the point must outlive it. The second keeps the object where it is
    // seen now.
    void BindToPoint(const tovra::Point3D& point);
    void BindToInstance(const GeometryPointer& object);
    void UnBind();
    // By pixels, times the speed. The view moves with the next update, and follows nothing any more.
    void Move(double x, double y);
    double Speed() const { return mSpeed; }
    void SetSpeed(double speed) { mSpeed = speed; }

    void Update();
    // By how many pixels the last update has moved the view.
    platform::Point ComputedMove() const { return mComputedMove; }

    // Where the camera is, in tiles. Putting it elsewhere takes a complete redraw.
    const tovra::Point3D& Position3D() const { return mPosition; }
    void SetPosition3D(const tovra::Point3D& position);
    // Keeps the camera in step with its view, once that has moved: by so many pixels on the screen.
    void OnViewMoved(platform::Point worldMove);
    // Whether the world must be drawn anew. Whoever does it says so.
    bool CompleteRedrawNeeded() const { return mIsRedrawNeeded; }
    void SetCompleteRedrawNeeded(bool isNeeded) { mIsRedrawNeeded = isNeeded; }

    platform::Point ViewportSize() const { return mView.GetViewSize(); }
    void SetViewportSize(double width, double height) { mView.SetViewSize(width, height); }

private:
    // What the camera follows; null if it follows nothing.
    const tovra::Point3D* Followed() const;

    ICameraManageable& mView;
    const tovra::Point3D* mPoint = nullptr;
    std::weak_ptr<Geometry> mObject;
    tovra::Point3D mLastFollowed;  // how far the view has come after it
    tovra::Point3D mPosition;
    platform::Point mPendingMove;
    platform::Point mComputedMove;
    double mSpeed = 1;
    bool mIsRedrawNeeded = false;
};

}  // namespace framework

// What a camera moves: the view of a world.
#pragma once

#include "platform/display/Geometry.hpp"
#include "tovraToolKit/math/Point3D.hpp"

namespace framework {

class ICameraManageable {
public:
    virtual ~ICameraManageable() = default;

    // The size of the view, in pixels.
    virtual platform::Point GetViewSize() const = 0;
    virtual void SetViewSize(double width, double height) = 0;
    // How far the view moves with its next update, in pixels. A later call takes the place of an earlier one.
    virtual void Move(double x, double y) = 0;
    // Puts a place of the world into the middle of the view. After that, the world must be drawn anew.
    virtual void SetViewPosition3D(const tovra::Point3D& place) = 0;
};

}  // namespace framework

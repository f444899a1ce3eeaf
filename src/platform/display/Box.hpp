// The base of display objects with a size of their own: a new width or height lays out their content anew,
// instead of scaling it.
#pragma once

#include <cmath>

#include "platform/display/DisplayObject.hpp"

namespace platform {

class Box : public DisplayObject {
public:
    Box(double width, double height) : mWidth(width), mHeight(height) {}

    void SetWidth(double width) override { Resize(mWidth, width, ScaleX()); }
    void SetHeight(double height) override { Resize(mHeight, height, ScaleY()); }

protected:
    // The width in the object's own space, before any scaling.
    double BoxWidth() const { return mWidth; }
    double BoxHeight() const { return mHeight; }
    virtual void OnResized() {}

    Rectangle LocalBounds(const Transform& transform) const override {
        return transform.Apply(Rectangle{0, 0, mWidth, mHeight});
    }

private:
    void Resize(double& member, double size, double scale) {
        if (scale != 0) size = std::abs(size / scale);
        if (member == size) return;
        member = size;
        Changed();
        OnResized();
    }

    double mWidth;
    double mHeight;
};

}  // namespace platform

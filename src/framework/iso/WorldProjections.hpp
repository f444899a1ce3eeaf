// How places in a world become places on the screen, and back.
//
// In a world, x and y count tiles on the ground and z levels; on the screen, they count pixels, and y grows
// downwards.
#pragma once

#include "platform/display/Geometry.hpp"
#include "tovraToolKit/math/Point3D.hpp"

namespace framework {

class IWorldProjection {
public:
    virtual ~IWorldProjection() = default;
    virtual platform::Point WorldToScreen(const tovra::Point3D& place) const = 0;
    // The place on the ground, whatever stands there.
    virtual tovra::Point3D ScreenToWorld(platform::Point point) const = 0;
};

// Tiles are diamonds, as wide as a tile's picture and half as high. Each level lies half a diamond higher.
class IsoProjection : public IWorldProjection {
public:
    // The size of a tile's picture.
    IsoProjection(int tileWidth, int tileHeight)
        : mWidth(tileWidth), mHeight(tileHeight / 2), mHalfWidth(mWidth / 2), mHalfHeight(mHeight / 2) {}

    platform::Point WorldToScreen(const tovra::Point3D& place) const override {
        return {(place._x - place._y) * mHalfWidth, (place._x + place._y - place._z) * mHalfHeight};
    }
    tovra::Point3D ScreenToWorld(platform::Point point) const override {
        // One division for each, so that a tile's middle gives whole numbers.
        const double down = mWidth * point.y;
        const double right = mHeight * point.x;
        return {(down + right) / (mWidth * mHeight), (down - right) / (mWidth * mHeight), 0};
    }

private:
    double mWidth;
    double mHeight;
    double mHalfWidth;
    double mHalfHeight;
};

// Tiles are rectangles, seen from above. Levels make no difference.
class AxisXProjection : public IWorldProjection {
public:
    AxisXProjection(int tileWidth, int tileHeight) : mWidth(tileWidth), mHeight(tileHeight) {}

    platform::Point WorldToScreen(const tovra::Point3D& place) const override {
        return {place._x * mWidth, place._y * mHeight};
    }
    tovra::Point3D ScreenToWorld(platform::Point point) const override {
        return {point.x / mWidth, point.y / mHeight, 0};
    }

private:
    double mWidth;
    double mHeight;
};

}  // namespace framework

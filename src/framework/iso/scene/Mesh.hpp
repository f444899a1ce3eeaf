// What is seen of an object in an isometric world, and how much room the object takes there.
//
// A plain mesh shows what it is given. Others load their pictures when the object comes into view, and let
// them go when it leaves.
#pragma once

#include <cstdint>
#include <memory>

#include "framework/iso/Orientation.hpp"
#include "platform/display/Canvas.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Image.hpp"
#include "tovraToolKit/math/Point3D.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace framework {

class Mesh : public platform::DisplayContainer {
public:
    using LoaderPriority = tovra::LoaderPriority;
    static constexpr std::int32_t NO_RESOURCE = -1;

    explicit Mesh(std::int32_t resourceId = NO_RESOURCE) : mResourceId(resourceId) {}

    std::int32_t ResourceId() const { return mResourceId; }

    virtual void Load(int /*orientation*/, LoaderPriority /*priority*/ = LoaderPriority::MEDIUM) {}
    virtual void Unload() {}
    virtual void RotateMesh(int orientation) { AdjusteSizeToAngle(orientation); }

    // Shows a picture or a clip in place of the one before. Its pivot lies on the object's place: the foot of
    // a tree, for one.
    void Show(std::shared_ptr<platform::Image> visual);
    void Hide();
    const std::shared_ptr<platform::Image>& Visual() const { return mVisual; }

    // These two work only for a picture whose page is a `Canvas`, with one pixel to a point of the stage.
    // Points count from the object's place.
    void PaintOnto(platform::Canvas& canvas, platform::Point place, const platform::Rectangle& clip) const;
    virtual bool Covers(platform::Point point) const;

    // The object's box, in tiles: what it covers of the ground, and its height in levels. The first one that
    // is set is that of an object that looks along x.
    const tovra::Point3D& Size3D() const { return mSize; }
    void SetSize3D(const tovra::Point3D& size);
    const tovra::Point3D& OriginalSize3D() const { return mOriginalSize; }
    // Swaps the sizes along x and y if the object looks along y.
    void AdjusteSizeToAngle(int orientation);

    // The area of the screen that the object may cover, in pixels from its place. Until a picture tells it,
    // the world sets it when it places the object.
    const platform::Rectangle& ScreenBounds() const { return mScreenBounds; }
    void SetScreenBounds(const platform::Rectangle& bounds) { mScreenBounds = bounds; }

private:
    const std::int32_t mResourceId;
    std::shared_ptr<platform::Image> mVisual;
    tovra::Point3D mSize;
    tovra::Point3D mOriginalSize;
    platform::Rectangle mScreenBounds;
};

}  // namespace framework

// What is seen of an object of a scene: a clip, in a container of its own that takes decorations too.
//
// The container lies at the layer's corner and only the clip moves, so decorations are placed beside the
// clip in the layer's space.
#pragma once

#include <optional>

#include "platform/display/DisplayContainer.hpp"
#include "scrollingengine2d/math/geom/sweepandprune/SAPBox.hpp"

namespace scrolling {

class VectorialContainer;

class VectorialSprite {
public:
    // The bounds say where the camera sees the object; they are relative to its place. Without bounds, the
    // object is always drawn.
    explicit VectorialSprite(platform::DisplayPointer visual,
                             const std::optional<platform::Rectangle>& screenBounds = {});

    const platform::DisplayPointer& Visual() const { return mVisual; }
    platform::DisplayContainer& VisualContainer() const { return *mVisualContainer; }
    SAPBox& Box() { return mBox; }

    double X() const { return mVisual->X(); }
    double Y() const { return mVisual->Y(); }
    void SetPosition(double x, double y);
    // Objects of a greater depth lie above others of their layer.
    std::uint32_t Depth() const { return mDepth; }
    void SetDepth(std::uint32_t depth);

    // The layer, while its camera sees the object. Null otherwise.
    VectorialContainer* Parent() const { return mParent; }

private:
    friend class VectorialContainer;

    const platform::DisplayPointer mVisual;
    const std::shared_ptr<platform::DisplayContainer> mVisualContainer =
        platform::Make<platform::DisplayContainer>();
    const std::optional<platform::Rectangle> mScreenBounds;
    SAPBox mBox;
    std::uint32_t mDepth = 0;
    VectorialContainer* mParent = nullptr;
};

}  // namespace scrolling

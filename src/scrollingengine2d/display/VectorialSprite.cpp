/*
 * Keeps a clip and the box by which the camera finds it together as they move, and has the layer
 * sorted anew when the depth changes.
 */
#include "scrollingengine2d/display/VectorialSprite.hpp"

#include "scrollingengine2d/display/VectorialContainer.hpp"

namespace scrolling {

namespace {

SAPBox::Bounds ToBounds(const std::optional<platform::Rectangle>& area) {
    return area ? SAPBox::Bounds{area->x, area->Right(), area->y, area->Bottom()} : SAPBox::Bounds();
}

}  // namespace

VectorialSprite::VectorialSprite(platform::DisplayPointer visual,
                                 const std::optional<platform::Rectangle>& screenBounds)
    : mVisual(std::move(visual)),
      mScreenBounds(screenBounds),
      mBox(ToBounds(screenBounds), VectorialContainer::VISUAL_CATEGORY,
           1u << VectorialContainer::VISUAL_CATEGORY) {
    mVisualContainer->AddChild(mVisual);
}

void VectorialSprite::SetPosition(double x, double y) {
    mVisual->SetPosition(x, y);
    // With bounds that begin 20 to the left of the clip's place, a move to 100 puts the box at 80.
    if (mScreenBounds) mBox.SetPosition(x + mScreenBounds->x, y + mScreenBounds->y);
}

void VectorialSprite::SetDepth(std::uint32_t depth) {
    mDepth = depth;
    // Unseen, the object only stores its depth, which the next `Render` of its layer reads.
    if (mParent) mParent->Render();
}

}  // namespace scrolling

/*
 * Holds one picture at a time as the lowest child of the container, and reads its texture and
 * pivot to tell where it lies, which points it covers and how to paint it. The box in tiles is
 * kept apart from the picture: each turn works it out afresh from the first size.
 */
#include "framework/iso/scene/Mesh.hpp"

#include <cmath>
#include <utility>

namespace framework {

void Mesh::Show(std::shared_ptr<platform::Image> visual) {
    Hide();
    mVisual = std::move(visual);
    const platform::Texture& texture = *mVisual->GetTexture();
    // A texture of 40 by 60 with its pivot at (20, 50) gives {-20, -50, 40, 60}.
    mScreenBounds = {-mVisual->PivotX(), -mVisual->PivotY(), texture.Width(), texture.Height()};
    AddChildAt(mVisual, 0);
}

void Mesh::Hide() {
    if (const auto visual = std::exchange(mVisual, nullptr)) visual->Discard();
}

void Mesh::PaintOnto(platform::Canvas& canvas, platform::Point place, const platform::Rectangle& clip) const {
    if (mVisual)
        canvas.Draw(*mVisual->GetTexture(), {place.x - mVisual->PivotX(), place.y - mVisual->PivotY()}, clip);
}

bool Mesh::Covers(platform::Point point) const {
    if (!mVisual) return false;
    const platform::Texture& texture = *mVisual->GetTexture();
    const auto* const page = dynamic_cast<const platform::Canvas*>(texture.Page().get());
    // The area of the picture, without the empty room that was cut off around it.
    const platform::Rectangle area =
        texture.PlaceIn({-mVisual->PivotX(), -mVisual->PivotY(), texture.Width(), texture.Height()});
    if (!page || !area.Contains(point)) return false;
    const auto pixel = page->PixelAt(static_cast<int>(std::floor(texture.Region().x + point.x - area.x)),
                                     static_cast<int>(std::floor(texture.Region().y + point.y - area.y)));
    return pixel >> 24 != 0;
}

void Mesh::SetSize3D(const tovra::Point3D& size) {
    mSize = size;
    if (mOriginalSize == tovra::Point3D::ZERO) mOriginalSize = size;
}

void Mesh::AdjusteSizeToAngle(int orientation) {
    // Starting from the first size keeps repeated turns from adding up: 2 by 3 becomes 3 by 2
    // along y, however often this is called.
    mSize = mOriginalSize;
    const Heading& heading = HEADINGS[static_cast<std::size_t>(orientation - 1)];
    if (heading.x == 0) std::swap(mSize._x, mSize._y);
}

}  // namespace framework

#include "framework/iso/scene/Mesh.hpp"

#include <cmath>
#include <utility>

namespace framework {

void Mesh::Show(std::shared_ptr<platform::Image> visual) {
    Hide();
    mVisual = std::move(visual);
    const platform::Texture& texture = *mVisual->GetTexture();
    mScreenBounds = {-mVisual->PivotX(), -mVisual->PivotY(), texture.Width(), texture.Height()};
    AddChildAt(mVisual, 0);
}

void Mesh::Hide() {
    if (const auto visual = std::exchange(mVisual, nullptr)) visual->Discard();
}

const platform::Canvas* Mesh::Page() const {
    return mVisual ? dynamic_cast<const platform::Canvas*>(mVisual->GetTexture()->Page().get()) : nullptr;
}

platform::Rectangle Mesh::PictureArea() const { return mVisual->GetTexture()->PlaceIn(mScreenBounds); }

void Mesh::PaintOnto(platform::Canvas& canvas, platform::Point place, const platform::Rectangle& clip) const {
    const platform::Canvas* const page = Page();
    if (!page) return;
    const platform::Rectangle area = PictureArea();
    canvas.Draw(*page, {place.x + area.x, place.y + area.y},
                {.area = mVisual->GetTexture()->Region(), .clip = clip});
}

bool Mesh::Covers(platform::Point point) const {
    const platform::Canvas* const page = Page();
    if (!page || !PictureArea().Contains(point)) return false;
    const platform::Rectangle area = PictureArea(), region = mVisual->GetTexture()->Region();
    const auto pixel = page->PixelAt(static_cast<int>(std::floor(region.x + point.x - area.x)),
                                     static_cast<int>(std::floor(region.y + point.y - area.y)));
    return pixel >> 24 != 0;
}

void Mesh::SetSize3D(const tovra::Point3D& size) {
    mSize = size;
    if (mOriginalSize == tovra::Point3D::ZERO) mOriginalSize = size;
}

void Mesh::AdjusteSizeToAngle(int orientation) {
    mSize = mOriginalSize;
    const Heading& heading = HEADINGS[static_cast<std::size_t>(orientation - 1)];
    if (heading.x == 0) std::swap(mSize._x, mSize._y);
}

}  // namespace framework

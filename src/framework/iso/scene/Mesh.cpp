#include "framework/iso/scene/Mesh.hpp"

#include "platform/display/Image.hpp"

namespace framework {

void Mesh::Show(const ScenePicture& picture) {
    Hide();
    mPicture = picture;
    mScreenBounds = picture.Bounds();
    const platform::Rectangle frame{0, 0, picture.area.width, picture.area.height};
    mVisual = platform::Make<platform::Image>(
        std::make_shared<platform::Texture>(picture.page, picture.area, frame));
    mVisual->SetPosition(mScreenBounds.x, mScreenBounds.y);
    AddChildAt(mVisual, 0);
}

void Mesh::Hide() {
    if (mVisual) mVisual->Discard();
    mVisual.reset();
    mPicture.reset();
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

// A picture.
#pragma once

#include "platform/display/DisplayObject.hpp"

namespace platform {

// Its space begins at the picture's upper left corner, and its size is the texture's, so another
// texture can change the bounds while the scale stays.
class Image : public DisplayObject {
public:
    // Shows the placeholder if there is no texture.
    explicit Image(TexturePointer texture) : mTexture(OrPlaceholder(std::move(texture))) {}

    const TexturePointer& GetTexture() const { return mTexture; }
    void SetTexture(TexturePointer texture) { Change(mTexture, OrPlaceholder(std::move(texture))); }
    // Tints the picture.
    Color GetColor() const { return mColor; }
    void SetColor(Color color) { Change(mColor, color); }

protected:
    Rectangle LocalBounds(const Transform& transform) const override { return transform.Apply(Area()); }
    void Draw(Renderer& renderer, const Transform& toStage, double alpha) override {
        renderer.Draw(*mTexture, Area(), toStage, mColor, alpha);
    }

private:
    Rectangle Area() const { return {0, 0, mTexture->Width(), mTexture->Height()}; }

    // Both ways in go through `OrPlaceholder`, as drawing and measuring use the pointer without a
    // check for null.
    TexturePointer mTexture;
    Color mColor = WHITE;
};

}  // namespace platform

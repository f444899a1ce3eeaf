// A picture that keeps its borders when it is stretched: its corners keep their size, its sides grow in one
// direction, its middle in both.
#pragma once

#include "platform/display/Box.hpp"

namespace platform {

class SlicedImage : public Box {
public:
    // The grid is the rectangle of the middle, in the texture's own size.
    static std::shared_ptr<SlicedImage> MakeNineSlice(TexturePointer texture, const Rectangle& grid);
    // Stretches the picture in one direction only. The regions are the sizes of the first border and of the
    // middle.
    static std::shared_ptr<SlicedImage> MakeHorizontal(TexturePointer texture, double first, double second);
    static std::shared_ptr<SlicedImage> MakeVertical(TexturePointer texture, double first, double second);

    SlicedImage(TexturePointer texture, const Rectangle& grid);

    // Shows another texture, in the same size and with the same grid.
    void SetTexture(TexturePointer texture) { Change(mTexture, OrPlaceholder(std::move(texture))); }
    void SetColor(Color color) { Change(mColor, color); }

protected:
    void Draw(Renderer& renderer, const Transform& toStage, double alpha) override;

private:
    TexturePointer mTexture;
    Rectangle mGrid;
    Color mColor = WHITE;
};

}  // namespace platform

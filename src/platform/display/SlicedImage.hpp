// A picture that keeps its borders when it is stretched: its corners keep their size, its sides grow in one
// direction, its middle in both.
#pragma once

#include <array>

#include "platform/display/DisplayObject.hpp"

namespace platform {

class SlicedImage : public DisplayObject {
public:
    // The grid is the middle, in the texture's own size.
    static std::shared_ptr<SlicedImage> MakeNineSlice(TexturePointer texture, const Rectangle& grid);
    // Stretches in one direction only. The regions are the sizes of the first border and of the middle.
    static std::shared_ptr<SlicedImage> MakeHorizontal(TexturePointer texture, double first, double second);
    static std::shared_ptr<SlicedImage> MakeVertical(TexturePointer texture, double first, double second);

    SlicedImage(TexturePointer texture, const Rectangle& grid);

    // Lay the picture out anew, instead of scaling it.
    void SetWidth(double width) override { Change(mWidth, width / ScaleX()); }
    void SetHeight(double height) override { Change(mHeight, height / ScaleY()); }
    void SetTexture(TexturePointer texture);
    void SetColor(Color color) { Change(mColor, color); }

protected:
    Rectangle LocalBounds(const Transform& transform) const override {
        return transform.Apply(Rectangle{0, 0, mWidth, mHeight});
    }
    void Draw(Renderer& renderer, const Transform& toStage, double alpha) override;

private:
    Rectangle mGrid;
    std::array<TexturePointer, 9> mParts;  // row by row; null where there is nothing
    double mTextureWidth = 0;
    double mTextureHeight = 0;
    double mWidth;
    double mHeight;
    Color mColor = WHITE;
};

}  // namespace platform

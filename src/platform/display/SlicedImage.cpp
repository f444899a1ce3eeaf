#include "platform/display/SlicedImage.hpp"

namespace platform {

namespace {

using Cuts = std::array<double, 4>;

// Where the three parts of one direction begin and end. Borders shrink only when there is no room for them.
Cuts CutLength(double length, double first, double last) {
    const double shrink = std::min(1.0, length / std::max(first + last, 1e-9));
    return {0, first * shrink, length - last * shrink, length};
}

void Inset(double& begin, double& length) {
    const double inset = std::min(0.5, length / 4);
    begin += inset;
    length -= 2 * inset;
}

}  // namespace

SlicedImage::SlicedImage(TexturePointer texture, const Rectangle& grid) : mGrid(grid) {
    SetTexture(std::move(texture));
    mWidth = mTextureWidth;
    mHeight = mTextureHeight;
}

std::shared_ptr<SlicedImage> SlicedImage::MakeNineSlice(TexturePointer texture, const Rectangle& grid) {
    return Make<SlicedImage>(std::move(texture), grid);
}

std::shared_ptr<SlicedImage> SlicedImage::MakeHorizontal(TexturePointer texture, double first, double second) {
    const double height = texture ? texture->Height() : 0;
    return Make<SlicedImage>(std::move(texture), Rectangle{first, 0, second, height});
}

std::shared_ptr<SlicedImage> SlicedImage::MakeVertical(TexturePointer texture, double first, double second) {
    const double width = texture ? texture->Width() : 0;
    return Make<SlicedImage>(std::move(texture), Rectangle{0, first, width, second});
}

void SlicedImage::SetTexture(TexturePointer texture) {
    if (!texture) texture = PlaceholderTexture();
    Changed();
    mTextureWidth = texture->Width();
    mTextureHeight = texture->Height();
    const Rectangle grid = mGrid.Intersect({0, 0, mTextureWidth, mTextureHeight});
    const Cuts columns{0, grid.x, grid.Right(), mTextureWidth};
    const Cuts rows{0, grid.y, grid.Bottom(), mTextureHeight};
    for (std::size_t i = 0; i < mParts.size(); ++i) {
        const std::size_t column = i % 3;
        const std::size_t row = i / 3;
        Rectangle part{columns[column], rows[row], columns[column + 1] - columns[column],
                       rows[row + 1] - rows[row]};
        // A stretched part begins in the middle of its first pixel: the border's colour would bleed into it.
        if (column == 1) Inset(part.x, part.width);
        if (row == 1) Inset(part.y, part.height);
        mParts[i] = part.IsEmpty() ? nullptr : texture->Cut(part);
    }
}

void SlicedImage::Draw(Renderer& renderer, const Transform& toStage, double alpha) {
    const Cuts columns = CutLength(mWidth, mGrid.x, std::max(mTextureWidth - mGrid.Right(), 0.0));
    const Cuts rows = CutLength(mHeight, mGrid.y, std::max(mTextureHeight - mGrid.Bottom(), 0.0));
    for (std::size_t i = 0; i < mParts.size(); ++i) {
        const std::size_t column = i % 3;
        const std::size_t row = i / 3;
        if (mParts[i])
            renderer.Draw(*mParts[i],
                          {columns[column], rows[row], columns[column + 1] - columns[column], rows[row + 1] - rows[row]},
                          toStage, mColor, alpha);
    }
}

}  // namespace platform

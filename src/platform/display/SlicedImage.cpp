#include "platform/display/SlicedImage.hpp"

#include <algorithm>
#include <array>

namespace platform {

namespace {

// One of the three parts of a picture's width or height: where it lies in the texture, and where it is shown.
struct Part {
    double from;
    double length;
    double to;
    double shownLength;
};

// Cuts a length into border, middle and border. The borders shrink only when there is no room for them.
std::array<Part, 3> CutLength(double length, double middle, double middleLength, double shownLength) {
    const double first = std::clamp(middle, 0.0, length);
    const double last = std::clamp(length - middle - middleLength, 0.0, length - first);
    const double shrink = std::min(1.0, shownLength / std::max(first + last, 1e-9));
    const double shownFirst = first * shrink;
    const double shownLast = last * shrink;
    std::array<Part, 3> parts{
        {{0, first, 0, shownFirst},
         {first, length - first - last, shownFirst, shownLength - shownFirst - shownLast},
         {length - last, last, shownLength - shownLast, shownLast}}};
    // A stretched middle begins in the middle of its first pixel: the border's colour would bleed into it.
    if (parts[1].shownLength > parts[1].length) {
        const double inset = std::min(0.5, parts[1].length / 4);
        parts[1].from += inset;
        parts[1].length -= 2 * inset;
    }
    return parts;
}

}  // namespace

SlicedImage::SlicedImage(TexturePointer texture, const Rectangle& grid)
    : Box(OrPlaceholder(texture)->Width(), OrPlaceholder(texture)->Height()),
      mTexture(OrPlaceholder(std::move(texture))),
      mGrid(grid) {}

std::shared_ptr<SlicedImage> SlicedImage::MakeNineSlice(TexturePointer texture, const Rectangle& grid) {
    return Make<SlicedImage>(std::move(texture), grid);
}

std::shared_ptr<SlicedImage> SlicedImage::MakeHorizontal(TexturePointer texture, double first,
                                                         double second) {
    const double height = texture ? texture->Height() : 0;
    return Make<SlicedImage>(std::move(texture), Rectangle{first, 0, second, height});
}

std::shared_ptr<SlicedImage> SlicedImage::MakeVertical(TexturePointer texture, double first, double second) {
    const double width = texture ? texture->Width() : 0;
    return Make<SlicedImage>(std::move(texture), Rectangle{0, first, width, second});
}

void SlicedImage::Draw(Renderer& renderer, const Transform& toStage, double alpha) {
    for (const Part& row : CutLength(mTexture->Height(), mGrid.y, mGrid.height, BoxHeight()))
        for (const Part& column : CutLength(mTexture->Width(), mGrid.x, mGrid.width, BoxWidth())) {
            const Rectangle area{column.to, row.to, column.shownLength, row.shownLength};
            const Rectangle part{column.from, row.from, column.length, row.length};
            if (area.IsEmpty() || part.IsEmpty()) continue;
            renderer.Draw(mTexture->Cut(part), area, toStage, mColor, alpha);
        }
}

}  // namespace platform

// A page that is painted on, pixel by pixel. It keeps its pixels in memory; only what has changed goes to the
// device, and is seen when something on the stage next changes.
//
// Places and areas are rounded to whole pixels. What lies outside of the page is left out.
#pragma once

#include <optional>

#include "platform/display/PicturePage.hpp"

namespace platform {

class Canvas : public PicturePage {
public:
    // 0xAARRGGBB, with colours that are multiplied by their opacity.
    using Pixel = std::uint32_t;
    static constexpr Pixel CLEAR = 0;

    explicit Canvas(Pixels pixels) : PicturePage(std::move(pixels), Keep::PIXELS) {}
    // Makes a canvas that is transparent everywhere.
    Canvas(int width, int height) : Canvas(MakePixels(width, height)) {}

    Rectangle Area() const { return {0, 0, static_cast<double>(Width()), static_cast<double>(Height())}; }
    // `CLEAR` for any place outside.
    Pixel PixelAt(int x, int y) const;

    void Fill(const Rectangle& area, Pixel pixel);
    // Moves everything. What it uncovers keeps its old pixels.
    void Shift(int x, int y);
    // Puts an area of another canvas here in place of what was there.
    void Copy(const Canvas& picture, const Rectangle& area, Point place);

    struct DrawOptions {
        std::optional<Rectangle> area;  // the part of the picture that is drawn; without one, all of it
        std::optional<Rectangle> clip;  // the part of this canvas that may be painted; without one, all of it
        bool isMirrored = false;        // swaps left and right, within the same place
        int brightness = 0;             // what red, green and blue gain or lose, of 255
    };
    // Draws another canvas over what is there.
    void Draw(const Canvas& picture, Point place, const DrawOptions& options);
    void Draw(const Canvas& picture, Point place) { Draw(picture, place, {}); }
    // Draws a whole texture over what is there, within a clip. Nothing is drawn unless the texture's page is
    // a canvas, too.
    void Draw(const Texture& texture, Point place, const Rectangle& clip);
};

}  // namespace platform

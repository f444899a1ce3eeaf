/*
 * Paints on surfaces held in memory, with four bytes to a pixel and colours multiplied by their
 * opacity. Areas are first rounded to whole pixels; filling and copying are left to SDL, while
 * drawing one canvas over another is done here row by row, because it can mirror and change
 * brightness. The methods that paint report the changed area through MarkPainted at their end, and
 * new ones must do the same for the change to be passed on.
 */
#include "platform/display/Canvas.hpp"

#include <algorithm>
#include <array>
#include <cstring>

#include "platform/base/Numbers.hpp"

namespace platform {

namespace {

constexpr int PARTS = 4;  // red, green, blue and opacity, a byte each
constexpr int OPACITY = 3;

int Round(double value) { return static_cast<int>(RoundHalfUp(value)); }

// Rounds the edges and not the size, so that neighbouring areas meet without a gap. An area from
// 0.4 to 1.6 covers pixels 0 and 1, and one that begins at 1.6 starts at pixel 2.
SDL_Rect ToPixels(const Rectangle& area) {
    const int left = Round(area.x), top = Round(area.y);
    return {left, top, Round(area.Right()) - left, Round(area.Bottom()) - top};
}

// Steps down by the pitch, since a row may take more bytes than its pixels need. Does no check:
// the place must lie within the surface.
Uint8* PixelsAt(const SDL_Surface& surface, int x, int y) {
    return static_cast<Uint8*>(surface.pixels) + y * surface.pitch + x * PARTS;
}

// Divides by 255 and rounds, for whatever two bytes give when multiplied.
int Part(int product) { return (product + 128 + ((product + 128) >> 8)) >> 8; }

// What becomes of each strength of a colour when all get brighter or darker.
class Brightness {
public:
    explicit Brightness(int change) : mChange(change) {
        // Worked out once per drawing, so that opaque pixels need just a look into the table.
        for (int color = 0; color < 256; ++color)
            mOpaque[static_cast<std::size_t>(color)] = static_cast<Uint8>(std::clamp(color + change, 0, 255));
    }

    bool IsNeutral() const { return mChange == 0; }
    Uint8 Opaque(Uint8 color) const { return mOpaque[color]; }
    // A colour that is stronger than its opacity adds light, and stays as it is.
    int Mixed(int color, int opacity) const {
        // The change is scaled by the opacity, as the colours are: a change of 100 at an opacity
        // of 51 adds 20. A colour of 40 would then reach 60, but stops at 51.
        return std::clamp(color + mChange * opacity / 255, 0, std::max(opacity, color));
    }

private:
    int mChange;
    std::array<Uint8, 256> mOpaque;
};

// Adds the pixel to what its opacity leaves of the one below. A colour of 100 with an opacity of
// 128 over 200 gives 100 + 200 * 127 / 255, which is 200. The sum is capped at 255, because a
// colour stronger than its opacity can exceed it.
void DrawOver(Uint8* below, const Uint8* pixel, const Brightness& brightness) {
    const int opacity = pixel[OPACITY];
    const int left = 255 - opacity;
    for (int part = 0; part < OPACITY; ++part)
        below[part] = static_cast<Uint8>(
            std::min(brightness.Mixed(pixel[part], opacity) + Part(below[part] * left), 255));
    below[OPACITY] = static_cast<Uint8>(opacity + Part(below[OPACITY] * left));
}

// `Step` is the way through the picture's row: 1, or -1 for a mirrored one.
template <int Step>
void DrawRow(Uint8* below, const Uint8* pixel, int count, const Brightness& brightness) {
    for (; count > 0; --count, below += PARTS, pixel += Step * PARTS) {
        Uint32 whole;
        std::memcpy(&whole, pixel, PARTS);
        // Tests all four bytes and not the opacity alone: a pixel with colour but no opacity still
        // adds light.
        if (whole == 0) continue;
        if (pixel[OPACITY] != 255) {
            DrawOver(below, pixel, brightness);
        } else if (brightness.IsNeutral()) {
            std::memcpy(below, pixel, PARTS);
        } else {
            for (int part = 0; part < OPACITY; ++part) below[part] = brightness.Opaque(pixel[part]);
            below[OPACITY] = 255;
        }
    }
}

}  // namespace

Canvas::Pixel Canvas::PixelAt(int x, int y) const {
    if (x < 0 || y < 0 || x >= Width() || y >= Height()) return CLEAR;
    const Uint8* const pixel = PixelsAt(GetPixels(), x, y);
    // The casts come before the shifts, as a byte would otherwise become a signed int, too small
    // for an opacity of 255 moved by 24 bits.
    return static_cast<Pixel>(pixel[OPACITY]) << 24 | static_cast<Pixel>(pixel[0]) << 16 |
           static_cast<Pixel>(pixel[1]) << 8 | pixel[2];
}

// Replaces the pixels, opacity included, and blends nothing; filling with CLEAR therefore erases.
void Canvas::Fill(const Rectangle& area, Pixel pixel) {
    const SDL_Rect pixels = ToPixels(area);
    const auto part = [pixel](int shift) { return static_cast<Uint8>(pixel >> shift); };
    SDL_FillRect(&GetPixels(), &pixels,
                 SDL_MapRGBA(GetPixels().format, part(16), part(8), part(0), part(24)));
    MarkPainted(pixels);
}

void Canvas::Shift(int x, int y) {
    const int width = Width() - std::abs(x);
    const int height = Height() - std::abs(y);
    // A shift by the full width or height, or more, changes nothing.
    if (width <= 0 || height <= 0) return;
    const SDL_Surface& pixels = GetPixels();
    for (int i = 0; i < height; ++i) {
        // Begins at the side to which everything moves, so that no row is overwritten before it has moved.
        const int row = y > 0 ? height - 1 - i : i;
        // With a y of 0 a row overlaps itself, which memmove allows. On a canvas 10 wide, an x of
        // 3 moves 7 pixels from column 0 to column 3, and an x of -3 from column 3 to column 0.
        std::memmove(PixelsAt(pixels, std::max(x, 0), row + std::max(y, 0)),
                     PixelsAt(pixels, std::max(-x, 0), row + std::max(-y, 0)),
                     static_cast<std::size_t>(width) * PARTS);
    }
    MarkPainted({0, 0, Width(), Height()});
}

void Canvas::Copy(const Canvas& picture, const Rectangle& area, Point place) {
    const SDL_Rect from = ToPixels(area);
    SDL_Rect to{Round(place.x), Round(place.y), from.w, from.h};
    // Without this mode SDL might blend; now opacity is copied like the colours. The setting stays
    // with the other canvas's surface.
    SDL_SetSurfaceBlendMode(&picture.GetPixels(), SDL_BLENDMODE_NONE);
    // SDL cuts the target down to what it really painted, and that is what gets marked.
    SDL_BlitSurface(&picture.GetPixels(), &from, &GetPixels(), &to);
    MarkPainted(to);
}

void Canvas::Draw(const Canvas& picture, Point place, const DrawOptions& options) {
    // The place is where the corner of the remaining part goes, after the area has been cut to the
    // picture.
    const SDL_Rect from = ToPixels((options.area ? *options.area : picture.Area()).Intersect(picture.Area()));
    const SDL_Rect whole{Round(place.x), Round(place.y), from.w, from.h};
    const SDL_Rect clip = ToPixels((options.clip ? *options.clip : Area()).Intersect(Area()));
    SDL_Rect to;
    if (!SDL_IntersectRect(&whole, &clip, &to)) return;
    const int skipped = to.x - whole.x;
    // If 2 columns of a part 10 wide that starts at 0 are cut off at the left, a plain row starts
    // at column 2. A mirrored one starts at 10 - 1 - 2 = 7 and walks left.
    const int first = options.isMirrored ? from.x + from.w - 1 - skipped : from.x + skipped;
    const Brightness brightness(options.brightness);
    for (int y = to.y; y < to.y + to.h; ++y) {
        Uint8* const below = PixelsAt(GetPixels(), to.x, y);
        const Uint8* const row = PixelsAt(picture.GetPixels(), first, from.y + y - whole.y);
        (options.isMirrored ? DrawRow<-1> : DrawRow<1>)(below, row, to.w, brightness);
    }
    MarkPainted(to);
}

void Canvas::Draw(const Texture& texture, Point place, const Rectangle& clip) {
    const auto* const page = dynamic_cast<const Canvas*>(texture.Page().get());
    if (!page) return;
    // Only the corner of this place is used below; the size comes from the texture's region, so
    // nothing is scaled.
    const Rectangle area = texture.PlaceIn({place.x, place.y, texture.Width(), texture.Height()});
    Draw(*page, {area.x, area.y}, {.area = texture.Region(), .clip = clip});
}

}  // namespace platform

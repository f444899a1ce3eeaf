/*
 * Opens the typeface and paints the title as a pile of the same text, rendered with outlines of
 * different widths. Render gets each sheet of letters from the font library under a lock.
 * PaintTitle then takes only their opacity and gives them colours of its own, from the shadow at
 * the back to the bare face in front.
 */
#include "Type.hpp"

#include <SDL_ttf.h>

#include <mutex>
#include <stdexcept>

#include "picture/PictureFile.hpp"

namespace painter {

namespace {

// Painted letters, of which only the opacity counts.
struct Letters {
    Surface surface;

    float CoverAt(int x, int y) const {
        if (x < 0 || y < 0 || x >= surface->w || y >= surface->h) return 0;
        // Render has converted the surface to RGBA32, so the opacity is the fourth byte of each
        // pixel. Rows are `pitch` bytes apart, which may be more than their pixels need.
        return static_cast<float>(
                   static_cast<const Uint8*>(surface->pixels)[y * surface->pitch + 4 * x + 3]) /
               255;
    }
};

Letters Render(const std::string& text, int size, int edge) {
    static std::mutex library;  // the font library may only be used by one thread at a time
    const std::lock_guard lock(library);
    const Font font = OpenFont(true, size);
    TTF_SetFontOutline(font.get(), edge);
    const Surface rendered(TTF_RenderUTF8_Blended(font.get(), text.c_str(), {255, 255, 255, 255}));
    Surface surface(rendered ? SDL_ConvertSurfaceFormat(rendered.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr);
    if (!surface) throw std::runtime_error(TTF_GetError());
    return {std::move(surface)};
}

}  // namespace

Font OpenFont(bool isBold, int size) {
    if (!TTF_WasInit() && TTF_Init()) throw std::runtime_error(TTF_GetError());
    const std::string path =
        std::string(DRIFTPEAK_FONTS "/YanoneKaffeesatz-") + (isBold ? "Bold" : "Regular") + ".otf";
    Font font(TTF_OpenFont(path.c_str(), size));
    if (!font) throw std::runtime_error(TTF_GetError());
    return font;
}

void MultiplyByOpacity(SDL_Surface& picture) {
    for (int y = 0; y < picture.h; ++y)
        for (int x = 0; x < picture.w; ++x) {
            Uint8* const pixel = static_cast<Uint8*>(picture.pixels) + y * picture.pitch + 4 * x;
            // Whole numbers round down: 200 at an opacity of 128 becomes 100. The opacity itself
            // stays unchanged.
            for (int i = 0; i < 3; ++i) pixel[i] = static_cast<Uint8>(pixel[i] * pixel[3] / 255);
        }
}

void PaintTitle(Canvas& canvas, const std::string& text, const Area& area) {
    const Letters probe = Render(text, 100, 0);
    // The trial at size 100 tells how far the text can grow. If it measures 400 by 120 and the
    // area 800 by 300, the smaller ratio of 2 gives size 200, an edge of 14 and a rim of 5.
    const int size = static_cast<int>(
                  100 * std::min(area.width / probe.surface->w, area.height / probe.surface->h)),
              edge = std::max(size / 14, 1), rim = std::max(size / 36, 1);
    const Letters ink = Render(text, size, edge + rim), brass = Render(text, size, edge),
                  face = Render(text, size, 0);
    const int left = static_cast<int>(area.x + (area.width - face.surface->w) / 2),
              top = static_cast<int>(area.y + (area.height - face.surface->h) / 2), tall = face.surface->h;
    const auto lay = [&](const Letters& letters, int inset, int fall, const auto& colourAt) {
        for (int y = 0; y < letters.surface->h; ++y)
            for (int x = 0; x < letters.surface->w; ++x) {
                // An outline makes the surface larger on all sides. Moving it back by the inset
                // keeps all sheets aligned with the face.
                const int u = left - inset + x, v = top - inset + y + fall;
                if (u < 0 || v < 0 || u >= canvas.width || v >= canvas.height) continue;
                Colour& pixel = canvas.pixels[v * canvas.width + u];
                // The height runs from 0 at the face's top to 1 at its bottom, and beyond both
                // within an outline.
                pixel = Blend(pixel, colourAt(static_cast<float>(y - inset) / static_cast<float>(tall)),
                              letters.CoverAt(x, y));
            }
    };
    const Colour gold = Hex(0xF0B448), paper = Hex(0xFFF8E0);
    // The same ink a little lower, 12 pixels at size 200, makes the shadow.
    lay(ink, edge + rim, size / 16, [&](float) { return INK; });
    lay(ink, edge + rim, 0, [&](float) { return INK; });
    lay(brass, edge, 0, [&](float y) {
        return Blend(Blend(gold, WHITE, 0.6f), Blend(gold, INK, 0.3f), std::clamp(y * 1.4f - 0.2f, 0.f, 1.f));
    });
    // Covers the inner part of the brass: at size 200, 10 of its 14 pixels become ink, and a
    // border of 4 remains.
    const Letters edged = Render(text, size, rim * 2);
    lay(edged, rim * 2, 0, [&](float) { return INK; });
    lay(face, 0, 0,
        [&](float y) { return Blend(paper, Hex(0xFFC04A), std::clamp(y * 2.2f - 0.8f, 0.f, 1.f)); });
}

}  // namespace painter

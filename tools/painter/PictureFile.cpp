/*
 * Carries pictures between a Canvas and a file, through an SDL surface with four bytes to a pixel.
 * A canvas holds colours multiplied by their opacity, but the files hold them plain, so saving
 * divides and loading multiplies.
 */
#include "PictureFile.hpp"

#include <SDL_image.h>

#include <stdexcept>

#include "platform/base/Handle.hpp"

namespace painter {

namespace {

using Surface = platform::Handle<SDL_Surface, SDL_FreeSurface>;

constexpr int JPEG_QUALITY = 90;

// Rows are `pitch` bytes apart, which can be more than four times the width.
Uint8* PixelAt(SDL_Surface& surface, int x, int y) {
    return static_cast<Uint8*>(surface.pixels) + y * surface.pitch + 4 * x;
}

}  // namespace

void SavePicture(const Canvas& canvas, const std::filesystem::path& path) {
    const Surface surface(
        SDL_CreateRGBSurfaceWithFormat(0, canvas.width, canvas.height, 32, SDL_PIXELFORMAT_RGBA32));
    if (!surface) throw std::runtime_error(SDL_GetError());
    bool isOpaque = true;
    for (int y = 0; y < canvas.height; ++y)
        for (int x = 0; x < canvas.width; ++x) {
            const Colour c = canvas.pixels[y * canvas.width + x];
            Uint8* const pixel = PixelAt(*surface, x, y);
            // Undoes the multiplication; the lower bound prevents a division by zero where the
            // canvas is clear.
            const float whole = 1 / std::max(c.opacity, 1e-3f);
            int i = 0;
            // The order must be that of RGBA32, whose bytes are red, green, blue and opacity on
            // any machine. Adding 0.5 rounds: a part of 0.5 becomes 128.
            for (const float part : {c.r * whole, c.g * whole, c.b * whole, c.opacity})
                pixel[i++] = static_cast<Uint8>(std::clamp(part, 0.f, 1.f) * 255 + 0.5f);
            isOpaque &= pixel[3] == 255;
        }
    // Both functions give 0 when they succeed, so anything else is an error.
    if (isOpaque ? IMG_SaveJPG(surface.get(), path.c_str(), JPEG_QUALITY)
                 : IMG_SavePNG(surface.get(), path.c_str()))
        throw std::runtime_error(path.string() + " can't be written: " + IMG_GetError());
}

Canvas LoadPicture(const std::filesystem::path& path) {
    const Surface loaded(IMG_Load(path.c_str()));
    // Files come in many pixel formats, but the loop below needs this one. If loading failed, the
    // conversion is skipped and one check covers both steps.
    const Surface surface(loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0)
                                 : nullptr);
    if (!surface) throw std::runtime_error(path.string() + " can't be read: " + IMG_GetError());
    Canvas canvas(surface->w, surface->h);
    for (int y = 0; y < canvas.height; ++y)
        for (int x = 0; x < canvas.width; ++x) {
            const Uint8* const pixel = PixelAt(*surface, x, y);
            const float opacity = static_cast<float>(pixel[3]) / 255;
            canvas.pixels[y * canvas.width + x] =
                Colour{static_cast<float>(pixel[0]) / 255, static_cast<float>(pixel[1]) / 255,
                       static_cast<float>(pixel[2]) / 255, 1} *
                opacity;
        }
    return canvas;
}

}  // namespace painter

/*
 * Converts between a canvas, whose colours are floats, and SDL surfaces with one byte for each
 * part, and moves those surfaces to and from disk. Both ways use the same layout of red, green,
 * blue and opacity, on which PixelAt relies.
 */
#include "picture/PictureFile.hpp"

#include <SDL_image.h>

#include <algorithm>
#include <stdexcept>

namespace painter {

namespace {

constexpr int JPEG_QUALITY = 90;

// Rows are pitch bytes apart, which can be more than 4 * width. The surface must have four bytes
// for each pixel.
Uint8* PixelAt(SDL_Surface& surface, int x, int y) {
    return static_cast<Uint8*>(surface.pixels) + y * surface.pitch + 4 * x;
}

}  // namespace

Surface MakeSurface(int width, int height) {
    Surface surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
    if (!surface) throw std::runtime_error(SDL_GetError());
    return surface;
}

Surface ToSurface(const Canvas& canvas) {
    Surface surface = MakeSurface(canvas.width, canvas.height);
    for (int y = 0; y < canvas.height; ++y)
        for (int x = 0; x < canvas.width; ++x) {
            const Colour& c = canvas.pixels[y * canvas.width + x];
            Uint8* pixel = PixelAt(*surface, x, y);
            // Adding 0.5 rounds to the nearest byte, as the cast cuts off: 0.5 becomes 128.
            // Without the clamp, a strengthened colour above 1 wouldn't fit into a byte.
            for (const float part : {c.r, c.g, c.b, c.opacity})
                *pixel++ = static_cast<Uint8>(std::clamp(part, 0.f, 1.f) * 255 + 0.5f);
        }
    return surface;
}

void SaveSurface(SDL_Surface& surface, const std::filesystem::path& path) {
    // JPEG can't store opacity, so one pixel below 255 is enough to choose PNG, and it ends the
    // search.
    bool isOpaque = true;
    for (int y = 0; y < surface.h && isOpaque; ++y)
        for (int x = 0; x < surface.w && isOpaque; ++x) isOpaque = PixelAt(surface, x, y)[3] == 255;
    if (isOpaque ? IMG_SaveJPG(&surface, path.c_str(), JPEG_QUALITY) : IMG_SavePNG(&surface, path.c_str()))
        throw std::runtime_error(path.string() + " can't be written: " + IMG_GetError());
}

void SavePicture(const Canvas& canvas, const std::filesystem::path& path) {
    SaveSurface(*ToSurface(canvas), path);
}

Surface LoadSurface(const std::filesystem::path& path) {
    // The converted surface is a new one, so the loaded one is freed here, whatever format the
    // file had.
    const Surface loaded(IMG_Load(path.c_str()));
    Surface surface(loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr);
    if (!surface) throw std::runtime_error(path.string() + " can't be read: " + IMG_GetError());
    return surface;
}

Canvas LoadPicture(const std::filesystem::path& path) {
    const Surface surface = LoadSurface(path);
    Canvas canvas(surface->w, surface->h);
    for (int y = 0; y < canvas.height; ++y)
        for (int x = 0; x < canvas.width; ++x) {
            const Uint8* const pixel = PixelAt(*surface, x, y);
            const auto part = [pixel](int i) { return static_cast<float>(pixel[i]) / 255; };
            canvas.pixels[y * canvas.width + x] = {part(0), part(1), part(2), part(3)};
        }
    return canvas;
}

}  // namespace painter

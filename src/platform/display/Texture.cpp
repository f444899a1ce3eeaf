/*
 * Puts pages on the device and works out which area of a page a texture shows. Upload makes a
 * page's texture once for each device it meets in turn and afterwards only updates it, leaving
 * both steps to the derived page. Textures merely share a page: Cut and PlaceIn calculate with the
 * region and the frame and touch no pixels.
 */
#include "platform/display/Texture.hpp"

#include <SDL_render.h>

#include <string>
#include <utility>

#include "platform/base/Trace.hpp"
#include "platform/display/BlendMode.hpp"
#include "platform/display/PicturePage.hpp"
#include "platform/display/Renderer.hpp"

namespace platform {

void FreePixels::operator()(SDL_Surface* pixels) const { SDL_FreeSurface(pixels); }

Pixels MakePixels(int width, int height) {
    // This format has the bytes in the order red, green, blue, opacity on every platform, which
    // MultiplyByOpacity relies on.
    return Pixels(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
}

// Must run just once on the same pixels, as a second run would darken them again. Adding 127
// rounds to the nearest value: 201 at an opacity of 128 gives 101, not 100.
void MultiplyByOpacity(SDL_Surface& pixels) {
    for (int y = 0; y < pixels.h; ++y) {
        // Steps by the pitch, as a row may be longer than its pixels.
        auto* pixel = static_cast<Uint8*>(pixels.pixels) + y * pixels.pitch;
        for (int x = 0; x < pixels.w; ++x, pixel += 4)
            for (int part = 0; part < 3; ++part)
                pixel[part] = static_cast<Uint8>((pixel[part] * pixel[3] + 127) / 255);
    }
}

void TexturePage::EndOnDevice::operator()(SDL_Texture* texture) const {
    // SDL destroys a renderer's textures along with it, so afterwards the pointer must not be used
    // again.
    if (!device.expired()) SDL_DestroyTexture(texture);
}

SDL_Texture* TexturePage::Upload(const Renderer& renderer) {
    const Device& device = renderer.GetDevice();
    // Compares owners, not addresses, so a new device that happens to lie where an old one was is
    // still recognised as new.
    const bool isKnown = !mDevice.owner_before(device) && !device.owner_before(mDevice);
    if (isKnown && !IsOutdated(renderer)) {
        if (mTexture) Update(*mTexture);
        return mTexture.get();
    }
    // Remembered before the attempt, so that a failure counts as known: later calls return null
    // without trying or logging again, unless the page is outdated.
    mDevice = device;
    mTexture = Create(renderer);
    if (mTexture) {
        SDL_SetTextureBlendMode(mTexture.get(), BlendMode());
        SDL_SetTextureScaleMode(mTexture.get(), SDL_ScaleModeLinear);
    } else {
        Trace(std::string("ERROR - TexturePage --> A picture can't be drawn: ") + SDL_GetError());
    }
    return mTexture.get();
}

// The page is copied, not moved, because the other arguments still read its size.
Texture::Texture(std::shared_ptr<TexturePage> page, double scale)
    : Texture(page, {0, 0, static_cast<double>(page->Width()), static_cast<double>(page->Height())},
              {0, 0, static_cast<double>(page->Width()), static_cast<double>(page->Height())}, scale) {}

Texture::Texture(std::shared_ptr<TexturePage> page, const Rectangle& region, const Rectangle& frame,
                 double scale)
    : mPage(std::move(page)), mRegion(region), mFrame(frame), mScale(scale) {}

// The frame's x is negative where room was cut off on the left. With a frame from -10, 100 wide,
// and a region 80 wide, an area from 0, 200 wide, puts the picture at 20, 160 wide.
Rectangle Texture::PlaceIn(const Rectangle& area) const {
    const double stretchX = area.width / mFrame.width;
    const double stretchY = area.height / mFrame.height;
    return {area.x - mFrame.x * stretchX, area.y - mFrame.y * stretchY, mRegion.width * stretchX,
            mRegion.height * stretchY};
}

Texture Texture::Cut(const Rectangle& part) const {
    // From points to pixels of the region. With a scale of 1, a region at 50, 80 wide, and a frame
    // from -10, the part from 0, 50 wide, is wanted from -10; 40 pixels from 50 are kept, and the
    // new frame again starts at -10.
    const Rectangle wanted{part.x * mScale + mFrame.x, part.y * mScale + mFrame.y, part.width * mScale,
                           part.height * mScale};
    const Rectangle kept = wanted.Intersect({0, 0, mRegion.width, mRegion.height});
    return Texture(mPage, {mRegion.x + kept.x, mRegion.y + kept.y, kept.width, kept.height},
                   {wanted.x - kept.x, wanted.y - kept.y, wanted.width, wanted.height}, mScale);
}

TexturePointer MakeTexture(Pixels pixels, double scale) {
    return std::make_shared<const Texture>(std::make_shared<PicturePage>(std::move(pixels)), scale);
}

TexturePointer PlaceholderTexture() {
    constexpr int SIZE = 32;
    constexpr int CELL = 8;
    static const TexturePointer placeholder = [] {
        Pixels pixels = MakePixels(SIZE, SIZE);
        // Sixteen cells, four in a row: cell 5 lies at 8, 8, and its sum of 2 cells is even, so it
        // is bright.
        for (int i = 0; i < SIZE * SIZE / CELL / CELL; ++i) {
            const SDL_Rect cell{i % (SIZE / CELL) * CELL, i / (SIZE / CELL) * CELL, CELL, CELL};
            const bool isBright = (cell.x + cell.y) / CELL % 2 == 0;
            SDL_FillRect(pixels.get(), &cell,
                         SDL_MapRGBA(pixels->format, isBright ? 255 : 40, 0, isBright ? 200 : 40, 255));
        }
        // This texture lives until the program ends and may meet more than one device, so its
        // pixels are kept.
        return std::make_shared<const Texture>(
            std::make_shared<PicturePage>(std::move(pixels), PicturePage::Keep::PIXELS));
    }();
    return placeholder;
}

}  // namespace platform

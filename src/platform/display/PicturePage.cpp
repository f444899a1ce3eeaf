/*
 * Keeps a picture's pixels in memory and brings them to the device: all of them when the texture
 * is made, afterwards only the rectangle painted since. Paint and MarkPainted gather that
 * rectangle; Create and Update empty it once the pixels are handed over.
 */
#include "platform/display/PicturePage.hpp"

#include <SDL_render.h>

#include "platform/display/Renderer.hpp"

namespace platform {

void PicturePage::Paint(SDL_Surface& picture, int x, int y) {
    SDL_Rect area{x, y, picture.w, picture.h};
    // A surface with opacity is blended by default, which would mix the picture with the old
    // pixels.
    SDL_SetSurfaceBlendMode(&picture, SDL_BLENDMODE_NONE);
    SDL_BlitSurface(&picture, nullptr, mPixels.get(), &area);
    MarkPainted(area);
}

void PicturePage::MarkPainted(const SDL_Rect& area) {
    const SDL_Rect whole{0, 0, Width(), Height()};
    SDL_Rect inside;
    if (!SDL_IntersectRect(&area, &whole, &inside)) return;
    if (SDL_RectEmpty(&mPainted))
        mPainted = inside;
    else
        SDL_UnionRect(&mPainted, &inside, &mPainted);
}

TexturePage::DeviceTexture PicturePage::Create(const Renderer& renderer) {
    if (!mPixels) return {};
    const Device& device = renderer.GetDevice();
    DeviceTexture texture(SDL_CreateTextureFromSurface(device.get(), mPixels.get()), {device});
    if (!texture) return texture;
    mPainted = {};
    if (mKeep == Keep::NOTHING) mPixels.reset();
    return texture;
}

void PicturePage::Update(SDL_Texture& texture) {
    if (SDL_RectEmpty(&mPainted)) return;
    const auto* const pixels = static_cast<const Uint8*>(mPixels->pixels);
    // Counts bytes to the first painted pixel: with a pitch of 400 and 4 bytes a pixel, x 3 and y
    // 2 give 812.
    const int first = mPainted.y * mPixels->pitch + mPainted.x * mPixels->format->BytesPerPixel;
    SDL_UpdateTexture(&texture, &mPainted, pixels + first, mPixels->pitch);
    mPainted = {};
}

}  // namespace platform

#include "platform/display/Texture.hpp"

#include <cstdint>
#include <stdexcept>
#include <string>
#include <utility>

namespace platform {

TexturePage::TexturePage(Pixels pixels, bool isGrowing)
    : mWidth(pixels->w), mHeight(pixels->h), mIsGrowing(isGrowing), mPixels(std::move(pixels)) {}

TexturePage::TexturePage(SDL_Renderer* renderer, int width, int height)
    : mWidth(width),
      mHeight(height),
      mIsPremultiplied(true),
      mTexture(SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height)) {
    if (!mTexture) throw std::runtime_error(std::string("No texture to draw into: ") + SDL_GetError());
    SDL_SetTextureBlendMode(mTexture.get(),
                            SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                                       SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                                       SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD));
}

SDL_Texture* TexturePage::Upload(SDL_Renderer* renderer) {
    if (!mPixels || !mIsChanged) return mTexture.get();
    mIsChanged = false;
    if (mTexture) {
        SDL_UpdateTexture(mTexture.get(), nullptr, mPixels->pixels, mPixels->pitch);
        return mTexture.get();
    }
    mTexture.reset(SDL_CreateTextureFromSurface(renderer, mPixels.get()));
    SDL_SetTextureBlendMode(mTexture.get(), SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(mTexture.get(), SDL_ScaleModeLinear);
    if (!mIsGrowing) mPixels.reset();
    return mTexture.get();
}

SDL_Surface& TexturePage::Change() {
    mIsChanged = true;
    return *mPixels;
}

Texture::Texture(std::shared_ptr<TexturePage> page, double scale)
    : Texture(page, {0, 0, static_cast<double>(page->Width()), static_cast<double>(page->Height())},
              {0, 0, static_cast<double>(page->Width()), static_cast<double>(page->Height())}, scale) {}

Texture::Texture(std::shared_ptr<TexturePage> page, Rectangle region, Rectangle frame, double scale)
    : mPage(std::move(page)), mRegion(region), mFrame(frame), mScale(scale) {}

TexturePointer Texture::Cut(const Rectangle& part) const {
    const Rectangle wanted{part.x * mScale + mFrame.x, part.y * mScale + mFrame.y, part.width * mScale,
                           part.height * mScale};
    const Rectangle kept = wanted.Intersect({0, 0, mRegion.width, mRegion.height});
    return std::make_shared<Texture>(
        mPage, Rectangle{mRegion.x + kept.x, mRegion.y + kept.y, kept.width, kept.height},
        Rectangle{wanted.x - kept.x, wanted.y - kept.y, wanted.width, wanted.height}, mScale);
}

TexturePointer PlaceholderTexture() {
    constexpr int SIZE = 32;
    constexpr int CELL = 8;
    static const TexturePointer placeholder = [] {
        Pixels pixels(SDL_CreateRGBSurfaceWithFormat(0, SIZE, SIZE, 32, SDL_PIXELFORMAT_RGBA32));
        for (int i = 0; i < SIZE * SIZE / CELL / CELL; ++i) {
            const SDL_Rect cell{i % (SIZE / CELL) * CELL, i / (SIZE / CELL) * CELL, CELL, CELL};
            const bool isBright = (cell.x + cell.y) / CELL % 2 == 0;
            SDL_FillRect(pixels.get(), &cell, SDL_MapRGBA(pixels->format, isBright ? 255 : 40, 0, isBright ? 200 : 40, 255));
        }
        return std::make_shared<const Texture>(std::make_shared<TexturePage>(std::move(pixels)));
    }();
    return placeholder;
}

}  // namespace platform

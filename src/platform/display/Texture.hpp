// Pictures on the graphics device: a texture is an area of a page, and pages are shared by all textures cut
// from them.
#pragma once

#include <SDL_render.h>
#include <SDL_surface.h>

#include <memory>

#include "platform/base/Handle.hpp"
#include "platform/display/Geometry.hpp"

namespace platform {

using Pixels = Handle<SDL_Surface, SDL_FreeSurface>;

// One picture, uploaded when it is first drawn.
class TexturePage {
public:
    // A growing page keeps its pixels, and is uploaded again after each change.
    explicit TexturePage(Pixels pixels, bool isGrowing = false);
    // A page that is drawn into.
    TexturePage(SDL_Renderer* renderer, int width, int height);

    int Width() const { return mWidth; }
    int Height() const { return mHeight; }
    SDL_Texture* Upload(SDL_Renderer* renderer);
    // The pixels of a growing page, to be changed now.
    SDL_Surface& Change();
    // What is drawn into a page carries its opacity in its colours too.
    bool IsPremultiplied() const { return mIsPremultiplied; }

private:
    int mWidth;
    int mHeight;
    bool mIsPremultiplied = false;
    bool mIsGrowing = false;
    bool mIsChanged = true;
    Pixels mPixels;
    Handle<SDL_Texture, SDL_DestroyTexture> mTexture;
};

class Texture {
public:
    // The whole page.
    explicit Texture(std::shared_ptr<TexturePage> page, double scale = 1);
    // An area of it, in pixels. A frame, relative to the area, tells how much empty room was cut off around it.
    Texture(std::shared_ptr<TexturePage> page, Rectangle region, Rectangle frame, double scale = 1);

    // With the empty room around the picture.
    double Width() const { return mFrame.width / mScale; }
    double Height() const { return mFrame.height / mScale; }

    TexturePage& Page() const { return *mPage; }
    const std::shared_ptr<TexturePage>& SharedPage() const { return mPage; }
    const Rectangle& Region() const { return mRegion; }
    // Where the region lies when the whole, with its empty room, fills an area.
    Rectangle PlaceIn(const Rectangle& area) const {
        const double stretchX = area.width / mFrame.width;
        const double stretchY = area.height / mFrame.height;
        return {area.x - mFrame.x * stretchX, area.y - mFrame.y * stretchY, mRegion.width * stretchX,
                mRegion.height * stretchY};
    }
    // Cuts a part out of the width and height; what lies outside of the region is lost.
    std::shared_ptr<const Texture> Cut(const Rectangle& part) const;

private:
    std::shared_ptr<TexturePage> mPage;
    Rectangle mRegion;
    Rectangle mFrame;
    double mScale;  // pixels to a point of the stage
};
using TexturePointer = std::shared_ptr<const Texture>;

// What stands for a missing picture: a small chequered square that nobody overlooks.
TexturePointer PlaceholderTexture();

}  // namespace platform

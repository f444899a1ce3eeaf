// Pictures on the graphics device: a texture is an area of a page, and pages are shared by all textures cut
// from them.
#pragma once

#include <memory>
#include <utility>

#include "platform/display/Geometry.hpp"

// Screens are built on this header, and need no more of SDL than these names.
struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;

namespace platform {

class Renderer;

struct FreePixels {
    void operator()(SDL_Surface* pixels) const;
};
// Red, green, blue and opacity, a byte each. The colours are multiplied by the opacity already. So a pixel
// with colour and no opacity covers nothing: it adds light.
using Pixels = std::unique_ptr<SDL_Surface, FreePixels>;
Pixels MakePixels(int width, int height);
// For pixels whose colours are as they would be without any transparency.
void MultiplyByOpacity(SDL_Surface& pixels);

using Device = std::shared_ptr<SDL_Renderer>;

// What lies on the graphics device. Pages come there when they are first drawn.
class TexturePage {
public:
    TexturePage(int width, int height) : mWidth(width), mHeight(height) {}
    virtual ~TexturePage() = default;

    // The page's size, in the unit in which textures are cut from it.
    int Width() const { return mWidth; }
    int Height() const { return mHeight; }
    // The page as it is now; null, and logged once, when the device can't take it.
    SDL_Texture* Upload(const Renderer& renderer);

    // The same picture, half as wide and high, for when it is drawn small. Null unless it was given one.
    const std::shared_ptr<TexturePage>& Half() const { return mHalf; }
    void SetHalf(std::shared_ptr<TexturePage> half) { mHalf = std::move(half); }

protected:
    // Textures end with their device, whoever still holds their page.
    struct EndOnDevice {
        std::weak_ptr<SDL_Renderer> device;
        void operator()(SDL_Texture* texture) const;
    };
    using DeviceTexture = std::unique_ptr<SDL_Texture, EndOnDevice>;

    virtual DeviceTexture Create(const Renderer& renderer) = 0;
    // True when the texture that lies on the device must be made anew.
    virtual bool IsOutdated(const Renderer&) const { return false; }
    // Brings the texture on the device up to date.
    virtual void Update(SDL_Texture&) {}

private:
    int mWidth;
    int mHeight;
    std::shared_ptr<TexturePage> mHalf;
    DeviceTexture mTexture;
    std::weak_ptr<SDL_Renderer> mDevice;  // the device on which the page is, or could not be put
};

class Texture {
public:
    // The whole page. The scale is that of pixels to a point of the stage.
    explicit Texture(std::shared_ptr<TexturePage> page, double scale = 1);
    // An area of the page, in pixels. The frame tells of empty room that was cut off around the picture; it
    // is relative to the area.
    Texture(std::shared_ptr<TexturePage> page, const Rectangle& region, const Rectangle& frame,
            double scale = 1);

    // How many pixels make a point of the stage.
    double Scale() const { return mScale; }
    // The size with the empty room around the picture.
    double Width() const { return mFrame.width / mScale; }
    double Height() const { return mFrame.height / mScale; }

    const std::shared_ptr<TexturePage>& Page() const { return mPage; }
    const Rectangle& Region() const { return mRegion; }
    // Where the picture lies when the whole texture, with its empty room, fills an area.
    Rectangle PlaceIn(const Rectangle& area) const;
    // Cuts out a part, given as parts of the width and height.
    Texture Cut(const Rectangle& part) const;

private:
    std::shared_ptr<TexturePage> mPage;
    Rectangle mRegion;
    Rectangle mFrame;
    double mScale;
};
using TexturePointer = std::shared_ptr<const Texture>;

// A texture of pixels, which are given up once they are on the device.
TexturePointer MakeTexture(Pixels pixels, double scale = 1);

// What stands for a missing picture: a small chequered square that nobody overlooks.
TexturePointer PlaceholderTexture();
inline TexturePointer OrPlaceholder(TexturePointer texture) {
    return texture ? std::move(texture) : PlaceholderTexture();
}

}  // namespace platform

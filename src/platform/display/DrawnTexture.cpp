#include "platform/display/DrawnTexture.hpp"

#include <SDL_render.h>

#include <cmath>
#include <stdexcept>
#include <utility>

#include "platform/display/RenderTarget.hpp"

namespace platform {

namespace {

class DrawnPage : public TexturePage {
public:
    DrawnPage(DisplayPointer object, double width, double height)
        : TexturePage(static_cast<int>(std::ceil(width)), static_cast<int>(std::ceil(height))),
          mObject(std::move(object)) {}

protected:
    DeviceTexture Create(const Renderer& renderer) override {
        mPixelScale = renderer.PixelScale();
        const Device& device = renderer.GetDevice();
        const int width = static_cast<int>(std::ceil(Width() * mPixelScale));
        const int height = static_cast<int>(std::ceil(Height() * mPixelScale));
        DeviceTexture texture(
            SDL_CreateTexture(device.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height),
            {device});
        if (!texture) return texture;
        const RenderTarget target(device.get(), texture.get());
        Renderer inner(device);
        inner.Begin(
            {static_cast<double>(width) / Width(), 0, 0, static_cast<double>(height) / Height(), 0, 0}, 0, 0);
        mObject->Render(inner, {}, 1);
        inner.Finish();
        return texture;
    }
    // In a window that has grown, the old texture would look blurred.
    bool IsOutdated(const Renderer& renderer) const override { return renderer.PixelScale() != mPixelScale; }

private:
    DisplayPointer mObject;
    double mPixelScale = 0;  // pixels to a point, when the texture was drawn
};

}  // namespace

TexturePointer DrawIntoTexture(DisplayPointer object, double width, double height) {
    if (!object || object.use_count() != 1)
        throw std::invalid_argument("Only an object that nobody else holds can be drawn into a texture");
    return std::make_shared<const Texture>(std::make_shared<DrawnPage>(std::move(object), width, height));
}

}  // namespace platform

#include "platform/display/DrawnTexture.hpp"

#include <cmath>
#include <stdexcept>
#include <utility>

namespace platform {

namespace {

class DrawnPage : public TexturePage {
public:
    DrawnPage(DisplayPointer object, double width, double height)
        : TexturePage(static_cast<int>(std::ceil(width)), static_cast<int>(std::ceil(height))),
          mObject(std::move(object)) {}

    // Opacity has been applied to the colours by drawing them on nothing.
    bool IsPremultiplied() const override { return true; }

protected:
    DeviceTexture Create(const Renderer& renderer) override {
        const DisplayPointer object = std::exchange(mObject, nullptr);
        if (!object) return {};
        const Device& device = renderer.GetDevice();
        const int width = static_cast<int>(std::ceil(Width() * renderer.PixelScale()));
        const int height = static_cast<int>(std::ceil(Height() * renderer.PixelScale()));
        DeviceTexture texture(
            SDL_CreateTexture(device.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height),
            {device});
        if (!texture) return texture;
        SDL_SetTextureScaleMode(texture.get(), SDL_ScaleModeLinear);
        SDL_SetTextureBlendMode(
            texture.get(),
            SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                       SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                       SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD));

        const Target target(device.get(), texture.get());
        Renderer inner(device);
        inner.Begin(
            {static_cast<double>(width) / Width(), 0, 0, static_cast<double>(height) / Height(), 0, 0}, 0, 0);
        object->Render(inner, {}, 1);
        inner.Finish();
        return texture;
    }

private:
    // Draws into a texture instead, for as long as it lives: in the middle of whatever was being drawn.
    class Target {
    public:
        Target(SDL_Renderer* device, SDL_Texture* target)
            : mDevice(device),
              mOuter(SDL_GetRenderTarget(device)),
              mIsClipped(SDL_RenderIsClipEnabled(device)) {
            SDL_RenderGetClipRect(device, &mClip);
            SDL_SetRenderTarget(device, target);
        }
        ~Target() {
            SDL_SetRenderTarget(mDevice, mOuter);
            SDL_RenderSetClipRect(mDevice, mIsClipped ? &mClip : nullptr);
        }
        Target(const Target&) = delete;
        Target& operator=(const Target&) = delete;

    private:
        SDL_Renderer* mDevice;
        SDL_Texture* mOuter;
        SDL_bool mIsClipped;
        SDL_Rect mClip{};
    };

    DisplayPointer mObject;
};

}  // namespace

TexturePointer DrawIntoTexture(DisplayPointer object, double width, double height) {
    if (!object || object.use_count() != 1)
        throw std::invalid_argument("Only an object that nobody else holds can be drawn into a texture");
    return std::make_shared<const Texture>(std::make_shared<DrawnPage>(std::move(object), width, height));
}

}  // namespace platform

/*
 * Draws display objects into textures instead of the window. Both ways lead through `DrawPixels`,
 * which sets up a target and a renderer and lets a callback draw. A page keeps its object, to draw
 * it whenever its texture is created; a copy draws at once and reads the pixels back.
 */
#include "platform/display/DrawnTexture.hpp"

#include <SDL_render.h>

#include <cmath>
#include <stdexcept>
#include <utility>

#include "platform/display/Canvas.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "platform/display/RenderTarget.hpp"

namespace platform {

namespace {

class ObjectPage : public DrawnPage {
public:
    ObjectPage(DisplayPointer object, double width, double height)
        : DrawnPage(static_cast<int>(std::ceil(width)), static_cast<int>(std::ceil(height))),
          mObject(std::move(object)) {}

protected:
    DeviceTexture Create(const Renderer& renderer) override {
        mPixelScale = renderer.PixelScale();
        const int width = static_cast<int>(std::ceil(Width() * mPixelScale));
        const int height = static_cast<int>(std::ceil(Height() * mPixelScale));
        // The scale comes from the rounded size, so that the page fills the texture to its edge:
        // 101 points at 1.5 make 152 pixels, and a scale of 152 / 101.
        return DrawPixels(
            renderer.GetDevice(), width, height,
            {static_cast<double>(width) / Width(), 0, 0, static_cast<double>(height) / Height(), 0, 0},
            [this](Renderer& inner) { mObject->Render(inner, {}, 1); });
    }
    // In a window that has grown, the old texture would look blurred.
    bool IsOutdated(const Renderer& renderer) const override { return renderer.PixelScale() != mPixelScale; }

private:
    DisplayPointer mObject;
    double mPixelScale = 0;  // pixels to a point, when the texture was drawn
};

}  // namespace

TexturePage::DeviceTexture DrawnPage::DrawPixels(const Device& device, int width, int height,
                                                 const Transform& toPixels,
                                                 const std::function<void(Renderer&)>& draw) {
    DeviceTexture texture(
        SDL_CreateTexture(device.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height),
        {device});
    if (!texture) return texture;
    // Stays in scope past `Finish`, so that everything is drawn while the texture is the target.
    const RenderTarget target(device.get(), texture.get());
    Renderer inner(device);
    inner.Begin(toPixels, 0, 0);
    draw(inner);
    inner.Finish();
    return texture;
}

TexturePointer DrawIntoTexture(DisplayPointer object, double width, double height) {
    // The caller has to move its pointer in: a copy kept outside, or a parent that holds the
    // object, makes the count 2.
    if (!object || object.use_count() != 1)
        throw std::invalid_argument("Only an object that nobody else holds can be drawn into a texture");
    return std::make_shared<const Texture>(std::make_shared<ObjectPage>(std::move(object), width, height));
}

std::shared_ptr<Canvas> CopyAsBitmapData(DisplayObject& object, const Renderer& renderer,
                                         const std::optional<Rectangle>& clip) {
    const int width = static_cast<int>(std::ceil(object.Width()));
    const int height = static_cast<int>(std::ceil(object.Height()));
    const Transform parentToStage = object.Parent() ? object.Parent()->TransformTo(nullptr) : Transform();
    // Rendering goes through the stage's space, in which clips are given, and the inverse takes it
    // back. With a parent at x 300 and the object at 10, it is drawn at 310 and lands on pixel 10.
    const auto texture = DrawnPage::DrawPixels(renderer.GetDevice(), width, height, parentToStage.Inverse(),
                                               [&](Renderer& inner) {
                                                   if (clip) inner.SetClip(parentToStage.Apply(*clip));
                                                   object.Render(inner, parentToStage, 1);
                                               });
    // SDL makes no texture with a width or height of 0, so an object without size ends here.
    Pixels pixels = texture ? MakePixels(width, height) : nullptr;
    if (!pixels) return nullptr;

    SDL_Renderer* const device = renderer.GetDevice().get();
    // The target set in `DrawPixels` went out of scope there, and SDL reads from the current one.
    const RenderTarget target(device, texture.get());
    if (SDL_RenderReadPixels(device, nullptr, pixels->format->format, pixels->pixels, pixels->pitch) != 0)
        return nullptr;
    return std::make_shared<Canvas>(std::move(pixels));
}

}  // namespace platform

// What is drawn once into a texture, and from then on costs no more than any picture.
#pragma once

#include <functional>

#include "platform/display/DisplayObject.hpp"

namespace platform {

class Canvas;

// A page on which the game draws by itself.
class DrawnPage : public TexturePage {
public:
    // Makes a texture of this size in pixels, and shows on it what is drawn through this transform.
    static DeviceTexture DrawPixels(const Device& device, int width, int height, const Transform& toPixels,
                                    const std::function<void(Renderer&)>& draw);

protected:
    using TexturePage::TexturePage;
};

// Draws an object, as it lies in a space of this size, into a texture. It takes the object over and draws it
// when the texture is first shown, and again when the window has changed its size. One that somebody else
// still holds, and could change meanwhile, is refused with an exception.
//
//     DrawIntoTexture(Make<TextField>(200, 40, text), 200, 40)
TexturePointer DrawIntoTexture(DisplayPointer object, double width, double height);

// The pixels of an object as it looks now, alone, with the device of this renderer. The picture begins where
// the object's parent does, and is as large as the object; with a clip, the rest of it stays clear. Null if
// there is nothing to see.
std::shared_ptr<Canvas> CopyAsBitmapData(DisplayObject& object, const Renderer& renderer,
                                         const std::optional<Rectangle>& clip = std::nullopt);

}  // namespace platform

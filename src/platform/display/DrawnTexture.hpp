// Display objects drawn once into a texture, which from then on costs no more than any picture.
#pragma once

#include "platform/display/DisplayObject.hpp"

namespace platform {

// Draws an object, as it lies in a space of this size, into a texture. It takes the object over and draws it
// when the texture is first shown, and again when the window has changed its size. One that somebody else
// still holds, and could change meanwhile, is refused with an exception.
//
//     DrawIntoTexture(Make<TextField>(200, 40, text), 200, 40)
TexturePointer DrawIntoTexture(DisplayPointer object, double width, double height);

}  // namespace platform

// The material that screens are made of: enamel in brass, paper, keys, stars, signs of the elements.
#pragma once

#include "Drawing.hpp"
#include "TextureList.hpp"

namespace painter {

struct Moment {
    bool isPressed = false;
    float time = 0;
};
// False when no such thing is known. Throws when it is described wrongly.
bool DrawPlate(Drawing& drawing, const Layer& layer, const Area& area, const Moment& moment);
// A name like `navy`, or six digits.
Colour ColourOf(const std::string& name);

}  // namespace painter

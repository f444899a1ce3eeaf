// Draws the material that screens are made of: enamel in brass, paper, keys, stars, signs of the elements.
#pragma once

#include "Drawing.hpp"
#include "TextureList.hpp"

namespace painter {

struct Moment {
    bool isPressed = false;
    float time = 0;
};
// Draws what the layer names. False if nothing has this name. Throws if the rest of the layer is wrong.
bool DrawPlate(Drawing& drawing, const Layer& layer, const Area& area, const Moment& moment);
// Knows colours by names like `navy`, or by six digits.
Colour ColourOf(const std::string& name);

}  // namespace painter

// Paints the effects that move in the duel. Light is added to whatever lies below it; smoke and ice cover it.
#pragma once

#include "Drawing.hpp"
#include "TextureList.hpp"

namespace painter {

// Paints an effect at a moment: `time` goes from 0 to 1. `area` is measured in pixels. False if there is no
// effect with the layer's name.
bool PaintEffect(Canvas& canvas, const Layer& layer, const Area& area, float time);

}  // namespace painter

// What moves in the duel. Light is added to whatever lies below it; smoke and ice cover it.
#pragma once

#include "Drawing.hpp"
#include "TextureList.hpp"

namespace painter {

// `area` is measured in pixels, `time` goes from 0 to 1. False when no such effect is known.
bool PaintEffect(Canvas& canvas, const Layer& layer, const Area& area, float time);

}  // namespace painter

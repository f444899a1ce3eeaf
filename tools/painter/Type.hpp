// Letters of the game's typeface, with an edge of ink.
#pragma once

#include <string>

#include "Drawing.hpp"

namespace painter {

// The game's name: large letters that fill the area, which is measured in pixels.
void PaintTitle(Canvas& canvas, const std::string& text, const Area& area);

}  // namespace painter

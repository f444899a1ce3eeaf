// Letters of the game's typeface, with an edge of ink.
#pragma once

#include <SDL_ttf.h>

#include <string>

#include "Drawing.hpp"
#include "picture/PictureFile.hpp"

namespace painter {

using Font = platform::Handle<TTF_Font, TTF_CloseFont>;
// Throws when it is missing. Only one thread at a time may use fonts.
Font OpenFont(bool isBold, int size);
void MultiplyByOpacity(SDL_Surface& picture);

// The game's name: large letters that fill the area, which is measured in pixels.
void PaintTitle(Canvas& canvas, const std::string& text, const Area& area);

}  // namespace painter

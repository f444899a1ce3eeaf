// Paints letters of the game's typeface, with an edge of ink.
#pragma once

#include <SDL_ttf.h>

#include <string>

#include "Drawing.hpp"
#include "picture/PictureFile.hpp"

namespace painter {

using Font = platform::Handle<TTF_Font, TTF_CloseFont>;
// Throws if the font is missing. Only one thread at a time may use fonts.
Font OpenFont(bool isBold, int size);
void MultiplyByOpacity(SDL_Surface& picture);

// Paints the game's name in large letters that fill the area, which is measured in pixels.
void PaintTitle(Canvas& canvas, const std::string& text, const Area& area);

}  // namespace painter

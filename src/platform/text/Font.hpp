// The letters of a font. Sizes and places are in points of the stage.
#pragma once

#include "platform/display/Texture.hpp"

namespace platform {

struct Glyph {
    TexturePointer texture;  // null for a space
    // Of the texture, from the pen at the top of the line.
    Rectangle area;
};

class Font {
public:
    virtual ~Font() = default;
    // From one line to the next.
    virtual double LineHeight(double size) const = 0;
    // The part of it that only keeps lines apart: the last one ends without.
    virtual double LineGap(double) const { return 0; }
    virtual double Baseline(double size) const = 0;
    // How far a letter moves the pen, with the one that follows it; 0 for none.
    virtual double Advance(char32_t letter, char32_t next, double size, bool isBold) = 0;
    // The picture of a letter, as sharp as a device with so many pixels to a point can show it.
    virtual Glyph GetGlyph(char32_t letter, double size, bool isBold, double pixelScale) = 0;
};

}  // namespace platform

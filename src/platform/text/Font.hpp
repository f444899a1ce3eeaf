// The letters of a font. Sizes and places are in points of the stage.
#pragma once

#include "platform/display/Texture.hpp"

namespace platform {

struct Glyph {
    TexturePointer texture;  // null for a space
    // The texture's place, relative to the pen at the top of the line.
    Rectangle area;
};

class Font {
public:
    virtual ~Font() = default;
    // The distance from one line to the next.
    virtual double LineHeight(double size) const = 0;
    // The part of the line height that only keeps lines apart: the last line ends without it.
    virtual double LineGap(double) const { return 0; }
    virtual double Baseline(double size) const = 0;
    // How far a letter moves the pen. The next letter counts too, as some pairs stand closer; 0 means that
    // there is none.
    virtual double Advance(char32_t letter, char32_t next, double size, bool isBold) = 0;
    // The picture of a letter, as sharp as a device with so many pixels to a point can show it.
    virtual Glyph GetGlyph(char32_t letter, double size, bool isBold, double pixelScale) = 0;

    // Whether the font draws edges. Where it doesn't, copies of the letter itself are put around it.
    virtual bool HasEdges() const { return false; }
    // The same picture, grown by so many points on all sides, to be seen around the letter from below it.
    virtual Glyph GetEdge(char32_t, double, bool, double, double /* thickness */) { return {}; }
};

}  // namespace platform

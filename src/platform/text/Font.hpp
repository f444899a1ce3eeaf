// The letters of a font. Sizes and places are in points of the stage.
#pragma once

#include <SDL_ttf.h>

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "platform/base/Handle.hpp"
#include "platform/display/PicturePage.hpp"
#include "platform/record/Value.hpp"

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

// A font drawn beforehand: an AngelCode description with one page. Other sizes are scaled.
class BitmapFont : public Font {
public:
    // From the XML form; null when it describes no letter.
    static std::shared_ptr<BitmapFont> Read(const ByteArray& description, const TexturePointer& page);

    double LineHeight(double size) const override { return mLineHeight * size / mSize; }
    double Baseline(double size) const override { return mBaseline * size / mSize; }
    double Advance(char32_t letter, char32_t next, double size, bool isBold) override;
    Glyph GetGlyph(char32_t letter, double size, bool isBold, double pixelScale) override;

private:
    struct Character {
        TexturePointer texture;
        Rectangle area;
        double advance;
    };
    const Character* Find(char32_t letter) const;

    double mSize = 1;
    double mLineHeight = 1;
    double mBaseline = 1;
    std::map<char32_t, Character> mCharacters;
    std::map<std::pair<char32_t, char32_t>, double> mKernings;
};

// A TrueType or OpenType font, drawn in each size that is asked for. Very large letters are scaled up.
class VectorFont : public Font {
public:
    // Null when the content is no font.
    static std::shared_ptr<VectorFont> Read(ByteArray content);

    double LineHeight(double size) const override;
    double LineGap(double size) const override;
    double Baseline(double size) const override;
    double Advance(char32_t letter, char32_t next, double size, bool isBold) override;
    Glyph GetGlyph(char32_t letter, double size, bool isBold, double pixelScale) override;

private:
    using Face = Handle<TTF_Font, TTF_CloseFont>;

    // The letters drawn in one size, on pages that fill up row by row.
    struct Drawn {
        Face face;
        std::map<char32_t, Glyph> glyphs;  // in pixels
        std::shared_ptr<PicturePage> page;
        int x = 0;
        int y = 0;
        int rowHeight = 0;
    };

    explicit VectorFont(ByteArray content) : mContent(std::move(content)) {}
    Face Open(int pixelSize, bool isBold) const;
    Drawn& FindDrawn(int pixelSize, bool isBold);
    static Glyph DrawGlyph(Drawn& drawn, char32_t letter);

    ByteArray mContent;
    Face mMeasure[2];  // a large size, plain and bold, from which all others are reckoned
    std::map<std::pair<int, bool>, Drawn> mDrawn;
};

}  // namespace platform

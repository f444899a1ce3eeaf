// A TrueType or OpenType font, drawn in each size that is asked for. Very large letters are scaled up.
#pragma once

#include <SDL_ttf.h>

#include <map>
#include <memory>
#include <utility>

#include "platform/base/Handle.hpp"
#include "platform/display/PicturePage.hpp"
#include "platform/record/Value.hpp"
#include "platform/text/Font.hpp"

namespace platform {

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

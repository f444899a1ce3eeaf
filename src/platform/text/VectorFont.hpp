// A TrueType or OpenType font, drawn in each size that is asked for. Very large letters are scaled up.
//
// Letters of all sizes share a few pages. When these are full, the page whose letters were not needed for the
// longest time goes.
#pragma once

#include <SDL_ttf.h>

#include <cstdint>
#include <list>
#include <memory>
#include <unordered_map>

#include "platform/base/Handle.hpp"
#include "platform/display/PicturePage.hpp"
#include "platform/record/Value.hpp"
#include "platform/text/Font.hpp"

namespace platform {

class VectorFont : public Font {
public:
    // Reads a font from its file's content; null if that is no font. Without a bold font, bold letters are
    // thickened ones.
    static std::shared_ptr<VectorFont> Read(ByteArray content, ByteArray boldContent = {});

    double LineHeight(double size) const override;
    double LineGap(double size) const override;
    double Baseline(double size) const override;
    double Advance(char32_t letter, char32_t next, double size, bool isBold) override;
    Glyph GetGlyph(char32_t letter, double size, bool isBold, double pixelScale) override {
        return FindPicture(letter, size, isBold, pixelScale, 0);
    }
    bool HasEdges() const override { return true; }
    Glyph GetEdge(char32_t letter, double size, bool isBold, double pixelScale, double thickness) override {
        return FindPicture(letter, size, isBold, pixelScale, thickness);
    }

private:
    using Handle = platform::Handle<TTF_Font, TTF_CloseFont>;

    // The plain or the bold font.
    struct Face {
        ByteArray content;
        Handle measure;  // in a large size, from which the measures of all others are reckoned
        Handle drawing;  // in the size in which it was last drawn
    };
    // A page that fills up with letters row by row.
    struct Page {
        std::shared_ptr<PicturePage> picture;
        int x = 0;
        int y = 0;
        int rowHeight = 0;
        std::uint64_t lastUse = 0;
    };
    struct Letter {
        Glyph glyph;           // in pixels
        Page* page = nullptr;  // null for a space
    };

    VectorFont() = default;
    static Face Open(ByteArray content, int style);
    Glyph FindPicture(char32_t letter, double size, bool isBold, double pixelScale, double edge);
    Letter DrawLetter(char32_t letter, int pixelSize, bool isBold, int edge);
    // Finds a page with room at its `x` and `y`.
    Page& FindPage(int width, int height);

    Face mFaces[2];
    std::list<Page> mPages;  // the last one is being filled
    std::unordered_map<std::uint64_t, Letter> mLetters;
    std::uint64_t mUseCount = 0;
};

}  // namespace platform

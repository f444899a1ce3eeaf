/*
 * Draws letters with SDL_ttf once per size and keeps them in shared picture pages. `Read` opens
 * each face twice: the measuring functions scale numbers from a handle of fixed size, while
 * `DrawLetter` sets the other to the size it needs. `FindPicture` looks a letter up in `mLetters`,
 * has it drawn if it is not there, and marks its page as used. `FindPage` goes by those marks when
 * it has to drop a page.
 */
#include "platform/text/VectorFont.hpp"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string>
#include <utility>

namespace platform {

namespace {

constexpr int MEASURE_SIZE = 128;
constexpr int LARGEST_SIZE = 200;
constexpr int PAGE_SIZE = 1024;
// Far more than a screen can show at once.
constexpr std::size_t MOST_PAGES = 8;
constexpr int GAP = 1;  // keeps neighbours out of each other's edges

void StartLibrary() {
    static const int result = TTF_Init();
    if (result != 0) throw std::runtime_error(std::string("No text can be drawn: ") + TTF_GetError());
}

// Packs the edge into bits 16 to 31 and the size into bits 1 to 15. `FindPicture` limits both to
// 200, so they cannot run into each other. A bold letter of 24 pixels without an edge has 24 * 2 +
// 1 = 49 in its lower half.
std::uint64_t KeyOf(char32_t letter, int pixelSize, bool isBold, int edge) {
    return std::uint64_t{letter} << 32 | static_cast<std::uint64_t>(edge) << 16 |
           static_cast<std::uint64_t>(pixelSize) << 1 | isBold;
}

}  // namespace

std::shared_ptr<VectorFont> VectorFont::Read(ByteArray content, ByteArray boldContent) {
    StartLibrary();
    const std::shared_ptr<VectorFont> font(new VectorFont);
    const int boldStyle = boldContent.empty() ? TTF_STYLE_BOLD : TTF_STYLE_NORMAL;
    // The bold face comes first, as it may need a copy of `content`, which the next line moves
    // away.
    font->mFaces[true] = Open(boldContent.empty() ? content : std::move(boldContent), boldStyle);
    font->mFaces[false] = Open(std::move(content), TTF_STYLE_NORMAL);
    const bool isWhole =
        std::ranges::all_of(font->mFaces, [](const Face& face) { return face.measure && face.drawing; });
    return isWhole ? font : nullptr;
}

VectorFont::Face VectorFont::Open(ByteArray content, int style) {
    Face face{.content = std::move(content)};
    for (const auto& [handle, hinting] :
         {std::pair(&face.measure, TTF_HINTING_NONE), std::pair(&face.drawing, TTF_HINTING_LIGHT_SUBPIXEL)}) {
        // The stream reads from `face.content` without copying it, so these bytes must live as
        // long as the handles.
        SDL_RWops* const file =
            SDL_RWFromConstMem(face.content.data(), static_cast<int>(face.content.size()));
        handle->reset(TTF_OpenFontRW(file, 1, MEASURE_SIZE));
        if (!*handle) return {};
        // Unhinted widths grow evenly with the size, so the measuring handle can serve all sizes.
        TTF_SetFontHinting(handle->get(), hinting);
        TTF_SetFontStyle(handle->get(), style);
    }
    return face;
}

// A line skip of 160 in the measured size gives 160 * 16 / 128 = 20 at size 16. Bold text has the
// plain face's lines too.
double VectorFont::LineHeight(double size) const {
    return TTF_FontLineSkip(mFaces[false].measure.get()) * size / MEASURE_SIZE;
}

double VectorFont::LineGap(double size) const {
    return LineHeight(size) - TTF_FontHeight(mFaces[false].measure.get()) * size / MEASURE_SIZE;
}

double VectorFont::Baseline(double size) const {
    return TTF_FontAscent(mFaces[false].measure.get()) * size / MEASURE_SIZE;
}

double VectorFont::Advance(char32_t letter, char32_t next, double size, bool isBold) {
    TTF_Font* const face = mFaces[isBold].measure.get();
    int advance = 0;
    TTF_GlyphMetrics32(face, letter, nullptr, nullptr, nullptr, nullptr, &advance);
    if (next) advance += TTF_GetFontKerningSizeGlyphs32(face, letter, next);
    return advance * size / MEASURE_SIZE;
}

Glyph VectorFont::FindPicture(char32_t letter, double size, bool isBold, double pixelScale, double edge) {
    // Size 12 at scale 2 is drawn with 24 pixels, and `toPoints` is 0.5. Size 300 at scale 1 is
    // drawn with 200, and `toPoints` becomes 1.5 to enlarge it.
    const int pixelSize = std::clamp(static_cast<int>(std::lround(size * pixelScale)), 1, LARGEST_SIZE);
    // A letter shown pixel by pixel is sharp, and nobody sees that it is smaller or larger by a part of a
    // pixel.
    const double toPoints = pixelSize < LARGEST_SIZE ? 1 / pixelScale : size / pixelSize;
    const int edgeSize =
        edge > 0 ? std::clamp(static_cast<int>(std::lround(edge / toPoints)), 1, LARGEST_SIZE) : 0;
    const std::uint64_t key = KeyOf(letter, pixelSize, isBold, edgeSize);
    auto found = mLetters.find(key);
    // Drawing may drop a page and erase its letters from the map, so `found` is set anew from
    // `emplace`.
    if (found == mLetters.end())
        found = mLetters.emplace(key, DrawLetter(letter, pixelSize, isBold, edgeSize)).first;
    const auto& [glyph, page] = found->second;
    if (page) page->lastUse = ++mUseCount;
    const Rectangle& area = glyph.area;
    return {glyph.texture,
            {area.x * toPoints, area.y * toPoints, area.width * toPoints, area.height * toPoints}};
}

VectorFont::Letter VectorFont::DrawLetter(char32_t letter, int pixelSize, bool isBold, int edge) {
    TTF_Font* const face = mFaces[isBold].drawing.get();
    // The size and the outline stay set in the shared handle, so each drawing sets both.
    TTF_SetFontSize(face, pixelSize);
    TTF_SetFontOutline(face, edge);
    const Pixels drawing(TTF_RenderGlyph32_Blended(face, letter, {255, 255, 255, 255}));
    const Pixels pixels(drawing ? SDL_ConvertSurfaceFormat(drawing.get(), SDL_PIXELFORMAT_RGBA32, 0)
                                : nullptr);
    // `FindPage` relies on this: a picture that does not fit an empty page must not reach it.
    if (!pixels || pixels->w + GAP > PAGE_SIZE || pixels->h + GAP > PAGE_SIZE) return {};
    MultiplyByOpacity(*pixels);
    Page& page = FindPage(pixels->w + GAP, pixels->h + GAP);
    page.picture->Paint(*pixels, page.x, page.y);
    const Rectangle region{static_cast<double>(page.x), static_cast<double>(page.y),
                           static_cast<double>(pixels->w), static_cast<double>(pixels->h)};
    page.x += pixels->w + GAP;
    page.rowHeight = std::max(page.rowHeight, pixels->h + GAP);

    // The picture begins at the line's top and the pen, or before them where the letter sticks out.
    int left = 0;
    int top = 0;
    TTF_GlyphMetrics32(face, letter, &left, nullptr, nullptr, &top, nullptr);
    // A letter that rises 30 pixels over the baseline, with an ascent of 26, starts 4 above the
    // line's top.
    const int above = std::max(top - TTF_FontAscent(face), 0);
    return {.glyph = {std::make_shared<Texture>(page.picture, region,
                                                Rectangle{0, 0, region.width, region.height}),
                      {static_cast<double>(std::min(left, 0) - edge), static_cast<double>(-above - edge),
                       region.width, region.height}},
            .page = &page};
}

VectorFont::Page& VectorFont::FindPage(int width, int height) {
    if (!mPages.empty()) {
        Page& page = mPages.back();
        if (page.x + width > PAGE_SIZE) {
            page.x = 0;
            page.y += std::exchange(page.rowHeight, 0);
        }
        if (page.y + height <= PAGE_SIZE) return page;
    }
    if (mPages.size() == MOST_PAGES) {
        // What is still to be drawn with the page's letters holds its picture.
        const auto oldest = std::ranges::min_element(mPages, {}, &Page::lastUse);
        // The letters go before their page, since they point to it. The list leaves the other
        // pages in place, so pointers to them stay valid.
        std::erase_if(mLetters, [&](const auto& entry) { return entry.second.page == &*oldest; });
        mPages.erase(oldest);
    }
    Pixels empty = MakePixels(PAGE_SIZE, PAGE_SIZE);
    return mPages.emplace_back(
        Page{.picture = std::make_shared<PicturePage>(std::move(empty), PicturePage::Keep::PIXELS)});
}

}  // namespace platform

#include "platform/text/VectorFont.hpp"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace platform {

namespace {

constexpr int MEASURE_SIZE = 128;
constexpr int PAGE_SIZE = 512;
constexpr int GAP = 1;  // keeps neighbours out of each other's edges
// Of one size always fit a page.
constexpr int LARGEST_SIZE = 200;
// While a window is pulled larger, every frame needs new sizes.
constexpr std::size_t MOST_SIZES = 64;

void StartLibrary() {
    static const int result = TTF_Init();
    if (result != 0) throw std::runtime_error(std::string("No text can be drawn: ") + TTF_GetError());
}

}  // namespace

std::shared_ptr<VectorFont> VectorFont::Read(ByteArray content) {
    StartLibrary();
    const std::shared_ptr<VectorFont> font(new VectorFont(std::move(content)));
    for (const bool isBold : {false, true}) font->mMeasure[isBold] = font->Open(MEASURE_SIZE, isBold);
    return font->mMeasure[0] ? font : nullptr;
}

VectorFont::Face VectorFont::Open(int pixelSize, bool isBold) const {
    Face face(
        TTF_OpenFontRW(SDL_RWFromConstMem(mContent.data(), static_cast<int>(mContent.size())), 1, pixelSize));
    if (!face) return face;
    TTF_SetFontHinting(face.get(), pixelSize == MEASURE_SIZE ? TTF_HINTING_NONE : TTF_HINTING_LIGHT_SUBPIXEL);
    if (isBold) TTF_SetFontStyle(face.get(), TTF_STYLE_BOLD);
    return face;
}

double VectorFont::LineHeight(double size) const {
    return TTF_FontLineSkip(mMeasure[0].get()) * size / MEASURE_SIZE;
}

double VectorFont::LineGap(double size) const {
    return LineHeight(size) - TTF_FontHeight(mMeasure[0].get()) * size / MEASURE_SIZE;
}

double VectorFont::Baseline(double size) const {
    return TTF_FontAscent(mMeasure[0].get()) * size / MEASURE_SIZE;
}

double VectorFont::Advance(char32_t letter, char32_t next, double size, bool isBold) {
    TTF_Font* const face = mMeasure[isBold].get();
    int advance = 0;
    TTF_GlyphMetrics32(face, letter, nullptr, nullptr, nullptr, nullptr, &advance);
    if (next) advance += TTF_GetFontKerningSizeGlyphs32(face, letter, next);
    return advance * size / MEASURE_SIZE;
}

VectorFont::Drawn& VectorFont::FindDrawn(int pixelSize, bool isBold) {
    const auto found = mDrawn.find({pixelSize, isBold});
    if (found != mDrawn.end()) return found->second;
    if (mDrawn.size() >= MOST_SIZES) mDrawn.clear();
    Drawn& drawn = mDrawn[{pixelSize, isBold}];
    drawn.face = Open(pixelSize, isBold);
    return drawn;
}

Glyph VectorFont::GetGlyph(char32_t letter, double size, bool isBold, double pixelScale) {
    const int pixelSize = std::clamp(static_cast<int>(std::lround(size * pixelScale)), 1, LARGEST_SIZE);
    Drawn& drawn = FindDrawn(pixelSize, isBold);
    const auto [found, isNew] = drawn.glyphs.try_emplace(letter);
    if (isNew) found->second = DrawGlyph(drawn, letter);
    // A letter shown pixel by pixel is sharp, and not seen to be smaller or larger by a part of one.
    const double toPoints = pixelSize < LARGEST_SIZE ? 1 / pixelScale : size / pixelSize;
    const Rectangle& area = found->second.area;
    return {found->second.texture,
            {area.x * toPoints, area.y * toPoints, area.width * toPoints, area.height * toPoints}};
}

Glyph VectorFont::DrawGlyph(Drawn& drawn, char32_t letter) {
    const Pixels drawing(TTF_RenderGlyph32_Blended(drawn.face.get(), letter, {255, 255, 255, 255}));
    const Pixels pixels(drawing ? SDL_ConvertSurfaceFormat(drawing.get(), SDL_PIXELFORMAT_RGBA32, 0)
                                : nullptr);
    if (!pixels || pixels->w + GAP > PAGE_SIZE || pixels->h + GAP > PAGE_SIZE) return {};
    if (drawn.x + pixels->w + GAP > PAGE_SIZE) {
        drawn.x = 0;
        drawn.y += std::exchange(drawn.rowHeight, 0);
    }
    if (!drawn.page || drawn.y + pixels->h + GAP > PAGE_SIZE) {
        drawn.page =
            std::make_shared<PicturePage>(MakePixels(PAGE_SIZE, PAGE_SIZE), PicturePage::Keep::PIXELS);
        drawn.x = drawn.y = drawn.rowHeight = 0;
    }
    MultiplyByOpacity(*pixels);
    drawn.page->Paint(*pixels, drawn.x, drawn.y);
    const Rectangle region{static_cast<double>(drawn.x), static_cast<double>(drawn.y),
                           static_cast<double>(pixels->w), static_cast<double>(pixels->h)};
    drawn.x += pixels->w + GAP;
    drawn.rowHeight = std::max(drawn.rowHeight, pixels->h + GAP);

    // The picture begins at the line's top and the pen, or before them where the letter sticks out.
    int left = 0;
    int top = 0;
    TTF_GlyphMetrics32(drawn.face.get(), letter, &left, nullptr, nullptr, &top, nullptr);
    const int above = std::max(top - TTF_FontAscent(drawn.face.get()), 0);
    return {
        std::make_shared<Texture>(drawn.page, region, Rectangle{0, 0, region.width, region.height}),
        {static_cast<double>(std::min(left, 0)), static_cast<double>(-above), region.width, region.height}};
}

}  // namespace platform

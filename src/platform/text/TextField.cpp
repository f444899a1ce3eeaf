#include "platform/text/TextField.hpp"

#include <algorithm>
#include <cmath>

#include "platform/Runtime.hpp"
#include "platform/text/Fonts.hpp"

namespace platform {

namespace {

// How much a transform scales along an object's own axes. The two differ while a card turns over.
Point ScaleOf(const Transform& transform) {
    return {std::hypot(transform.a, transform.b), std::hypot(transform.c, transform.d)};
}

// The nearest place, in an object's space, that lies on a whole pixel.
double Snap(double place, double pixels) { return std::round(place * pixels) / pixels; }

// Letters are drawn anew for every size in which they are shown. So a text that grows or shrinks takes only a
// few sizes.
double StepUp(double scale) { return std::exp2(std::ceil(std::log2(scale) * 2 - 1e-6) / 2); }

}  // namespace

void TextField::LayOut() {
    mLayout.reset();
    Changed();
}

void TextField::SetText(std::string text) {
    if (text == mText && mRanges.empty()) return;
    mText = std::move(text);
    mRanges.clear();
    LayOut();
}

void TextField::SetFormat(TextFormat format) {
    mFormat = std::move(format);
    LayOut();
}

void TextField::AddRange(const Range& range) {
    mRanges.push_back(range);
    Changed();
}

void TextField::SetRangeColor(std::size_t begin, std::size_t end, Color color) {
    AddRange({begin, end, color, false});
}

void TextField::SetRangeUnderlined(std::size_t begin, std::size_t end) {
    AddRange({begin, end, std::nullopt, true});
}

const TextLayout& TextField::Layout() const {
    auto font = Runtime::Current().fonts.Find(mFormat.font);
    if (!mLayout || font != mFont) {
        mFont = std::move(font);
        TextFormat format = LayoutFormat();
        // Letters with an edge are wider than the font knows, and would close the gaps between words.
        if (mOutline) format.wordGap += 2 * mOutline->thickness;
        mLayout = mFont ? TextLayout::Make(ShownCharacters(), format, *mFont, BoxWidth(), BoxHeight())
                        : TextLayout();
    }
    return *mLayout;
}

void TextField::Draw(Renderer& renderer, const Transform& toStage, double alpha) {
    const Transform place = renderer.SnapToPixels(toStage);
    if (alpha >= 1 || (!mShadow && !mOutline)) return DrawText(renderer, place, alpha);
    // Letters that fade must not let their own outline shine through.
    renderer.DrawTogether(place.Apply(DrawnBounds()), alpha, [&] { DrawText(renderer, place, 1); });
}

Rectangle TextField::DrawnBounds() const {
    double around = Layout().size;  // letters may stick out of their lines
    if (mOutline) around += mOutline->thickness;
    if (mShadow) around += std::max(std::abs(mShadow->x), std::abs(mShadow->y));
    const Rectangle& text = Layout().bounds;
    return {text.x - around, text.y - around, text.width + 2 * around, text.height + 2 * around};
}

void TextField::DrawText(Renderer& renderer, const Transform& place, double alpha) {
    if (mShadow)
        DrawLetters(renderer, place, alpha * mShadow->alpha, {mShadow->x, mShadow->y}, mShadow->color);
    if (mOutline) {
        const double around = mOutline->thickness;
        const double across = around * std::sqrt(0.5);
        for (const Point offset :
             {Point{-around, 0}, Point{around, 0}, Point{0, -around}, Point{0, around},
              Point{-across, -across}, Point{across, -across}, Point{-across, across}, Point{across, across}})
            DrawLetters(renderer, place, alpha, offset, mOutline->color);
    }
    DrawLetters(renderer, place, alpha, {}, std::nullopt);
    DrawLines(renderer, place, alpha);
}

Color TextField::ColorOf(const TextLayout::Letter& letter) const {
    Color color = mFormat.color;
    for (const Range& range : mRanges)
        if (letter.index >= range.begin && letter.index < range.end) color = range.color.value_or(color);
    return color;
}

void TextField::DrawLetters(Renderer& renderer, const Transform& toStage, double alpha, Point offset,
                            std::optional<Color> color) {
    const TextLayout& layout = Layout();
    const double pixelScale = renderer.PixelScale();
    const Point scale = ScaleOf(toStage);
    for (const TextLayout::Letter& letter : layout.letters) {
        if (letter.letter <= U' ') continue;
        const Glyph glyph = mFont->GetGlyph(letter.letter, layout.size, mFormat.isBold,
                                            pixelScale * StepUp(std::max(scale.x, scale.y)));
        if (!glyph.texture) continue;
        // Letters begin on whole pixels, which keeps them sharp.
        renderer.Draw(*glyph.texture,
                      {Snap(letter.x + glyph.area.x + offset.x, pixelScale * scale.x),
                       Snap(letter.y + glyph.area.y + offset.y, pixelScale * scale.y), glyph.area.width,
                       glyph.area.height},
                      toStage, color.value_or(ColorOf(letter)), alpha);
    }
}

void TextField::DrawLines(Renderer& renderer, const Transform& toStage, double alpha) {
    const TextLayout& layout = Layout();
    const double pixels = renderer.PixelScale() * ScaleOf(toStage).y;
    for (const Range& range : mRanges) {
        if (!range.isUnderlined) continue;
        for (const TextLayout::Letter& letter : layout.letters) {
            if (letter.index < range.begin || letter.index >= range.end) continue;
            const double y = letter.y + mFont->Baseline(layout.size) + layout.size / 12;
            renderer.Draw({letter.x, Snap(y, pixels), letter.width, std::max(layout.size / 16, 1 / pixels)},
                          toStage, ColorOf(letter), alpha);
        }
    }
}

}  // namespace platform

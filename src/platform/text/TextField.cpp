#include "platform/text/TextField.hpp"

#include <cmath>

#include "platform/Runtime.hpp"
#include "platform/text/Fonts.hpp"

namespace platform {

TextField::TextField(double width, double height, std::string text, TextFormat format)
    : mWidth(width), mHeight(height), mText(std::move(text)), mFormat(std::move(format)) {}

void TextField::LayOut() {
    mLayout.reset();
    Changed();
}

void TextField::SetText(std::string text) {
    if (text == mText) return;
    mText = std::move(text);
    mRanges.clear();
    LayOut();
}

void TextField::SetFormat(TextFormat format) {
    mFormat = std::move(format);
    LayOut();
}

void TextField::SetWidth(double width) {
    mWidth = width / ScaleX();
    LayOut();
}

void TextField::SetHeight(double height) {
    mHeight = height / ScaleY();
    LayOut();
}

void TextField::SetRangeColor(std::size_t begin, std::size_t end, Color color) {
    mRanges.push_back({begin, end, color, false});
    Changed();
}

void TextField::SetRangeUnderlined(std::size_t begin, std::size_t end) {
    mRanges.push_back({begin, end, std::nullopt, true});
    Changed();
}

void TextField::SetShadow(std::optional<TextShadow> shadow) {
    mShadow = shadow;
    Changed();
}

void TextField::SetOutline(std::optional<TextOutline> outline) {
    mOutline = outline;
    Changed();
}

std::shared_ptr<Font> TextField::FindFont() const { return Runtime::Current().fonts.Find(mFormat.font); }

const TextLayout& TextField::Layout() const {
    if (!mLayout) {
        const auto font = FindFont();
        mLayout = font ? TextLayout::Make(ToCharacters(mText), mFormat, *font, mWidth, mHeight) : TextLayout();
    }
    return *mLayout;
}

void TextField::Draw(Renderer& renderer, const Transform& toStage, double alpha) {
    if (mShadow) DrawLetters(renderer, toStage, alpha * mShadow->alpha, {mShadow->x, mShadow->y}, mShadow->color);
    if (mOutline) {
        const double around = mOutline->thickness;
        const double across = around * std::sqrt(0.5);
        for (const Point offset : {Point{-around, 0}, Point{around, 0}, Point{0, -around}, Point{0, around},
                                   Point{-across, -across}, Point{across, -across}, Point{-across, across},
                                   Point{across, across}})
            DrawLetters(renderer, toStage, alpha, offset, mOutline->color);
    }
    DrawLetters(renderer, toStage, alpha, {}, std::nullopt);
}

void TextField::DrawLetters(Renderer& renderer, const Transform& toStage, double alpha, Point offset,
                            std::optional<Color> color) {
    const auto font = FindFont();
    if (!font) return;
    const TextLayout& layout = Layout();
    const double pixelScale = renderer.PixelScale() * std::hypot(toStage.a, toStage.b);
    // Letters begin on whole pixels, which keeps them sharp.
    const auto snap = [pixelScale](double place) { return std::round(place * pixelScale) / pixelScale; };
    for (const TextLayout::Letter& letter : layout.letters) {
        Color letterColor = mFormat.color;
        bool isUnderlined = false;
        for (const Range& range : mRanges) {
            if (letter.index < range.begin || letter.index >= range.end) continue;
            letterColor = range.color.value_or(letterColor);
            isUnderlined |= range.isUnderlined;
        }
        letterColor = color.value_or(letterColor);
        if (isUnderlined)
            renderer.Draw({letter.x + offset.x, snap(letter.y + font->Baseline(layout.size) + offset.y) + 1,
                           letter.width, std::max(layout.size / 16, 1 / pixelScale)},
                          toStage, letterColor, alpha);
        if (letter.letter == U' ' || letter.letter == U'\n' || letter.letter == U'\r') continue;
        const Glyph glyph = font->GetGlyph(letter.letter, layout.size, mFormat.isBold, pixelScale);
        if (!glyph.texture) continue;
        renderer.Draw(*glyph.texture,
                      {snap(letter.x + glyph.area.x + offset.x), snap(letter.y + glyph.area.y + offset.y),
                       glyph.area.width, glyph.area.height},
                      toStage, letterColor, alpha);
    }
}

}  // namespace platform

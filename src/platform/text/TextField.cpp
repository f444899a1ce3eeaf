#include "platform/text/TextField.hpp"

#include <algorithm>
#include <cmath>

#include "platform/Runtime.hpp"
#include "platform/display/DrawnTexture.hpp"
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

// The whole pixels that an area touches, in a size that is rounded up: SDL keeps memory for each size that a
// picture ever had, so there should be few.
Rectangle AroundPixels(const Rectangle& area) {
    constexpr double STEP = 32;
    const double left = std::floor(area.x);
    const double top = std::floor(area.y);
    return {left, top, std::ceil((area.Right() - left) / STEP) * STEP,
            std::ceil((area.Bottom() - top) / STEP) * STEP};
}

}  // namespace

class TextField::Picture : public DrawnPage {
public:
    // `shape` is how the field is scaled and turned on the stage, without its place there.
    Picture(TextField& field, const Transform& shape, double pixelScale)
        : Picture(field, shape, pixelScale,
                  AroundPixels(shape.Then({pixelScale, 0, 0, pixelScale}).Apply(field.DrawnBounds()))) {}

    bool Fits(const Transform& shape, double pixelScale) const {
        return shape == mShape && pixelScale == mPixelScale;
    }
    // Where it lies on the stage, seen from the field's place.
    Rectangle Area() const {
        return {mPixels.x / mPixelScale, mPixels.y / mPixelScale, mPixels.width / mPixelScale,
                mPixels.height / mPixelScale};
    }

protected:
    DeviceTexture Create(const Renderer& renderer) override {
        return DrawPixels(renderer.GetDevice(), Width(), Height(),
                          {mPixelScale, 0, 0, mPixelScale, -mPixels.x, -mPixels.y},
                          [this](Renderer& inner) { mField.DrawText(inner, mShape, 1); });
    }

private:
    Picture(TextField& field, const Transform& shape, double pixelScale, const Rectangle& pixels)
        : DrawnPage(static_cast<int>(pixels.width), static_cast<int>(pixels.height)),
          mField(field),
          mShape(shape),
          mPixelScale(pixelScale),
          mPixels(pixels) {}

    TextField& mField;  // which owns the picture
    const Transform mShape;
    const double mPixelScale;
    const Rectangle mPixels;
};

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
    LayOut();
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
        mPicture.reset();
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
    // Letters that fade must not let their own outline shine through.
    if (alpha < 1 && (mShadow || mOutline)) return DrawPicture(renderer, place, alpha);
    mPicture.reset();
    DrawText(renderer, place, alpha);
}

void TextField::DrawPicture(Renderer& renderer, const Transform& place, double alpha) {
    if (Layout().letters.empty()) return;
    const Transform shape{place.a, place.b, place.c, place.d};
    if (!mPicture || !mPicture->Fits(shape, renderer.PixelScale()))
        mPicture = std::make_shared<Picture>(*this, shape, renderer.PixelScale());
    if (!mPicture->Upload(renderer)) return DrawText(renderer, place, alpha);
    const Rectangle area = mPicture->Area();
    renderer.Draw(Texture(mPicture), {place.tx + area.x, place.ty + area.y, area.width, area.height}, {},
                  WHITE, alpha);
}

Rectangle TextField::DrawnBounds() const {
    double around = Layout().size;  // letters may stick out of their lines
    if (mOutline) around += mOutline->thickness;
    if (mShadow) around += std::max(std::abs(mShadow->x), std::abs(mShadow->y));
    const Rectangle& text = Layout().bounds;
    return {text.x - around, text.y - around, text.width + 2 * around, text.height + 2 * around};
}

void TextField::DrawText(Renderer& renderer, const Transform& place, double alpha) {
    if (Layout().letters.empty()) return;
    if (mShadow)
        DrawLetters(renderer, place, alpha * mShadow->alpha, {mShadow->x, mShadow->y}, mShadow->color);
    if (mOutline) DrawOutline(renderer, place, alpha);
    DrawLetters(renderer, place, alpha, {}, std::nullopt);
    DrawLines(renderer, place, alpha);
}

void TextField::DrawOutline(Renderer& renderer, const Transform& place, double alpha) {
    const auto& [color, around] = *mOutline;
    if (mFont->HasEdges()) return DrawLetters(renderer, place, alpha, {}, color, around);
    const double across = around * std::sqrt(0.5);
    for (const Point offset :
         {Point{-around, 0}, Point{around, 0}, Point{0, -around}, Point{0, around}, Point{-across, -across},
          Point{across, -across}, Point{-across, across}, Point{across, across}})
        DrawLetters(renderer, place, alpha, offset, color);
}

Color TextField::ColorOf(const TextLayout::Letter& letter) const {
    Color color = mFormat.color;
    for (const Range& range : mRanges)
        if (letter.index >= range.begin && letter.index < range.end) color = range.color.value_or(color);
    return color;
}

void TextField::DrawLetters(Renderer& renderer, const Transform& toStage, double alpha, Point offset,
                            std::optional<Color> color, double edge) {
    const TextLayout& layout = Layout();
    const Point scale = ScaleOf(toStage);
    const double pixelScale = renderer.PixelScale();
    const double sharpness = pixelScale * StepUp(std::max(scale.x, scale.y));
    for (const TextLayout::Letter& letter : layout.letters) {
        if (letter.letter <= U' ') continue;
        Glyph glyph = mFont->GetGlyph(letter.letter, layout.size, mFormat.isBold, sharpness);
        if (!glyph.texture) continue;
        // Letters begin on whole pixels, which keeps them sharp. Their edges follow them.
        Point place{Snap(letter.x + glyph.area.x + offset.x, pixelScale * scale.x),
                    Snap(letter.y + glyph.area.y + offset.y, pixelScale * scale.y)};
        if (edge > 0) {
            const Rectangle inner = glyph.area;
            glyph = mFont->GetEdge(letter.letter, layout.size, mFormat.isBold, sharpness, edge);
            if (!glyph.texture) continue;
            place = {place.x + glyph.area.x - inner.x, place.y + glyph.area.y - inner.y};
        }
        renderer.Draw(*glyph.texture, {place.x, place.y, glyph.area.width, glyph.area.height}, toStage,
                      color.value_or(ColorOf(letter)), alpha);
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

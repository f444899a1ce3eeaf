/*
 * Gathers quads as vertices in the device's pixels and draws them in the order in which they came.
 * Begin must come first, as its transform serves the quads, the clip and the snapping. Whatever
 * would change how the waiting quads look, another page or another clip, flushes them beforehand,
 * and Finish flushes the rest.
 */
#include "platform/display/Renderer.hpp"

#include <SDL_render.h>

#include <cmath>

#include "platform/display/BlendMode.hpp"

namespace platform {

namespace {

// The colour as the device takes it: multiplied by its opacity.
SDL_Color ToDevice(Color color, double alpha) {
    const double opacity = std::clamp(alpha, 0.0, 1.0);
    // Only the lowest byte of the shifted colour counts. 0xFF8000 at an opacity of 0.5 becomes
    // 128, 64, 0 with an alpha of 128.
    const auto part = [=](Color value) { return static_cast<Uint8>(std::lround((value & 0xFF) * opacity)); };
    return {part(color >> 16), part(color >> 8), part(color), part(0xFF)};
}

// Picks a smaller copy of the page if there is one. The device mixes only the four nearest pixels, and skips
// others when a picture shrinks by more than half.
std::shared_ptr<TexturePage> FittingPage(const std::shared_ptr<TexturePage>& page, double shrink) {
    std::shared_ptr<TexturePage> fitting = page;
    // With a shrink of 5 and two smaller copies, 5 becomes 2.5 and then 1.25, so the quarter size
    // is taken. Where copies run out, the smallest one serves.
    for (; fitting->Half() && shrink > 2; shrink /= 2) fitting = fitting->Half();
    return fitting;
}

}  // namespace

Renderer::Renderer(Device device) : mDevice(std::move(device)) {}
Renderer::~Renderer() = default;

void Renderer::Begin(const Transform& stageToPixels, Color background, double backgroundAlpha) {
    mToPixels = stageToPixels;
    mBatchCount = 0;
    SetClip(std::nullopt);
    const SDL_Color color = ToDevice(background, backgroundAlpha);
    SDL_SetRenderDrawColor(mDevice.get(), color.r, color.g, color.b, color.a);
    SDL_RenderClear(mDevice.get());
}

void Renderer::Finish() {
    Flush();
    // Only after the flush, which still needs the page. Letting go here keeps the renderer from
    // holding it between frames.
    mPage.reset();
}

void Renderer::Draw(const Rectangle& area, const Transform& toStage, Color color, double alpha) {
    SetPage(nullptr);
    AddQuad(area, toStage, color, alpha, {});
}

void Renderer::Draw(const Texture& texture, const Rectangle& area, const Transform& toStage, Color color,
                    double alpha) {
    const Rectangle& region = texture.Region();
    const Rectangle place = texture.PlaceIn(area);
    const double width = texture.Page()->Width();
    const double height = texture.Page()->Height();
    // The hypotenuse gives the scale of a turned object too, and a mirrored area counts with its
    // positive width.
    const double drawnWidth = std::abs(place.width) * std::hypot(toStage.a, toStage.b) * PixelScale();
    SetPage(FittingPage(texture.Page(), region.width / drawnWidth));
    // The coordinates are fractions of the full page, so they fit a smaller copy as well: 64 of
    // 256 pixels is 0.25, as is 32 of 128.
    AddQuad(place, toStage, color, alpha,
            {region.x / width, region.y / height, region.width / width, region.height / height});
}

void Renderer::SetPage(const std::shared_ptr<TexturePage>& page) {
    if (page == mPage) return;
    // The waiting quads belong to the old page, so they must go before it is replaced.
    Flush();
    mPage = page;
}

void Renderer::AddQuad(const Rectangle& area, const Transform& toStage, Color color, double alpha,
                       const Rectangle& coordinates) {
    const SDL_Color tint = ToDevice(color, alpha);
    // Tests the rounded alpha: 0.001 becomes 0 and adds nothing. Negative sizes pass.
    if (tint.a == 0 || area.width == 0 || area.height == 0) return;
    const int first = static_cast<int>(mVertices.size());
    const Transform toPixels = toStage.Then(mToPixels);
    // The corners come as top left, top right, bottom left, bottom right.
    for (int i = 0; i < 4; ++i) {
        const int right = i % 2;
        const int bottom = i / 2;
        const Point corner =
            toPixels.Apply(Point{area.x + right * area.width, area.y + bottom * area.height});
        mVertices.push_back({{static_cast<float>(corner.x), static_cast<float>(corner.y)},
                             tint,
                             {static_cast<float>(coordinates.x + right * coordinates.width),
                              static_cast<float>(coordinates.y + bottom * coordinates.height)}});
    }
    // Two triangles share the side between corners 1 and 2. The second quad of a batch starts at 4
    // and adds 4, 5, 6, 5, 7, 6.
    for (const int corner : {0, 1, 2, 1, 3, 2}) mIndices.push_back(first + corner);
}

void Renderer::Flush() {
    if (mVertices.empty()) return;
    SDL_Texture* const texture = mPage ? mPage->Upload(*this) : nullptr;
    // Without a page the quads are plain colour. If a page has no texture, its quads are dropped,
    // as they would otherwise show as filled rectangles.
    if (texture || !mPage) {
        SDL_SetRenderDrawBlendMode(mDevice.get(), BlendMode());
        SDL_RenderGeometry(mDevice.get(), texture, mVertices.data(), static_cast<int>(mVertices.size()),
                           mIndices.data(), static_cast<int>(mIndices.size()));
        ++mBatchCount;
    }
    mVertices.clear();
    mIndices.clear();
}

Transform Renderer::SnapToPixels(const Transform& toStage) const {
    const Point origin = toStage.Then(mToPixels).Apply(Point{});
    Transform snapped = toStage;
    // The shift is found in pixels and divided back into the stage's space: an origin at 10.3 with
    // a scale of 2 moves by -0.15. This needs a stage transform that scales and moves but doesn't
    // turn.
    snapped.tx += (std::round(origin.x) - origin.x) / mToPixels.a;
    snapped.ty += (std::round(origin.y) - origin.y) / mToPixels.d;
    return snapped;
}

void Renderer::SetClip(const std::optional<Rectangle>& clip) {
    Flush();
    mClip = clip;
    if (!clip) {
        SDL_RenderSetClipRect(mDevice.get(), nullptr);
        return;
    }
    // The device clips by whole pixels: a pixel is inside if its centre is.
    const Rectangle pixels = mToPixels.Apply(*clip);
    // Edges are rounded, not sizes, so that neighbouring clips meet without a gap: 10.4 to 20.6
    // becomes 10 with a width of 11, and the next clip starts at 21.
    const int left = static_cast<int>(std::lround(pixels.x));
    const int top = static_cast<int>(std::lround(pixels.y));
    const SDL_Rect area{left, top, static_cast<int>(std::lround(pixels.Right())) - left,
                        static_cast<int>(std::lround(pixels.Bottom())) - top};
    // To the device, an empty area means no clip at all.
    const SDL_Rect nothing{-1, -1, 1, 1};
    SDL_RenderSetClipRect(mDevice.get(), area.w > 0 && area.h > 0 ? &area : &nothing);
}

}  // namespace platform

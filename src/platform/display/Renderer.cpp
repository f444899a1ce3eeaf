#include "platform/display/Renderer.hpp"

#include <cmath>

namespace platform {

namespace {

SDL_Color ToDevice(Color color, double alpha) {
    return {static_cast<Uint8>(color >> 16), static_cast<Uint8>(color >> 8), static_cast<Uint8>(color),
            static_cast<Uint8>(std::lround(std::clamp(alpha, 0.0, 1.0) * 255))};
}

}  // namespace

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
    mPage.reset();
}

void Renderer::Draw(const Rectangle& area, const Transform& toStage, Color color, double alpha) {
    SetPage(nullptr);
    AddQuad(area, toStage, ToDevice(color, alpha), {});
}

void Renderer::Draw(const Texture& texture, const Rectangle& area, const Transform& toStage, Color color,
                    double alpha) {
    const std::shared_ptr<TexturePage>& page = texture.Page();
    SetPage(page);
    SDL_Color tint = ToDevice(color, alpha);
    if (page->IsPremultiplied())
        for (Uint8* const part : {&tint.r, &tint.g, &tint.b})
            *part = static_cast<Uint8>(*part * tint.a / 255);
    const Rectangle& region = texture.Region();
    const double width = page->Width();
    const double height = page->Height();
    AddQuad(texture.PlaceIn(area), toStage, tint,
            {region.x / width, region.y / height, region.width / width, region.height / height});
}

void Renderer::SetPage(const std::shared_ptr<TexturePage>& page) {
    if (page == mPage) return;
    Flush();
    mPage = page;
}

void Renderer::AddQuad(const Rectangle& area, const Transform& toStage, SDL_Color color,
                       const Rectangle& coordinates) {
    if (color.a == 0 || area.width == 0 || area.height == 0) return;
    const int first = static_cast<int>(mVertices.size());
    const Transform toPixels = toStage.Then(mToPixels);
    for (int i = 0; i < 4; ++i) {
        const int right = i % 2;
        const int bottom = i / 2;
        const Point corner =
            toPixels.Apply(Point{area.x + right * area.width, area.y + bottom * area.height});
        mVertices.push_back({{static_cast<float>(corner.x), static_cast<float>(corner.y)},
                             color,
                             {static_cast<float>(coordinates.x + right * coordinates.width),
                              static_cast<float>(coordinates.y + bottom * coordinates.height)}});
    }
    for (const int corner : {0, 1, 2, 1, 3, 2}) mIndices.push_back(first + corner);
}

void Renderer::Flush() {
    if (mVertices.empty()) return;
    SDL_Texture* const texture = mPage ? mPage->Upload(*this) : nullptr;
    if (texture || !mPage) {
        SDL_SetRenderDrawBlendMode(mDevice.get(), SDL_BLENDMODE_BLEND);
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
    // The device clips by whole pixels: every pixel whose centre is inside.
    const Rectangle pixels = mToPixels.Apply(*clip);
    const int left = static_cast<int>(std::lround(pixels.x));
    const int top = static_cast<int>(std::lround(pixels.y));
    const SDL_Rect area{left, top, static_cast<int>(std::lround(pixels.Right())) - left,
                        static_cast<int>(std::lround(pixels.Bottom())) - top};
    // An empty area would let everything through.
    const SDL_Rect nothing{-1, -1, 1, 1};
    SDL_RenderSetClipRect(mDevice.get(), area.w > 0 && area.h > 0 ? &area : &nothing);
}

}  // namespace platform

// Draws quads with SDL's renderer, as many as possible at once: those that follow one another with the same
// texture and clip go to the device in one batch.
#pragma once

#include <SDL_render.h>

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "platform/display/Geometry.hpp"
#include "platform/display/Texture.hpp"

namespace platform {

// 0xRRGGBB.
using Color = std::uint32_t;
inline constexpr Color WHITE = 0xFFFFFF;

class Renderer {
public:
    explicit Renderer(SDL_Renderer* renderer) : mRenderer(renderer) {}

    // Everything until `Finish` is drawn through this transform, from the stage to the device's pixels.
    void Begin(const Transform& stageToPixels, Color background, double backgroundAlpha = 1);
    void Finish();

    // Fills an area of an object's space with a colour, or with a texture that the colour tints.
    void Draw(const Rectangle& area, const Transform& toStage, Color color, double alpha);
    void Draw(const Texture& texture, const Rectangle& area, const Transform& toStage, Color color, double alpha);

    // In the stage's space, within the clip in force. Gives the one to restore.
    std::optional<Rectangle> SetClip(std::optional<Rectangle> clip);
    const std::optional<Rectangle>& Clip() const { return mClip; }

    // Draws into a texture, in its own pixels, until the returned call is made with what this one gave.
    SDL_Texture* SetTarget(SDL_Texture* target);

    SDL_Renderer* Device() const { return mRenderer; }
    // Pixels of the device to a point of the stage.
    double PixelScale() const { return mToPixels.d; }
    int BatchCount() const { return mBatchCount; }

private:
    void AddQuad(SDL_Texture* texture, const Rectangle& area, const Transform& toStage, SDL_Color color,
                 const Rectangle& coordinates);
    void Flush();
    void ApplyClip();

    SDL_Renderer* mRenderer;
    Transform mToPixels;
    std::optional<Rectangle> mClip;
    SDL_Texture* mTexture = nullptr;
    std::vector<SDL_Vertex> mVertices;
    std::vector<int> mIndices;
    int mBatchCount = 0;
};

}  // namespace platform

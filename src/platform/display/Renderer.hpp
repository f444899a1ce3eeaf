// Draws quads with SDL's renderer, as many as possible at once: those that follow one another with the same
// page and clip go to the device in one batch.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "platform/display/Geometry.hpp"
#include "platform/display/Texture.hpp"

struct SDL_Vertex;

namespace platform {

// A colour as 0xRRGGBB.
using Color = std::uint32_t;
inline constexpr Color WHITE = 0xFFFFFF;

class Renderer {
public:
    explicit Renderer(Device device);
    ~Renderer();

    // Everything until `Finish` is drawn through this transform, from the stage to the device's pixels.
    void Begin(const Transform& stageToPixels, Color background, double backgroundAlpha = 1);
    void Finish();

    // Fills an area of an object's space with a colour, or with a texture that the colour tints.
    void Draw(const Rectangle& area, const Transform& toStage, Color color, double alpha);
    void Draw(const Texture& texture, const Rectangle& area, const Transform& toStage, Color color,
              double alpha);

    // The clip is in the stage's space. Without one, everything is shown.
    void SetClip(const std::optional<Rectangle>& clip);
    const std::optional<Rectangle>& Clip() const { return mClip; }

    const Device& GetDevice() const { return mDevice; }
    // How many of the device's pixels make a point of the stage.
    double PixelScale() const { return mToPixels.a; }
    // Moves a transform by less than a pixel, so that its origin lies on a whole pixel.
    Transform SnapToPixels(const Transform& toStage) const;
    int BatchCount() const { return mBatchCount; }

private:
    void SetPage(const std::shared_ptr<TexturePage>& page);
    void AddQuad(const Rectangle& area, const Transform& toStage, Color color, double alpha,
                 const Rectangle& coordinates);
    void Flush();

    const Device mDevice;
    Transform mToPixels;
    std::optional<Rectangle> mClip;
    // The page of the quads that wait to be drawn. It is held here, as its owner may go meanwhile.
    std::shared_ptr<TexturePage> mPage;
    std::vector<SDL_Vertex> mVertices;
    std::vector<int> mIndices;
    int mBatchCount = 0;
};

}  // namespace platform

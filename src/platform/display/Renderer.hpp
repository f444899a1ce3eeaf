// Draws quads with SDL's renderer, as many as possible at once: those that follow one another with the same
// page and clip go to the device in one batch.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "platform/display/Geometry.hpp"
#include "platform/display/Texture.hpp"

struct SDL_Vertex;

namespace platform {

// 0xRRGGBB.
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

    // What `draw` draws into an area of the stage is put together first, and then shown with this opacity.
    void DrawTogether(const Rectangle& area, double alpha, const std::function<void()>& draw);

    // In the stage's space; none shows everything.
    void SetClip(const std::optional<Rectangle>& clip);
    const std::optional<Rectangle>& Clip() const { return mClip; }

    const Device& GetDevice() const { return mDevice; }
    // Pixels of the device to a point of the stage.
    double PixelScale() const { return mToPixels.a; }
    // The same transform, moved by less than a pixel so that it puts the origin on a whole one.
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
    // Of the quads that wait. Held, as what they belong to may go meanwhile.
    std::shared_ptr<TexturePage> mPage;
    std::vector<SDL_Vertex> mVertices;
    std::vector<int> mIndices;
    int mBatchCount = 0;
    class Layer;
    std::unique_ptr<Layer> mLayer;  // for what is put together
};

}  // namespace platform

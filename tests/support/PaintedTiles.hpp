// Simple pictures of tiles: a block of a level's height in a colour of its own, with the raised corners of
// its type.
#pragma once

#include "framework/iso/CoordinateTransform.hpp"
#include "framework/iso/TilePictures.hpp"

namespace test {

class PaintedTiles : public framework::TilePictures {
public:
    static constexpr std::uint32_t FIRST_TEXTURE = 3;
    static constexpr std::uint32_t LAST_TEXTURE = 8;

    PaintedTiles() {
        for (std::uint32_t type = 0; type < TYPE_COUNT; ++type)
            defaults[type] = surfaces[type] = Paint(type, 0xFFC8C8C8);
        for (std::uint32_t id = FIRST_TEXTURE; id <= LAST_TEXTURE; ++id)
            textures[id] = Paint(0, 0xFF000000 | (id * 0x2F5B37 & 0xFFFFFF));
        collision = Paint(0, 0x80800000);
    }

private:
    static Picture Paint(std::uint32_t type, platform::Canvas::Pixel color) {
        constexpr int SIDE = 96;
        // How many points of each column are painted: enough to leave no pixel out.
        constexpr int SAMPLES = 128;
        const auto canvas = std::make_shared<platform::Canvas>(SIDE, SIDE);
        for (int i = 0; i < SAMPLES * SAMPLES; ++i) {
            const double x = (i % SAMPLES + 0.5) / SAMPLES, y = (i / SAMPLES + 0.5) / SAMPLES;
            const double top = framework::Tile::Interpolate(x, y, type);
            const platform::Point point =
                framework::IsoProjection(SIDE, SIDE).WorldToScreen({x - 0.5, y - 0.5, top});
            const int depth = static_cast<int>((1 + top) * SIDE / 4);
            // The ground is lighter than the block's sides.
            const platform::Rectangle column{std::floor(point.x) + SIDE / 2, std::floor(point.y) + SIDE / 2,
                                             1, static_cast<double>(depth)};
            canvas->Fill(column, color - (color >> 1 & 0x7F7F7F));
            canvas->Fill({column.x, column.y, 1, 1}, color);
        }
        return canvas;
    }
};

}  // namespace test

#include "framework/iso/TileCover.hpp"

#include <algorithm>
#include <cmath>

#include "framework/iso/CoordinateTransform.hpp"

namespace framework {

using platform::Point;
using platform::Rectangle;

namespace {

// Pictures of one size lie in a row, each `step` behind the one before. These are the first and the last of
// them that reach into an area from `low` to `high`.
struct Span {
    Span(double low, double high, double size, double step)
        : first(static_cast<int>(std::floor((low - size) / step)) + 1),
          last(static_cast<int>(std::ceil(high / step)) - 1) {}

    int first;
    int last;
};

// Seen from above, there is only one level.
std::vector<TileCell> TilesFromAbove(const Rectangle& area, Point tileBound) {
    const Span columns(area.x, area.Right(), tileBound.x, tileBound.x);
    const Span rows(area.y, area.Bottom(), tileBound.y, tileBound.y);
    std::vector<TileCell> tiles;
    for (int y = rows.first; y <= rows.last; ++y)
        for (int x = columns.first; x <= columns.last; ++x) tiles.push_back({x, y, 0});
    return tiles;
}

}  // namespace

std::vector<TileCell> TilesIn(const Rectangle& area, Point tileBound, int levels) {
    if (CoordinateTransform::CurrentProjection() == CoordinateTransform::AXIS_X_PROJECTION)
        return TilesFromAbove(area, tileBound);
    // On the screen, tiles lie in rows, half a tile apart. In a row, x + y is the same, and x - y grows by 2.
    const Point step = CoordinateTransform::WorldToScreen({1, 0, 0});
    const Span columns(area.x + tileBound.x / 2, area.Right() + tileBound.x / 2, tileBound.x, step.x);
    // By its own offset, a tile may lie nearly a level higher than the others of its row.
    const Span rows(area.y + tileBound.y / 2, area.Bottom() + tileBound.y / 2 + step.y, tileBound.y, step.y);
    std::vector<TileCell> tiles;
    for (int row = rows.first; row < rows.last + levels; ++row)
        for (int column = columns.first; column <= columns.last; ++column) {
            if ((row + column) % 2 != 0) continue;
            // Each level lies a row higher.
            const int highest = std::min(levels - 1, row - rows.first);
            for (int z = std::max(0, row - rows.last); z <= highest; ++z)
                tiles.push_back({(row + column) / 2, (row - column) / 2, z});
        }
    return tiles;
}

Point PictureCorner(const TileCell& tile, Point tileBound) {
    const Point anchor = CoordinateTransform::WorldToScreen(
        {static_cast<double>(tile.x), static_cast<double>(tile.y), static_cast<double>(tile.z)});
    if (CoordinateTransform::CurrentProjection() == CoordinateTransform::AXIS_X_PROJECTION) return anchor;
    return {anchor.x - tileBound.x / 2, anchor.y - tileBound.y / 2};
}

}  // namespace framework

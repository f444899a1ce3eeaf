// Which tiles must be painted for an area of the map to be whole.
#pragma once

#include <vector>

#include "platform/display/Geometry.hpp"

namespace framework {

struct TileCell {
    int x;
    int y;
    int z;
    bool operator==(const TileCell&) const = default;
};

// The tiles whose pictures may reach into an area, in the order in which they are painted: each after those
// that it covers. The area is in pixels from where tile 0 lies, and the size is that of a tile's picture.
std::vector<TileCell> TilesIn(const platform::Rectangle& area, platform::Point tileBound, int levels);

// Where the top left corner of a tile's picture lies, in the same pixels.
platform::Point PictureCorner(const TileCell& tile, platform::Point tileBound);

}  // namespace framework

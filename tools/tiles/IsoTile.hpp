// Tiles of an isometric world: blocks of ground, a level high, with some corners of their surface raised by
// another level. Their pictures fit together without a seam.
#pragma once

#include <cstdint>

#include "picture/Canvas.hpp"

namespace painter {

constexpr int TILE_SIDE = 96;   // of a tile's picture, in pixels
constexpr int TILE_TYPES = 16;  // each says which corners are raised: 8 the upper one, then clockwise

struct TileGround {
    enum Detail { NONE, TUFTS, FLOWERS, PEBBLES, SLABS, RIPPLES, FURROWS };

    Colour top, side;
    Detail detail = NONE;
    Colour spark;            // of flowers and the like
    std::uint64_t seed = 1;  // another one lays the details elsewhere
    bool hasEdges = false;   // lines around the surface, so that one tile is told from the next
};

Canvas PaintTile(int type, const TileGround& ground);
// All that belongs to a tile of this type, in white.
Canvas PaintTileSurface(int type);

}  // namespace painter

// Tiles of an isometric world: blocks of ground, a level high, with some corners of their surface raised by
// another level. Their pictures fit together without a seam.
#pragma once

#include <cstdint>

#include "picture/Canvas.hpp"

namespace painter {

constexpr int TILE_SIDE = 96;  // the width and height of a tile's picture, in pixels
// The bits of a type say which corners are raised: 8 stands for the upper one, then clockwise.
constexpr int TILE_TYPES = 16;

struct TileGround {
    enum Detail { NONE, TUFTS, FLOWERS, PEBBLES, SLABS, RIPPLES, FURROWS };

    Colour top, side;
    Detail detail = NONE;
    Colour spark;            // the colour of flowers and other details
    std::uint64_t seed = 1;  // decides where the details lie
    bool hasEdges = false;   // draws lines around the surface, so that tiles can be told from each other
};

Canvas PaintTile(int type, const TileGround& ground);
// Paints the shape of a tile of this type in white: all of it can be touched.
Canvas PaintTileSurface(int type);

}  // namespace painter

/*
 * Builds the island from a map of text. The constructor reads each cell and lays its tile, with
 * grass below raised ground. LevelAt reads the text and not the tiles, so it works while the world
 * is still being laid. Block comes afterwards, as it changes tiles that are already there.
 */
#include "IsleWorld.hpp"

#include <cmath>
#include <stdexcept>
#include <string_view>

namespace isle {

using framework::Tile;
using framework::TileValues;

namespace {

// Each tile is written as its level and its ground, or as a ramp, which rises to the side where its sign
// points: ^ to low y, < to low x. x goes to the right.
constexpr std::string_view MAP[SIDE] = {
    "2g 2g 2g 2g 2g 2g 2m 2g 2g 1g 1g 1g 1g 1g 0g 0g 0s 0s",  //
    "2g 2g 2g 2g 2g 2g 2g 2g 2g 1g 1f 1f 1f 1g 0g 0m 0g 0s",  //
    "2g 2g 2g 2g 2g 2m 2g 2g 2g 1g 1f 1f 1f 1g 0g 0g 0g 0s",  //
    "2m 2g 2g 2p 2p 2p 2p 2p 2g 1g 1f 1f 1f 1m 0g 0g 0g 0s",  //
    "2g 2g 2g 2p 2g 2m 2g 2p 2g 1g 1g 1g 1g 1g 0m 0g 0g 0s",  //
    "2g 2g 2g 2p 2g 2g 2g 2p <p 1p 1p 1p 1p 1p <p 0p 0p 0s",  //
    "1g 1g 1g ^p 1g 1g 1m 1g 1g 1p 1g 1g 1g 1g 0g 0g 0s 0s",  //
    "1g 1m 1g 1p 1g 1g 1g 1g 1g 1p 1g 1m 1g 1g 0g 0m 0g 0s",  //
    "1g 1g 1g 1p 1p 1p 1p 1p 1p 1p 1g 1g 1g 1g 0g 0g 0g 0s",  //
    "1g 1g 1g 1p 1g 1g 1g 1g 1g 1g 1g 1m 1g 1g 0g 0g 0g 0s",  //
    "1g 1g 1g 1p 1g 1s 1s 1s 1s 1g 1g 1g 1g 1g 0g 0g 0s 0s",  //
    "1g 1m 1g 1p 1s 1w 1w 1w 1w 1s 1g 1g 1g 1g 0m 0g 0g 0s",  //
    "1g 1g 1g 1p 1s 1w 1w 1w 1w 1s 1g 1g 1m 1g 0g 0g 0g 0s",  //
    "1g 1g 1g 1p 1g 1s 1s 1s 1s 1g 1g 1g 1g 1g 0g 0g 0s 0s",  //
    "0g 0m 0g ^p 0g 0g 0g 0g 0g 0g 0g 0g 0g 0g 0g 0g 0s 0s",  //
    "0g 0g 0g 0p 0g 0g 0m 0g 0g 0g 0g 0m 0g 0g 0g 0s 0s 0s",  //
    "0s 0s 0g 0p 0g 0g 0g 0g 0s 0s 0g 0g 0g 0s 0s 0s 0s 0s",  //
    "0s 0s 0s 0s 0s 0s 0s 0s 0s 0s 0s 0s 0s 0s 0s 0s 0s 0s",  //
};

GroundKind KindOf(char sign) {
    // The order must be that of GroundKind, as the place of the sign becomes the value: p is found
    // at 3, which is STONE.
    constexpr std::string_view SIGNS = "gmspwf";
    const std::size_t found = SIGNS.find(sign);
    if (found == std::string_view::npos) throw std::invalid_argument("The island has an unknown ground");
    return GroundKind{static_cast<int>(found)};
}

// A cell takes three characters, height, ground and a space, so column 3 starts at character 9.
// Nothing checks the range: x and y must lie between 0 and SIDE - 1.
char HeightSign(int x, int y) { return MAP[y][static_cast<std::size_t>(3 * x)]; }

}  // namespace

IsleWorld::IsleWorld() : TileWorld(SIDE, SIDE, LEVELS) {
    for (int y = 0; y < SIDE; ++y)
        for (int x = 0; x < SIDE; ++x)
            Lay(x, y, HeightSign(x, y), KindOf(MAP[y][static_cast<std::size_t>(3 * x + 1)]));
}

// A ramp has the level of its lower end, so the search goes on down the slope: the ramp at (3, 6)
// asks (3, 7) and gets 1, though (3, 5) lies at 2. The last row and column must hold no ramps, or
// the search would leave the map.
int IsleWorld::LevelAt(int x, int y) const {
    switch (HeightSign(x, y)) {
        case '^':
            return LevelAt(x, y + 1);
        case '<':
            return LevelAt(x + 1, y);
        default:
            return HeightSign(x, y) - '0';
    }
}

void IsleWorld::Block(platform::Point place, platform::Point size) {
    for (int y = 0; y < SIDE; ++y)
        for (int x = 0; x < SIDE; ++x) {
            // A tile counts as covered if its middle lies within the thing or on its edge. A house
            // of 2 by 2 at (1.6, 1.4) blocks x 1 and 2 and y 1 and 2, while a lamp post of 0.3 at
            // (3.9, 6.2) blocks no tile.
            if (std::abs(x - place.x) > size.x / 2 || std::abs(y - place.y) > size.y / 2) continue;
            Tile tile;
            // Starts from the tile's present data, so that its texture and shape survive when only
            // the collision changes.
            tile.SetData(GetTileData(x, y, LevelAt(x, y)));
            tile.SetCollidable(true);
            SetData(x, y, LevelAt(x, y), tile.Data());
        }
}

void IsleWorld::Lay(int x, int y, char height, GroundKind kind) {
    // Names the corners that are raised: both at low y for ^, both at low x for <. Flat ground has
    // none.
    const std::uint32_t type = height == '^'   ? Tile::NORTH_WEST | Tile::NORTH_EAST
                               : height == '<' ? Tile::NORTH_WEST | Tile::SOUTH_WEST
                                               : 0;
    // Depends on the place alone, so the island looks the same in each run: (2, 3) gives 35 % 3 =
    // 2.
    const std::uint32_t variant = static_cast<std::uint32_t>(x * 7 + y * 5 + x * y) % VARIANT_COUNT;
    const bool isWater = kind == GroundKind::WATER;
    const int level = LevelAt(x, y);
    // Water lies a little lower than its shore, on the level below if there is one.
    const int top = isWater && level > 0 ? level - 1 : level;
    // Ground at level 2 gets grass at 0 and 1. The pond, at level 1, has its water at 0 and so
    // nothing below.
    for (int z = 0; z < top; ++z)  // the tiles below the ground, where nobody can walk
        Set(x, y, z, {.textureId = TextureOf(GroundKind::GRASS, 0, variant), .collidable = true});
    Set(x, y, top,
        {.type = type,
         .textureId = TextureOf(kind, type, variant),
         .collidable = isWater,
         .zOffset = isWater && level > 0 ? 9u : 0u,
         .brightness = kind == GroundKind::GRASS ? 8 + variant % 2 : 8});
}

}  // namespace isle

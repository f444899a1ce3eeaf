// A small island as a world for the isometric engine: three levels with ramps, a pond, and what stands on
// them.
#pragma once

#include "framework/iso/scene/Geometry.hpp"
#include "support/TileWorld.hpp"

namespace isle {

constexpr int SIDE = 18;
constexpr int LEVELS = 3;

// Each ground has a texture for each type of tile, and some have several, so that no two tiles look alike.
enum class GroundKind { GRASS, MEADOW, SAND, STONE, WATER, FIELD };
constexpr std::uint32_t KIND_COUNT = 6;
constexpr std::uint32_t VARIANT_COUNT = 3;
constexpr std::uint32_t FIRST_TEXTURE = 3;
constexpr std::uint32_t TextureOf(GroundKind kind, std::uint32_t type, std::uint32_t variant) {
    return FIRST_TEXTURE + (static_cast<std::uint32_t>(kind) * VARIANT_COUNT + variant) * 16 + type;
}

class IsleWorld : public test::TileWorld {
public:
    IsleWorld();

    // How high the ground lies at a tile.
    int LevelAt(int x, int y) const;
    // Keeps people from the tiles that a thing covers for the most part.
    void Block(platform::Point place, platform::Point size);

private:
    void Lay(int x, int y, char height, GroundKind kind);
};

}  // namespace isle

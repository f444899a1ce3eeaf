// What the isometric engine asks of the world that it shows: the tiles, the objects that are painted into the
// ground, and the ways between two places.
//
// Places are in tiles: x and y on the ground, z in levels. A tile's own place is its middle.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "platform/display/Geometry.hpp"
#include "util/list/SingleLinkedList.hpp"

namespace framework {

class Geometry;

class IWorldIso {
public:
    using ObjectList = std::vector<std::shared_ptr<Geometry>>;

    virtual ~IWorldIso() = default;

    // How many tiles there are along x and y, and how many levels.
    virtual tovra::Point3D Size() const = 0;
    // The word of a tile, whose fields `Tile` tells; 0 for any place outside the world.
    virtual std::uint32_t GetTileData(std::int32_t x, std::int32_t y, std::int32_t z) const = 0;

    // The size of a tile's picture, in pixels. The projection is set to it.
    virtual platform::Point TileBound() const = 0;
    // How far apart on the screen tiles lie, in pixels: as wide as their pictures, and half as high.
    virtual platform::Point TileSize() const = 0;

    // The objects of `Layers::STATIC_BACKGROUND_OBJECT` and of `Layers::STATIC_UNDERGROUND_OBJECT`, in the
    // order in which they came.
    virtual const ObjectList& StaticBackgroundList() const = 0;
    virtual const ObjectList& StaticUndergroundList() const = 0;

    // The tiles from one place to another, both included. Empty if there is no way, or if both places are on
    // the same tile.
    virtual util::SingleLinkedList FindPathNodeList(const tovra::Point3D& from,
                                                    const tovra::Point3D& to) const = 0;
};

}  // namespace framework

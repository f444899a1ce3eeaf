// The pictures from which the map of an isometric world is painted. All are as large as a tile.
#pragma once

#include <array>
#include <cstddef>
#include <memory>

#include "framework/iso/Tile.hpp"
#include "platform/display/Canvas.hpp"

namespace framework {

class TilePictures {
public:
    using Picture = std::shared_ptr<const platform::Canvas>;
    static constexpr std::size_t TEXTURE_COUNT = 1 << Tile::TEXTURE_ID.size;
    static constexpr std::size_t TYPE_COUNT = 1 << Tile::TYPE.size;

    virtual ~TilePictures() = default;

    // Asks for a texture that isn't there yet. False if there is none, so that the default one takes its
    // place.
    virtual bool LoadTextureByRelativeId(std::size_t /*id*/) { return false; }

    std::array<Picture, TEXTURE_COUNT> textures;  // by texture id, each null until it is there
    std::array<Picture, TYPE_COUNT> defaults;     // by tile type, for tiles without a texture of their own
    std::array<Picture, TYPE_COUNT> surfaces;     // by tile type: what isn't black belongs to the tile
    Picture collision;                            // drawn over tiles where nobody can walk
};

}  // namespace framework

// All tiles of an area: a box of them, in levels from the ground up.
//
// Areas keep it as a compressed stream of big-endian numbers: the sizes of the box, how many tile templates
// there are, their ids, and the word of each tile. Whatever stands behind these words is kept.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "platform/record/Value.hpp"

namespace framework {

class AreaTileset {
public:
    AreaTileset() = default;
    // Makes a box of this size, in which no tile has a picture.
    AreaTileset(std::uint32_t sizeX, std::uint32_t sizeY, std::uint32_t sizeZ)
        : mSizeX(sizeX), mSizeY(sizeY), mSizeZ(sizeZ), mWords(std::size_t{sizeX} * sizeY * sizeZ) {}

    // Nothing if the stream is damaged, or holds more levels than a map can draw.
    static std::optional<AreaTileset> Read(std::span<const std::byte> compressed);
    // Writes the tiles as areas keep them, with the ids of other tile templates than those that were read.
    platform::ByteArray Write(std::span<const std::int32_t> tileTemplates) const;

    std::uint32_t SizeX() const { return mSizeX; }
    std::uint32_t SizeY() const { return mSizeY; }
    std::uint32_t SizeZ() const { return mSizeZ; }
    // The ids of the templates whose pictures the tiles need.
    const std::vector<std::int32_t>& TileTemplates() const { return mTileTemplates; }

    bool Has(std::uint32_t x, std::uint32_t y, std::uint32_t z) const {
        return x < mSizeX && y < mSizeY && z < mSizeZ;
    }
    // 0 for any place outside.
    std::uint32_t Get(std::uint32_t x, std::uint32_t y, std::uint32_t z) const {
        return Has(x, y, z) ? mWords[IndexOf(x, y, z)] : 0;
    }
    // Sets the word of a tile. The place must lie in the area.
    void Set(std::uint32_t x, std::uint32_t y, std::uint32_t z, std::uint32_t word) {
        mWords[IndexOf(x, y, z)] = word;
    }
    // Makes all tiles of a level the same, or those of all levels if it is below 0.
    void Fill(std::uint32_t word, std::int32_t level);

private:
    std::size_t IndexOf(std::uint32_t x, std::uint32_t y, std::uint32_t z) const {
        return (static_cast<std::size_t>(z) * mSizeY + y) * mSizeX + x;
    }

    std::uint32_t mSizeX = 0;
    std::uint32_t mSizeY = 0;
    std::uint32_t mSizeZ = 0;
    std::vector<std::int32_t> mTileTemplates;
    std::vector<std::uint32_t> mWords;
};

}  // namespace framework

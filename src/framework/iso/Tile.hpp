// A tile: all that is known of it, packed into 32 bits.
#pragma once

#include <cstdint>
#include <string>

namespace framework {

// Some bits of a tile's word.
struct TileField {
    int position;
    int size;

    constexpr std::uint32_t Mask() const { return ((1u << size) - 1) << position; }
    constexpr std::uint32_t Get(std::uint32_t word) const { return (word & Mask()) >> position; }
    // A value that is too large changes nothing.
    constexpr void Set(std::uint32_t& word, std::uint32_t value) const {
        if (value < 1u << size) word = (word & ~Mask()) | value << position;
    }
};

// The numbers of a tile that differ from those of a plain one.
struct TileValues {
    std::uint32_t type = 0;
    std::uint32_t textureId = 0;
    bool textureFlip = false;
    bool collidable = false;
    std::uint32_t zOffset = 0;
    std::uint32_t brightness = 8;
    bool flat = false;
};

class Tile {
public:
    static constexpr TileField COLLISION{0, 1};    // nobody can walk there
    static constexpr TileField HFLIP{1, 1};        // the picture is mirrored
    static constexpr TileField TEXTURE_ID{2, 11};  // without one, there is no ground
    static constexpr TileField TYPE{13, 4};        // which corners are raised by a level
    static constexpr TileField ZOFFSET{17, 4};     // so many 16ths of a level higher
    static constexpr TileField BRIGHTNESS{21, 4};  // 8 leaves the picture as it is
    static constexpr TileField FLAT{25, 1};        // drawn darker

    // The corners that a tile's type can raise. North is where y is low, and west where x is.
    enum Corner : std::uint32_t { SOUTH_WEST = 1, SOUTH_EAST = 2, NORTH_EAST = 4, NORTH_WEST = 8 };

    static constexpr std::uint32_t EMPTY_TILE = 0;
    static constexpr int DATA_SIZE = 4;  // bytes of a tile's word in an area's tile set

    explicit constexpr Tile(const TileValues& values = {}) : mData(CreateTile(values)) {}

    static constexpr std::uint32_t CreateTile(const TileValues& values = {}) {
        std::uint32_t word = EMPTY_TILE;
        TYPE.Set(word, values.type);
        TEXTURE_ID.Set(word, values.textureId);
        HFLIP.Set(word, values.textureFlip);
        COLLISION.Set(word, values.collidable);
        ZOFFSET.Set(word, values.zOffset);
        BRIGHTNESS.Set(word, values.brightness);
        FLAT.Set(word, values.flat);
        return word;
    }

    // All that is known of the tile, in one number.
    constexpr std::uint32_t Data() const { return mData; }
    constexpr void SetData(std::uint32_t data) { mData = data; }

    constexpr bool Collidable() const { return COLLISION.Get(mData) != 0; }
    constexpr bool TextureFlip() const { return HFLIP.Get(mData) != 0; }
    constexpr std::uint32_t TextureId() const { return TEXTURE_ID.Get(mData); }
    constexpr std::uint32_t Type() const { return TYPE.Get(mData); }
    constexpr std::uint32_t ZOffset() const { return ZOFFSET.Get(mData); }
    constexpr std::uint32_t Brightness() const { return BRIGHTNESS.Get(mData); }
    constexpr bool Flat() const { return FLAT.Get(mData) != 0; }

    // A value that is too large changes nothing.
    constexpr void SetCollidable(bool collidable) { COLLISION.Set(mData, collidable); }
    constexpr void SetTextureFlip(bool flip) { HFLIP.Set(mData, flip); }
    constexpr void SetTextureId(std::uint32_t id) { TEXTURE_ID.Set(mData, id); }
    constexpr void SetType(std::uint32_t type) { TYPE.Set(mData, type); }
    constexpr void SetZOffset(std::uint32_t offset) { ZOFFSET.Set(mData, offset); }
    constexpr void SetBrightness(std::uint32_t brightness) { BRIGHTNESS.Set(mData, brightness); }
    constexpr void SetFlat(bool flat) { FLAT.Set(mData, flat); }

    // How high the ground of a type is at a place inside the tile, in levels. Both coordinates go from 0
    // to 1.
    static constexpr double Interpolate(double x, double y, std::uint32_t type) {
        const auto height = [type](Corner corner) { return type & corner ? 1.0 : 0.0; };
        return (1 - y) * ((1 - x) * height(NORTH_WEST) + x * height(NORTH_EAST)) +
               y * ((1 - x) * height(SOUTH_WEST) + x * height(SOUTH_EAST));
    }

    // The values in the order of `TileValues`: "(0, 0, false, false, 0, 8, false)".
    std::string toString() const {
        const auto number = [](std::uint32_t value) { return std::to_string(value); };
        const auto yesNo = [](bool value) { return std::string(value ? "true" : "false"); };
        return "(" + number(Type()) + ", " + number(TextureId()) + ", " + yesNo(TextureFlip()) + ", " +
               yesNo(Collidable()) + ", " + number(ZOffset()) + ", " + number(Brightness()) + ", " +
               yesNo(Flat()) + ")";
    }

private:
    std::uint32_t mData;
};

}  // namespace framework

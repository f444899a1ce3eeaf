// An isometric world of tiles that a test lays.
#pragma once

#include <vector>

#include "framework/iso/IWorldIso.hpp"
#include "framework/iso/PathFinder.hpp"
#include "framework/iso/Tile.hpp"

namespace test {

// Keeps all tiles as words in one flat array. Set, Clear and Fill write through SetData, and the
// path finder gets the world itself, so each search sees the tiles as they are at that moment.
// Tiles that were never set are zero words.
class TileWorld : public framework::IWorldIso {
public:
    TileWorld(int width, int height, int levels)
        : mWidth(width),
          mHeight(height),
          mLevels(levels),
          mTiles(static_cast<std::size_t>(width * height * levels)) {}

    void Set(int x, int y, int z, const framework::TileValues& values) {
        SetData(x, y, z, framework::Tile::CreateTile(values));
    }
    // The position must be inside the world, as it isn't checked. In a world 4 wide, x = 4 in row
    // 0 would hit the first tile of row 1.
    void SetData(int x, int y, int z, std::uint32_t word) { mTiles[Index(x, y, z)] = word; }
    void Clear(int x, int y, int z) { SetData(x, y, z, framework::Tile::EMPTY_TILE); }
    // The same tile all over a level.
    void Fill(int z, const framework::TileValues& values) {
        // Counts through one level row by row: with a width of 4, i = 6 is x = 2, y = 1.
        for (int i = 0; i < mWidth * mHeight; ++i) Set(i % mWidth, i / mWidth, z, values);
    }

    tovra::Point3D Size() const override {
        return {static_cast<double>(mWidth), static_cast<double>(mHeight), static_cast<double>(mLevels)};
    }
    std::uint32_t GetTileData(std::int32_t x, std::int32_t y, std::int32_t z) const override {
        // Reading outside is allowed and finds an empty tile. The test must precede Index, whose
        // result for such a position could be another tile or lie beyond the array.
        const bool isInside = x >= 0 && y >= 0 && z >= 0 && x < mWidth && y < mHeight && z < mLevels;
        return isInside ? mTiles[Index(x, y, z)] : framework::Tile::EMPTY_TILE;
    }
    platform::Point TileBound() const override { return {96, 96}; }
    platform::Point TileSize() const override { return {96, 48}; }
    const ObjectList& StaticBackgroundList() const override { return background; }
    const ObjectList& StaticUndergroundList() const override { return underground; }
    util::SingleLinkedList FindPathNodeList(const tovra::Point3D& from,
                                            const tovra::Point3D& to) const override {
        return mFinder.FindPath(*this, from, to);
    }

    // Public, so that a test can fill the lists; the getters return references to them.
    ObjectList background;
    ObjectList underground;

private:
    // Levels follow each other, and rows within a level. In a world of 4 by 3, tile (1, 2, 1) is
    // at (1 * 3 + 2) * 4 + 1 = 21.
    std::size_t Index(int x, int y, int z) const {
        return static_cast<std::size_t>((z * mHeight + y) * mWidth + x);
    }

    int mWidth;
    int mHeight;
    int mLevels;
    std::vector<std::uint32_t> mTiles;
    // Mutable, so that the const FindPathNodeList can use it even if a search changes the finder.
    mutable framework::PathFinder mFinder;
};

}  // namespace test

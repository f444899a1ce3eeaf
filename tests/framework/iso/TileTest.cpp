/*
 * Pins down how a tile packs its fields into one 32-bit word, how high the ground is within a
 * tile, and how world and screen positions convert. The projection is shared by all callers, so
 * the test that changes it sets it back at its end.
 */
#include "framework/iso/Tile.hpp"

#include <gtest/gtest.h>

#include "framework/iso/CoordinateTransform.hpp"

namespace framework {
namespace {

using platform::Point;
using tovra::Point3D;

TEST(TileTest, KeepsItsFieldsApart) {
    Tile tile;
    EXPECT_EQ(tile.Data(), 0x1000000u);
    EXPECT_EQ(tile.toString(), "(0, 0, false, false, 0, 8, false)");
    tile.SetTextureId(2047);
    // The texture id takes 11 bits from bit 2 on: 2047 << 2 = 0x1FFC. Both 2048 and a brightness
    // of 16 need one bit more than their fields have.
    EXPECT_EQ(tile.Data(), 0x1000000u | 0x1FFC);
    // A value that is too large changes nothing.
    tile.SetTextureId(2048);
    tile.SetBrightness(16);
    EXPECT_EQ(tile.Data(), 0x1000000u | 0x1FFC);
    EXPECT_EQ(Tile::CreateTile({.brightness = 20}), 0u);

    tile.SetData(0xFFFFFFFF);
    EXPECT_EQ(tile.toString(), "(15, 2047, true, true, 15, 15, true)");
    tile.SetType(0);
    EXPECT_EQ(tile.Data(), 0xFFFFFFFF & ~Tile::TYPE.Mask());
}

TEST(TileTest, RisesTowardItsRaisedCorners) {
    EXPECT_EQ(Tile::Interpolate(0, 0, Tile::NORTH_WEST), 1);
    EXPECT_EQ(Tile::Interpolate(1, 0, Tile::NORTH_EAST), 1);
    EXPECT_EQ(Tile::Interpolate(1, 1, Tile::SOUTH_EAST), 1);
    EXPECT_EQ(Tile::Interpolate(0, 1, Tile::SOUTH_WEST), 1);
    EXPECT_EQ(Tile::Interpolate(0.5, 0.5, Tile::NORTH_WEST), 0.25);
    EXPECT_EQ(Tile::Interpolate(0.3, 0.8, 0), 0);
    // The four corners share the height: 0.14 + 0.06 + 0.24 + 0.56 = 1, up to rounding.
    EXPECT_DOUBLE_EQ(Tile::Interpolate(0.3, 0.8, 15), 1);
}

TEST(CoordinateTransformTest, GoesToTheScreenAndBack) {
    // Tiles are diamonds of 96 x 96 until somebody says otherwise.
    EXPECT_EQ(CoordinateTransform::WorldToScreen({2, 3, 1}), (Point{-48, 96}));
    EXPECT_EQ(CoordinateTransform::ScreenToWorld({-48, 120}), Point3D(2, 3));
    // A point of a raised tile gives the ground that the tile hides.
    EXPECT_EQ(CoordinateTransform::ScreenToWorld({0, -24}), Point3D(-0.5, -0.5));

    CoordinateTransform::Set(CoordinateTransform::ISO_PROJECTION, 82, 45);
    EXPECT_EQ(CoordinateTransform::WorldToScreen({1, 1, 1}), (Point{0, 11}));
    CoordinateTransform::Set(CoordinateTransform::AXIS_X_PROJECTION, 82, 45);
    // The axis projection multiplies, 2 * 82 and 3 * 45, and ignores the level.
    EXPECT_EQ(CoordinateTransform::WorldToScreen({2, 3, 5}), (Point{164, 135}));
    EXPECT_EQ(CoordinateTransform::ScreenToWorld({164, 135}), Point3D(2, 3));
    CoordinateTransform::Set(CoordinateTransform::ISO_PROJECTION, 96, 96);
}

}  // namespace
}  // namespace framework

/*
 * Drives a scrolling tile map and compares its buffer and its arithmetic with values worked out
 * another way. The fixture rolls worlds from a fixed seed, loads them into a map of painted tiles
 * and reads the buffer back through Pixels. A scroll takes two calls: Move sets the distance and
 * the next Update carries it out. The buffer is one tile larger than the window on each side, so a
 * window of 480 x 288 has a buffer of 672 x 384, and many numbers here rest on that.
 */
#include "framework/iso/ScrollingMap.hpp"

#include <gmock/gmock.h>

#include <random>

#include "framework/iso/CoordinateTransform.hpp"
#include "platform/display/Quad.hpp"
#include "support/PaintedTiles.hpp"
#include "support/Picture.hpp"
#include "support/Screen.hpp"
#include "support/TileWorld.hpp"

namespace framework {
namespace {

using platform::Canvas;
using platform::Make;
using platform::Point;
using platform::Rectangle;
using testing::ElementsAre;
using tovra::Point3D;

TEST(TileCoverTest, TakesTheTilesWhosePicturesReachIntoAnArea) {
    const Point bound{96, 96};
    EXPECT_THAT(TilesIn({0, 0, 96, 48}, bound, 1),
                ElementsAre(TileCell{0, -1, 0}, TileCell{0, 0, 0}, TileCell{1, -1, 0}, TileCell{1, 0, 0},
                            TileCell{1, 1, 0}, TileCell{2, 0, 0}, TileCell{2, 1, 0}, TileCell{2, 2, 0},
                            TileCell{3, 1, 0}));
    // The second level adds nine tiles of its own, 9 + 9 = 18, and a world without levels has
    // nothing to offer.
    EXPECT_EQ(TilesIn({0, 0, 96, 48}, bound, 2).size(), 18);
    EXPECT_EQ(TilesIn({0, 0, 1152, 672}, bound, 1).size(), 400);
    EXPECT_EQ(TilesIn({0, 0, 96, 48}, bound, 0).size(), 0);
}

class ScrollingMapTest : public testing::Test {
protected:
    // Makes a world of many different tiles.
    test::TileWorld MakeWorld(int levels) {
        test::TileWorld world(40, 40, levels);
        // The index counts x first, then y, then the level: 1645 is x 5, y 1 on level 1. The
        // ground gets a tile everywhere, a higher level on about one place in three.
        for (int i = 0; i < 40 * 40 * levels; ++i) {
            const int level = i / 1600;
            if (level > 0 && Roll(3) > 0) continue;
            // The members in braces are evaluated in order, so the rolls give the same world in
            // each run. One more roll here changes everything that is rolled after it.
            world.Set(i % 40, i / 40 % 40, level,
                      {.type = Roll(4) ? 0 : Roll(16),
                       .textureId = Roll(10),
                       .textureFlip = Roll(2) == 0,
                       .collidable = Roll(9) == 0,
                       .zOffset = hasOffsets && Roll(5) == 0 ? Roll(16) : 0,
                       .brightness = Roll(16)});
        }
        return world;
    }
    // The result lies between 0 and sides - 1, so sides must not be 0.
    std::uint32_t Roll(std::uint32_t sides) { return std::uint32_t(random() % sides); }

    // The pixels of the buffer that the window shows.
    static std::vector<Canvas::Pixel> Pixels(const ScrollingMap& map) {
        // The buffer's image has to be the map's last child, as these casts are not checked. The
        // pixels come row by row, so (x, y) is at y * width + x.
        const auto& image = static_cast<const platform::Image&>(*map.GetChildAt(map.NumChildren() - 1));
        const auto& canvas = static_cast<const Canvas&>(*image.GetTexture()->Page());
        std::vector<Canvas::Pixel> pixels;
        for (int y = 0; y < canvas.Height(); ++y)
            for (int x = 0; x < canvas.Width(); ++x) pixels.push_back(canvas.PixelAt(x, y));
        return pixels;
    }

    test::TestRuntime runtime;
    std::mt19937 random{7};
    bool hasOffsets = true;
    test::PaintedTiles tiles;
    // Members are built in the order of their declaration, so the tiles have to stand above the
    // map that is made from them.
    const std::shared_ptr<ScrollingMap> map = Make<ScrollingMap>(tiles);
};

TEST_F(ScrollingMapTest, LooksAfterScrollingAsIfPaintedAnew) {
    for (const int levels : {1, 6}) {
        test::TileWorld world = MakeWorld(levels);
        for (int i = 0; i < 30; ++i) {
            const auto picture = std::const_pointer_cast<Canvas>(tiles.defaults[5]);
            const auto visual = Make<platform::Image>(std::make_shared<platform::Texture>(picture));
            visual->SetPivot(48, 72);
            const auto mesh = Make<Mesh>();
            mesh->Show(visual);
            world.background.push_back(Make<Geometry>(mesh));
            // Places go in tenths of a tile from 0 to 39.9, so the objects mostly stand between
            // the grid's corners.
            world.background.back()->SetPosition3D({Roll(400) / 10.0, Roll(400) / 10.0, 0});
        }
        map->Load(world, {15, 5}, {480, 288});
        map->RenderFullMap();
        Point moved;
        for (int i = 0; i < 1000; ++i) {
            // Each tenth move may go up to 400 pixels, far beyond a tile, the others up to 60. A
            // roll of 150 with a reach of 60 gives 1.5 * 60 - 60 = 30.
            const double reach = i % 10 == 0 ? 400 : 60;
            const Point way{Roll(200) / 100.0 * reach - reach, Roll(200) / 100.0 * reach - reach};
            map->Move(way.x, way.y);
            map->Update();
            moved = {moved.x - map->MoveComputed().x, moved.y - map->MoveComputed().y};
            if (i % 50 != 0) continue;
            // The scrolled buffer is kept before the full repaint overwrites it. As 50 is a
            // multiple of 10, each comparison comes right after a move with the far reach.
            const auto scrolled = Pixels(*map);
            map->RenderFullMap();
            ASSERT_TRUE(scrolled == Pixels(*map)) << "after " << i << " scrolls with " << levels << " levels";
        }
        // The map is used again for the next world, while this one ends with the loop's body.
        map->UnLoad();
    }
}

TEST_F(ScrollingMapTest, TellsHowFarTheWorldHasMoved) {
    const test::TileWorld world = MakeWorld(1);
    map->Load(world, {2, 1});
    EXPECT_EQ(map->GetViewSize(), (Point{960, 576}));
    struct Case {
        Point move, computed, viewport;
    };
    const Point place = map->WorldToScreen({5, 3, 0});
    Point sum;
    // A whole 96 pixels to the right shift the viewport by (1, -1), a whole 48 down by (1, 1).
    // After the sixth case the sum is (206, -110), which makes 2 and -2 steps: (2 + 2 - 2, 1 - 2 -
    // 2) = (2, -3). The world moves by whole pixels and the rest is carried on: -2.5 moves it by 2
    // and leaves -0.5, so the next 12.5 moves it by exactly -12.
    for (const auto& [move, computed, viewport] :
         {Case{{30, 0}, {-30, 0}, {2, 1}}, Case{{100, 0}, {-100, 0}, {3, 0}},
          Case{{-134, 0}, {134, 0}, {2, 1}}, Case{{-2.5, 0}, {2, 0}, {2, 1}},
          Case{{12.5, 20}, {-12, -20}, {2, 1}}, Case{{200, -130}, {-200, 130}, {2, -3}},
          Case{{96, 0}, {-96, 0}, {3, -4}}, Case{{0, 48000}, {0, -48000}, {1002, 995}}}) {
        // A second Move before the Update replaces the first one, so these 9 pixels must not show
        // up in the sum.
        map->Move(9, 9);
        map->Move(move.x, move.y);
        map->Update();
        EXPECT_TRUE(map->ViewRectUpdated());
        EXPECT_EQ(map->MoveComputed(), computed);
        EXPECT_EQ(map->ViewportPosition(), viewport);
        sum = {sum.x + move.x, sum.y + move.y};
        // Positions follow the exact sum, fractions included, and not the whole pixels of
        // MoveComputed.
        EXPECT_EQ(map->WorldToScreen({5, 3, 0}), (Point{place.x - sum.x, place.y - sum.y}));
    }
    map->Update();
    EXPECT_FALSE(map->ViewRectUpdated());
    EXPECT_EQ(map->MoveComputed(), Point{});
}

TEST_F(ScrollingMapTest, ConvertsBetweenWorldAndWindow) {
    const test::TileWorld world = MakeWorld(3);
    map->Load(world, {2, 1});
    map->Move(10, 0);
    map->Update();
    // The place is at (2 * 48, 8 * 24) = (96, 192) in the world, and the viewport (2, 1) takes off
    // (48, 72). That leaves (48, 120), the answer with false. Otherwise the border of 96 x 48 and
    // the move of 10 come off, too.
    EXPECT_EQ(map->WorldToScreen({5, 3, 0}), (Point{-58, 72}));
    EXPECT_EQ(map->WorldToScreen({5, 3, 0}, false), (Point{48, 120}));
    // The way back doesn't count the border, so the same point gives (3, 3). Adding 96 and 48
    // leads to (5, 3) again.
    EXPECT_EQ(map->ScreenToWorld({-58, 72}), Point3D(3, 3));
    EXPECT_EQ(map->ScreenToWorld({-58 + 96, 72 + 48}), Point3D(5, 3));
    // There is one point for each of the three levels. A level lifts a tile by 24 pixels, which
    // half a tile more in x and y makes up for: (0.5 + 0.5) * 24.
    EXPECT_THAT(map->ScreenToMapRay({48, 24}),
                ElementsAre(Point3D(1.5, 0.5), Point3D(2, 1, 1), Point3D(2.5, 1.5, 2)));
    map->SetViewPosition3D({20.25, 7, 0});
    EXPECT_EQ(map->WorldToScreen({20.25, 7, 0}), (Point{480, 288}));
    EXPECT_EQ(map->GetViewPosition3D(), Point3D(20.25, 7));
}

// Each texture has its own colour, and the shape of one type.
class NumberedTiles : public test::PaintedTiles {
public:
    static constexpr std::uint32_t COUNT = 400;

    NumberedTiles() {
        // The colour of a texture is its id below a full alpha byte, so a pixel of the buffer
        // names the tile that was painted there last. The shape depends on the id, too, which is
        // why the test below derives each tile's type from its textureId.
        for (std::uint32_t id = FIRST_TEXTURE; id < FIRST_TEXTURE + COUNT; ++id) {
            const Picture& shape = surfaces[id % TYPE_COUNT];
            const auto picture = std::make_shared<Canvas>(shape->Width(), shape->Height());
            for (int y = 0; y < shape->Height(); ++y)
                for (int x = 0; x < shape->Width(); ++x)
                    if (shape->PixelAt(x, y)) picture->Fill({double(x), double(y), 1, 1}, BACKGROUND | id);
            textures[id] = picture;
        }
    }

    static constexpr Canvas::Pixel BACKGROUND = 0xFF000000;
};

TEST_F(ScrollingMapTest, PicksTheTileThatIsPaintedAtAPoint) {
    test::TileWorld world(40, 40, 4);
    for (int i = 0; i < 40 * 40 * 4; ++i) {
        const std::uint32_t id = NumberedTiles::FIRST_TEXTURE + Roll(NumberedTiles::COUNT);
        if (i < 1600 || Roll(4) == 0)
            world.Set(i % 40, i / 40 % 40, i / 1600,
                      {.type = id % 16, .textureId = id, .zOffset = Roll(5) ? 0 : Roll(16)});
    }
    NumberedTiles numbered;
    const auto numberedMap = Make<ScrollingMap>(numbered);
    numberedMap->Load(world, {15, 5}, {480, 288});
    numberedMap->RenderFullMap();
    const auto pixels = Pixels(*numberedMap);
    for (int i = 0; i < 10000; ++i) {
        // The points are counted in the whole buffer, border included, so they serve as an index
        // into the pixels as well. The half puts them into the middle of a pixel, away from its
        // edges.
        const int x = static_cast<int>(Roll(672)), y = static_cast<int>(Roll(384));
        const auto tile = numberedMap->GetTileAtScreenPos({x + 0.5, y + 0.5});
        const std::uint32_t word =
            tile ? world.GetTileData(int(tile->_x), int(tile->_y), int(tile->_z)) : Tile::EMPTY_TILE;
        // Where no tile is found, the pixel has to be the background with the texture id of an
        // empty tile.
        ASSERT_EQ(pixels[static_cast<std::size_t>(y * 672 + x)],
                  NumberedTiles::BACKGROUND | Tile::TEXTURE_ID.Get(word));
        if (!tile) continue;
        EXPECT_EQ(numberedMap->GetTileAtScreenPosOnLayer({x + 0.5, y + 0.5}, int(tile->_z)), tile);
    }
    EXPECT_EQ(numberedMap->GetTileAtScreenPosOnLayer({300, 200}, 4), std::nullopt);
}

TEST_F(ScrollingMapTest, PaintsWhatCoversAPlaceAsTheMapShowsIt) {
    test::TileWorld world(40, 40, 2);
    world.Fill(0, {.textureId = 3});
    for (const int x : {18, 21, 22}) world.Set(x, 21, 1, {.textureId = 4});
    world.Set(23, 20, 0, {.textureId = 5, .zOffset = 12});
    map->Load(world, {13, 20}, {480, 288});
    map->Move(0.5, 7.5);
    map->Update();
    map->RenderFullMap();
    const auto pixels = Pixels(*map);
    const Point place = map->WorldToScreen({20, 20, 0});
    // Rounding down keeps the zone on whole pixels. The place is at (239.5, 112.5), so the zone
    // begins at (99, 12) and the place falls on pixel (140, 100) of the target.
    const Rectangle zone{std::floor(place.x) - 140, std::floor(place.y) - 100, 280, 200};
    Canvas target(280, 200);
    map->RedrawZoneInFront(zone, {20, 20, 0}, target);
    int count = 0;
    for (int y = 0; y < target.Height(); ++y)
        for (int x = 0; x < target.Width(); ++x) {
            const Canvas::Pixel pixel = target.PixelAt(x, y);
            // The buffer shows the ground everywhere, but the target only what covers the place,
            // so its clear pixels have nothing to be compared with.
            if (pixel == Canvas::CLEAR) continue;
            ++count;
            // Where the window lies in the buffer: a tile's size inside of it, and the rest of the last move.
            const int column = x + int(zone.x) + 96 + 1, row = y + int(zone.y) + 48 + 8;
            ASSERT_EQ(pixel, pixels[static_cast<std::size_t>(row * 672 + column)]) << x << ", " << y;
        }
    // Without this, a target that stayed empty would pass the loop above.
    EXPECT_GT(count, 5000);
    // Nothing covers the place itself, nor the open ground before it.
    EXPECT_EQ(target.PixelAt(140, 90), Canvas::CLEAR);
    EXPECT_EQ(target.PixelAt(20, 190), Canvas::CLEAR);
}

TEST_F(ScrollingMapTest, ShowsTheSkyWhereThereIsNoGround) {
    test::Screen screen(runtime);
    test::TileWorld world(20, 20, 1);
    world.Set(10, 10, 0, {.textureId = 3});
    const auto picture = std::make_shared<Canvas>(96, 96);
    picture->Fill(picture->Area(), NumberedTiles::BACKGROUND | test::RED);
    const auto mesh = Make<Mesh>();
    mesh->Show(Make<platform::Image>(std::make_shared<platform::Texture>(picture)));
    world.underground.push_back(Make<Geometry>(mesh));
    // The picture has no pivot, so from the middle of the window at (480, 288) it reaches to (576,
    // 384). The point (570, 380) lies just inside that corner.
    world.underground.back()->SetPosition3D({10, 10, 0});

    runtime.stage->AddChild(map);
    map->Load(world, {});
    map->SetViewPosition3D({10, 10, 0});
    map->SkyBoxLayer().AddChild(Make<platform::Quad>(960, 576, test::BLUE));
    map->RenderFullMap();
    EXPECT_EQ(screen.ColorAt({480, 400}), 0);
    map->SetIsSkyBoxEnable(true);
    EXPECT_EQ(screen.ColorAt({480, 400}), test::BLUE);
    // The object reaches from its place to the lower right, partly under the tile.
    EXPECT_EQ(screen.ColorAt({570, 380}), test::RED);
    // Here the tile and the object overlap, and the ground has to win over both the object and the
    // sky.
    const platform::Color ground = screen.ColorAt({490, 290});
    EXPECT_NE(ground, test::RED);
    EXPECT_NE(ground, test::BLUE);
    // Switching the sky off takes the underground objects away with it.
    map->SetIsSkyBoxEnable(false);
    EXPECT_EQ(screen.ColorAt({570, 380}), 0);
}

}  // namespace
}  // namespace framework

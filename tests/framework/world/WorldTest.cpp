// Areas come from the server and go again, and what stands in them is seen where it is.
#include <gmock/gmock.h>

#include "platform/data/Zlib.hpp"
#include "support/IsoWorld.hpp"
#include "support/Screen.hpp"

namespace framework {
namespace {

using driftpeak::core::Area;
using testing::ElementsAre;
using testing::IsEmpty;
using tovra::Point3D;

// Notes the code of each ready or failed event in order, and checks on the way that Success()
// agrees with the type of the event.
class WorldTest : public testing::Test {
protected:
    WorldTest() {
        for (const auto type : {WorldEvent::WORLD_READY, WorldEvent::WORLD_LOADING_FAILED})
            world.World().AddEventListener(type, [this](WorldEvent& event) {
                EXPECT_EQ(event.Success(), event.Type() == WorldEvent::WORLD_READY);
                outcomes.push_back(event.Code());
            });
    }
    // Forgets earlier outcomes first, so the result holds just those of this load. A test can thus
    // also see that an outcome is reported once and not twice.
    std::vector<std::uint32_t> Load() {
        outcomes.clear();
        world.Load();
        return outcomes;
    }

    test::IsoWorld world;
    std::vector<std::uint32_t> outcomes;
};

TEST_F(WorldTest, ShowsWhatTheServerHasInTheArea) {
    world.Put(1, {3, 4, 0});
    world.Put(2, {20, 4, 0});
    EXPECT_THAT(Load(), ElementsAre(EWorldCode::SUCCESS));
    EXPECT_EQ(world.World().Size(), Point3D(24, 24, 2));
    // The map is 24 tiles wide, so 23 is the last valid index. A place outside it reads as 0
    // instead of failing.
    EXPECT_EQ(world.World().GetTileData(0, 23, 0), Tile::CreateTile({.textureId = 1}));
    EXPECT_EQ(world.World().GetTileData(-1, 0, 0), 0u);
    const auto tree = world.World().GetSceneObjectById(1);
    ASSERT_NE(tree, nullptr);
    EXPECT_EQ(tree->Position3D(), Point3D(3, 4, 0));

    world.World().CurrentCamera().SetPosition3D({3, 4, 0});
    world.Step();
    EXPECT_EQ(tree->DisplayStatus(), ECullingState::VISIBLE);
    EXPECT_EQ(world.World().GetSceneObjectById(2)->DisplayStatus(), ECullingState::CULLED);

    // Things move along with the ground, by any distance.
    for (const double way : {10.0, 96.0, -960.0}) {
        // The place is taken before the camera moves. A camera that goes right by 10 shifts the
        // tree left by 10, and WorldToScreen() has to agree with where the tree is drawn.
        const platform::Point before{tree->X(), tree->Y()};
        world.World().CurrentCamera().Move(way, 0);
        world.Step();
        EXPECT_EQ(tree->X(), before.x - way);
        EXPECT_EQ(tree->Y(), before.y);
        EXPECT_EQ(world.World().WorldToScreen(tree->Position3D()), (platform::Point{tree->X(), tree->Y()}));
    }
    // The bounds are relative to the tree, so its own position cancels out: the box covers x from
    // -10 to 0 on the screen and meets the left edge without reaching over it. The tree is then
    // culled, while IsGeometryInViewport() counts touching as inside.
    tree->GetMesh()->SetScreenBounds({-tree->X() - 10, -tree->Y(), 10, 10});
    // The world is told that the tree has changed, so the next step decides anew whether it is
    // shown.
    world.World().AddUpdatedSceneObject(tree);
    world.Step();
    EXPECT_EQ(tree->DisplayStatus(), ECullingState::CULLED);
    EXPECT_TRUE(world.World().IsGeometryInViewport(*tree));  // as it touches the edge

    // Moves before the base class updates, so each move already shows in the same step. Two steps
    // of -30 shift the ground by 60 to the right, counted from the view that the former camera
    // left.
    struct TravellingCamera : Camera {
        using Camera::Camera;
        void Update() override {
            Move(-30, 0);
            Camera::Update();
        }
    };
    const platform::Point start = world.World().WorldToScreen({});
    world.World().SetCurrentCamera(std::make_unique<TravellingCamera>(world.World().Map()));
    world.Step(2);
    EXPECT_EQ(world.World().WorldToScreen({}), (platform::Point{start.x + 60, start.y}));
    world.World().SetCurrentCamera(std::make_unique<Camera>(world.World().Map()));

    // A larger view also shows what stands in the rest of it.
    const auto far = world.World().GetSceneObjectById(2);
    // The object stands 8 tiles from the camera's place, too far for the small view. The camera
    // then stays where it is, so the larger size alone has to bring the object into sight.
    world.World().CurrentCamera().SetViewportSize(96, 96);
    world.World().CurrentCamera().SetPosition3D({12, 4, 0});
    world.Step();
    EXPECT_EQ(far->DisplayStatus(), ECullingState::CULLED);
    world.World().CurrentCamera().SetViewportSize(960, 576);
    world.Step();
    EXPECT_EQ(far->DisplayStatus(), ECullingState::VISIBLE);

    outcomes.clear();
    // The second call comes while the first may still be loading. The extra time afterwards would
    // let a second outcome appear, but there must be one for both.
    for (int i = 0; i < 2; ++i) world.World().LoadDefaultResources(true);
    world.game.runtime.RunUntil([&] { return !outcomes.empty(); });
    world.game.runtime.Advance(100);
    EXPECT_THAT(outcomes, ElementsAre(EWorldCode::SUCCESS));
}

TEST_F(WorldTest, PaintsAllOfAChangedTileAnew) {
    constexpr std::int32_t FRONT = test::IsoWorld::SIDE - 1;  // no other tile covers this one
    // The screen has to exist before the area is loaded and drawn.
    test::Screen screen(world.game.runtime);
    Load();
    // A picture that is green all over, so that any part left on the screen after the tile is gone
    // can be seen.
    const auto whole = std::make_shared<platform::Canvas>(96, 96);
    whole->Fill(whole->Area(), 0xFF000000 | test::GREEN);
    common::ManagerA::Require<TileRessourceManager>().defaults[0] = whole;
    world.World().CurrentCamera().SetPosition3D({FRONT, FRONT, 0});
    world.Step();
    const platform::Point place = world.World().WorldToScreen({FRONT, FRONT, 0});
    // This point is 44 below the tile's own place, in the lower part of its picture. A repaint
    // that covered less than the whole picture would leave green here.
    const platform::Point foot{place.x, place.y + 44};
    EXPECT_EQ(screen.ColorAt(foot), test::GREEN);
    world.World().SetTile(FRONT, FRONT, 0, Tile::EMPTY_TILE, true);
    EXPECT_EQ(screen.ColorAt(foot), 0);
}

TEST_F(WorldTest, SaysWhyAnAreaCanNotBeShown) {
    Area& area = *world.server.area;
    const auto whole = *area.tileset;
    // The cast gives null for other kinds of request, so just the one for the area itself is
    // refused.
    world.server.refuses = [](const auto& request) {
        return dynamic_cast<const driftpeak::core::GetPartialAreaRequest*>(&request) != nullptr;
    };
    EXPECT_THAT(Load(), ElementsAre(EWorldCode::INVALID_AREA_ID));
    world.server.refuses = [](auto&) { return false; };

    AreaTileset small(2, 2, 1);
    // Writes a sound tileset of 2 by 2 by 1, replaces the three sizes at its start, and packs it
    // again. The tiles behind the sizes stay those of the small one.
    const auto lying = [&](std::uint32_t x, std::uint32_t y, std::uint32_t z) {
        auto bytes = *platform::Inflate(small.Write({}));
        // Each size takes four bytes, the highest first. For i = 5 the second byte of y is wanted,
        // so y is shifted by (3 - 1) * 8 = 16 bits, and the cast keeps the lowest 8.
        for (std::size_t i = 0; i < 12; ++i)
            bytes[i] = static_cast<std::byte>((i < 4 ? x : i < 8 ? y : z) >> (3 - i % 4) * 8);
        return platform::Compress(bytes);
    };
    // After an empty and an unpacked array come sizes that don't fit the data. 2 by 3 asks for 6
    // tiles where 4 are stored. 2^31 * 2^31 * 4 is 2^64, which wraps to 0 in 64 bits, so a check
    // of the plain product could be misled. The last has no tiles but a huge number of layers.
    for (const auto& tileset :
         {platform::ByteArray(), platform::ByteArray(40), lying(2, 3, 1), lying(UINT32_MAX, UINT32_MAX, 2),
          lying(1u << 31, 1u << 31, 4), lying(0, 0, UINT32_MAX)}) {
        area.tileset = tileset;
        EXPECT_THAT(Load(), ElementsAre(EWorldCode::CORRUPTED_AREA_DATA));
        EXPECT_FALSE(world.World().IsLoaded());
        world.World().UnloadArea();
    }
    area.tileset = whole;
    EXPECT_THAT(Load(), ElementsAre(EWorldCode::SUCCESS));
}

TEST(AreaTileset, KeepsWhatStandsBehindItsTiles) {
    auto bytes = *platform::Inflate(AreaTileset(2, 1, 1).Write({}));
    // Four bytes follow the last tile. They have to survive reading, filling and writing. The
    // unpacked bytes are compared, as packing the same data needn't give the same result
    // everywhere.
    bytes.resize(bytes.size() + 4, std::byte{7});
    auto tileset = *AreaTileset::Read(platform::Compress(bytes));
    tileset.Fill(0, -1);
    EXPECT_EQ(platform::Inflate(tileset.Write({})), bytes);
}

TEST_F(WorldTest, LeavesAnAreaAtAnyStepOfItsLoading) {
    world.Put(1, {3, 4, 0});
    const auto player = world.AddPlayer({5, 5, 0});
    // Unloads after 0, 1, 2 and 3 answers. The others arrive when the area is already gone, and
    // must neither report an outcome nor bring it back.
    for (int answers = 0; answers < 4; ++answers) {
        world.World().LoadArea(test::IsoWorld::AREA);
        for (int i = 0; i < answers; ++i) world.server.ServeOne(*world.game.registry.channel);
        world.World().UnloadArea();
        // Cleared after unloading, so the check below sees what late answers and files cause.
        outcomes.clear();
        world.Serve();
        world.game.runtime.Advance(100);
        world.Step();
        EXPECT_THAT(outcomes, IsEmpty());
        EXPECT_FALSE(world.World().IsLoaded());
    }
    // The area's objects are made anew each time, but the player's own object stays.
    EXPECT_THAT(Load(), ElementsAre(EWorldCode::SUCCESS));
    const auto first = world.World().GetSceneObjectById(1);
    world.World().UnloadArea();
    EXPECT_TRUE(first->IsDisposed());
    EXPECT_THAT(Load(), ElementsAre(EWorldCode::SUCCESS));
    // The item from the server and the player's object make two. Anything left from the earlier
    // loads would make it more.
    EXPECT_THAT(world.World().AllObjectInArea(), testing::SizeIs(2));
    EXPECT_THAT(world.World().AllObjectInArea(), testing::Contains(player->IsoGeometry()));
}

TEST_F(WorldTest, TakesWhatAlwaysStandsThereFromAFile) {
    world.Put(1, {3, 4, 0});
    const auto record = std::make_shared<AreaIso>();
    record->tileBoundX = record->tileBoundY = record->tileSizeX = 96;
    record->tileSizeY = 48;
    // The file holds items 1 and 2, both at x 9. They are clones, so changing them leaves the
    // server's item at x 3. For item 1, which both have, the server's place wins; item 2 comes
    // from the file alone and stands at 9.
    for (const std::int32_t id : {1, 2}) {
        record->itemList.push_back(platform::CloneRecord(*world.server.items.at(1)));
        record->itemList.back()->id = id;
        record->itemList.back()->posX = 9;
    }
    const auto bytes =
        platform::Compress(platform::WriteAmf(std::static_pointer_cast<platform::Record>(record)));
    world.World().LoadAreaFromBytes(test::IsoWorld::AREA, bytes);
    world.WaitForFiles();
    EXPECT_THAT(outcomes, ElementsAre(EWorldCode::SUCCESS));
    EXPECT_EQ(world.World().GetSceneObjectById(1)->Position3D()._x, 3);
    EXPECT_EQ(world.World().GetSceneObjectById(2)->Position3D()._x, 9);
    outcomes.clear();
    // Ten zero bytes can't be unpacked. The failure is reported before the call returns, so
    // nothing has to be waited for.
    world.World().LoadAreaFromBytes(test::IsoWorld::AREA, platform::ByteArray(10));
    EXPECT_THAT(outcomes, ElementsAre(EWorldCode::FAILED));
}

TEST_F(WorldTest, MakesZonesAsLargeAsTheirItemsOrTheirTemplate) {
    // An item without any size takes the template's 1 by 1 by 1. One that has a size keeps its z
    // of 0, so the template doesn't fill in single axes. Rotation 2 swaps x and y, turning 3 by 2
    // into 2 by 3, and rotation 8 leaves them.
    const struct {
        Point3D item;
        double rotation;
        Point3D shown;
    } rows[] = {{{0, 0, 0}, 1, {1, 1, 1}}, {{3, 2, 0}, 8, {3, 2, 0}}, {{3, 2, 0}, 2, {2, 3, 0}}};
    std::int32_t id = 90;
    for (const auto& [item, rotation, shown] : rows) {
        const auto zone = world.Put<driftpeak::core::ActionZone>(++id, {6, 3, 0}, test::IsoWorld::ZONE);
        zone->sizeX = item._x;
        zone->sizeY = item._y;
        zone->sizeZ = item._z;
        zone->rotZ = rotation;
        EXPECT_EQ(world.World().CreateSceneObject(zone)->GetMesh()->Size3D(), shown) << id;
    }
}

TEST_F(WorldTest, ChangesItsTilesWithTheContextBetweenAreas) {
    using namespace driftpeak::core;
    constexpr std::int32_t TILE = 7;
    const auto tile = std::make_shared<TileTemplate>();
    tile->id = TILE;
    world.game.Manager().CacheLogic().PutItemTemplate(tile);
    // The game would fill this table from files.
    auto& assets = const_cast<RepresentationCacheLogic&>(
        common::ManagerA::Require<RepresentationManager>().CacheLogic());
    // Each context gets its own asset for the same tile. Both have the same file name, so the
    // folder in the resulting path tells which one was chosen.
    for (const Contexts context : {Contexts::DEFAULT, Contexts::CARD_GAME}) {
        const auto asset = std::make_shared<Asset>();
        asset->id = static_cast<std::int32_t>(context) + 10;
        asset->representationId = Representations::WORLD;
        asset->contextId = context;
        asset->path = "grass.qmv";
        assets.PutAsset(asset);
        const auto link = std::make_shared<ItemTemplateToAsset>();
        link->id = link->assetId = asset->id;
        link->itemTemplateId = TILE;
        assets.PutItemTemplateToAsset(link);
    }
    const auto& tiles = common::ManagerA::Require<TileRessourceManager>();
    world.World().CreateTileTexture(TILE);
    EXPECT_EQ(tiles.GetResourcePath(TILE), "asset/world/default/grass.qmv");
    // The texture isn't requested again: changing the context has to look up the path of a tile
    // that is already known.
    world.World().SetCurrentContext(Contexts::CARD_GAME);
    EXPECT_EQ(tiles.GetResourcePath(TILE), "asset/world/cardgame/grass.qmv");
}

}  // namespace
}  // namespace framework

// The editor of an area: what it changes, what it takes back, and what the server learns of it.
#include <gmock/gmock.h>

#include <random>

#include "support/IsoWorld.hpp"

namespace framework {
namespace {

using driftpeak::core::AreaManagerEvent;
using testing::ElementsAre;
using tovra::Point3D;
using Error = EAreaIsoActionError;

// Each test starts in an area with item 1 at (3, 4, 0) and item 2 at (6, 4, 0), and with its
// edition already open.
class AreaIsoManagerTest : public testing::Test {
protected:
    AreaIsoManagerTest() {
        world.Put(1, {3, 4, 0});
        world.Put(2, {6, 4, 0});
        world.Enter();
        editor.StartEdition(test::IsoWorld::AREA);
        // Has anything that entering and starting the edition asked of the server answered before
        // a test begins.
        world.Serve();
        // One entry for each finished SaveAll, true only if the save succeeded as a whole.
        editor.AddEventListener(AreaManagerEvent::SAVE_ALL,
                                [this](AreaManagerEvent& event) { saves.push_back(event.Success()); });
    }
    test::ItemPointer Find(std::int32_t id) const { return world.game.Find(id); }

    test::IsoWorld world;
    // Refers to an object that world holds, so world must be declared before it.
    AreaIsoManager& editor = *world.areas;
    std::vector<bool> saves;
};

TEST_F(AreaIsoManagerTest, ChangesThingsAndTakesThatBack) {
    const auto tree = world.World().GetSceneObjectById(1);
    // The upper bound is included for objects: 24 is accepted and 24.1 is refused.
    EXPECT_EQ(editor.MoveAreaObject(Find(1), {24, 24, 2}), Error::ERROR_NONE);
    EXPECT_EQ(tree->Position3D(), Point3D(24, 24, 2));
    EXPECT_FALSE(world.World().CurrentCamera().CompleteRedrawNeeded());
    EXPECT_EQ(editor.MoveAreaObject(Find(1), {24.1, 0, 0}), Error::ERROR_WORLD_OUT_OF_BOUND);
    EXPECT_EQ(editor.RotateAreaObject(Find(1), 2), Error::ERROR_NONE);
    EXPECT_EQ(tree->Orientation(), 2);
    // A change has to reach both the object in the scene and the record of the item, so the test
    // looks at both.
    EXPECT_EQ(Find(1)->rotZ, 2);
    EXPECT_EQ(editor.RotateAreaObject(Find(1), 9), Error::ERROR_WORLD_OUT_OF_BOUND);
    EXPECT_EQ(editor.AddAreaObject(Find(2)), Error::ERROR_ACTION_ALREADY_EXIST);
    EXPECT_EQ(editor.RemoveAreaObject(Find(2)), Error::ERROR_NONE);
    EXPECT_EQ(world.World().GetSceneObjectById(2), nullptr);
    EXPECT_EQ(editor.MoveAreaObject(Find(2), {1, 1, 0}), Error::ERROR_WORLD_OBJECT_UNDEFINED);

    // Only the move, the rotation and the removal succeeded, so there are three steps to undo, the
    // latest first. The four refused actions have left nothing behind.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(editor.Undo()->ErrorCode(), Error::ERROR_NONE);
    // What belongs to the ground is seen in its new place when the map is painted anew.
    tree->SetLayer(driftpeak::core::Layers::STATIC_BACKGROUND_OBJECT);
    editor.MoveAreaObject(Find(1), {5, 5, 0});
    EXPECT_TRUE(world.World().CurrentCamera().CompleteRedrawNeeded());
    editor.Undo();
    // The Undo before this one took back the move to (5, 5, 0), and the history is empty again.
    EXPECT_EQ(editor.Undo()->ErrorCode(), Error::ERROR_EDITOR_NO_ACTION);
    EXPECT_EQ(tree->Position3D(), Point3D(3, 4, 0));
    EXPECT_EQ(tree->Orientation(), DEFAULT_ORIENTATION);
    EXPECT_EQ(Find(1)->posX, 3);
    EXPECT_NE(world.World().GetSceneObjectById(2), nullptr);
}

TEST_F(AreaIsoManagerTest, ChangesTilesAndTakesThatBack) {
    const auto textures = [this] {
        std::vector<std::uint32_t> ids;
        for (int x = 0; x < 4; ++x) ids.push_back(Tile::TEXTURE_ID.Get(world.World().GetTileData(x, 0, 0)));
        return ids;
    };
    EXPECT_EQ(editor.ChangeTileTexture({1, 0, 0}, {2, 1}, 5), Error::ERROR_NONE);
    // The last argument limits the change to tiles that have this texture now. Tiles 1 and 2 were
    // just set to 5, so only 0 and 3 become 7.
    EXPECT_EQ(editor.ChangeTileTexture({0, 0, 0}, {4, 1}, 7, 1), Error::ERROR_NONE);
    EXPECT_THAT(textures(), ElementsAre(7, 5, 5, 7));
    // No tile changes, as there is no such texture.
    EXPECT_EQ(editor.ChangeTileTexture({0, 0, 0}, {4, 1}, 2048), Error::ERROR_NONE);
    EXPECT_EQ(editor.ChangeTileCollision({0, 0, 0}, {4, 1}, true), Error::ERROR_NONE);
    EXPECT_TRUE(Tile::COLLISION.Get(world.World().GetTileData(3, 0, 0)));
    // Blocks must fit as a whole: starting at 21, four tiles would reach 24, while the last column
    // is 23. There are two levels, so z = 2 is outside too.
    for (const Point3D& outside : {Point3D(21, 0, 0), Point3D(-1, 0, 0), Point3D(0, 0, 2)})
        EXPECT_EQ(editor.ChangeTileTexture(outside, {4, 1}, 5), Error::ERROR_WORLD_OUT_OF_BOUND);
    // Two textures, the one that changed nothing, and the collision make four. The three refused
    // calls don't count.
    EXPECT_EQ(editor.RollBackAll().size(), 4u);
    EXPECT_THAT(textures(), ElementsAre(1, 1, 1, 1));
    EXPECT_FALSE(Tile::COLLISION.Get(world.World().GetTileData(3, 0, 0)));
}

TEST_F(AreaIsoManagerTest, KeepsWhatTheServerRefuses) {
    // The cast gives null for other kinds of request, so only the tiles are refused and the move
    // goes through.
    world.server.refuses = [](const auto& request) {
        return dynamic_cast<const driftpeak::core::UpdateTilesetRequest*>(&request) != nullptr;
    };
    editor.MoveAreaObject(Find(1), {9, 9, 0});
    editor.ChangeTileTexture({0, 0, 0}, {1, 1}, 5);
    editor.SaveAll();
    world.Serve();
    // One refused part makes the whole save count as failed, although the move has reached the
    // server.
    EXPECT_THAT(saves, ElementsAre(false));
    EXPECT_EQ(world.server.items.at(1)->posX, 9);
    // The move is saved, so only the tile is taken back.
    EXPECT_EQ(editor.RollBackAll().size(), 1u);
    EXPECT_EQ(world.World().GetSceneObjectById(1)->Position3D()._x, 9);
}

TEST_F(AreaIsoManagerTest, LeavesTheServersTilesAloneOnceTheWorldHasLeft) {
    editor.MoveAreaObject(Find(1), {9, 9, 0});
    const auto tileset = world.server.area->tileset;
    // The edits are still with the editor, but the world no longer has the tiles. The move can
    // therefore be saved, while the tiles can't and the save reports failure.
    world.World().UnloadArea();
    editor.SaveAll();
    world.Serve();
    EXPECT_THAT(saves, ElementsAre(false));
    EXPECT_EQ(world.server.items.at(1)->posX, 9);
    EXPECT_EQ(world.server.area->tileset, tileset);
}

TEST_F(AreaIsoManagerTest, RemovesNothingFromAnAreaOfNobody) {
    // The change is made to the record of the area and not to the tree that lies in it. Which
    // error results is left open.
    Find(test::IsoWorld::AREA)->avatarId = 77;
    EXPECT_NE(editor.RemoveAreaObject(Find(1)), Error::ERROR_NONE);
    EXPECT_NE(world.World().GetSceneObjectById(1), nullptr);
}

// Whatever somebody does, the server has what they saw when they saved, and taking everything back leads
// there.
TEST_F(AreaIsoManagerTest, AgreesWithTheServerAfterAnyEdits) {
    constexpr int ITEM_COUNT = 12;
    using Places = std::map<std::int32_t, std::array<double, 3>>;
    // What both sides are compared by. Orientation isn't part of it, so the comparisons say
    // nothing about rotations.
    struct State {
        Places places;
        std::vector<std::uint32_t> tiles;
        bool operator==(const State&) const = default;
    };
    const auto listTiles = [](auto getTile) {
        std::vector<std::uint32_t> tiles;
        // Counts through x first, then y, then z: i = 600 is x = 0, y = 1, z = 1.
        for (int i = 0; i < 24 * 24 * 2; ++i) tiles.push_back(getTile(i % 24, i / 24 % 24, i / 24 / 24));
        return tiles;
    };
    const auto shown = [&] {
        State state;
        for (const auto& object : world.World().AllObjectInArea()) {
            const Point3D& place = object->Position3D();
            state.places[object->DtbId()] = {place._x, place._y, place._z};
        }
        state.tiles = listTiles([&](int x, int y, int z) { return world.World().GetTileData(x, y, z); });
        return state;
    };
    const auto saved = [&] {
        State state;
        // The server's items also include those lying in the inventory, which the scene doesn't
        // show.
        for (const auto& [id, item] : world.server.items)
            if (item->containerId == test::IsoWorld::AREA)
                state.places[id] = {item->posX, item->posY, item->posZ};
        const auto tileset = AreaTileset::Read(*world.server.area->tileset);
        state.tiles = listTiles([&](auto x, auto y, auto z) {
            return tileset->Get(static_cast<std::uint32_t>(x), static_cast<std::uint32_t>(y),
                                static_cast<std::uint32_t>(z));
        });
        return state;
    };

    // Some things lie in the inventory at first.
    for (std::int32_t id = 3; id <= ITEM_COUNT; ++id) {
        const auto item =
            world.Put(id, {1.0 * id, 2, 0}, test::IsoWorld::TREE, test::Inventory::INVENTORY_ID);
        // The game gets a copy, so that its edits can't change the server's record without a
        // request.
        world.game.Manager().CacheLogic().PutItem(platform::CloneRecord(*item));
    }
    std::mt19937 random(7);
    const auto roll = [&](int sides) { return static_cast<int>(random() % static_cast<unsigned>(sides)); };
    // About one request in five is refused, so many saves fail in part and the history must cope
    // with that.
    world.server.refuses = [&](auto&) { return roll(5) == 0; };

    std::optional<State> beingSaved;
    int successes = 0;
    for (int step = 0; step < 2000; ++step) {
        const auto item = Find(1 + roll(ITEM_COUNT));
        // Reaches just past the edge on purpose: 24 and level 2 are allowed for objects but lie
        // outside for tiles.
        const Point3D place(roll(25), roll(25), roll(3));
        switch (roll(12)) {
            case 0:
            case 1:
                editor.AddAreaObject(item);
                break;
            case 2:
                editor.RemoveAreaObject(item);
                break;
            case 3:
            case 4:
                editor.MoveAreaObject(item, place);
                break;
            case 5:
                editor.RotateAreaObject(item, 1 + roll(8));
                break;
            case 6:
                editor.ChangeTileTexture(place, {roll(5) * 1.0, roll(5) * 1.0}, roll(9), roll(9) - 1);
                break;
            case 7:
                editor.ChangeTileCollision(place, {roll(5) * 1.0, roll(5) * 1.0}, roll(2) == 0);
                break;
            case 8:
                editor.Undo();
                break;
            case 9:
                // Only one save runs at a time, as there is a single snapshot to compare with.
                if (beingSaved) break;
                saves.clear();
                // Taken before SaveAll because the edits go on while the requests are under way.
                // The server must end up with this state and not with the latest one.
                beingSaved = shown();
                editor.SaveAll();
                break;
            case 10:
                // Serving one request at a time lets edits and undos fall between the answers of a
                // single save.
                world.server.ServeOne(*world.game.registry.channel);
                break;
            default:
                // While a save is under way the server may have only part of it, so rolling back
                // is compared only between saves.
                if (roll(4) > 0 || beingSaved) break;
                editor.RollBackAll();
                ASSERT_EQ(shown(), saved()) << step;
        }
        // A save is over once no request is left in the channel, which can be in the very step
        // that began it.
        const bool isOver = beingSaved && world.game.registry.channel->sent.empty();
        if (!isOver) continue;
        // After a failed save the server has only some of the changes, so there is no state to
        // compare with.
        if (!saves.empty() && saves.back()) {
            ASSERT_EQ(*beingSaved, saved()) << step;
            ++successes;
        }
        beingSaved.reset();
    }
    // Makes sure that the comparison above was really reached, and more than a few times.
    EXPECT_GT(successes, 20);
}

}  // namespace
}  // namespace framework

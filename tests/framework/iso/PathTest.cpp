#include "framework/iso/Path.hpp"

#include <gmock/gmock.h>

#include "driftpeak/core/avatar/AvatarMessages.hpp"
#include "support/TileWorld.hpp"

namespace framework {
namespace {

using testing::ElementsAre;
using tovra::Point3D;

constexpr TileValues GROUND{.textureId = 3};

std::vector<Point3D> Nodes(const util::SingleLinkedList& route) {
    return {route.ToArray().begin(), route.ToArray().end()};
}

util::SingleLinkedList Route(std::initializer_list<Point3D> nodes) {
    util::SingleLinkedList route;
    for (const Point3D& node : nodes) route.Push(util::SingleLinkedNode(node._x, node._y, node._z));
    return route;
}

class PathFinderTest : public testing::Test {
protected:
    std::vector<Point3D> Find(Point3D from, Point3D to) { return Nodes(finder.FindPath(world, from, to)); }

    test::TileWorld world{5, 5, 3};
    PathFinder finder;
};

TEST_F(PathFinderTest, TakesTheShortestWay) {
    world.Fill(0, GROUND);
    EXPECT_THAT(Find({0, 0, 0}, {2, 0, 0}), ElementsAre(Point3D(0, 0), Point3D(1, 0), Point3D(2, 0)));
    EXPECT_THAT(Find({0.4, -0.4, 0.9}, {2, 2, 0}), ElementsAre(Point3D(0, 0), Point3D(1, 1), Point3D(2, 2)));
    // A start in the air falls to the ground. There is no way to a goal in the air.
    EXPECT_THAT(Find({0, 0, 9}, {1, 0, 0}), ElementsAre(Point3D(0, 0), Point3D(1, 0)));
    EXPECT_THAT(Find({0, 0, 2}, {0, 0, 0}), ElementsAre(Point3D(0, 0)));
    EXPECT_THAT(Find({0, 0, 0}, {1, 0, 1}), ElementsAre());
    EXPECT_THAT(Find({0, 0, 0}, {0.4, 0, 0}), ElementsAre());
    EXPECT_THAT(Find({0, 0, 0}, {5, 0, 0}), ElementsAre());
    EXPECT_THAT(Find({-1, 0, 0}, {1, 0, 0}), ElementsAre());

    // The way leads around a wall, and cuts its corners.
    for (const int y : {1, 2, 3, 4}) world.Set(2, y, 0, {.textureId = 3, .collidable = true});
    EXPECT_THAT(Find({1, 1, 0}, {3, 1, 0}), ElementsAre(Point3D(1, 1), Point3D(2, 0), Point3D(3, 1)));
    world.Set(2, 0, 0, {.textureId = 3, .collidable = true});
    EXPECT_THAT(Find({1, 1, 0}, {3, 1, 0}), ElementsAre());
}

TEST_F(PathFinderTest, ClimbsRamps) {
    world.Fill(0, GROUND);
    // The ramp rises to the north, where the ground is a level higher.
    for (int x = 0; x < 5; ++x) {
        world.Set(x, 2, 0, {.type = Tile::NORTH_WEST | Tile::NORTH_EAST, .textureId = 3});
        for (const int y : {0, 1}) {
            world.Clear(x, y, 0);
            world.Set(x, y, 1, GROUND);
        }
    }
    EXPECT_THAT(Find({1, 3, 0}, {1, 1, 1}), ElementsAre(Point3D(1, 3), Point3D(1, 2), Point3D(1, 1, 1)));
    EXPECT_THAT(Find({1, 1, 1}, {1, 3, 0}), ElementsAre(Point3D(1, 1, 1), Point3D(1, 2), Point3D(1, 3)));
    // Without the ramp, the step is too high.
    for (int x = 0; x < 5; ++x) world.Set(x, 2, 0, GROUND);
    EXPECT_THAT(Find({1, 3, 0}, {1, 1, 1}), ElementsAre());
}

TEST_F(PathFinderTest, GivesUpWhenTheSearchTakesTooLong) {
    test::TileWorld plain(100, 100, 1);
    plain.Fill(0, GROUND);
    EXPECT_GT(finder.FindPath(plain, {0, 50}, {50, 50}).Length(), 0);
    EXPECT_EQ(finder.FindPath(plain, {0, 50}, {99, 50}).Length(), 0);
}

class PathTest : public testing::Test {
protected:
    PathTest() { world.Fill(0, GROUND); }

    test::TileWorld world{10, 10, 2};
};

TEST_F(PathTest, WalksEvenly) {
    Path path(Route({{0, 0}, {1, 0}, {2, 0}, {3, 1}}), world);
    path.SetSpeed(3);
    EXPECT_EQ(path.Length(), 34);
    path.Start();
    EXPECT_EQ(path.Length(), 34);
    path.Update(5);
    EXPECT_EQ(path.CurrentPosition(), Point3D(0.5, 0));
    EXPECT_EQ(path.CurrentOrientation(), 8);
    path.Pause();
    path.Update(5);
    EXPECT_EQ(path.CurrentPosition(), Point3D(0.5, 0));
    path.Resume();
    // The object comes around a corner even if that takes a single update.
    path.Update(22);
    EXPECT_EQ(path.CurrentPosition(), Point3D(2.5, 0.5));
    EXPECT_EQ(path.CurrentOrientation(), 1);
    path.Update(7);
    EXPECT_EQ(path.CurrentPosition(), Point3D(3, 1));
    EXPECT_TRUE(path.IsPathCompleted());
    EXPECT_FALSE(path.ReachedEndOfPath());
    path.Update(1);
    EXPECT_TRUE(path.ReachedEndOfPath());

    // Even after its end, the object can be put back onto the route.
    path.SetProgression(12);
    EXPECT_EQ(path.CurrentPosition(), Point3D(1.2, 0));
    EXPECT_FALSE(path.IsPathCompleted());
    path.SetProgression(99);
    EXPECT_EQ(path.GetProgressionPercentage(), 100);

    path.Start();
    path.Update(1);
    EXPECT_EQ(path.CurrentPosition(), Point3D(0.1, 0));
}

TEST_F(PathTest, BeginsBesideATilesMiddle) {
    Path path(Route({{0, 0}, {1, 0}}), world, Point3D(0.2, 0.3));
    path.Start();
    EXPECT_TRUE(path.IsStarted());
    EXPECT_EQ(path.CurrentPosition(), Point3D(0.2, 0.3));
    // The object first walks straight to the middle of the first step, and then on along the route.
    EXPECT_NEAR(path.Length(), 4.2426 + 5, 1e-4);
    path.Update(12);
    EXPECT_NEAR(path.Lerp(), 4, 1e-9);
    path.Update(1);
    EXPECT_NEAR(path.Lerp(), 5 + 13 / 3.0 - 4.2426, 1e-4);
    EXPECT_NEAR(path.CurrentPosition()._x, 0.50907, 1e-4);
    EXPECT_EQ(path.CurrentPosition()._y, 0);
    path.Update(14);
    EXPECT_FALSE(path.IsPathCompleted());
    path.Update(1);
    EXPECT_TRUE(path.IsPathCompleted());
    EXPECT_EQ(path.CurrentPosition(), Point3D(1, 0));
}

TEST_F(PathTest, PutsAnObjectOntoASingleTile) {
    Path path(Route({{2.25, 3.5, 0}}), world);
    path.Start();
    // The object is put there with the next update.
    EXPECT_FALSE(path.IsPathCompleted());
    path.Update(1);
    EXPECT_EQ(path.CurrentPosition(), Point3D(2.25, 3.5));
    EXPECT_TRUE(path.IsPathCompleted());
}

TEST_F(PathTest, IsCompressedWhereItRunsStraight) {
    Path path(Route({{0, 0}, {1, 0}, {2, 0}, {3, 1}, {4, 2}}), world);
    path.SetSpeed(3);
    path.Compress();
    EXPECT_EQ(path.toString(), "x:0 y:0 z:0,x:2 y:0 z:0,x:4 y:2 z:0");
    path.Start();
    EXPECT_EQ(path.GetPath().Length(), 5);
    EXPECT_EQ(path.Length(), 48);
    // A path that is compressed in the middle of the walk goes on as before.
    path.Update(15);
    path.Compress();
    path.Update(1);
    EXPECT_EQ(path.CurrentPosition(), Point3D(1.6, 0));
    path.Compress();
    path.SetProgression(12);
    EXPECT_EQ(path.CurrentPosition(), Point3D(1.2, 0));
    path.SetProgression(16);

    // The server is told where exactly the path begins, rounded.
    path.GetPath().FirstObject()->Set(0.125, 2.3333, 0);
    EXPECT_EQ(path.CreateNodeList()[0]->x, 0.13);
    EXPECT_EQ(path.CreateNodeList()[0]->y, 2.33);

    // If a tile of the way is gone, the object stays where it is.
    path.Compress();
    world.Clear(4, 2, 0);
    path.Update(1);
    EXPECT_EQ(path.CurrentPosition(), Point3D(1.6, 0));
    EXPECT_TRUE(path.IsPathCompleted());
    EXPECT_EQ(path.GetPath().Length(), 0);

    // If there never was a way, the object stands where the route begins.
    Path nowhere(Route({{3, 2}, {9, 2}, {99, 2}}), world);
    nowhere.Start();
    nowhere.Update(1);
    EXPECT_EQ(nowhere.CurrentPosition(), Point3D(3, 2));
    EXPECT_TRUE(nowhere.IsPathCompleted());
}

TEST_F(PathTest, FollowsTheGround) {
    // The path leads up a ramp to the east, onto the level above.
    world.Set(1, 0, 0, {.type = Tile::NORTH_EAST | Tile::SOUTH_EAST, .textureId = 3});
    world.Set(2, 0, 1, GROUND);
    Path path(Route({{0, 0}, {1, 0}, {2, 0, 1}}), world);
    path.SetSpeed(3);
    path.Start();
    double height = 0;
    for (int i = 0; i < 20; ++i) {
        path.Update(1);
        EXPECT_NEAR(path.CurrentPosition()._z, std::clamp(path.CurrentPosition()._x - 0.5, 0.0, 1.0), 1e-3);
        EXPECT_GE(path.CurrentPosition()._z, height);
        height = path.CurrentPosition()._z;
    }
    EXPECT_EQ(path.CurrentPosition(), Point3D(2, 0, 1));
}

}  // namespace
}  // namespace framework

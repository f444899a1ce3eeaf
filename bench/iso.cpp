// The isometric engine: ways, the order of objects, and the map.
#include "Row.hpp"
#include "framework/iso/ScrollingMap.hpp"
#include "support/PaintedTiles.hpp"
#include "support/TestRuntime.hpp"
#include "support/TileWorld.hpp"
#include "tovraToolKit/math/Random.hpp"

namespace {

using namespace framework;

constexpr TileValues GROUND{.textureId = 3};

// Measures the longest search that there can be: the goal lies behind a wall, and the search gives up in
// front of it.
void MeasureWays() {
    test::TileWorld world(64, 64, 3);
    world.Fill(0, GROUND);
    for (int y = 2; y < 62; ++y) world.Set(32, y, 0, {.textureId = 3, .collidable = true});
    PathFinder finder;
    const auto find = [&] { return finder.FindPath(world, {20, 32}, {44, 32}); };
    if (find().Length() > 0) throw std::runtime_error("the search ends before it has become long");
    bench::Row("Isometric engine: the longest search for a way", bench::Time(find) * 1e6, 50, "us");
}

void MeasureOrder() {
    std::vector<GeometryPointer> objects;
    for (int i = 0; i < 1000; ++i) {
        const auto mesh = platform::Make<Mesh>();
        mesh->SetSize3D({1 + i % 3 * 0.5, 1 + i % 2 * 0.5, 1});
        objects.push_back(platform::Make<Geometry>(mesh));
        objects.back()->SetPosition3D({i * 7 % 32 + i % 10 / 10.0, i * 13 % 32 + i % 7 / 10.0, 0});
    }
    const auto list = platform::Make<SortedDisplayList>();
    const auto insert = [&] {
        for (const GeometryPointer& object : objects) list->AddObject(object);
        return 0;
    };
    insert();
    bench::Row("Isometric engine: 1000 objects, all put in order anew", bench::Time(insert) * 1000, 5, "ms");
}

void MeasureMap() {
    test::TestRuntime runtime;
    test::PaintedTiles tiles;
    test::TileWorld world(200, 200, 1);
    for (int i = 0; i < 200 * 200; ++i)
        world.Set(i % 200, i / 200, 0, {.textureId = 3u + i % 6, .brightness = 6u + i % 5});
    const auto map = platform::Make<ScrollingMap>(tiles);
    map->Load(world, {100, 90});
    const auto render = [&] {
        map->RenderFullMap();
        return 0;
    };
    bench::Row("Isometric engine: the whole map of 960 x 576", bench::Time(render) * 1000, 10, "ms");

    // Scrolls to and fro, so that the view stays in the world. What is painted ahead counts, too.
    const auto scroll = [&](double way) {
        return [&map, way]() mutable {
            map->Move(way, way / 2);
            map->Update();
            way = -way;
            return 0;
        };
    };
    bench::Row("Isometric engine: a frame that scrolls by a tile", bench::Time(scroll(96)) * 1000, 5, "ms");
    bench::Row("Isometric engine: a frame that scrolls by less", bench::Time(scroll(20)) * 1000, 1, "ms");
}

}  // namespace

int main() {
    MeasureWays();
    MeasureOrder();
    MeasureMap();
}

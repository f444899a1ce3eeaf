// Shows what the isometric engine can do: an island with a village, and somebody who walks through it. Takes
// pictures into the folder "pictures", as no screen of the game shows such a world.
#include <cmath>
#include <iostream>

#include "IsleThings.hpp"
#include "IsleWorld.hpp"
#include "framework/iso/Camera.hpp"
#include "framework/iso/Path.hpp"
#include "framework/iso/ScrollingMap.hpp"
#include "platform/display/Quad.hpp"
#include "support/Screen.hpp"

namespace {

using namespace framework;
using isle::Thing;
using platform::Make;
using platform::Point;
using tovra::Point3D;

constexpr Point VIEW{960, 768};

// Holds the world, its pictures and the stage they are shown on. The order of the fields matters:
// the map is made with the tiles and the camera with the map, so each must be declared after what
// it takes.
class Isle {
public:
    Isle() {
        map->SetIsSkyBoxEnable(true);
        map->Load(world, {}, VIEW);
        map->SkyBoxLayer().AddChild(
            Make<platform::Image>(std::make_shared<platform::Texture>(isle::PaintSky(VIEW))));
        runtime.stage->AddChild(map);
        // Added after the map, so that things are drawn over the ground.
        runtime.stage->AddChild(objects);
        for (const Thing& thing : isle::Things())
            for (const Point place : thing.places) {
                // Each place gets a picture and an object of its own, set at the level of its
                // tile.
                shown.push_back(Place(thing, place));
                // Without this, the path in Walk could lead through houses and trees. Things in
                // the ground, below, are left open to walkers.
                world.Block(place, {thing.size._x, thing.size._y});
            }
        for (const Thing& thing : isle::GroundThings())
            for (const Point place : thing.places) world.background.push_back(Place(thing, place));
    }

    // The camera goes first, as the map is drawn for its position, and the objects come last, as
    // their places on the screen depend on the view.
    void LookAt(const Point3D& place) {
        camera.SetPosition3D(place);
        map->RenderFullMap();
        ShowObjects();
    }
    // Must be called again after an object has moved in the world, since its position on the
    // screen is set only here.
    void ShowObjects() {
        for (const GeometryPointer& object : shown) {
            const Point point = map->WorldToScreen(object->Position3D());
            object->SetPosition(point.x, point.y);
            objects->AddObject(object);
        }
    }
    Point3D OnGround(Point place) const {
        // Rounds to the nearest tile: (7, 8.5) takes its level from (7, 9), which is 1. On a ramp
        // this is the level of the lower end. The place must round to a tile of the island.
        return {place.x, place.y,
                static_cast<double>(world.LevelAt(static_cast<int>(std::lround(place.x)),
                                                  static_cast<int>(std::lround(place.y))))};
    }

    test::TestRuntime runtime{nullptr, VIEW};
    test::Screen screen{runtime};
    isle::IsleWorld world;
    isle::IsleTiles tiles;
    std::shared_ptr<ScrollingMap> map = Make<ScrollingMap>(tiles);
    std::shared_ptr<SortedDisplayList> objects = Make<SortedDisplayList>();
    std::vector<GeometryPointer> shown;
    Camera camera{*map};

private:
    GeometryPointer Place(const Thing& thing, Point place) {
        const auto mesh = Make<Mesh>();
        mesh->Show(isle::Paint(thing).MakeVisual());
        mesh->SetSize3D(thing.size);
        const auto object = Make<Geometry>(mesh);
        object->SetPosition3D(OnGround(place));
        return object;
    }
};

// A figure that turns to where it walks.
class Walker {
public:
    Walker() {
        object->GetMesh()->SetSize3D({0.4, 0.4, 3});
        object->SetUsePreComputedDepth(false);
        Turn(DEFAULT_ORIENTATION);
    }
    void Turn(int orientation) {
        object->SetOrientation(orientation);
        // Orientations count from 1, the pictures from 0, so an orientation of 0 would read
        // outside the list. The pictures are painted once, and each turn only makes a new image of
        // one.
        object->GetMesh()->Show(mPictures[static_cast<std::size_t>(orientation - 1)].MakeVisual());
    }

    const GeometryPointer object = Make<Geometry>(Make<Mesh>());

private:
    const std::vector<isle::ThingPicture> mPictures = isle::PaintWalker();
};

// Walks from the shore up to the village, and leaves a trace. False if there was a jump on the way.
bool Walk(Isle& isle, Walker& walker) {
    // The start lies at level 0 and the goal at level 2, so the way must take two ramps. The
    // goal's height has to match its tile, as the end of the walk is compared with it.
    const Point3D from(16.2, 9.3), to(3, 3, 2);
    Path path(isle.world.FindPathNodeList(from, to), isle.world, Point3D(0.2, 0.3));
    path.SetSpeed(6);
    path.Start();
    std::vector<Point3D> trace;
    while (!path.IsPathCompleted()) {
        path.Update(1);
        trace.push_back(path.CurrentPosition());
        // Takes a picture after steps 10, 25, 40 and so on, numbered 0, 1, 2 by the division.
        if (trace.size() % 15 == 10) {
            walker.object->SetPosition3D(path.CurrentPosition());
            walker.Turn(path.CurrentOrientation());
            isle.ShowObjects();
            isle.screen.TakePicture("isle_walk_" + std::to_string(trace.size() / 15));
        }
    }
    // Added to the stage last, so the dots lie over the map and all things.
    const auto dots = isle.runtime.stage->AddChild(Make<platform::DisplayContainer>());
    bool isSteady = true;
    for (std::size_t i = 0; i < trace.size(); ++i) {
        // Uses the view as it is now, so the camera must not have moved since the map was drawn.
        const Point point = isle.map->WorldToScreen(trace[i]);
        const auto dot = dots->AddChild(Make<platform::Quad>(4, 4, 0xD8433F));
        // Half the dot's 4 pixels, which puts its middle on the way.
        dot->SetPosition(point.x - 2, point.y - 2);
        // The first position has none before it to compare with.
        if (i > 0) isSteady = isSteady && trace[i].Dist(trace[i - 1]) < 0.4;
    }
    isle.screen.TakePicture("isle_way");
    dots->Discard();
    // The last position must equal the goal exactly, height included.
    return isSteady && trace.back() == to;
}

}  // namespace

int main() {
    Isle isle;
    Walker walker;
    // From now on ShowObjects places the walker together with the things. He blocks no tile.
    isle.shown.push_back(walker.object);
    for (const auto& [name, place, person] : {std::tuple("isle_village", Point3D(4, 4), Point(4.2, 5)),
                                              std::tuple("isle_pond", Point3D(8, 11), Point(7, 8.5)),
                                              std::tuple("isle_shore", Point3D(14, 7), Point(14.6, 5))}) {
        // Comes before LookAt, which puts the objects on the screen; otherwise the picture would
        // show him at his last place.
        walker.object->SetPosition3D(isle.OnGround(person));
        isle.LookAt(place);
        isle.screen.TakePicture(name);
    }
    // Sets the one view for the whole walk, as Walk itself never moves the camera.
    isle.LookAt({8.5, 6, 0});
    const bool isSteady = Walk(isle, walker);
    std::cout << "The pictures are in the folder \"pictures\".\n";
    if (!isSteady) std::cout << "The walk jumps, or ends elsewhere.\n";
    // A failed walk also shows in the exit code, so that a script can notice it.
    return isSteady ? 0 : 1;
}

// The isometric world: how long an area takes to stand there, and how long a frame in which many walk.
#include "support/IsoWorld.hpp"
#include "Row.hpp"
#include "framework/world/behavior/MovableBehavior.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace {

using tovra::Point3D;

constexpr int OBJECTS = 1000;
constexpr int AVATARS = 25;

// The whole lawn is in view.
constexpr platform::Point VIEW{2304, 1152};
Point3D PlaceOf(int number) { return {number * 7 % 233 / 10.0, number * 13 % 231 / 10.0, 0}; }

void MeasureLoading(test::IsoWorld& world) {
    for (int i = 0; i < OBJECTS; ++i) world.Put(10000 + i, PlaceOf(i));
    world.Load(VIEW);
    // Loads the area. The way to the server isn't measured.
    const auto load = [&] {
        world.Load(VIEW);
        return 0;
    };
    bench::Row("Isometric world: an area with 1000 objects, from the answer", bench::Time(load) * 1000, 200,
               "ms");
}

void MeasureWalking(test::IsoWorld& world) {
    world.World().CurrentCamera().SetPosition3D({12, 12, 0});
    std::vector<framework::MovableBehavior*> walks;
    for (int i = 0; i < AVATARS; ++i) {
        driftpeak::core::Avatar record;
        record.id = 20 + i;
        record.x = 2.0 + i % 5 * 3;
        record.y = 2.0 + i / 5 * 3;
        record.z = 0;
        const auto avatar =
            std::dynamic_pointer_cast<framework::AvatarIso>(world.avatars.CreateAvatar(record, false));
        walks.push_back(dynamic_cast<framework::MovableBehavior*>(avatar->IsoGeometry()->Behavior().get()));
        walks.back()->FollowPath(
            world.World().FindPath({record.x, record.y, 0}, {record.x + 5, record.y + 5, 0}), true);
    }
    world.Step(10);
    const auto step = [&] {
        world.Step();
        return 0;
    };
    bench::Row("Isometric world: 25 avatars walk among 1000 objects, a frame", bench::Time(step) * 1000, 5,
               "ms");
    // The view follows one of those who walk.
    world.World().CurrentCamera().BindToInstance(
        std::static_pointer_cast<framework::Geometry>(walks[0]->Target()->shared_from_this()));
    bench::Row("Isometric world: the same, while the view moves along", bench::Time(step) * 1000, 5, "ms");
}

}  // namespace

int main() {
    tovra::Log::SetPriority(tovra::Log::IGNORE);
    test::IsoWorld world;
    MeasureLoading(world);
    MeasureWalking(world);
}

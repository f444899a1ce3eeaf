/*
 * Checks how scene objects keep their state and how they are ordered for drawing. Geometry joins a
 * mesh, which has the size, with a place, an orientation and an optional behaviour. GeometrySorter
 * compares two such objects, SortedDisplayList holds them from back to front, and
 * SortedSceneObjectSet finds them by id. An object is not sorted again just because it moved: it
 * has to be added to the list once more.
 */
#include <gmock/gmock.h>

#include "framework/iso/GeometrySorter.hpp"
#include "framework/iso/SortedDisplayList.hpp"
#include "framework/iso/SortedSceneObjectSet.hpp"
#include "support/TestRuntime.hpp"

namespace framework {
namespace {

using platform::Make;
using testing::ElementsAre;
using tovra::Point3D;
using enum GeometrySorter::Order;

// The place is the middle of the box along x and y, and its bottom in height. A unit box at the
// origin reaches from -0.5 to 0.5 on the ground and from 0 to 1 upwards.
GeometryPointer Object(const Point3D& place, const Point3D& size = {1, 1, 1}) {
    const auto mesh = Make<Mesh>();
    mesh->SetSize3D(size);
    const auto object = Make<Geometry>(mesh);
    object->SetPosition3D(place);
    return object;
}

// Records what Geometry passes on. Since target is a raw pointer, the tests can see whether it is
// cleared when the behaviour is replaced or the object goes.
struct FakeBehavior : IBehavior {
    Geometry* Target() const override { return target; }
    void SetTarget(Geometry* newTarget) override { target = newTarget; }
    void Init(Geometry* newTarget) override { target = newTarget; }
    bool IsActive() const override { return true; }
    void Activate() override {}
    void Deactivate() override {}
    void SetSpeed(double newSpeed) override { speed = newSpeed; }
    void Update(std::uint32_t newFrames) override { frames += newFrames; }
    void Dispose() override { target = nullptr; }
    std::string toString() const override { return {}; }

    Geometry* target = nullptr;
    double speed = 1;
    std::uint32_t frames = 0;
};

TEST(GeometryTest, TellsTheWorldWhatHasChanged) {
    const auto object = Object({1, 2, 0}, {2, 3, 4});
    object->SetDtbId(12);
    EXPECT_EQ(object->toString(), "DtbId: 12 Position: x:1 y:2 z:0");
    // Instance ids grow with each object made, and the temporary one is made later.
    EXPECT_GT(Object({})->InstanceId(), object->InstanceId());

    // The flag is cleared first, so that it shows whether a rotation changed anything. Turning to
    // the present orientation must not set it.
    object->SetNeedUpdate(false);
    object->Rotate(DEFAULT_ORIENTATION);
    EXPECT_FALSE(object->NeedUpdate());
    // A quarter turn swaps the extents along x and y, from (2, 3, 4) to (3, 2, 4). Orientation 4
    // is half a turn from the default, so the size is as it was at first.
    object->Rotate(6);
    EXPECT_TRUE(object->NeedUpdate());
    EXPECT_EQ(object->GetMesh()->Size3D(), Point3D(3, 2, 4));
    object->Rotate(4);
    EXPECT_EQ(object->GetMesh()->Size3D(), Point3D(2, 3, 4));

    // An object without a heading vector does not get one here. Once a vector is set, even a zero
    // one, it is derived from the orientation: 5 gives (-1, -1).
    object->UpdateHeadingVector();
    EXPECT_FALSE(object->HeadingVector());
    object->SetHeadingVector(Point3D());
    object->SetOrientation(5);
    object->UpdateHeadingVector();
    EXPECT_EQ(object->HeadingVector(), Point3D(-1, -1));
}

TEST(GeometryTest, OwnsItsBehavior) {
    const auto behavior = std::make_shared<FakeBehavior>();
    {
        const auto object = Make<Geometry>(Make<Mesh>(), behavior);
        EXPECT_EQ(behavior->target, object.get());
        object->SetBaseSpeed(6);
        // A negative speed is ignored, so the behaviour keeps 6.
        object->SetBaseSpeed(-2);
        EXPECT_EQ(behavior->speed, 6);
        object->Update(3);
        EXPECT_EQ(behavior->frames, 3);

        // Somebody may still hold the old behaviour. It must not reach the object any more.
        const auto next = std::make_shared<FakeBehavior>();
        object->SetBehavior(next);
        EXPECT_EQ(behavior->target, nullptr);
        EXPECT_EQ(next->target, object.get());
        // The first behaviour is attached again so that the end of the block shows the other case:
        // the object's destruction has to clear the target as well.
        object->SetBehavior(behavior);
    }
    EXPECT_EQ(behavior->target, nullptr);
}

TEST(GeometrySorterTest, ComparesBoxes) {
    const auto compare = [](const GeometryPointer& a, const GeometryPointer& b) {
        return GeometrySorter::Compare(*a, *b);
    };
    const auto stone = Object({0, 0, 0});
    EXPECT_EQ(compare(Object({2, 2, 0}), stone), IN_FRONT);
    EXPECT_EQ(compare(stone, Object({2, 2, 0})), BEHIND);
    // Side by side, neither covers the other.
    EXPECT_EQ(compare(Object({-2, 2, 0}), stone), NONE);
    EXPECT_EQ(compare(stone, Object({-2, 2, 0})), NONE);
    // On top of each other, and within each other.
    EXPECT_EQ(compare(Object({0, 0, 1}), stone), IN_FRONT);
    // The upper box reaches from -0.5 to 1.5 and the stone only to 0.5. It counts as on top
    // because it begins at height 1, where the stone ends.
    EXPECT_EQ(compare(Object({0.5, 0.5, 1}, {2, 2, 1}), stone), IN_FRONT);
    EXPECT_EQ(compare(Object({0, 0, 0.5}), stone), NONE);
    EXPECT_EQ(compare(Object({0.1, 0, 0}), stone), IN_FRONT);
    // Boxes in the same place are tied, even if their sizes differ.
    EXPECT_EQ(compare(Object({0, 0, 0}, {2, 2, 1}), stone), TIED);

    // A long wall covers who stands behind any part of it, and nobody before it.
    const auto wall = Object({5, 5, 0}, {9, 0.5, 2});
    for (const double x : {1.0, 5.0, 9.0}) {
        EXPECT_EQ(compare(wall, Object({x, 4, 0})), IN_FRONT) << x;
        EXPECT_EQ(compare(wall, Object({x, 6, 0})), BEHIND) << x;
    }
}

TEST(GeometrySorterTest, ComparesByOtherRules) {
    const auto plane = Object({3, 3, 0});
    // Without a heading vector there is no plane to compare with. A zero vector is another matter:
    // it gives IN_FRONT in the last case below.
    EXPECT_EQ(GeometrySorter::DepthCompareWithPlane(*plane, {}), NONE);
    struct Case {
        Point3D heading, point;
        GeometrySorter::Order order;
    };
    // With the heading (1, 0) only x counts: 2.5 gives NONE and 2.4 gives IN_FRONT, although y is
    // 9. With (-1, 1) the difference of y and x counts, which is 0 for both (9, 9) and the plane's
    // place (3, 3), hence NONE.
    for (const auto& [heading, point, order] :
         {Case{{1, 0}, {2.5, 0}, NONE}, Case{{1, 0}, {2.4, 9}, IN_FRONT}, Case{{0, -1}, {0, 4}, BEHIND},
          Case{{1, 1}, {4, 3}, BEHIND}, Case{{-1, 1}, {9, 9}, NONE}, Case{{}, {9, 9}, IN_FRONT}}) {
        plane->SetHeadingVector(heading);
        EXPECT_EQ(GeometrySorter::DepthCompareWithPlane(*plane, point), order) << heading.toString();
    }

    const auto near = Object({2, 2, 0});
    const auto far = Object({0, 0, 0});
    EXPECT_EQ(GeometrySorter::ComplexCompare(*near, *far), IN_FRONT);
    EXPECT_EQ(GeometrySorter::ComplexCompare(*far, *near), BEHIND);
    EXPECT_EQ(GeometrySorter::ComplexCompare(*near, *near), TIED);
    EXPECT_EQ(GeometrySorter::OverlappingCompare2(*near, *far), IN_FRONT);
    EXPECT_EQ(GeometrySorter::OverlappingCompare2(*far, *near), BEHIND);
    // Compared with itself, an object gives NONE here but TIED in ComplexCompare.
    EXPECT_EQ(GeometrySorter::OverlappingCompare2(*near, *near), NONE);
}

class SortedDisplayListTest : public testing::Test {
protected:
    // Children are compared by address, from the one drawn first to the one drawn last.
    std::vector<const platform::DisplayObject*> Shown() const {
        std::vector<const platform::DisplayObject*> shown;
        for (std::size_t i = 0; i < list->NumChildren(); ++i) shown.push_back(list->GetChildAt(i).get());
        return shown;
    }

    test::TestRuntime runtime;
    const std::shared_ptr<SortedDisplayList> list = Make<SortedDisplayList>();
    const GeometryPointer back = Object({0, 0, 0}), middle = Object({2, 2, 0}), front = Object({4, 4, 0});
};

TEST_F(SortedDisplayListTest, PutsEachObjectWhereItBelongs) {
    for (const auto& object : {middle, front, back}) list->AddObject(object);
    EXPECT_THAT(Shown(), ElementsAre(back.get(), middle.get(), front.get()));
    back->SetPosition3D({6, 6, 0});
    // Adding an object that is already in the list moves it to its new place and does not show it
    // twice.
    list->AddObject(back);
    EXPECT_THAT(Shown(), ElementsAre(middle.get(), front.get(), back.get()));

    // If objects have depths that were computed before, these decide, and not their places.
    middle->SetPreComputedDepth(5);
    // The depths 3 and 5 put front before middle, against their places (4, 4) and (2, 2).
    front->SetPreComputedDepth(3);
    list->AddObject(front);
    EXPECT_THAT(Shown(), ElementsAre(front.get(), middle.get(), back.get()));
    // One of the two objects giving up its depth is enough for their places to decide again.
    middle->SetUsePreComputedDepth(false);
    list->AddObject(front);
    EXPECT_THAT(Shown(), ElementsAre(middle.get(), front.get(), back.get()));
}

TEST_F(SortedDisplayListTest, LosesObjectsThatGo) {
    const auto other = Make<SortedDisplayList>();
    for (const auto& object : {back, middle, front}) list->AddObject(object);
    // Each object leaves the list in its own way: by being disposed, by changing its layer, or by
    // joining another list, which becomes its parent.
    back->Dispose();
    middle->SetLayer(Geometry::Layers::FLOOR_OBJECT);
    other->AddObject(front);
    EXPECT_THAT(Shown(), ElementsAre());
    EXPECT_EQ(front->Parent(), other.get());
    // A list does not own its objects: disposing it leaves them usable.
    other->Dispose();
    EXPECT_FALSE(front->IsDisposed());
}

TEST(SortedSceneObjectSetTest, FindsObjectsByBothIds) {
    SortedSceneObjectSet set;
    // The instance ids rise from first to third, while the objects are inserted in another order,
    // so the sorted array shows that the set orders by instance id.
    const auto first = Object({}), second = Object({}), third = Object({});
    first->SetDtbId(7);
    third->SetDtbId(7);
    EXPECT_TRUE(set.Insert(third));
    EXPECT_TRUE(set.Insert(first));
    EXPECT_TRUE(set.Insert(second));
    EXPECT_FALSE(set.Insert(first));
    EXPECT_THAT(set.GetCompleteArray(), ElementsAre(first, second, third));
    EXPECT_EQ(set.Get(second->InstanceId()), second);
    EXPECT_EQ(set.Get(-1), nullptr);
    // Two objects share the id 7; the one inserted first is found.
    EXPECT_EQ(set.GetInventoryItem(7), third);
    EXPECT_EQ(set.Remove(first->InstanceId()), first);
    EXPECT_EQ(set.Remove(first->InstanceId()), nullptr);
    EXPECT_EQ(set.GetInventoryItem(7), nullptr);
    EXPECT_EQ(set.Length(), 2);
}

}  // namespace
}  // namespace framework

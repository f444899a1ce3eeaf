/*
 * Checks how Camera turns moves by hand and the motion of a bound object or point into moves of
 * its view. Both are gathered until Update, and ComputedMove then tells what that update did.
 * FakeView records the calls, so a test can see what reached the view.
 */
#include "framework/iso/Camera.hpp"

#include <gtest/gtest.h>

#include "support/TestRuntime.hpp"

namespace framework {
namespace {

using platform::Make;
using platform::Point;
using tovra::Point3D;

struct FakeView : ICameraManageable {
    Point GetViewSize() const override { return size; }
    void SetViewSize(double width, double height) override { size = {width, height}; }
    void Move(double x, double y) override { moves.push_back({x, y}); }
    void SetViewPosition3D(const Point3D& newPlace) override { place = newPlace; }

    Point size;
    std::vector<Point> moves;
    Point3D place;
};

class CameraTest : public testing::Test {
protected:
    Point Update() {
        camera.Update();
        return camera.ComputedMove();
    }

    test::TestRuntime runtime;
    FakeView view;
    Camera camera{view};
};

TEST_F(CameraTest, MovesByHand) {
    EXPECT_EQ(Update(), Point{});
    EXPECT_TRUE(view.moves.empty());
    camera.SetSpeed(2);
    camera.Move(10, 0);
    // Moves add up and are then scaled by the speed: (10 + 5) * 2 = 30 and (0 + 2) * 2 = 4.
    camera.Move(5, 2);
    EXPECT_EQ(Update(), (Point{30, 4}));
    EXPECT_EQ(view.moves, std::vector<Point>{(Point{30, 4})});
    EXPECT_EQ(Update(), Point{});

    camera.SetPosition3D({2, 3, 0});
    EXPECT_EQ(view.place, Point3D(2, 3));
    EXPECT_TRUE(camera.CompleteRedrawNeeded());
    // One tile along x is (48, 24) on the screen. The view shifts against the camera, so this
    // takes x from 2 to 3.
    camera.OnViewMoved({-48, -24});
    EXPECT_EQ(camera.Position3D(), Point3D(3, 3));
}

TEST_F(CameraTest, FollowsWhatItIsBoundTo) {
    const auto object = Make<Geometry>(Make<Mesh>());
    object->SetPosition3D({5, 5, 0});
    camera.BindToInstance(object);
    EXPECT_EQ(Update(), Point{});
    // The height of 2 adds nothing to the move.
    object->SetPosition3D({6, 5, 2});
    EXPECT_EQ(Update(), (Point{48, 24}));
    EXPECT_EQ(Update(), Point{});

    Point3D point(0, 1);
    camera.BindToPoint(point);
    EXPECT_EQ(Update(), (Point{-48, 24}));
    // The camera reads the caller's point at each update, so the point must outlive the binding.
    point._y = 0;
    EXPECT_EQ(Update(), (Point{48, -24}));
    // As soon as the camera is moved by hand, it follows nothing more.
    camera.Move(1, 0);
    point._x = 9;
    EXPECT_EQ(Update(), (Point{1, 0}));

    // An object that is disposed is no longer followed.
    camera.BindToInstance(object);
    object->SetPosition3D({9, 9, 0});
    object->Dispose();
    EXPECT_EQ(Update(), Point{});
}

}  // namespace
}  // namespace framework

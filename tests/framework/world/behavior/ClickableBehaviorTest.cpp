/*
 * Follows taps and a moving pointer from the stage to a behavior attached to an object, and notes
 * which of its handlers run. Initializing the behavior isn't enough: it reacts between Activate()
 * and Deactivate(). While active it also keeps touches on its object from reaching listeners on
 * the stage.
 */
#include "framework/world/behavior/ClickableBehavior.hpp"

#include <gmock/gmock.h>

#include "framework/iso/scene/Geometry.hpp"
#include "platform/display/Quad.hpp"
#include "support/Screen.hpp"

namespace framework {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Bell : ClickableBehavior {
    void Action() override { rings.emplace_back("rung"); }
    void RollOver() override { rings.emplace_back("over"); }
    void RollOut() override { rings.emplace_back("out"); }
    std::vector<std::string> rings;
};

TEST(ClickableBehavior, ActsWhenTheObjectIsTappedOrPointedAt) {
    test::TestRuntime runtime;
    test::Screen screen(runtime);
    const auto bell = platform::Make<Bell>();
    const auto mesh = platform::Make<Mesh>();
    mesh->AddChild(platform::Make<platform::Quad>(100, 100));
    const auto object = runtime.stage->AddChild(platform::Make<Geometry>(mesh, bell));
    const auto ground = runtime.stage->AddChild(platform::Make<platform::Quad>(100, 100));
    ground->SetPosition(300, 0);
    object->SetName("bell");
    ground->SetName("ground");
    int touches = 0;
    runtime.stage->AddEventListener(platform::TouchEvent::TOUCH, [&](platform::TouchEvent& event) {
        if (event.TouchedPhase() == platform::TouchPhase::BEGAN) ++touches;
    });

    bell->Init(object.get());
    EXPECT_EQ(runtime.stage->HitTest({50, 50}), object.get());
    screen.TapOn("bell");
    EXPECT_THAT(bell->rings, IsEmpty());
    // The inactive bell lets the touch through to the stage. Once it is active the count stays at
    // 1, as the bell takes the touch itself.
    EXPECT_EQ(touches, 1);
    bell->Activate();
    screen.TapOn("bell");
    EXPECT_EQ(touches, 1);
    screen.TapOn("ground");
    // A touch that begins on the bell but is released on the ground is no tap, so one ring
    // remains.
    screen.Drag({50, 50}, {350, 50});
    EXPECT_THAT(bell->rings, ElementsAre("rung"));

    bell->rings.clear();
    const auto pointAt = [&](const char* place) {
        screen.PointAt(place);
        screen.Step(100);
    };
    // Each place is pointed at twice, as staying there mustn't repeat the event.
    for (const char* const place : {"bell", "bell", "ground", "ground"}) pointAt(place);
    EXPECT_THAT(bell->rings, ElementsAre("over", "out"));
    pointAt("bell");
    bell->Deactivate();
    // Cleared after deactivating, so just what follows is checked.
    bell->rings.clear();
    pointAt("ground");
    screen.TapOn("bell");
    EXPECT_THAT(bell->rings, IsEmpty());
}

}  // namespace
}  // namespace framework

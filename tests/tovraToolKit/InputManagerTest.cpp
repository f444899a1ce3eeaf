/*
 * Key, touch and mouse events are sent to the stage, and the static InputManager is asked what it
 * made of them. Keys are collected as they come and take effect only with Update, once for each
 * logic frame, while the time of the last input changes at once. The state is static, so each test
 * connects it to the stage of its own runtime.
 */
#include "tovraToolKit/io/InputManager.hpp"

#include <gtest/gtest.h>

#include "platform/display/Quad.hpp"
#include "support/TestRuntime.hpp"

namespace tovra {
namespace {

class InputManagerTest : public testing::Test {
protected:
    // The runtime is a member and so exists before this body runs, although it is declared further
    // down.
    InputManagerTest() { InputManager::Listen(*runtime.stage); }

    void Press() { runtime.stage->OnKey(platform::KeyEvent::KEY_DOWN, SDLK_a); }
    void Release() { runtime.stage->OnKey(platform::KeyEvent::KEY_UP, SDLK_a); }
    // How the next logic frame sees the key, as a text.
    static std::string Update() {
        // The questions come after the update, since the answers change only there.
        InputManager::Update();
        return std::string(InputManager::IsKeyDown(SDLK_a) ? "down " : "") +
               (InputManager::IsKeyPressed(SDLK_a) ? "pressed " : "") +
               (InputManager::IsKeyReleased(SDLK_a) ? "released " : "");
    }

    test::TestRuntime runtime;
};

TEST_F(InputManagerTest, KeepsKeysForALogicFrame) {
    Press();
    EXPECT_FALSE(InputManager::IsKeyDown(SDLK_a));
    EXPECT_EQ(Update(), "down pressed ");
    EXPECT_EQ(Update(), "down ");
    Release();
    // The release is noted, but the current frame still sees the key as down.
    EXPECT_TRUE(InputManager::IsKeyDown(SDLK_a));
    EXPECT_EQ(Update(), "released ");
    EXPECT_EQ(Update(), "");
    // A key that goes down and up between two frames leaves no trace.
    Press();
    Release();
    EXPECT_EQ(Update(), "");

    Press();
    EXPECT_EQ(Update(), "down pressed ");
    InputManager::Pause();
    Release();
    // During a pause even "pressed" stays as it was; the release waits until Play.
    EXPECT_EQ(Update(), "down pressed ");
    InputManager::Play();
    EXPECT_EQ(Update(), "released ");
    Press();
    // This also drops a press that no frame has seen yet.
    InputManager::ClearKeys();
    EXPECT_EQ(Update(), "");
}

TEST_F(InputManagerTest, KnowsTheTimeOfTheLastInput) {
    const auto expectInput = [&](const auto& act) {
        // Time has to pass first, so that the equal times below can only come from the act.
        runtime.Advance(100);
        EXPECT_LT(InputManager::LastInputTime(), runtime.clock.Now());
        act();
        EXPECT_EQ(InputManager::LastInputTime(), runtime.clock.Now());
    };
    expectInput([&] { Press(); });
    expectInput([&] { Release(); });
    expectInput([&] { runtime.stage->OnTouchBegan(1, {5, 5}); });
    // A finger that lies still doesn't count as input.
    expectInput([&] { runtime.stage->OnTouchEnded(1, {5, 5}); });
    // What is touched may keep the touch to itself.
    const auto door = runtime.stage->AddChild(platform::Make<platform::Quad>(10, 10));
    // The event ends here and never climbs to the stage, yet the time must be noted.
    door->AddEventListener(platform::TouchEvent::TOUCH,
                           [](platform::TouchEvent& event) { event.StopPropagation(); });
    expectInput([&] { runtime.stage->OnTouchBegan(1, {5, 5}); });
}

TEST_F(InputManagerTest, KnowsWhetherTheMouseIsThere) {
    runtime.stage->OnHover({5, 5});
    // Hovering is worked through with the next frame, so time has to pass before the question.
    runtime.Advance(20);
    EXPECT_TRUE(InputManager::MouseOnStage());
    runtime.stage->OnHover({5, 6});
    // Both come within one frame, and the later one, the leaving, counts.
    runtime.stage->OnMouseLeft();
    runtime.Advance(20);
    EXPECT_FALSE(InputManager::MouseOnStage());
    InputManager::Dispose();
    runtime.stage->OnHover({5, 5});
    runtime.Advance(20);
    EXPECT_FALSE(InputManager::MouseOnStage());
}

}  // namespace
}  // namespace tovra

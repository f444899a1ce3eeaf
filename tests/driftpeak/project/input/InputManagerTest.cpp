/*
 * Sends keys and touches through a test stage to InputManager and checks who gets the back key and
 * where the active finger is. Back handlers form a stack whose top one is called, locks on them
 * are counted, and the touch position falls back to its default when no finger is down.
 */
#include "driftpeak/project/input/InputManager.hpp"

#include <gtest/gtest.h>

#include <string>

#include "support/TestRuntime.hpp"

namespace driftpeak::project {
namespace {

struct Screen : platform::Object {
    explicit Screen(std::string& calls) : mCalls(calls) {}
    void Back() { mCalls += "screen "; }

    // Refers to the test's string, which must outlive the screen.
    std::string& mCalls;
};

class InputManagerTest : public testing::Test {
protected:
    InputManagerTest() { input.Listen(*runtime.stage); }

    void PressBack() {
        // The key press counts as handled even when no handler is registered or back is locked.
        EXPECT_TRUE(runtime.stage->OnKey(platform::KeyEvent::KEY_DOWN, SDLK_ESCAPE));
        runtime.stage->OnKey(platform::KeyEvent::KEY_UP, SDLK_ESCAPE);
    }

    test::TestRuntime runtime;
    InputManager input;
};

TEST_F(InputManagerTest, TakesBackToTheTop) {
    std::string calls;
    PressBack();
    const auto screen = platform::Make<Screen>(calls);
    // Kept in a variable, because the same handler has to be passed again to unregister it.
    const InputManager::Backable popup = [&] { calls += "popup "; };
    input.RegisterBackable({screen.get(), &Screen::Back});
    input.RegisterBackable(popup);
    PressBack();
    input.UnregisterBackable(popup);
    // Removing it a second time does nothing, so the screen below keeps its place.
    input.UnregisterBackable(popup);
    PressBack();
    {
        const auto gone = platform::Make<Screen>(calls);
        // The object dies at the end of this block while its handler is still registered. The next
        // press passes over it and reaches the older screen.
        input.RegisterBackable({gone.get(), &Screen::Back});
    }
    PressBack();
    EXPECT_EQ(calls, "popup screen screen ");
}

TEST_F(InputManagerTest, IgnoresBackUntilEveryLockIsUndone) {
    int calls = 0;
    input.RegisterBackable([&] { ++calls; });
    // Unlocking without a lock must not count below zero. The count goes 0, 1, 2, 1 here and back
    // is still locked; with -1 as the start it would already be free.
    input.SetBackableLock(false);
    input.SetBackableLock(true);
    input.SetBackableLock(true);
    input.SetBackableLock(false);
    PressBack();
    EXPECT_EQ(calls, 0);
    input.SetBackableLock(false);
    PressBack();
    EXPECT_EQ(calls, 1);
}

TEST_F(InputManagerTest, FollowsTheFinger) {
    EXPECT_EQ(input.ActiveTouchPosition(), TouchPosition());
    runtime.stage->OnTouchBegan(1, {10, 20});
    runtime.stage->OnTouchMoved(1, {30, 40});
    runtime.Advance(1);
    EXPECT_EQ(input.ActiveTouchPosition(), (TouchPosition{30, 40}));
    runtime.stage->OnTouchEnded(1, {30, 40});
    EXPECT_EQ(input.ActiveTouchPosition(), TouchPosition());
    runtime.stage->OnHover({50, 60});  // a mouse without a button
    runtime.Advance(20);
    EXPECT_EQ(input.ActiveTouchPosition(), TouchPosition());
}

}  // namespace
}  // namespace driftpeak::project

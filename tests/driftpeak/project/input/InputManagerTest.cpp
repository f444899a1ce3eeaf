#include "driftpeak/project/input/InputManager.hpp"

#include <gtest/gtest.h>

#include <string>

namespace driftpeak::project {
namespace {

struct Screen : platform::Object {
    explicit Screen(std::string& calls) : mCalls(calls) {}
    void Back() { mCalls += "screen "; }

    std::string& mCalls;
};

TEST(InputManager, TakesBackToTheTop) {
    InputManager input;
    std::string calls;
    input.OnBackKeyUp();
    const auto screen = platform::Make<Screen>(calls);
    const InputManager::Backable popup = [&] { calls += "popup "; };
    input.RegisterBackable({screen.get(), &Screen::Back});
    input.RegisterBackable(popup);
    input.OnBackKeyUp();
    input.UnregisterBackable(popup);
    input.UnregisterBackable(popup);
    input.OnBackKeyUp();
    {
        const auto gone = platform::Make<Screen>(calls);
        input.RegisterBackable({gone.get(), &Screen::Back});
    }
    input.OnBackKeyUp();
    EXPECT_EQ(calls, "popup screen screen ");
}

TEST(InputManager, IgnoresBackUntilEveryLockIsUndone) {
    InputManager input;
    int calls = 0;
    input.RegisterBackable([&] { ++calls; });
    input.SetBackableLock(false);
    input.SetBackableLock(true);
    input.SetBackableLock(true);
    input.SetBackableLock(false);
    input.OnBackKeyUp();
    EXPECT_EQ(calls, 0);
    input.SetBackableLock(false);
    input.OnBackKeyUp();
    EXPECT_EQ(calls, 1);
}

}  // namespace
}  // namespace driftpeak::project

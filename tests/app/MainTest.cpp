/*
 * Sends the application a device's events through the stage of a test runtime, and checks what
 * reaches the game and whether the loop still runs. The game here only writes its calls into a
 * list, so that a test can compare their whole order at once. The tests send its COMPLETE event by
 * hand, to say that the loading screen is up.
 */
#include "app/Main.hpp"

#include <gmock/gmock.h>

#include "driftpeak/project/input/InputManager.hpp"
#include "support/TestRuntime.hpp"

namespace app {
namespace {

using platform::DisplayEvent;
using testing::ElementsAre;

struct Game : mobile::AbstractGame {
    void Init() override { told.emplace_back("init"); }
    void Activate() override { told.emplace_back("activate"); }
    void Deactivate() override { told.emplace_back("deactivate"); }
    void Dispose() override {
        told.emplace_back("dispose");
        AbstractGame::Dispose();
    }
    std::vector<std::string> told;
};

class MainTest : public testing::Test {
protected:
    void SetUp() override { application->Init(); }
    void Tell(platform::EventType type) { runtime.stage->DispatchEvent(DisplayEvent(type)); }
    void PressBack() {
        for (const auto type : {platform::KeyEvent::KEY_DOWN, platform::KeyEvent::KEY_UP})
            runtime.stage->OnKey(type, SDLK_ESCAPE);
    }

    // Declared first, so that the runtime is there before the game and the application are made,
    // and goes after them.
    test::TestRuntime runtime;
    std::shared_ptr<Game> game = platform::Make<Game>();
    std::shared_ptr<Main> application = platform::Make<Main>(game);
};

TEST_F(MainTest, LetsTheGameRestInTheBackground) {
    // Before the loading screen is up, the game isn't told to rest.
    for (const auto type : {DisplayEvent::DEACTIVATE, DisplayEvent::ACTIVATE}) Tell(type);
    EXPECT_THAT(game->told, ElementsAre("init", "activate"));
    game->DispatchEvent(DisplayEvent(DisplayEvent::COMPLETE));

    int frames = 0;
    runtime.loop.AddFrameCallback([&] { ++frames; });
    // Each event comes twice, but the list below has only one call for each pair.
    for (int i = 0; i < 2; ++i) Tell(DisplayEvent::DEACTIVATE);
    runtime.loop.RunFrame();
    EXPECT_EQ(frames, 0);
    for (int i = 0; i < 2; ++i) Tell(DisplayEvent::ACTIVATE);
    runtime.loop.RunFrame();
    EXPECT_EQ(frames, 1);
    application->Dispose();
    // Once disposed of, the application passes no more events on.
    Tell(DisplayEvent::DEACTIVATE);
    EXPECT_THAT(game->told, ElementsAre("init", "activate", "deactivate", "activate", "dispose"));
}

TEST_F(MainTest, RestsWhenThePlayerLeftBeforeTheLoadingScreen) {
    // The game must still be told to rest, though this comes before COMPLETE.
    Tell(DisplayEvent::DEACTIVATE);
    game->DispatchEvent(DisplayEvent(DisplayEvent::COMPLETE));
    EXPECT_TRUE(runtime.loop.IsHalted());
    Tell(DisplayEvent::ACTIVATE);
    EXPECT_FALSE(runtime.loop.IsHalted());
    EXPECT_THAT(game->told, ElementsAre("init", "activate", "deactivate", "activate"));
}

TEST_F(MainTest, KeepsBackFromFingersOnTheScreen) {
    int count = 0;
    driftpeak::project::InputManager::GetInstance().RegisterBackable([&] { ++count; });
    runtime.stage->OnTouchBegan(1, {10, 10});
    PressBack();
    EXPECT_EQ(count, 0);
    // The same key press counts once the finger is up.
    runtime.stage->OnTouchEnded(1, {10, 10});
    PressBack();
    EXPECT_EQ(count, 1);
}

}  // namespace
}  // namespace app

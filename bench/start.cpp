// The whole game on a new device: until the first screen is up, how smoothly the loading screen runs
// meanwhile, and how long the player then waits for the arena and for the first duel.
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <utility>

#include "Row.hpp"
#include "app/FontLibrary.hpp"
#include "app/Main.hpp"
#include "app/MobileProjectEngine.hpp"
#include "driftpeak/module/cardgame/CardBattleModule.hpp"
#include "driftpeak/project/news/NewsController.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "mobile/module/GlintModuleManager.hpp"
#include "platform/DeviceRuntime.hpp"
#include "platform/base/Trace.hpp"
#include "support/Screen.hpp"

namespace {

constexpr double TRANSITION = 2500;  // milliseconds, in which nothing can be touched

void RunUntil(platform::DeviceRuntime& runtime, const std::function<bool()>& condition) {
    const platform::FrameCallback check{platform::UNOWNED, [&] {
                                            if (condition()) runtime.loop.Quit();
                                        }};
    runtime.loop.AddFrameCallback(check);
    runtime.Run();
    runtime.loop.RemoveFrameCallback(check);
}

void Wait(platform::DeviceRuntime& runtime, double time) {
    RunUntil(runtime, [&runtime, end = runtime.clock.Now() + time] { return runtime.clock.Now() > end; });
}

void TapOn(platform::DeviceRuntime& runtime, const std::string& textOrName) {
    platform::DisplayPointer found;
    RunUntil(runtime, [&] { return (found = test::Find(runtime.stage, textOrName)) != nullptr; });
    Wait(runtime, TRANSITION);
    const platform::Rectangle bounds = found->GetBounds(nullptr);
    const platform::Point middle{bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
    runtime.stage->OnTouchBegan(0, middle);
    runtime.stage->OnTouchEnded(0, middle);
}

bool IsArenaReady() {
    const auto& screens = mobile::GlintModuleManager::GetInstance();
    return screens.MainModuleDefinition() == driftpeak::project::EGlintModuleDefinition::ARENA &&
           screens.CurrentMainModule() && screens.CurrentMainModule()->IsReady();
}

bool IsCardDealt() {
    using namespace driftpeak::screen::cardgame;
    const auto screen = std::dynamic_pointer_cast<CardBattleModule>(
        mobile::GlintModuleManager::GetInstance().CurrentMainModule());
    return screen && screen->Session() &&
           screen->Session()->layers->GetContainer(ECardGameContainer::LOCAL_PLAYER_HAND).NumChildren() > 0;
}

}  // namespace

int main() {
    const auto storage = std::filesystem::temp_directory_path() / "driftpeak_measure_start";
    std::filesystem::remove_all(storage);
    setenv("XDG_DATA_HOME", storage.c_str(), 1);
    setenv("DRIFTPEAK_APPLICATION", APPLICATION_FOLDER, 1);
    platform::SetTraceSink([](std::string_view) {});

    constexpr platform::Point SCREEN{1920, 1080};
    mobile::DeviceManager& device = mobile::DeviceManager::GetInstance();
    device.Init(platform::SystemName(), SCREEN);
    platform::DeviceRuntime runtime("Driftpeak", device.StageSize(), platform::Window::Kind::HEADLESS,
                                    SCREEN);
    app::RegisterFonts();
    const auto game = platform::Make<app::MobileProjectEngine>();
    const auto application = platform::Make<app::Main>(game);
    application->Init();

    double lastFrame = runtime.clock.Now();
    double longestFrame = 0;
    RunUntil(runtime, [&] {
        const double now = runtime.clock.Now();
        longestFrame = std::max(longestFrame, now - std::exchange(lastFrame, now));
        return game->HasStarted();
    });
    bench::Row("Start: the first screen is up after the program's start", runtime.clock.Now(), 1500, "ms");
    bench::Row("Start: the longest frame of the loading screen", longestFrame, 100, "ms");

    driftpeak::project::NewsController::RememberAsSeen();
    for (const char* const button : {"Log In", "login_arena"}) TapOn(runtime, button);
    double tap = runtime.clock.Now();
    RunUntil(runtime, IsArenaReady);
    bench::Row("Arena: its screen is ready after the tap on its button", runtime.clock.Now() - tap, 1000,
               "ms");

    for (const char* const button :
         {"hud_back", "mainmenu_storymode", "node 1", "Go There", "popup_close_btn", "node 2"})
        TapOn(runtime, button);
    tap = runtime.clock.Now();
    RunUntil(runtime, IsCardDealt);
    bench::Row("Duel: the first card is dealt after the tap on a node", runtime.clock.Now() - tap, 1000,
               "ms");
    application->Dispose();
    std::filesystem::remove_all(storage);
}

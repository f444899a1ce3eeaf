// The whole game on a new device, without a display, and a player who taps.
#pragma once

#include <SDL_render.h>

#include <cstdint>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <string>

#include "app/FontLibrary.hpp"
#include "app/Main.hpp"
#include "app/MobileProjectEngine.hpp"
#include "driftpeak/module/cardgame/CardBattleModule.hpp"
#include "driftpeak/project/news/NewsController.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "mobile/module/GlintModuleManager.hpp"
#include "mobile/transition/GlintTransitionManager.hpp"
#include "platform/DeviceRuntime.hpp"
#include "platform/base/Trace.hpp"
#include "support/Screen.hpp"

namespace bench {

class Game {
public:
    // Takes the name of the game's folder, which is made for it and deleted in the end.
    explicit Game(const std::string& folder) : mFolder(Prepare(folder)) { mApplication->Init(); }
    ~Game() {
        mApplication->Dispose();
        std::filesystem::remove_all(mFolder);
    }
    Game(const Game&) = delete;
    Game& operator=(const Game&) = delete;

    // Lets each frame end when it is drawn, as in a window that is seen. Otherwise, software that draws falls
    // behind on a busy machine, and holds the frames to come in hundreds of megabytes.
    void WaitForDrawing() {
        mRuntime.loop.AddFrameCallback({platform::UNOWNED, [this] {
                                            constexpr SDL_Rect PIXEL{0, 0, 1, 1};
                                            std::uint32_t color = 0;
                                            SDL_RenderReadPixels(
                                                mRuntime.window.GetRenderer().GetDevice().get(), &PIXEL,
                                                SDL_PIXELFORMAT_RGBA32, &color, sizeof(color));
                                        }});
    }

    // The time of the game's clock, in milliseconds.
    double Now() const { return mRuntime.clock.Now(); }
    // True once the first screen is up.
    bool HasStarted() const { return mEngine->HasStarted(); }

    // Runs frames until the condition holds.
    void RunUntil(const std::function<bool()>& condition) {
        const platform::FrameCallback check{platform::UNOWNED, [&] {
                                                if (condition()) mRuntime.loop.Quit();
                                            }};
        mRuntime.loop.AddFrameCallback(check);
        mRuntime.Run();
        mRuntime.loop.RemoveFrameCallback(check);
    }
    void Wait(double time) {
        RunUntil([this, end = Now() + time] { return Now() > end; });
    }
    // Waits until the object is there and can be touched, and taps it.
    void TapOn(const std::string& textOrName) {
        constexpr double REST = 2500;  // milliseconds in which all comes to its place
        platform::DisplayPointer found;
        RunUntil([&] {
            found = test::Find(mRuntime.stage, textOrName);
            return found && !mobile::GlintTransitionManager::GetInstance().IsTransitionCurrentlyDisplayed();
        });
        Wait(REST);
        const platform::Rectangle bounds = found->GetBounds(nullptr);
        const platform::Point middle{bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
        mRuntime.stage->OnTouchBegan(0, middle);
        mRuntime.stage->OnTouchEnded(0, middle);
    }

    static bool IsCardDealt() {
        using namespace driftpeak::screen::cardgame;
        const auto screen = std::dynamic_pointer_cast<CardBattleModule>(
            mobile::GlintModuleManager::GetInstance().CurrentMainModule());
        return screen && screen->Session() &&
               screen->Session()->layers->GetContainer(ECardGameContainer::LOCAL_PLAYER_HAND).NumChildren() >
                   0;
    }

private:
    static constexpr platform::Point SCREEN{1920, 1080};

    static std::filesystem::path Prepare(const std::string& name) {
        const auto folder = std::filesystem::temp_directory_path() / name;
        std::filesystem::remove_all(folder);
        setenv("XDG_DATA_HOME", folder.c_str(), 1);
        setenv("DRIFTPEAK_APPLICATION", APPLICATION_FOLDER, 1);
        platform::SetTraceSink([](std::string_view) {});
        mobile::DeviceManager::GetInstance().Init(platform::SystemName(), SCREEN);
        return folder;
    }
    static std::shared_ptr<app::MobileProjectEngine> MakeEngine() {
        app::RegisterFonts();
        return platform::Make<app::MobileProjectEngine>();
    }

    const std::filesystem::path mFolder;
    platform::DeviceRuntime mRuntime{"Driftpeak", mobile::DeviceManager::GetInstance().StageSize(),
                                     platform::Window::Kind::HEADLESS, SCREEN};
    const std::shared_ptr<app::MobileProjectEngine> mEngine = MakeEngine();
    const std::shared_ptr<app::Main> mApplication = platform::Make<app::Main>(mEngine);
};

}  // namespace bench

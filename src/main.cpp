// The game's program.
#include <filesystem>
#include <iostream>
#include <stdexcept>
#include <string>

#include "app/Options.hpp"
#include "app/StartScreen.hpp"
#include "common/core/engine/DriftPeakProgressionEvent.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "driftpeak/project/input/InputManager.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "platform/DeviceRuntime.hpp"
#include "platform/text/VectorFont.hpp"
#include "tovraToolKit/io/InputManager.hpp"

namespace {

namespace fs = std::filesystem;

constexpr double HEADLESS_TIME = 2000;  // after the start, in milliseconds

// Throws without it, as the game would run on with all its texts missing.
void RegisterFont(platform::DeviceRuntime& runtime) {
    constexpr const char* PATH = "font/lato-bold.ttf";
    auto content = runtime.files.Read(platform::Folder::APPLICATION, PATH);
    auto font = content ? platform::VectorFont::Read(std::move(*content)) : nullptr;
    if (!font) throw std::runtime_error(std::string("No font can be read from ") + PATH);
    runtime.fonts.Register("", std::move(font));
}

class Game {
public:
    explicit Game(platform::DeviceRuntime& runtime)
        : mStartScreen(runtime.stage->AddChild(
              platform::Make<app::StartScreen>(runtime.stage->StageWidth(), runtime.stage->StageHeight()))),
          mEngine(platform::Make<driftpeak::project::MobileEngine>()) {
        using common::DriftPeakProgressionEvent;
        using common::EngineEvent;
        mEngine->AddEventListener(
            DriftPeakProgressionEvent::INIT_PROGRESS_EVENT, [this](DriftPeakProgressionEvent& event) {
                const double done = event.CurrentStepIndex() - 1;
                mStartScreen->ShowProgress(done / event.TotalNumberOfStep(), "Preparing the flight");
            });
        mEngine->AddEventListener(EngineEvent::INITIALIZATION_SUCCESS, [this] {
            mHasStarted = true;
            mStartScreen->ShowProgress(1, "Ready");
        });
        mEngine->AddEventListener(EngineEvent::INITIALIZATION_FAILED,
                                  [this] { mStartScreen->ShowProgress(0, "The game can't start"); });
        tovra::InputManager::Listen(*runtime.stage);
        driftpeak::project::InputManager::GetInstance().Listen(*runtime.stage);
        mEngine->Init(common::ZephyrVarData());
    }
    ~Game() { mEngine->Dispose(); }

    bool HasStarted() const { return mHasStarted; }

private:
    std::shared_ptr<app::StartScreen> mStartScreen;
    std::shared_ptr<driftpeak::project::MobileEngine> mEngine;
    bool mHasStarted = false;
};

// The stage takes the shape of the screen.
platform::Point ShapeStage(platform::Point screen) {
    mobile::DeviceManager& device = mobile::DeviceManager::GetInstance();
    device.Init(platform::SystemName(), screen);
    return device.StageSize();
}

// True when the game had started by the end.
bool RunHeadless(const fs::path& folder, platform::Point size) {
    fs::create_directories(folder);
    platform::DeviceRuntime runtime("Driftpeak", ShapeStage(size), platform::Window::Kind::HEADLESS, size);
    RegisterFont(runtime);
    const Game game(runtime);
    int pictureCount = 0;
    const auto takePicture = [&] {
        const fs::path file = folder / (std::to_string(pictureCount + 1) + ".png");
        if (runtime.window.SavePicture(file))
            ++pictureCount;
        else
            runtime.loop.Quit();
    };
    runtime.loop.CallLater(HEADLESS_TIME / 2, takePicture);
    runtime.loop.CallLater(HEADLESS_TIME, [&] {
        takePicture();
        runtime.loop.Quit();
    });
    runtime.Run();
    if (pictureCount < 2) throw std::runtime_error("Not all pictures could be written to " + folder.string());
    return game.HasStarted();
}

void RunInWindow() {
    platform::DeviceRuntime runtime("Driftpeak", ShapeStage(platform::Window::ScreenSize()),
                                    platform::Window::Kind::SHOWN);
    RegisterFont(runtime);
    const Game game(runtime);
    runtime.Run();
}

}  // namespace

int main(int count, char** arguments) try {
    const auto options = app::Options::Read({arguments + 1, arguments + count});
    if (!options || options->wantsHelp) {
        (options ? std::cout : std::cerr) << app::USAGE;
        return options ? 0 : 2;
    }
    if (options->headlessFolder) return RunHeadless(*options->headlessFolder, options->headlessSize) ? 0 : 1;
    RunInWindow();
    return 0;
} catch (const platform::NoDisplay&) {
    std::cerr << "There is no display here. Try ./play --headless FOLDER, which leaves pictures in FOLDER.\n";
    return 1;
} catch (const std::exception& error) {
    std::cerr << "The game can't start: " << error.what() << '\n';
    return 1;
}

// The game's program. `driftpeak --headless DIR` runs without a display and leaves pictures of what it
// showed.
#include <filesystem>
#include <iostream>
#include <stdexcept>
#include <string>

#include "app/StartScreen.hpp"
#include "common/core/engine/DriftPeakProgressionEvent.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "driftpeak/project/input/InputManager.hpp"
#include "platform/DeviceRuntime.hpp"
#include "tovraToolKit/io/InputManager.hpp"

namespace {

namespace fs = std::filesystem;

constexpr double STAGE_WIDTH = 1024;
constexpr double STAGE_HEIGHT = 768;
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

// True when the game had started by the end.
bool RunHeadless(const fs::path& folder) {
    fs::create_directories(folder);
    platform::DeviceRuntime runtime("Driftpeak", STAGE_WIDTH, STAGE_HEIGHT, platform::Window::Kind::HEADLESS);
    RegisterFont(runtime);
    const Game game(runtime);
    bool isSaved = true;
    const auto takePicture = [&](const char* name) { isSaved &= runtime.window.SavePicture(folder / name); };
    runtime.loop.CallLater(HEADLESS_TIME / 2, [&] { takePicture("1.png"); });
    runtime.loop.CallLater(HEADLESS_TIME, [&] {
        takePicture("2.png");
        runtime.loop.Quit();
    });
    runtime.Run();
    if (!isSaved) throw std::runtime_error("No picture can be written to " + folder.string());
    return game.HasStarted();
}

void RunInWindow() {
    platform::DeviceRuntime runtime("Driftpeak", STAGE_WIDTH, STAGE_HEIGHT, platform::Window::Kind::SHOWN);
    RegisterFont(runtime);
    const Game game(runtime);
    runtime.Run();
}

}  // namespace

int main(int count, char** arguments) try {
    const std::string option = count > 1 ? arguments[1] : "";
    if (option == "--headless" && count == 3) return RunHeadless(arguments[2]) ? 0 : 1;
    if (!option.empty()) {
        std::cerr << "Usage: play [--headless DIR]\n";
        return 2;
    }
    RunInWindow();
    return 0;
} catch (const platform::NoDisplay&) {
    std::cerr << "There is no display here. Try ./play --headless DIR, which leaves pictures in DIR.\n";
    return 1;
} catch (const std::exception& error) {
    std::cerr << "The game can't start: " << error.what() << '\n';
    return 1;
}

// The game's program.
#include <filesystem>
#include <iostream>
#include <stdexcept>
#include <string>

#include "app/MobileProjectEngine.hpp"
#include "app/Options.hpp"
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

// Until the window is closed. True when the game had started by then.
bool Run(platform::DeviceRuntime& runtime) {
    tovra::InputManager::Listen(*runtime.stage);
    driftpeak::project::InputManager::GetInstance().Listen(*runtime.stage);
    const auto game = runtime.stage->AddChild(platform::Make<app::MobileProjectEngine>());
    game->Init();
    runtime.Run();
    game->RemoveFromParent(true);
    return game->HasStarted();
}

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
    const bool hasStarted = Run(runtime);
    if (pictureCount < 2) throw std::runtime_error("Not all pictures could be written to " + folder.string());
    return hasStarted;
}

void RunInWindow() {
    platform::DeviceRuntime runtime("Driftpeak", ShapeStage(platform::Window::ScreenSize()),
                                    platform::Window::Kind::SHOWN);
    RegisterFont(runtime);
    Run(runtime);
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

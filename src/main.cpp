// The game's program.
#include <filesystem>
#include <iostream>
#include <stdexcept>
#include <string>

#include "app/FontLibrary.hpp"
#include "app/Main.hpp"
#include "app/MobileProjectEngine.hpp"
#include "app/Options.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "platform/DeviceRuntime.hpp"
#include "platform/base/LogFile.hpp"
#include "platform/base/Trace.hpp"
#include "platform/files/Folders.hpp"

namespace {

namespace fs = std::filesystem;

constexpr double HEADLESS_TIME = 2000;  // after the start, in milliseconds

// Until the window is closed. True when the game had started by then.
bool Run(platform::DeviceRuntime& runtime) {
    const auto game = platform::Make<app::MobileProjectEngine>();
    const auto application = platform::Make<app::Main>(game);
    application->Init();
    runtime.Run();
    application->Dispose();
    return game->HasStarted();
}

// The log file has everything, the terminal what goes wrong.
void KeepTrace() try {
    static platform::LogFile file(platform::FindStateFolder());
    platform::SetTraceSink([](std::string_view line) {
        file.Write(line);
        if (platform::IsWarning(line)) std::cerr << line << '\n';
    });
} catch (const std::exception& error) {
    std::cerr << "There is no log file: " << error.what() << '\n';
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
    app::RegisterFonts();
    int pictureCount = 0;
    bool isSaved = true;
    const auto takePicture = [&] {
        isSaved &= runtime.window.SavePicture(folder / (std::to_string(++pictureCount) + ".png"));
    };
    const auto takeLastPicture = [&] {
        takePicture();
        runtime.loop.Quit();
    };
    runtime.loop.CallLater(HEADLESS_TIME / 2, {platform::UNOWNED, takePicture});
    runtime.loop.CallLater(HEADLESS_TIME, {platform::UNOWNED, takeLastPicture});
    const bool hasStarted = Run(runtime);
    if (!isSaved) throw std::runtime_error("The pictures can't be written to " + folder.string());
    if (pictureCount < 2) throw std::runtime_error("It was ended before all pictures were taken");
    return hasStarted;
}

void RunInWindow() {
    platform::DeviceRuntime runtime("Driftpeak", ShapeStage(platform::Window::ScreenSize()),
                                    platform::Window::Kind::SHOWN);
    app::RegisterFonts();
    Run(runtime);
}

}  // namespace

int main(int count, char** arguments) try {
    const auto options = app::Options::Read({arguments + 1, arguments + count});
    if (!options || options->wantsHelp) {
        (options ? std::cout : std::cerr) << app::USAGE;
        return options ? 0 : 2;
    }
    KeepTrace();
    if (options->headlessFolder) return RunHeadless(*options->headlessFolder, options->headlessSize) ? 0 : 1;
    RunInWindow();
    return 0;
} catch (const platform::NoDisplay&) {
    std::cerr << "There is no display here. Try ./play --headless FOLDER, which leaves pictures in FOLDER.\n";
    return 1;
} catch (const std::exception& error) {
    std::cerr << "Driftpeak can't run: " << error.what() << '\n';
    return 1;
}

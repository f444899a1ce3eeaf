// The game's program.
#include <SDL_messagebox.h>

#include <clocale>
#include <csignal>
#include <filesystem>
#include <functional>
#include <iostream>
#include <stdexcept>
#include <string>
#include <utility>

#include "app/FontLibrary.hpp"
#include "app/Main.hpp"
#include "app/MobileProjectEngine.hpp"
#include "app/Options.hpp"
#include "driftpeak/project/facebook/BrowserPage.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "platform/DeviceRuntime.hpp"
#include "platform/base/LogFile.hpp"
#include "platform/base/Trace.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/files/FolderLock.hpp"
#include "platform/files/Folders.hpp"
#include "platform/loop/Workers.hpp"
#include "tovraToolKit/display/FpsDisplay.hpp"
#include "tovraToolKit/ui/LayerManager.hpp"

namespace {

namespace fs = std::filesystem;

// In milliseconds.
constexpr double LONGEST_START = 30'000;
constexpr double BETWEEN_PICTURES = 1000;

// Runs the game until its window is closed.
void Run(platform::DeviceRuntime& runtime, const std::shared_ptr<app::MobileProjectEngine>& game) {
    const auto application = platform::Make<app::Main>(game, runtime.window.DriverName());
    application->Init();
    if (platform::IsDebugRuntime())
        tovra::LayerManager::GetInstance()
            .GetLayer(tovra::ELayer::FPS_COUTER)
            .AddChild(platform::Make<tovra::FpsDisplay>());
    runtime.Run();
    application->Dispose();
}

// The log file has everything, the terminal only errors: players can do nothing about warnings.
void KeepTrace() try {
    static platform::LogFile file(platform::FindStateFolder());
    platform::SetTraceSink([](std::string_view line) {
        file.Write(line);
        if (platform::IsError(line)) std::cerr << line << '\n';
    });
} catch (const std::exception& error) {
    std::cerr << "There is no log file: " << error.what() << '\n';
}

// Gives the stage the shape of the screen.
platform::Point ShapeStage(platform::Point screen) {
    mobile::DeviceManager& device = mobile::DeviceManager::GetInstance();
    device.Init(platform::SystemName(), screen);
    return device.StageSize();
}

// Plays without a window, and saves a picture each second. Ends when the first screen has been open for a
// second.
void RunHeadless(const fs::path& folder, platform::Point size) {
    fs::create_directories(folder);
    platform::DeviceRuntime runtime("Driftpeak", ShapeStage(size), platform::Window::Kind::HEADLESS, size);
    app::RegisterFonts();
    const auto game = platform::Make<app::MobileProjectEngine>();
    const double latest = runtime.clock.Now() + LONGEST_START;
    int pictureCount = 0;
    bool isSaved = true;
    bool hasStarted = false;
    bool isDone = false;
    const std::function<void()> takePicture = [&] {
        isSaved &= runtime.window.SavePicture(folder / (std::to_string(++pictureCount) + ".png"));
        isDone = std::exchange(hasStarted, game->HasStarted());
        if (isDone || !isSaved || runtime.clock.Now() > latest) return runtime.loop.Quit();
        runtime.loop.CallLater(BETWEEN_PICTURES, {platform::UNOWNED, takePicture});
    };
    runtime.loop.CallLater(BETWEEN_PICTURES, {platform::UNOWNED, takePicture});
    Run(runtime, game);
    if (!isSaved) throw std::runtime_error("The pictures can't be written to " + folder.string());
    if (!isDone) throw std::runtime_error("It was ended, or took too long, before the first screen was up");
}

void RunInWindow() {
    platform::DeviceRuntime runtime("Driftpeak", ShapeStage(platform::Window::ScreenSize()),
                                    platform::Window::Kind::SHOWN);
    if (const auto icon = runtime.files.Read(platform::Folder::APPLICATION, "asset/icon.png"))
        runtime.window.SetIcon(*icon);
    app::RegisterFonts();
    Run(runtime, platform::Make<app::MobileProjectEngine>());
}

// Writes a message to the terminal and, if there may be a window, also into a box, as players who start the
// game from a menu see no terminal.
void Tell(const std::string& text, std::uint32_t kind, bool hasWindow) {
    std::cerr << text << '\n';
    if (hasWindow) SDL_ShowSimpleMessageBox(kind, "Driftpeak", text.c_str(), nullptr);
}

// Gives null if the game runs already, and tells the player.
std::unique_ptr<platform::FolderLock> LockStorage(bool hasWindow) try {
    return std::make_unique<platform::FolderLock>(platform::FindStorageFolder());
} catch (const platform::FolderInUse&) {
    Tell(
        "Driftpeak is running already. Look for its window: two games at once would overwrite each other's "
        "progress.",
        SDL_MESSAGEBOX_INFORMATION, hasWindow);
    return nullptr;
}

// Leaves the address by which a web page has sent the player back for the game that runs already, as that
// waits for it.
int BringBack(const std::string& address) {
    platform::SystemClock clock;
    platform::MainLoop loop(clock);
    platform::Workers workers(loop, 1);
    const platform::FileSystem files(platform::FindApplicationFolder(), platform::FindStorageFolder(),
                                     workers);
    return driftpeak::project::BrowserPage::BringBack(files, address) ? 0 : 1;
}

int Play(const app::Options& options) try {
    const auto lock = LockStorage(!options.headlessFolder);
    if (!lock) return 1;
    KeepTrace();
    std::setlocale(LC_TIME, "");  // the player reads dates in their own way
    if (options.headlessFolder)
        RunHeadless(*options.headlessFolder, options.headlessSize);
    else
        RunInWindow();
    return 0;
} catch (const platform::NoDisplay&) {
    std::cerr << "There is no display here. With --headless FOLDER, the game leaves pictures in FOLDER.\n";
    return 1;
} catch (const std::exception& error) {
    Tell(std::string("Driftpeak can't run: ") + error.what(), SDL_MESSAGEBOX_ERROR, !options.headlessFolder);
    return 1;
}

// A closed terminal ends the game in as good order as its closed window does.
void EndWithTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

}  // namespace

int main(int count, char** arguments) try {
    EndWithTerminal();
    const auto options = app::Options::Read({arguments + 1, arguments + count});
    if (!options || options->wantsHelp) {
        (options ? std::cout : std::cerr) << app::USAGE;
        return options ? 0 : 2;
    }
    return options->returnAddress ? BringBack(*options->returnAddress) : Play(*options);
} catch (const std::exception& error) {
    std::cerr << "Driftpeak can't run: " << error.what() << '\n';
    return 1;
}

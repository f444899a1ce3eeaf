// The start of the whole game on a new device: until the first screen is up, and how smoothly the loading
// screen runs meanwhile.
#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <utility>

#include "Row.hpp"
#include "app/FontLibrary.hpp"
#include "app/Main.hpp"
#include "app/MobileProjectEngine.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "platform/DeviceRuntime.hpp"
#include "platform/base/Trace.hpp"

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
    runtime.loop.AddFrameCallback({platform::UNOWNED, [&] {
                                       const double now = runtime.clock.Now();
                                       longestFrame =
                                           std::max(longestFrame, now - std::exchange(lastFrame, now));
                                       if (game->HasStarted()) runtime.loop.Quit();
                                   }});
    runtime.Run();
    bench::Row("Start: the first screen is up after the program's start", runtime.clock.Now(), 1500, "ms");
    bench::Row("Start: the longest frame of the loading screen", longestFrame, 100, "ms");
    application->Dispose();
    std::filesystem::remove_all(storage);
}

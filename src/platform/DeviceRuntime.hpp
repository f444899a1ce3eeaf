// The runtime of the real game: this device's own clock, files, network, sound and window.
#pragma once

#include <memory>

#include "platform/Runtime.hpp"
#include "platform/base/RandomSource.hpp"
#include "platform/display/Stage.hpp"
#include "platform/display/Window.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/loop/MainLoop.hpp"
#include "platform/loop/Pace.hpp"
#include "platform/loop/Workers.hpp"
#include "platform/net/CurlNetwork.hpp"
#include "platform/sound/Sounds.hpp"
#include "platform/text/Fonts.hpp"
#include "platform/tween/Tweens.hpp"

namespace platform {

// The name of the operating system, such as "Linux" or "Windows".
std::string SystemName();

class DeviceRuntime {
public:
    // The window's size is in pixels; without one, the window fits the screen. Throws `NoDisplay` when there
    // is no screen to show it on.
    DeviceRuntime(const std::string& title, Point stageSize, Window::Kind kind,
                  std::optional<Point> windowSize = std::nullopt);
    ~DeviceRuntime();

    // Runs the game until its window is closed.
    void Run() { loop.Run(); }

    std::shared_ptr<Stage> stage;
    Window window;
    SystemClock clock;
    MainLoop loop;
    Workers workers;
    FileSystem files;
    CurlNetwork network;
    RandomSource random;
    Tweens tweens;
    Sounds sounds;
    Fonts fonts;
    const std::string installation;

private:
    void ListenToDevice();
    void OnFrame();

    Pace mStagePace{60};
    Runtime mRuntime;
    RuntimeScope mScope;
};

}  // namespace platform

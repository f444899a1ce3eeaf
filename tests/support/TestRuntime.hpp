// A runtime for tests: a fake clock, real files in folders of its own, no sound, and a network that the test
// may choose.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "platform/Runtime.hpp"
#include "platform/base/RandomSource.hpp"
#include "platform/display/Stage.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/loop/MainLoop.hpp"
#include "platform/loop/Workers.hpp"
#include "platform/net/Network.hpp"
#include "platform/sound/Sounds.hpp"
#include "platform/text/Fonts.hpp"
#include "platform/tween/Tweens.hpp"
#include "support/FakeClock.hpp"

namespace test {

// For a runtime with a network: `TestRuntime runtime(MakeNetwork<platform::CurlNetwork>)`.
using NetworkFactory = std::function<std::unique_ptr<platform::Network>(platform::MainLoop&)>;
template <class T>
std::unique_ptr<platform::Network> MakeNetwork(platform::MainLoop& loop) {
    return std::make_unique<T>(loop);
}

class TestRuntime {
public:
    // Without a network, every request and connection fails in the next frame. For a wide screen, take a
    // stage of {1365, 768}.
    explicit TestRuntime(const NetworkFactory& makeNetwork = nullptr,
                         platform::Point stageSize = {1024, 768});
    ~TestRuntime();

    // milliseconds of a frame on the display
    static constexpr double FRAME = 1000.0 / 60;

    // Lets the time pass frame by frame.
    void Advance(double milliseconds);
    // Runs frames, without letting the fake time pass, until the condition holds; false after 10 real
    // seconds.
    bool RunUntil(const std::function<bool()>& condition);

    // Puts the player's storage into this folder, which stays when the runtime ends.
    void KeepStorageIn(const std::filesystem::path& folder) const;
    void WriteApplicationFile(const std::string& path, std::string_view content) const;

    const std::filesystem::path& ApplicationFolder() const { return mApplicationFolder; }
    const std::filesystem::path& StorageFolder() const { return mStorageFolder; }

private:
    std::filesystem::path mRoot;
    std::filesystem::path mApplicationFolder;
    std::filesystem::path mStorageFolder;

public:
    FakeClock clock;
    platform::MainLoop loop;
    platform::Workers workers;
    platform::FileSystem files;
    std::unique_ptr<platform::Network> network;
    platform::RandomSource random;
    platform::Tweens tweens;
    platform::Sounds sounds;
    platform::Fonts fonts;
    // There is no window: see `Screen`.
    std::shared_ptr<platform::Stage> stage;
    std::string installation = "the first one";

private:
    platform::Runtime mRuntime;
    platform::RuntimeScope mScope;
};

}  // namespace test

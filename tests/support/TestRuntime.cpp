/*
 * Wires the platform's services to one fake clock and one temporary folder, and drives them all
 * through the main loop. The loop is where everything meets: the failures of NoNetwork are posted
 * to it, and the stage moves on by a frame callback that the constructor registers. Advance moves
 * the fake clock in steps of a frame, for things that depend on time. RunUntil leaves the clock
 * alone and waits in real time, for work that ends on another thread.
 */
#include "support/TestRuntime.hpp"

#include <chrono>
#include <fstream>
#include <string>
#include <thread>

#include "support/Folders.hpp"

namespace test {

namespace {

namespace fs = std::filesystem;

// A network in which every request fails, as on a device without a connection.
class NoNetwork : public platform::Network {
public:
    explicit NoNetwork(platform::MainLoop& loop) : mLoop(loop) {}

    std::shared_ptr<platform::NetworkCall> Send(platform::HttpRequest,
                                                platform::HttpHandlers handlers) override {
        // The failure is posted, not reported from here, so the caller holds the call before its
        // handler runs and can still cancel it. The posted function shares the call, which
        // therefore lives on even if the caller drops it.
        auto call = std::make_shared<Call>();
        mLoop.Post([call, handlers] {
            if (!call->isCancelled) handlers.onComplete({.error = "No network"});
        });
        return call;
    }

    std::shared_ptr<platform::SocketConnection> Connect(const std::string&, std::uint16_t,
                                                        std::chrono::milliseconds,
                                                        platform::SocketHandlers handlers) override {
        auto call = std::make_shared<Call>();
        mLoop.Post([call, handlers] {
            if (!call->isCancelled) handlers.onEnd(platform::SocketEnd::FAILED);
        });
        return call;
    }

private:
    struct Call : platform::SocketConnection {
        // Read when the posted function runs, so a Cancel after that has no effect.
        bool isCancelled = false;
        void Cancel() override { isCancelled = true; }
        void Send(std::span<const std::byte>) override {}
    };

    platform::MainLoop& mLoop;
};

}  // namespace

// Members are initialised in the order of the header, not of this list, and later ones use earlier
// ones: the paths come before files, and the loop before all that take it. mRuntime and mScope
// stay last, since they are built from the rest and must go first at the end.
TestRuntime::TestRuntime(const NetworkFactory& makeNetwork, platform::Point stageSize)
    : mRoot(MakeTemporaryFolder()),
      mApplicationFolder(mRoot / "application"),
      mStorageFolder(mRoot / "storage"),
      loop(clock),
      workers(loop, 2),
      files(mApplicationFolder, mStorageFolder, workers),
      network(makeNetwork ? makeNetwork(loop) : std::make_unique<NoNetwork>(loop)),
      random(1),
      tweens(loop, clock),
      sounds(loop, clock, workers, files, platform::AudioOutput::NONE),
      stage(platform::Make<platform::Stage>(stageSize.x, stageSize.y)),
      mRuntime{clock, loop, workers, files, *network, random, tweens, sounds, fonts, *stage, installation},
      mScope(mRuntime) {
    fs::create_directories(mApplicationFolder);
    fs::create_directories(mStorageFolder);
    // Without this callback, frames of the loop would not advance the stage.
    loop.AddFrameCallback({stage.get(), &platform::Stage::AdvanceFrame});
}

TestRuntime::~TestRuntime() {
    std::error_code ignored;
    // A symbolic link is removed without following it, so a folder given to KeepStorageIn keeps
    // its content. The error code prevents an exception from leaving the destructor.
    fs::remove_all(mRoot, ignored);
}

// Deletes what was stored so far, so call it before the test stores anything. The folder should be
// absolute, because a relative link is resolved from the place of the link.
void TestRuntime::KeepStorageIn(const std::filesystem::path& folder) const {
    fs::remove_all(mStorageFolder);
    fs::create_directory_symlink(folder, mStorageFolder);
}

void TestRuntime::WriteApplicationFile(const std::string& path, std::string_view content) const {
    const fs::path file = mApplicationFolder / path;
    fs::create_directories(file.parent_path());
    // The stream is a temporary and closes at the end of this statement, so the content can be
    // read as soon as the method returns. An existing file is replaced.
    std::ofstream(file, std::ios::binary) << content;
}

void TestRuntime::Advance(double milliseconds) {
    // FRAME has no exact binary value, so a sum of frames can end a hair before the target.
    // Without this tolerance, Advance(1000) could run a 61st frame of almost no length.
    constexpr double ROUNDING = 1e-6;
    const double end = clock.Now() + milliseconds;
    while (clock.Now() < end - ROUNDING) {
        // The last step is cut to fit: from 0, Advance(40) runs frames at about 16.67, 33.33 and
        // 40. Advance(0) runs none.
        loop.WaitUntil(std::min(clock.Now() + FRAME, end));
        loop.RunFrame();
    }
}

bool TestRuntime::RunUntil(const std::function<bool()>& condition) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    // The condition is tested before the first frame, so one that already holds costs no frame.
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end) return false;
        loop.RunFrame();
        // Gives the worker threads time to finish, instead of spinning.
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    return true;
}

}  // namespace test

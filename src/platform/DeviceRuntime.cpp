#include "platform/DeviceRuntime.hpp"

#include <SDL_platform.h>
#include <malloc.h>

#include <random>

#include "platform/files/Folders.hpp"
#include "platform/files/Installation.hpp"

namespace platform {

namespace {

constexpr unsigned WORKER_COUNT = 2;

// The game can be played without knowing its installation.
std::string TryToFindInstallation() try {
    return FindInstallation(FindStateFolder());
} catch (const std::exception&) {
    return {};
}

}  // namespace

std::string SystemName() { return SDL_GetPlatform(); }

DeviceRuntime::DeviceRuntime(const std::string& title, Point stageSize, Window::Kind kind,
                             std::optional<Point> windowSize)
    : stage(Make<Stage>(stageSize.x, stageSize.y)),
      window(title, *stage, kind, windowSize),
      loop(clock),
      workers(loop, WORKER_COUNT),
      files(FindApplicationFolder(), FindStorageFolder(), workers),
      network(loop),
      random(std::random_device()()),
      tweens(loop, clock),
      sounds(loop, clock, workers, files,
             kind == Window::Kind::SHOWN ? AudioOutput::DEVICE : AudioOutput::NONE),
      installation(TryToFindInstallation()),
      mRuntime{clock, loop, workers, files, network, random, tweens, sounds, fonts, *stage, installation},
      mScope(mRuntime) {
    // Pictures go back to the system as soon as they are freed. Left to itself, the library would move them
    // to the heap after the first large one, and keep their gaps.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    loop.SetDeviceCallback({UNOWNED, [this] { ListenToDevice(); }});
    loop.AddFrameCallback({UNOWNED, [this] { OnFrame(); }});
}

DeviceRuntime::~DeviceRuntime() { stage->Dispose(); }

void DeviceRuntime::ListenToDevice() {
    if (!window.PollEvents()) loop.Quit();
    sounds.SetResting(loop.IsHalted());
    // A resting game's window may be uncovered or resized: then it is drawn all the same.
    if (loop.IsHalted()) window.Draw();
}

void DeviceRuntime::OnFrame() {
    if (mStagePace.Takes(clock.Now())) stage->AdvanceFrame();
    window.Draw();
}

}  // namespace platform

#include "platform/DeviceRuntime.hpp"

#include <random>

#include "platform/files/Folders.hpp"

namespace platform {

namespace {

constexpr unsigned WORKER_COUNT = 2;

}  // namespace

DeviceRuntime::DeviceRuntime(const std::string& title, double stageWidth, double stageHeight,
                             Window::Kind kind)
    : stage(Make<Stage>(stageWidth, stageHeight)),
      window(title, *stage, kind),
      loop(clock),
      workers(loop, WORKER_COUNT),
      files(FindApplicationFolder(), FindStorageFolder(), workers),
      network(loop),
      random(std::random_device()()),
      tweens(loop, clock),
      sounds(loop, clock, workers, files,
             kind == Window::Kind::SHOWN ? AudioOutput::DEVICE : AudioOutput::NONE),
      mRuntime{clock, loop, workers, files, network, random, tweens, sounds, fonts, *stage},
      mScope(mRuntime) {
    loop.AddFrameCallback([this] { OnFrame(); });
}

DeviceRuntime::~DeviceRuntime() { stage->Dispose(); }

void DeviceRuntime::OnFrame() {
    if (!window.PollEvents()) loop.Quit();
    stage->AdvanceFrame();
    window.Draw();
}

}  // namespace platform

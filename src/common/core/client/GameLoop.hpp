// The game's clock: counts whole logic frames from the display's, and hands them to the update manager.
//
// The count always comes from the start time, so nothing drifts; after a long pause, one pass brings all the
// frames that were missed.
#pragma once

#include <cstdint>

#include "platform/base/Object.hpp"

namespace common {

class UpdateManager;

class GameLoop : public platform::Object {
public:
    // Logic frames a second.
    static constexpr int ZEPHYR_FPS = 30;
    static constexpr double FRAME_DURATION = 1000.0 / ZEPHYR_FPS;

    explicit GameLoop(UpdateManager& target) : mTarget(target) {}

    // Takes how many frames a second the display shows; these need not be a multiple of the logic frames.
    void Start(int displayRate);
    void Stop();

    // Counts the passes, not the logic frames in them. The server channel sets it to the server's count.
    static std::uint32_t CurrentFrame() { return sCurrentFrame; }
    static void SetCurrentFrame(std::uint32_t frame) { sCurrentFrame = frame; }
    // The passes since the program started.
    static std::uint32_t TotalFrameCount() { return sTotalFrameCount; }
    // How many frames a second the display shows.
    static int UpdateFPS() { return sDisplayRate; }

private:
    void OnFrame();

    inline static std::uint32_t sCurrentFrame = 0;
    inline static std::uint32_t sTotalFrameCount = 0;
    inline static int sDisplayRate = 60;

    UpdateManager& mTarget;
    double mStartTime = 0;
    std::uint32_t mLastFrameCount = 0;
};

}  // namespace common

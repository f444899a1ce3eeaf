/*
 * Turns the display's frames into logic frames of a thirtieth of a second. Start notes the time
 * and hooks OnFrame to the main loop, and OnFrame tells the target how many logic frames have
 * newly gone by. A Start after Stop counts afresh, so the time between is not made up.
 */
#include "common/core/client/GameLoop.hpp"

#include <cmath>
#include <string>

#include "common/core/client/UpdateManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/loop/MainLoop.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace common {

using tovra::Log;

namespace {

double Now() { return std::floor(platform::Runtime::Current().clock.Now()); }

}  // namespace

void GameLoop::Start(int displayRate) {
    Log::Report("GameLoop :: Init", "Set Zephyr FrameRate = " + std::to_string(displayRate), Log::INFO);
    Log::Report("GameLoop :: Init", "Set GameLogic FrameRate = " + std::to_string(ZEPHYR_FPS), Log::INFO);
    sDisplayRate = displayRate;
    mStartTime = Now();
    mLastFrameCount = 0;
    platform::MainLoop& loop = platform::Runtime::Current().loop;
    loop.SetFrameRate(displayRate);
    loop.AddFrameCallback({this, &GameLoop::OnFrame});
}

void GameLoop::Stop() { platform::Runtime::Current().loop.RemoveFrameCallback({this, &GameLoop::OnFrame}); }

void GameLoop::OnFrame() {
    // At 16 ms the count is 0 and nothing happens; at 110 ms it is 3. If the next call comes at
    // 1010 ms, it is 30, and one Update gets 27.
    const std::uint32_t frames = platform::ToUint32((Now() - mStartTime) / FRAME_DURATION);
    if (frames == mLastFrameCount) return;
    const std::uint32_t elapsed = frames - mLastFrameCount;
    mLastFrameCount = frames;
    mTarget.Update(elapsed);
    // Counted after the update, so targets still see the number before this pass.
    ++sCurrentFrame;
    ++sTotalFrameCount;
}

}  // namespace common

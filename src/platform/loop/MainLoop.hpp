// The one thread of the game: frames, due timers, and the results that workers hand over.
#pragma once

#include <condition_variable>
#include <cstdint>
#include <functional>
#include <map>
#include <mutex>
#include <vector>

#include "platform/base/Callback.hpp"
#include "platform/loop/Clock.hpp"

namespace platform {

using FrameCallback = Callback<void()>;

class MainLoop {
public:
    explicit MainLoop(Clock& clock) : mClock(clock) {}

    // Frames a second; takes effect at the next frame.
    void SetFrameRate(double rate) { mFrameDuration = 1000 / rate; }
    double FrameRate() const { return 1000 / mFrameDuration; }

    // Called once per frame, in the order added; a callback added during a frame waits for the next one.
    void AddFrameCallback(FrameCallback callback);
    void RemoveFrameCallback(const FrameCallback& callback);
    // This callback comes before all others, and is the only one that still runs while the game is halted: it
    // reads the device's input.
    void SetDeviceCallback(FrameCallback callback) { mDeviceCallback = std::move(callback); }

    // Halts the game while it is in the background: frame callbacks rest, but posted functions and calls that
    // are due still run.
    void SetHalted(bool isHalted) { mIsHalted = isHalted; }
    bool IsHalted() const { return mIsHalted; }

    // Calls a function from the main thread, soon. The only member that other threads may use.
    void Post(std::function<void()> function);

    // Calls back once, at the first frame or wait after the delay has passed, and never from within
    // `CallLater` itself.
    using DelayId = std::uint64_t;
    DelayId CallLater(double milliseconds, Callback<void()> callback);
    void CancelCall(DelayId id);

    // Runs one frame: posted functions, due calls, frame callbacks. What they throw is logged, and the frame
    // goes on.
    void RunFrame();
    // Runs frames at their rate until `Quit` is called.
    void Run();
    void Quit() { mIsRunning = false; }
    // Between frames: sleeps, and wakes for posted functions and due calls. `Quit` ends it early.
    void WaitUntil(double time);

private:
    void RunPosted();
    void RunDueCalls();

    Clock& mClock;
    double mFrameDuration = 1000.0 / 60;
    bool mIsRunning = false;
    bool mIsHalted = false;
    FrameCallback mDeviceCallback;
    std::vector<FrameCallback> mFrameCallbacks;
    std::map<std::pair<double, DelayId>, Callback<void()>> mCalls;  // by due time, then order of asking
    DelayId mLastDelayId = 0;

    std::mutex mPostedMutex;
    std::condition_variable mPostedSignal;
    std::vector<std::function<void()>> mPosted;
};

}  // namespace platform

/*
 * Repeats a step within the main loop's frame callback until the frame's time is spent, the work
 * is over or it is terminated.
 */
#include "platform/loop/TimeSlicer.hpp"

#include "platform/Runtime.hpp"
#include "platform/loop/MainLoop.hpp"

namespace platform {

TimeSlicer::TimeSlicer(double millisecondsPerFrame, std::function<bool()> step, Callback<void()> onComplete)
    : mMillisecondsPerFrame(millisecondsPerFrame),
      mStep(std::move(step)),
      mOnComplete(std::move(onComplete)) {}

void TimeSlicer::Start() {
    if (mIsRunning) return;
    mIsRunning = true;
    Runtime::Current().loop.AddFrameCallback({this, &TimeSlicer::OnFrame});
}

void TimeSlicer::Terminate() {
    if (!mIsRunning) return;
    mIsRunning = false;
    Runtime::Current().loop.RemoveFrameCallback({this, &TimeSlicer::OnFrame});
}

void TimeSlicer::OnFrame() {
    const Clock& clock = Runtime::Current().clock;
    const double end = clock.Now() + mMillisecondsPerFrame;
    // The time is read only after a step: with 4 ms a frame and steps of 3 ms, two run and take 6.
    do {
        const bool hasMore = mStep();
        if (!mIsRunning) return;  // a step may end the work
        if (!hasMore) {
            // Ended first, so that the callback finds the slicer at rest and may start it again.
            Terminate();
            mOnComplete();
            return;
        }
    } while (clock.Now() < end);
}

}  // namespace platform

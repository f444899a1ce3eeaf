// Runs a long computation a few milliseconds per frame, so that the game goes on meanwhile.
#pragma once

#include <functional>

#include "platform/base/Callback.hpp"

namespace platform {

class TimeSlicer : public Object {
public:
    // `step` does a small piece of the work and tells whether more is left.
    TimeSlicer(double millisecondsPerFrame, std::function<bool()> step, Callback<void()> onComplete);

    // The first slice runs in the next frame.
    void Start();
    // Stops the work. Nothing tells that it has ended.
    void Terminate();
    bool IsRunning() const { return mIsRunning; }

private:
    void OnFrame();

    double mMillisecondsPerFrame;
    std::function<bool()> mStep;
    Callback<void()> mOnComplete;
    bool mIsRunning = false;
};

}  // namespace platform

// Calls back after a delay, once or repeatedly, until it is stopped or gone.
#pragma once

#include "platform/base/Callback.hpp"
#include "platform/loop/MainLoop.hpp"

namespace platform {

class Timer : public Object {
public:
    // A repeat count of 0 repeats for ever.
    Timer(double milliseconds, int repeatCount, Callback<void()> onTick, Callback<void()> onComplete = {});

    // Goes on with the repeats that are left; the delay always starts anew.
    void Start();
    void Stop();
    // Stops, and counts from 0 again.
    void Reset();
    void Restart();

    bool IsRunning() const { return mIsRunning; }
    int CurrentCount() const { return mCurrentCount; }
    double Delay() const { return mDelay; }
    // A running timer starts its delay anew.
    void SetDelay(double milliseconds);

private:
    void OnDue();

    double mDelay;
    int mRepeatCount;
    Callback<void()> mOnTick;
    Callback<void()> mOnComplete;
    bool mIsRunning = false;
    int mCurrentCount = 0;
    MainLoop::DelayId mCall = 0;
};

}  // namespace platform

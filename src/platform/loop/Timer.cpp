/*
 * Makes ticks from single delayed calls of the main loop, each asking for the next while repeats
 * are left; the delay counts from when a tick runs, so lateness adds up.
 */
#include "platform/loop/Timer.hpp"

#include "platform/Runtime.hpp"

namespace platform {

Timer::Timer(double milliseconds, int repeatCount, Callback<void()> onTick, Callback<void()> onComplete)
    : mDelay(milliseconds),
      mRepeatCount(repeatCount),
      mOnTick(std::move(onTick)),
      mOnComplete(std::move(onComplete)) {}

void Timer::Start() {
    if (mIsRunning || (mRepeatCount > 0 && mCurrentCount >= mRepeatCount)) return;
    mIsRunning = true;
    mCall = Runtime::Current().loop.CallLater(mDelay, {this, &Timer::OnDue});
}

void Timer::Stop() {
    if (!mIsRunning) return;
    mIsRunning = false;
    Runtime::Current().loop.CancelCall(mCall);
}

void Timer::Reset() {
    Stop();
    mCurrentCount = 0;
}

void Timer::Restart() {
    Reset();
    Start();
}

void Timer::SetDelay(double milliseconds) {
    mDelay = milliseconds;
    if (!mIsRunning) return;
    Stop();
    Start();
}

void Timer::OnDue() {
    ++mCurrentCount;
    mIsRunning = false;
    const bool isLast = mRepeatCount > 0 && mCurrentCount >= mRepeatCount;
    // Comes before the tick is told, so that a `Stop` in the listener cancels the call to come.
    if (!isLast) Start();
    mOnTick();
    // The third of 3 ticks brings the count to 3; a `Restart` in it makes it 0, and completion
    // isn't told.
    const bool isReset = mCurrentCount == 0;
    if (isLast && !isReset) mOnComplete();
}

}  // namespace platform

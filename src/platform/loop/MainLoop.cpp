#include "platform/loop/MainLoop.hpp"

#include <algorithm>
#include <utility>

#include "platform/base/CallSafely.hpp"
#include "platform/base/TakeIf.hpp"

namespace platform {

namespace {

constexpr const char* NAME = "MainLoop";
// In milliseconds: often enough to notice quickly that the player is back.
constexpr double HALTED_FRAME = 100;

}  // namespace

void MainLoop::AddFrameCallback(FrameCallback callback) {
    if (std::ranges::find(mFrameCallbacks, callback) == mFrameCallbacks.end())
        mFrameCallbacks.push_back(std::move(callback));
}

void MainLoop::RemoveFrameCallback(const FrameCallback& callback) {
    // Only `RunFrame` removes callbacks from the list, as it may be walking through it right now.
    const auto found = std::ranges::find(mFrameCallbacks, callback);
    if (found != mFrameCallbacks.end()) *found = nullptr;
}

void MainLoop::Post(std::function<void()> function) {
    {
        const std::scoped_lock lock(mPostedMutex);
        mPosted.push_back(std::move(function));
    }
    mPostedSignal.notify_one();
}

MainLoop::DelayId MainLoop::CallLater(double milliseconds, Callback<void()> callback) {
    const DelayId id = ++mLastDelayId;
    const double delay = milliseconds > 0 ? milliseconds : 0;  // an unset delay counts as none
    mCalls.emplace(std::pair(mClock.Now() + delay, id), std::move(callback));
    return id;
}

void MainLoop::CancelCall(DelayId id) {
    const auto found = std::ranges::find(mCalls, id, [](const auto& call) { return call.first.second; });
    if (found != mCalls.end())
        mCalls.extract(found);  // extracted first, as destroying the callback may cancel other calls
}

void MainLoop::RunPosted() {
    std::vector<std::function<void()>> posted;
    {
        const std::scoped_lock lock(mPostedMutex);
        if (mPosted.empty()) return;
        posted.swap(mPosted);
    }
    for (const auto& function : posted) CallSafely(NAME, function);
}

void MainLoop::RunDueCalls() {
    // Calls asked for from now on wait for the next round, even with no delay.
    const double now = mClock.Now();
    const DelayId lastId = mLastDelayId;
    for (auto next = mCalls.begin(); next != mCalls.end() && next->first.first <= now;) {
        if (next->first.second > lastId) {
            ++next;
            continue;
        }
        CallSafely(NAME, mCalls.extract(next).mapped());
        next = mCalls.begin();  // the call, or what ended with it, may have changed the list
    }
}

void MainLoop::RunFrame() {
    RunPosted();
    RunDueCalls();
    if (mDeviceCallback) CallSafely(NAME, mDeviceCallback);
    if (mIsHalted) return;
    TakeIf(mFrameCallbacks, [](const FrameCallback& callback) { return !callback; });
    const std::size_t count = mFrameCallbacks.size();
    for (std::size_t i = 0; i < count; ++i) {
        const FrameCallback callback = mFrameCallbacks[i];  // the list may grow meanwhile
        CallSafely(NAME, callback);
    }
}

void MainLoop::WaitUntil(double time) {
    const bool wasRunning = mIsRunning;
    for (;;) {
        RunPosted();
        RunDueCalls();
        const double now = mClock.Now();
        if (mIsRunning != wasRunning || time <= now) return;
        double next = mCalls.empty() ? time : mCalls.begin()->first.first;
        // Calls that ask for themselves again at once would otherwise leave no time to pass.
        if (next <= now) next = now + 1;
        std::unique_lock lock(mPostedMutex);
        if (mPosted.empty()) mClock.WaitUntil(std::min(next, time), lock, mPostedSignal);
    }
}

void MainLoop::Run() {
    mIsRunning = true;
    double nextFrame = mClock.Now();
    while (mIsRunning) {
        RunFrame();
        // After a stall, frames go on from now on: those that were missed are not made up for.
        nextFrame = std::max(nextFrame + (mIsHalted ? HALTED_FRAME : mFrameDuration), mClock.Now());
        if (mIsRunning) WaitUntil(nextFrame);
    }
}

}  // namespace platform

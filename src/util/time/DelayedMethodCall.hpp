// A call that happens once, later, unless it is killed or dropped before.
#pragma once

#include "platform/Runtime.hpp"
#include "platform/loop/Timer.hpp"

namespace util {

// Whoever waits for the call keeps it: `mShowCall = Make<DelayedMethodCall>(Callback<void()>(…), 75)`.
class DelayedMethodCall : public platform::Object {
public:
    DelayedMethodCall(platform::Callback<void()> method, double milliseconds)
        : mMethod(std::move(method)), mDelay(milliseconds) {}

    void Pause() {
        if (mTimer) mTimer->Stop();
    }
    // Starts the full delay anew.
    void Resume() {
        if (mTimer) mTimer->Start();
    }
    void Kill() {
        Pause();
        mTimer.reset();
        mMethod = nullptr;
    }

protected:
    void OnCreated() override {
        mTimer = platform::Make<platform::Timer>(mDelay, 1, platform::Callback<void()>(),
                                                 platform::Callback<void()>(this, &DelayedMethodCall::OnDue));
        mTimer->Start();
    }

private:
    void OnDue() {
        mMethod();
        Kill();
    }

    platform::Callback<void()> mMethod;
    double mDelay;
    std::shared_ptr<platform::Timer> mTimer;
};

// For a call that nobody needs to stop.
inline void callMethodDelayed(platform::Callback<void()> method, double milliseconds) {
    platform::Runtime::Current().loop.CallLater(milliseconds, std::move(method));
}

}  // namespace util

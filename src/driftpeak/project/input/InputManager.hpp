// Takes the device's Back key to whatever the player sees on top, and knows where the finger is.
//
// Popups, panels and screens have a `Back()`, which is called when they are on top. Others register for the
// time when there are none.
#pragma once

#include <vector>

#include "platform/display/Stage.hpp"

namespace driftpeak::project {

// Where the finger is on the display's stage: (-1, -1) while none touches it.
struct TouchPosition {
    double x = -1;
    double y = -1;
    bool operator==(const TouchPosition&) const = default;
};

class InputManager {
public:
    using Backable = platform::Callback<void()>;

    static InputManager& GetInstance();

    // Hears the stage's keys and touches from now on.
    void Listen(platform::Stage& stage);

    // The handler that was registered last is on top, and stays there until it is unregistered.
    void RegisterBackable(Backable backable) { mBackables.push_back(std::move(backable)); }
    void UnregisterBackable(const Backable& backable);
    // Back does nothing until every lock is undone. Whoever shows a transition between screens locks it as
    // well.
    void SetBackableLock(bool isLocked);

    const TouchPosition& ActiveTouchPosition() const { return mTouchPosition; }

private:
    void OnBackKeyUp();
    void OnTouch(const platform::TouchEvent& event);

    std::vector<Backable> mBackables;
    int mLockCount = 0;
    TouchPosition mTouchPosition;
};

}  // namespace driftpeak::project

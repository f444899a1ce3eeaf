// Takes the device's Back key to whatever the player sees on top, and knows where the finger is.
//
//     InputManager::GetInstance().RegisterBackable({this, &Popup::Back});
#pragma once

#include <vector>

#include "platform/base/Callback.hpp"

namespace driftpeak::project {

// On the display's stage; (-1, -1) while no finger touches it.
struct TouchPosition {
    double x = -1;
    double y = -1;
    bool operator==(const TouchPosition&) const = default;
};

class InputManager {
public:
    using Backable = platform::Callback<void()>;

    static InputManager& GetInstance();

    // The last one registered is on top, and stays there until it unregisters.
    void RegisterBackable(Backable backable) { mBackables.push_back(std::move(backable)); }
    void UnregisterBackable(const Backable& backable);
    // Back does nothing until every lock is undone. Whoever shows a transition between screens locks it as
    // well.
    void SetBackableLock(bool isLocked);

    const TouchPosition& ActiveTouchPosition() const { return mTouchPosition; }

    // For whoever hears the keys and touches of the device. Insert does as Back does.
    void OnBackKeyUp();
    void OnTouch(TouchPosition position) { mTouchPosition = position; }
    void OnTouchEnded() { mTouchPosition = {}; }

private:
    std::vector<Backable> mBackables;
    int mLockCount = 0;
    TouchPosition mTouchPosition;
};

}  // namespace driftpeak::project

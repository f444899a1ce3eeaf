/*
 * Turns the stage's Back key and touches into actions and a touch position that the game can ask
 * for. Listen must come first, as it hooks up the handlers. Back goes to the screens first and
 * then to the backable registered last, unless a lock is held.
 */
#include "driftpeak/project/input/InputManager.hpp"

#include <algorithm>

#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::project {

InputManager& InputManager::GetInstance() {
    static InputManager instance;
    return instance;
}

void InputManager::Listen(platform::Stage& stage) {
    using platform::KeyEvent;
    // Backables and locks from an earlier call are dropped, so they can't act on the new stage.
    mBackables.clear();
    mLockCount = 0;
    mTouchPosition = {};
    // Without this, the device would leave the game on Back.
    stage.AddEventListener(KeyEvent::KEY_DOWN, [](KeyEvent& event) {
        if (event.IsBack()) event.SetHandled();
    });
    stage.AddEventListener(KeyEvent::KEY_UP, {platform::UNOWNED, [this](KeyEvent& event) {
                                                  if (event.IsBack()) OnBackKeyUp();
                                              }});
    stage.AddEventListener(platform::TouchEvent::TOUCH,
                           {platform::UNOWNED, [this](platform::TouchEvent& event) { OnTouch(event); }});
}

void InputManager::OnTouch(const platform::TouchEvent& event) {
    using platform::TouchPhase;
    const platform::Point point = event.GetTouch().StagePoint();
    const TouchPhase phase = event.TouchedPhase();
    // Hovering and ended touches leave an empty position, not the last point touched.
    const bool isDown = phase != TouchPhase::HOVER && phase != TouchPhase::ENDED;
    mTouchPosition = isDown ? TouchPosition{point.x, point.y} : TouchPosition();
}

void InputManager::UnregisterBackable(const Backable& backable) {
    // Removes one entry at most, the earliest that is equal. An unknown backable changes nothing.
    const auto first = std::ranges::find(mBackables, backable);
    if (first != mBackables.end()) mBackables.erase(first);
}

void InputManager::SetBackableLock(bool isLocked) {
    // Locks are counted: two locks need two unlocks. An unlock too many stays at 0 and doesn't
    // weaken the next lock.
    mLockCount = std::max(mLockCount + (isLocked ? 1 : -1), 0);
}

void InputManager::OnBackKeyUp() {
    if (mLockCount > 0 || IScreens::Current().Back()) return;
    // Empty entries can't be called, so they are removed before the last one is picked.
    std::erase_if(mBackables, [](const Backable& backable) { return !backable; });
    if (mBackables.empty()) return;
    // A copy, as the one that is called most often unregisters itself.
    const Backable top = mBackables.back();
    top();
}

}  // namespace driftpeak::project

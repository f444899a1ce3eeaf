#include "tovraToolKit/io/InputManager.hpp"

#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace tovra {

void InputManager::Listen(platform::Stage& stage) {
    sLastInputTime = 0;
    sIsPaused = false;
    for (auto* const keys : {&sHeldKeys, &sCurrentKeys, &sLastKeys}) keys->clear();
    stage.AddEventListener(platform::KeyEvent::KEY_DOWN, [](platform::KeyEvent& event) {
        OnInput();
        sHeldKeys.insert(event.Key());
    });
    stage.AddEventListener(platform::KeyEvent::KEY_UP, [](platform::KeyEvent& event) {
        OnInput();
        sHeldKeys.erase(event.Key());
    });
    stage.AddEventListener(platform::TouchEvent::TOUCH, [](platform::TouchEvent& event) {
        // A finger that lies still is no input.
        if (event.TouchedPhase() != platform::TouchPhase::STATIONARY) OnInput();
    });
}

void InputManager::Update() {
    if (sIsPaused) return;
    sLastKeys = sCurrentKeys;
    sCurrentKeys = sHeldKeys;
}

void InputManager::OnInput() { sLastInputTime = platform::Runtime::Current().clock.Now(); }

}  // namespace tovra

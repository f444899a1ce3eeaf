/*
 * Stamps the runtime clock's time on each key press and each touch event that is not stationary,
 * into one static field that reads 0 from Listen until the first input.
 */
#include "tovraToolKit/ui/InputManager.hpp"

#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace tovra {

void InputManager::Listen(platform::Stage& stage) {
    sLastInputTime = 0;
    stage.AddEventListener(platform::KeyEvent::KEY_DOWN, OnInput);
    stage.AddEventListener(platform::TouchEvent::TOUCH, [](platform::TouchEvent& event) {
        // A finger that lies still is no input.
        if (event.TouchedPhase() != platform::TouchPhase::STATIONARY) OnInput();
    });
}

void InputManager::OnInput() { sLastInputTime = platform::Runtime::Current().clock.Now(); }

}  // namespace tovra

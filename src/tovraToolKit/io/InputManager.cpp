#include "tovraToolKit/io/InputManager.hpp"

#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace tovra {

using platform::KeyEvent;
using platform::TouchEvent;
using platform::TouchPhase;

void InputManager::Listen(platform::Stage& stage, bool resetsFocus) {
    sLastInputTime = 0;
    sIsPaused = false;
    sIsMouseOnStage = false;
    for (auto* const keys : {&sHeldKeys, &sCurrentKeys, &sLastKeys}) keys->clear();
    stage.SetResetsFocus(resetsFocus);
    sListener = platform::Make<platform::Object>();
    const auto listen = [&](platform::EventType type, const auto& handler, std::int32_t priority = 0,
                            bool useCapture = false) {
        stage.AddEventListener(type, {sListener.get(), handler}, priority, useCapture);
    };
    // Keys are noted first, so that no other listener can keep one from here.
    constexpr std::int32_t FIRST = INT32_MAX - 1;
    const auto onKeyDown = [](KeyEvent& event) {
        OnInput();
        sHeldKeys.insert(event.Key());
    };
    const auto onKeyUp = [](KeyEvent& event) {
        OnInput();
        sHeldKeys.erase(event.Key());
    };
    listen(KeyEvent::KEY_DOWN, onKeyDown, FIRST);
    listen(KeyEvent::KEY_UP, onKeyUp, FIRST);
    const auto onTouch = [](TouchEvent& event) {
        const TouchPhase phase = event.TouchedPhase();
        // A finger that lies still is no input.
        if (phase != TouchPhase::STATIONARY) OnInput();
        if (phase == TouchPhase::HOVER || phase == TouchPhase::MOVED) sIsMouseOnStage = true;
    };
    listen(TouchEvent::TOUCH, onTouch);
    // Touches are noted on their way down, too: what is touched may keep them from going up again.
    listen(TouchEvent::TOUCH, onTouch, FIRST, true);
    listen(platform::Stage::MOUSE_LEAVE, [] { sIsMouseOnStage = false; });
}

void InputManager::Update() {
    if (sIsPaused) return;
    sLastKeys = sCurrentKeys;
    sCurrentKeys = sHeldKeys;
}

void InputManager::OnInput() { sLastInputTime = platform::Runtime::Current().clock.Now(); }

}  // namespace tovra

// A key was pressed or let go: told by the stage.
#pragma once

#include <SDL_keycode.h>

#include "platform/event/Event.hpp"

namespace platform {

class KeyEvent : public Event {
public:
    static constexpr EventType KEY_DOWN = "keyDown";
    static constexpr EventType KEY_UP = "keyUp";

    KeyEvent(EventType type, SDL_Keycode key, bool isBack) : Event(type), mKey(key), mIsBack(isBack) {}

    SDL_Keycode Key() const { return mKey; }
    // The device's Back key, which is Escape or Insert on a desktop.
    bool IsBack() const { return mIsBack; }

    // A listener that has dealt with the key keeps the device from doing what it does by default: Back would
    // leave the game.
    void SetHandled() { mIsHandled = true; }
    bool IsHandled() const { return mIsHandled; }

private:
    SDL_Keycode mKey;
    bool mIsBack;
    bool mIsHandled = false;
};

}  // namespace platform

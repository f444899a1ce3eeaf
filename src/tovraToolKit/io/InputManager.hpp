// When the player last touched the screen or a key, which keys are held, and whether the mouse is there.
//
// The keys are those at the latest `Update`, so that they stay the same for a whole logic frame.
#pragma once

#include <set>

#include "platform/display/Stage.hpp"

namespace tovra {

class InputManager {
public:
    InputManager() = delete;

    // Listens to the stage's touches and keys from now on, and to those of no other stage. A text loses the
    // focus when something else is touched, unless that is switched off.
    static void Listen(platform::Stage& stage, bool resetsFocus = true);
    // Stops listening. The keys and the time of the last input stay as they are.
    static void Dispose() { sListener.reset(); }
    // When the player last touched the screen or a key, in milliseconds since the program started.
    static double LastInputTime() { return sLastInputTime; }
    // Whether the mouse pointer has moved over the stage, and not left it since.
    static bool MouseOnStage() { return sIsMouseOnStage; }

    static void Update();
    // While paused, the keys stay as they were at the latest `Update`.
    static void Pause() { sIsPaused = true; }
    static void Play() { sIsPaused = false; }
    // Forgets the keys that are held. Each counts again once it is pressed anew.
    static void ClearKeys() { sHeldKeys.clear(); }
    static bool IsKeyDown(SDL_Keycode key) { return sCurrentKeys.contains(key); }
    // True in the first logic frame in which a key is held. `IsKeyReleased` is true in the first one after
    // that.
    static bool IsKeyPressed(SDL_Keycode key) { return IsKeyDown(key) && !sLastKeys.contains(key); }
    static bool IsKeyReleased(SDL_Keycode key) { return !IsKeyDown(key) && sLastKeys.contains(key); }

private:
    static void OnInput();

    inline static std::shared_ptr<platform::Object> sListener;
    inline static double sLastInputTime = 0;
    inline static bool sIsMouseOnStage = false;
    inline static bool sIsPaused = false;
    inline static std::set<SDL_Keycode> sHeldKeys;
    inline static std::set<SDL_Keycode> sCurrentKeys;
    inline static std::set<SDL_Keycode> sLastKeys;
};

}  // namespace tovra

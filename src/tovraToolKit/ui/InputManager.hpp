// When the player last touched the screen or a key.
#pragma once

#include "platform/display/Stage.hpp"

namespace tovra {

class InputManager {
public:
    InputManager() = delete;

    // Hears the stage's touches and keys from now on.
    static void Listen(platform::Stage& stage);
    // In milliseconds since the program started.
    static double LastInputTime() { return sLastInputTime; }

private:
    static void OnInput();

    inline static double sLastInputTime = 0;
};

}  // namespace tovra

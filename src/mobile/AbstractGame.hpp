// The root of the game's display tree, as the application knows it.
#pragma once

#include "platform/display/DisplayContainer.hpp"

namespace mobile {

class AbstractGame : public platform::DisplayContainer {
public:
    // Begins to start the game. COMPLETE is told when the loading screen is up; behind it, the start goes on.
    virtual void Init() {}
    // The player has come back to the game.
    virtual void Activate() {}
    // The player has turned to something else.
    virtual void Deactivate() {}
};

}  // namespace mobile

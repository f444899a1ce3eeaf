// The application: starts the game, lets it rest while the player is elsewhere, and ends it.
#pragma once

#include <memory>

#include "mobile/AbstractGame.hpp"
#include "platform/Runtime.hpp"
#include "platform/input/Touch.hpp"

namespace app {

class Main : public platform::Object {
public:
    explicit Main(std::shared_ptr<mobile::AbstractGame> game) : mGame(std::move(game)) {}

    // Call this once, when the device is ready.
    void Init();
    void Dispose();

private:
    void OnActivate();
    void OnDeactivate();
    void OnLoadingScreenReady();
    void Rest();
    // Back does nothing while a finger is on the screen.
    void OnTouch(platform::TouchEvent& event);

    std::shared_ptr<mobile::AbstractGame> mGame;
    bool mIsInit = false;  // the loading screen is up
    bool mIsActive = true;
};

}  // namespace app

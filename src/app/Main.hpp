// The application: starts the game, lets it rest while the player is elsewhere, and ends it.
#pragma once

#include <memory>

#include "mobile/AbstractGame.hpp"
#include "platform/Runtime.hpp"
#include "platform/input/Touch.hpp"
#include "util/command/CommandQueue.hpp"

namespace app {

class Main : public platform::Object {
public:
    // Takes the game, and the name of the graphics driver for the log.
    explicit Main(std::shared_ptr<mobile::AbstractGame> game, std::string gpuProfile = "none")
        : mGame(std::move(game)), mGpuProfile(std::move(gpuProfile)) {}

    // Call this once, when the device is ready.
    void Init();
    void Dispose();

private:
    void InitApplication();
    void InitGlint();
    void InitGame();
    void OnActivate();
    void OnDeactivate();
    void OnLoadingScreenReady();
    void Rest();
    // Back does nothing while a finger is on the screen.
    void OnTouch(platform::TouchEvent& event);

    std::shared_ptr<mobile::AbstractGame> mGame;
    const std::string mGpuProfile;
    util::CommandQueue mInitQueue{"Init Queue"};
    bool mIsInit = false;  // the loading screen is up
    bool mIsActive = true;
};

}  // namespace app

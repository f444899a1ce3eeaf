// What the player sees while the game starts: its name, and a ship that flies as far as the start has come.
#pragma once

#include <memory>
#include <string>

#include "mobile/display/ProgressionSprite.hpp"
#include "platform/text/TextField.hpp"
#include "util/command/CommandQueue.hpp"

namespace app {

class PrelauncherMobile : public platform::DisplayContainer {
public:
    // Told once, when the screen can be seen: when its pictures are there or can't be had.
    static constexpr platform::EventType PRELAUNCHER_READY = "prelauncher_ready";

    // Listen for PRELAUNCHER_READY before you call this.
    void Init();
    // How far the start has come, from 0 to 1.
    void SetProgress(double progress);
    // The text below the bar, until the next progress.
    void SetText(const std::string& text);
    // Tells there that the game has been in the background.
    void DisplayDeactivationWarning();
    void HideDeactivationWarning();
    // Also gives up the screen's pictures.
    void Dispose() override;

private:
    void LoadPictures();
    void DrawContent();
    void Sway();

    util::CommandQueue mInitQueue{"Prelauncher::InitQueue"};
    std::shared_ptr<mobile::ProgressionSprite> mBar;
    std::shared_ptr<platform::TextField> mText;
    platform::DisplayPointer mShip;
    double mAir = 0;         // how far the ship has swayed
    int mWaitingFrames = 0;  // frames since the last progress
};

}  // namespace app

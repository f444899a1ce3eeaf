// What the player sees while the game starts: its name, and a ship that flies as far as the start has come.
#pragma once

#include <memory>
#include <string>

#include "mobile/display/ProgressionSprite.hpp"
#include "platform/text/TextField.hpp"

namespace app {

class PrelauncherMobile : public platform::DisplayContainer {
public:
    // It can be seen: told once, when its pictures are there or can't be had.
    static constexpr platform::EventType PRELAUNCHER_READY = "prelauncher_ready";

    // Listen first.
    void Init();
    // From 0 to 1.
    void SetProgress(double progress);
    void SetText(const std::string& text);
    // Gives up its pictures too.
    void Dispose() override;

private:
    void DrawContent();
    void Sway();

    std::shared_ptr<mobile::ProgressionSprite> mBar;
    std::shared_ptr<platform::TextField> mText;
    platform::DisplayPointer mShip;
    double mAir = 0;         // how far it has swayed
    int mWaitingFrames = 0;  // since the last progress
};

}  // namespace app

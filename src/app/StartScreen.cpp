/*
 * Shows a start screen whose ship glides after the progress instead of jumping to it. Init loads
 * the pictures, and the end of the load, good or bad, draws the content and tells
 * PRELAUNCHER_READY. SetProgress stores the goal and sets the bar; FlyOn, called with each frame,
 * brings the ship nearer to that goal.
 */
#include "app/StartScreen.hpp"

#include <cmath>

#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Quad.hpp"
#include "platform/display/Stage.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace app {

using mobile::Assets;
using mobile::EAssetListDefinition;
using platform::Make;

namespace {

constexpr platform::Color NIGHT = 0x101A38;

}  // namespace

void StartScreen::Init() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    AddChild(Make<platform::Quad>(stage.StageWidth(), stage.StageHeight(), NIGHT));
    Assets().LoadList({EAssetListDefinition::PRELAUNCHER},
                      {this, [this](bool isComplete) {
                           if (!isComplete)
                               tovra::Log::Report("StartScreen", "Unable to load prelauncher visual.",
                                                  tovra::Log::ERROR);
                           // Comes before the event, so that its listeners find bar, text and ship
                           // in place.
                           DrawContent();
                           DispatchEvent(platform::Event(PRELAUNCHER_READY));
                       }});
}

void StartScreen::DrawContent() {
    constexpr double MARGIN = 24;
    constexpr double BAR_Y = 0.8;  // of the stage's height
    constexpr platform::Point RIM = {9, 8};
    constexpr double TEXT_HEIGHT = 36;
    const platform::Stage& stage = platform::Runtime::Current().stage;
    AddChild(Make<mobile::AdaptativeBG>(Assets().GetImage("prelauncher_vexm_logo"), NIGHT));
    AddChild(Assets().GetImage("prelauncher_tesmar_logo"))->SetPosition(MARGIN, MARGIN);
    const auto maker = AddChild(Assets().GetImage("prelauncher_quill_logo"));
    maker->SetPosition(stage.StageWidth() - maker->Width() - MARGIN,
                       stage.StageHeight() - maker->Height() - MARGIN);

    const auto background = AddChild(Assets().GetImage("prelauncher_loaderbar_background"));
    background->SetPosition((stage.StageWidth() - background->Width()) / 2, stage.StageHeight() * BAR_Y);
    mBar = AddChild(Make<mobile::ProgressionSprite>(Assets().GetImage("prelauncher_loaderbar_foreground")));
    mBar->SetPosition(background->X() + RIM.x, background->Y() + RIM.y);
    mBar->SetDisplayPercent(0);
    mText = AddChild(utils::TextFieldFromFormat({.y = background->Y() + background->Height() + 8,
                                                 .width = stage.StageWidth(),
                                                 .height = TEXT_HEIGHT,
                                                 .size = 26},
                                                "Preparing the flight"));

    mShip = AddChild(Assets().GetImage("prelauncher_ship"));
    // ShipX reads the ship's width, so mShip must be set by now. The height 0 is only for the
    // moment: the call of FlyOn below sets the real one without waiting for a frame.
    mShip->SetPosition(ShipX(0), 0);
    AddEventListener(platform::DisplayEvent::ENTER_FRAME, {this, &StartScreen::FlyOn});
    FlyOn();
}

// It follows the bar at its leisure, and rises and falls with the air.
void StartScreen::FlyOn() {
    constexpr double SPEED = 0.05;   // of the way that is left, with each frame
    constexpr double HEIGHT = 0.29;  // of the stage's
    constexpr double SWAY = 7;
    constexpr double SWAY_TIME = 600;
    const platform::Runtime& runtime = platform::Runtime::Current();
    // Each frame covers a twentieth of the way that is left: 560 to go gives a step of 28, then
    // 26.6, and after 14 frames about half is left. The glide counts frames, while the sway
    // follows the clock and takes about 3.8 seconds for a full wave at any frame rate.
    mShip->SetPosition(
        mShip->X() + (ShipX(mProgress) - mShip->X()) * SPEED,
        runtime.stage.StageHeight() * HEIGHT + SWAY * std::sin(runtime.clock.Now() / SWAY_TIME));
}

double StartScreen::ShipX(double progress) const {
    constexpr double WAY = 560;
    // Progress 0.5 is the middle of the stage, and each 0.1 moves the goal by 56.
    return (platform::Runtime::Current().stage.StageWidth() - mShip->Width()) / 2 + WAY * (progress - 0.5);
}

void StartScreen::SetProgress(double progress) {
    // Kept even when there is no bar yet, as FlyOn reads it once the ship is there.
    mProgress = progress;
    if (mBar) mBar->SetDisplayPercent(progress);
}

void StartScreen::SetText(const std::string& text) {
    if (mText) mText->SetText(text);
}

void StartScreen::Dispose() {
    DisplayContainer::Dispose();
    Assets().ClearList({EAssetListDefinition::PRELAUNCHER});
}

}  // namespace app

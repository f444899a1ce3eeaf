/*
 * Builds the start screen in two steps of a command queue: it loads a picture list, then draws
 * logos, bar, text and ship from it. Init runs the first step, and the end of the load runs the
 * next. Only then do mBar, mText and mShip exist, so earlier calls for progress or text change
 * nothing on the screen. Afterwards SetProgress moves bar and ship, while Sway lets the ship rise
 * and fall when no progress comes.
 */
#include "app/PrelauncherMobile.hpp"

#include <cmath>

#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/transition/GlintTransition.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/display/Quad.hpp"
#include "platform/display/Stage.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace app {

using mobile::Assets;
using mobile::EAssetListDefinition;
using platform::Make;

namespace {

constexpr platform::Color NIGHT = 0x101A38;
constexpr double SHIP_Y = 0.29;  // part of the stage's height
constexpr const char* PREPARING = "Preparing the flight";

}  // namespace

void PrelauncherMobile::Init() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    // Added before the load starts, so that the stage is covered while there are no pictures yet.
    AddChild(Make<platform::Quad>(stage.StageWidth(), stage.StageHeight(), NIGHT));
    mInitQueue.AddCommand([this] { LoadPictures(); }, "Load prelauncher Visual.");
    mInitQueue.AddCommand([this] { DrawContent(); }, "Create prelauncher visual content.");
    mInitQueue.ExecuteQueue();
}

void PrelauncherMobile::LoadPictures() {
    Assets().LoadList({EAssetListDefinition::PRELAUNCHER},
                      {this, [this](bool isComplete) {
                           // A failed load is only logged. The queue goes on either way, as
                           // PRELAUNCHER_READY would otherwise never be told.
                           if (!isComplete)
                               tovra::Log::Report("PrelauncherMobile", "Unable to load prelauncher visual.",
                                                  tovra::Log::ERROR);
                           mInitQueue.ExecuteQueue();
                       }});
}

void PrelauncherMobile::DrawContent() {
    constexpr double MARGIN = 24;
    constexpr double BAR_Y = 0.8;  // part of the stage's height
    constexpr platform::Point RIM = {9, 8};
    constexpr double TEXT_HEIGHT = 72;  // for two lines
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
    mText = AddChild(utils::TextFieldFromFormat({.y = background->Y() + background->Height() + 8,
                                                 .width = stage.StageWidth(),
                                                 .height = TEXT_HEIGHT,
                                                 .size = 26,
                                                 .vertical = platform::VerticalAlign::TOP},
                                                PREPARING));

    mShip = AddChild(Assets().GetImage("prelauncher_ship"));
    mShip->SetY(stage.StageHeight() * SHIP_Y);
    AddEventListener(platform::DisplayEvent::ENTER_FRAME, {this, &PrelauncherMobile::Sway});
    // Told last, so that a listener may call SetProgress or SetText at once.
    DispatchEvent(platform::Event(PRELAUNCHER_READY));
}

void PrelauncherMobile::SetProgress(double progress) {
    tovra::Log::Report("PrelauncherMobile/Progress",
                       "Current Progress :: " + platform::NumberToText(progress), tovra::Log::INFO);
    // DrawContent makes bar and ship together, so this check also keeps an early call from a null
    // mShip. The value is not kept; the screen takes up the next one.
    if (!mBar) return;
    HideDeactivationWarning();  // or the message that the game can't start
    constexpr double WAY = 560;
    mBar->SetDisplayPercent(progress);
    // Progress 0 puts the ship 280 left of the centred place, 0.5 right at it, and 1 puts it 280
    // beyond.
    mShip->SetX((platform::Runtime::Current().stage.StageWidth() - mShip->Width()) / 2 +
                WAY * (progress - 0.5));
    mWaitingFrames = 0;
}

// Lets the ship rise and fall with the air, but only for those who have to wait: a quick start has other work
// to do than to draw the whole stage with each frame.
void PrelauncherMobile::Sway() {
    constexpr int PATIENCE = 30;
    constexpr double HEIGHT = 7;
    constexpr double SPEED = 0.03;
    // The first 29 frames after a progress leave the ship alone; the 30th moves it. mAir is not
    // reset with the count, so the ship goes on from the height where it stopped.
    if (++mWaitingFrames < PATIENCE) return;
    mAir += SPEED;
    mShip->SetY(platform::Runtime::Current().stage.StageHeight() * SHIP_Y + HEIGHT * std::sin(mAir));
}

void PrelauncherMobile::DisplayDeactivationWarning() {
    SetText(mobile::GlintTransition::DEACTIVATION_WARNING);
}

void PrelauncherMobile::HideDeactivationWarning() { SetText(PREPARING); }

void PrelauncherMobile::SetText(const std::string& text) {
    if (mText) mText->SetText(text);
}

void PrelauncherMobile::Dispose() {
    DisplayContainer::Dispose();
    // Comes after the base class's Dispose, as the images on the display are from this list.
    Assets().ClearList({EAssetListDefinition::PRELAUNCHER});
}

}  // namespace app

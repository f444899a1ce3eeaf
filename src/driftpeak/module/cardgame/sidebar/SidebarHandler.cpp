#include "driftpeak/module/cardgame/sidebar/SidebarHandler.hpp"

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/featureaccess/FeatureAccessHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpBO.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpHandler.hpp"
#include "driftpeak/module/cardgame/sidebar/PowerUpSideBarUI.hpp"
#include "driftpeak/module/cardgame/sidebar/SideBarEvent.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "driftpeak/project/shop/EPowerup.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using platform::Point;
using platform::TouchEvent;

namespace {

constexpr double DRAGGED_SCALE = 0.6;

}  // namespace

void SidebarHandler::OnVisualCreated() {
    platform::DisplayContainer& container = mSession.hud->SideBarContainer();
    mPowerUpSideBar = container.AddChild(platform::Make<PowerUpSideBarUI>(mSession));
    mPowerUpSideBar->AddEventListener(SideBarEvent::POWER_UP_START_DRAG, {this, [this](const SideBarEvent& event) {
                                          OnStartPowerUpDrag(event.powerUpTemplateId, event.finger);
                                      }});
    mSession.layers->GetContainer(ECardGameContainer::BOTTOM_TRAY)
        .AddChild(Assets().GetImage("cardgamecommon_bottom_tray_icon"))
        ->SetTouchable(false);
}

void SidebarHandler::Activate() {
    mIsActive = true;
    mNbrAvailablePowerUpPlacements = MAX_NBR_POWER_UPS_PER_ROUND;
}

void SidebarHandler::Deactivate() {
    mIsActive = false;
    // Another finger may hold a power-up.
    if (mCurrentDraggedPowerUp) OnPowerUpReturned(*mCurrentDraggedPowerUp);
}

void SidebarHandler::OnStartPowerUpDrag(std::int32_t templateId, Point finger) {
    if (!mIsActive || mNbrAvailablePowerUpPlacements <= 0) return;
    PowerUpBO* const powerUp = mSession.powerUps->TakeFromTray(templateId);
    if (!powerUp) return;
    --mNbrAvailablePowerUpPlacements;
    UpdateQuantities();
    StartDrag(*powerUp, finger);
}

void SidebarHandler::StartDrag(PowerUpBO& powerUp, Point finger) {
    if (mCurrentDraggedPowerUp) OnPowerUpReturned(*mCurrentDraggedPowerUp);
    mCurrentDraggedPowerUp = &powerUp;
    const auto* const row = project::EPowerup::GetEPowerupByTemplateId(powerUp.powerUpTemplateId);
    mDraggedVisual = mSession.layers->GetLayer(ECGLayerList::POWER_UP_DRAG_LAYER)
                         .AddChild(Assets().GetImage("common_powerup_icons",
                                                     static_cast<std::size_t>(row->visualFrame)));
    mDraggedVisual->SetScale(DRAGGED_SCALE);
    mDraggedVisual->SetTouchable(false);
    FollowFinger(finger);
    mSession.powerUps->DisplaySocketsFor(powerUp.effect);
    mSession.layers->AddEventListener(TouchEvent::TOUCH, {this, &SidebarHandler::OnTouch});
}

void SidebarHandler::OnTouch(const TouchEvent& event) {
    const Point finger = event.GetTouch().StagePoint();
    if (event.TouchedPhase() == platform::TouchPhase::ENDED)
        DropCurrentPowerUp(finger);
    else
        FollowFinger(finger);
}

void SidebarHandler::FollowFinger(Point finger) {
    mDraggedVisual->SetPosition(finger.x - mDraggedVisual->Width() / 2,
                                finger.y - mDraggedVisual->Height() / 2);
}

void SidebarHandler::DropCurrentPowerUp(Point finger) {
    PowerUpBO& powerUp = *mCurrentDraggedPowerUp;
    const DuelObject place = mSession.powerUps->GetSocketUnder(finger, powerUp.effect);
    if (!place) return OnPowerUpReturned(powerUp);
    EndDrag();
    mSession.powerUps->PlacePowerUp(powerUp, place);
    mSession.sounds->PlaySFX(ESoundEffects::DUEL_POWER_UP_DROPPED);
    mSession.powerUps->HideAllEmptySockets();
}

void SidebarHandler::EndDrag() {
    mSession.layers->RemoveEventListener(TouchEvent::TOUCH, {this, &SidebarHandler::OnTouch});
    mCurrentDraggedPowerUp = nullptr;
    if (mDraggedVisual) std::exchange(mDraggedVisual, nullptr)->RemoveFromParent();
}

void SidebarHandler::OnPowerUpReturned(PowerUpBO& powerUp) {
    if (mCurrentDraggedPowerUp == &powerUp) EndDrag();
    ++mNbrAvailablePowerUpPlacements;
    mSession.powerUps->PutBackInTray(powerUp);
    mSession.powerUps->HideAllEmptySockets();
    UpdateQuantities();
}

void SidebarHandler::UpdateQuantities() { mPowerUpSideBar->UpdateQuantities(); }

void SidebarHandler::Dispose() {
    if (mCurrentDraggedPowerUp) EndDrag();
    AbstractHandler::Dispose();
}

}  // namespace driftpeak::screen::cardgame

/*
 * Links the two side bars to the duel and runs the one drag that can be under way at a time. A
 * drag from the tray takes a power-up out of the stock, shows its disc under the finger and
 * follows that finger's touches until it lifts; then the power-up goes into a socket or back to
 * the tray. Each start from the tray uses up one placement and each return gives one back.
 * OnVisualCreated must run before anything that refreshes the bars, as it creates them.
 */
#include "driftpeak/module/cardgame/sidebar/SidebarHandler.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/duel/PowerUpBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/featureaccess/FeatureAccessHandler.hpp"
#include "driftpeak/module/cardgame/friendhelp/FriendHelpHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/popup/BuyPowerUpPopup.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpDisc.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpHandler.hpp"
#include "driftpeak/module/cardgame/sidebar/FriendsSideBarUI.hpp"
#include "driftpeak/module/cardgame/sidebar/PowerUpSideBarUI.hpp"
#include "driftpeak/module/cardgame/sidebar/SideBarEvent.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::screen::cardgame {

using mobile::Assets;
using platform::Point;
using platform::TouchEvent;

namespace {

constexpr double DRAGGED_SCALE = 0.6;

}  // namespace

void SidebarHandler::OnVisualCreated() {
    platform::DisplayContainer& container = mSession.hud->SideBarContainer();
    const auto& opponent = mSession.info.friendInfo;
    // Without a friend as opponent, the id to exclude is empty.
    mFriendSideBar = container.AddChild(
        platform::Make<FriendsSideBarUI>(*mSession.friendHelp, opponent ? opponent->ExternalId : ""));
    mFriendSideBar->AddEventListener(mobile::ScrollerEvent::CHILD_TAPPED,
                                     {this, &SidebarHandler::OnFriendTapped});
    mPowerUpSideBar = container.AddChild(platform::Make<PowerUpSideBarUI>(mSession));
    mPowerUpSideBar->AddEventListener(SideBarEvent::POWER_UP_START_DRAG,
                                      {this, &SidebarHandler::OnStartPowerUpDrag});
    mPowerUpSideBar->AddEventListener(SideBarEvent::BUY_POWER_UP, {this, [this](const SideBarEvent& event) {
                                                                       OfferPowerUp(event.powerUpTemplateId);
                                                                   }});
    // Added after the bars, the icon lies over them, so it must not take touches meant for them.
    container.AddChild(Assets().GetImage("cardgamecommon_top_tray_icon"))->SetTouchable(false);
    mSession.layers->GetContainer(ECardGameContainer::BOTTOM_TRAY)
        .AddChild(Assets().GetImage("cardgamecommon_bottom_tray_icon"))
        ->SetTouchable(false);
}

void SidebarHandler::Activate() {
    mIsActive = true;
    // Placements left over from an earlier activation are not carried along; the count starts at 3
    // each time.
    mNbrAvailablePowerUpPlacements = MAX_NBR_POWER_UPS_PER_ROUND;
}

void SidebarHandler::Deactivate() {
    mIsActive = false;
    // A drag cannot outlast the activation. The placement it gives back has no lasting effect, as
    // Activate sets the count anew.
    if (mCurrentDraggedPowerUp) OnPowerUpReturned(*mCurrentDraggedPowerUp);
}

void SidebarHandler::OnStartPowerUpDrag(const SideBarEvent& event) {
    if (!mIsActive || mNbrAvailablePowerUpPlacements <= 0) return;
    PowerUpBO* const powerUp = mSession.powerUps->TakeFromTray(event.powerUpTemplateId);
    if (!powerUp)
        return tovra::Log::Report(
            "com.ziruvurizor.driftpeak.module.cardgame.sidebar.SidebarHandler::OnStartPowerUpDrag",
            "Unable to find a power up instance for template id : " + std::to_string(event.powerUpTemplateId),
            tovra::Log::ERROR);
    // Counted only once the tray has really given up a power-up: 3 becomes 2 here, returns to 3 if
    // the drop misses, and stays 2 if it lands in a socket.
    --mNbrAvailablePowerUpPlacements;
    // Comes after TakeFromTray, so that the row shows the stock without the dragged power-up.
    UpdateQuantities();
    StartDrag(*powerUp, event.touchId, event.finger);
}

void SidebarHandler::StartDrag(PowerUpBO& powerUp, int touchId, Point finger) {
    // The earlier power-up must be returned before the pointer is overwritten, or it would be
    // neither in the tray nor in a socket. This method does not touch the placement count itself;
    // OnStartPowerUpDrag has already done so for drags from the tray.
    if (mCurrentDraggedPowerUp) OnPowerUpReturned(*mCurrentDraggedPowerUp);
    mCurrentDraggedPowerUp = &powerUp;
    mTouchId = touchId;
    mDraggedVisual = mSession.layers->GetLayer(ECGLayerList::POWER_UP_DRAG_LAYER)
                         .AddChild(CreatePowerUpDisc(powerUp.powerUpTemplateId));
    mDraggedVisual->SetScale(DRAGGED_SCALE);
    mDraggedVisual->SetTouchable(false);
    // Follows the scaling because the centring uses the disc's width and height as shown.
    FollowFinger(finger);
    mSession.powerUps->DisplaySocketsFor(powerUp.effect);
    // The listener sits on the layers rather than on a row, since the finger leaves the tray.
    // EndDrag must remove it.
    mSession.layers->AddEventListener(TouchEvent::TOUCH, {this, &SidebarHandler::OnTouch});
}

void SidebarHandler::OnTouch(const TouchEvent& event) {
    // Touches of other fingers are ignored, so a second finger neither moves nor drops the disc.
    if (event.GetTouch().Id() != mTouchId || event.TouchedPhase() == platform::TouchPhase::HOVER) return;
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
    // Kept as a reference because EndDrag clears the pointer before the power-up is placed.
    PowerUpBO& powerUp = *mCurrentDraggedPowerUp;
    // Without a socket for this effect under the finger, the power-up goes back and the placement
    // is regained.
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

// Also accepts a power-up that is not being dragged; a drag of another one then goes on. The tray
// is updated last, so that it counts the one put back.
void SidebarHandler::OnPowerUpReturned(PowerUpBO& powerUp) {
    if (mCurrentDraggedPowerUp == &powerUp) EndDrag();
    ++mNbrAvailablePowerUpPlacements;
    mSession.powerUps->PutBackInTray(powerUp);
    mSession.powerUps->HideAllEmptySockets();
    UpdateQuantities();
}

void SidebarHandler::OfferPowerUp(std::int32_t templateId) {
    if (!mIsActive || !mSession.features->AllowBuyingPowerUps()) return;
    const auto data = std::make_shared<BuyPowerUpPopupData>();
    data->shopItem = common::ManagerA::Require<project::ShopManagerProject>().GetShopItemByTemplateID(
        project::ShopItemGroupEnum::POWER_UP, templateId);
    if (!data->shopItem) return;
    // The count is asked for anew at each call instead of being fixed when the popup opens. The
    // lambda does not capture this handler.
    data->countLeft = [powerUps = mSession.powerUps, templateId] {
        return powerUps->GetAvailablePowerUpCount(templateId);
    };
    project::IScreens::Current().ShowPopup(data, {this, &SidebarHandler::UpdateQuantities});
}

void SidebarHandler::OnFriendTapped(const mobile::ScrollerEvent& event) {
    if (!mIsActive) return;
    // The list is rebuilt and sorted anew only if the handler reports that the request succeeded.
    if (const auto row = std::dynamic_pointer_cast<mobile::Scrollable>(event.activeChild);
        row && mSession.friendHelp->OnFriendHelpRequest(FriendsSideBarUI::FriendOf(*row).ExternalId))
        RefreshFriendDisplay();
}

void SidebarHandler::RefreshFriendDisplay() { mFriendSideBar->Refresh(); }

void SidebarHandler::UpdateQuantities() { mPowerUpSideBar->UpdateQuantities(); }

void SidebarHandler::Dispose() {
    // Ends the drag without returning the power-up: the listener and the disc go, but stock,
    // placements and tray are left as they are.
    if (mCurrentDraggedPowerUp) EndDrag();
    AbstractHandler::Dispose();
}

}  // namespace driftpeak::screen::cardgame

// The bars at the left edge: the tray from which the player drags power-ups onto the duel, and the player's
// friends.
#pragma once

#include "driftpeak/duel/PowerUpBO.hpp"
#include "driftpeak/module/cardgame/AbstractHandler.hpp"
#include "mobile/adaptativeui/scroller/AbstractScroller.hpp"
#include "platform/display/Image.hpp"
#include "platform/input/Touch.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class FriendsSideBarUI;
class PowerUpSideBarUI;
struct SideBarEvent;

class SidebarHandler : public AbstractHandler {
public:
    static constexpr int MAX_NBR_POWER_UPS_PER_ROUND = 3;

    using AbstractHandler::AbstractHandler;

    void OnVisualCreated() override;
    void Dispose() override;

    // Lets the player take power-ups out of the tray until `Deactivate` is called: three at most, whatever
    // lies on the mat already.
    void Activate();
    void Deactivate();

    // Lets the power-up follow this finger until it is lifted. Call this only for one that lies in no socket.
    // One that another finger still drags goes back to the tray.
    void StartDrag(PowerUpBO& powerUp, int touchId, platform::Point finger);
    bool IsDragging() const { return mCurrentDraggedPowerUp != nullptr; }
    void OnPowerUpReturned(PowerUpBO& powerUp);
    // Shows anew how many of each power-up are in the tray.
    void UpdateQuantities();
    // Shows anew which friends can help.
    void RefreshFriendDisplay();

    const std::shared_ptr<PowerUpSideBarUI>& PowerUpSideBar() const { return mPowerUpSideBar; }

private:
    void OnStartPowerUpDrag(const SideBarEvent& event);
    void OfferPowerUp(std::int32_t templateId);
    void OnFriendTapped(const mobile::ScrollerEvent& event);
    void OnTouch(const platform::TouchEvent& event);
    void FollowFinger(platform::Point finger);
    void DropCurrentPowerUp(platform::Point finger);
    void EndDrag();

    std::shared_ptr<FriendsSideBarUI> mFriendSideBar;
    std::shared_ptr<PowerUpSideBarUI> mPowerUpSideBar;
    bool mIsActive = false;
    int mNbrAvailablePowerUpPlacements = 0;
    PowerUpBO* mCurrentDraggedPowerUp = nullptr;
    int mTouchId = 0;  // the finger that drags the power-up
    platform::DisplayPointer mDraggedVisual;
};

}  // namespace driftpeak::screen::cardgame

// The tray of power-ups. Down, it shows little more than its button; a tap on that slides it up, and shows
// all power-ups with how many the player has left of each. They are dragged out of it.
#pragma once

#include <vector>

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "mobile/adaptativeui/scroller/OptimizedScroller.hpp"

namespace driftpeak::screen::cardgame {

class PowerUpSideBarUI : public platform::DisplayContainer {
public:
    explicit PowerUpSideBarUI(DuelSession& session) : mSession(session) {}

    // Shows how many are left of each.
    void UpdateQuantities();

    bool TrayIsUp() const { return mTrayIsUp; }
    // Taps on its button do nothing then.
    void SetLocked(bool isLocked) { mLocked = isLocked; }

    // Covers the stage, except for the button or, when it is up, the whole tray.
    platform::DisplayPointer CreateBlockerAroundPowerUpButton() const;

protected:
    void OnCreated() override;

private:
    void AddLockedNotice();
    void AddLowerArrow();
    void AddPowerUpList();
    void AddHeader();
    std::vector<std::int32_t> GetPowerUpTemplateIds() const;
    void OnHeaderTouched(const platform::TouchEvent& event);
    void OnRowUsed(const mobile::ScrollerEvent& event);
    void Slide(bool isUp);

    DuelSession& mSession;
    std::shared_ptr<mobile::OptimizedScroller> mScroller;
    platform::DisplayPointer mHitZone;
    bool mTrayIsUp = false;
    bool mLocked = false;
};

}  // namespace driftpeak::screen::cardgame

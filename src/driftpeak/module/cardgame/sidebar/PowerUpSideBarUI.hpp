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

    // Shows anew how many of each power-up are left.
    void UpdateQuantities();

    bool TrayIsUp() const { return mTrayIsUp; }
    // While the tray is locked, taps on its button do nothing.
    void SetLocked(bool isLocked) { mLocked = isLocked; }

    // Makes a sheet that takes all touches, except for those of the button or, when the tray is up, of the
    // whole tray.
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

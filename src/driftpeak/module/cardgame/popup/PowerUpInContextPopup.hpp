// Reminds a player who is losing of their power-ups: a bubble beside the tray, which alone can be touched.
#pragma once

#include "driftpeak/module/cardgame/sidebar/PowerUpSideBarUI.hpp"
#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::screen::cardgame {

struct PowerUpInContextPopupData : project::PopupData {
    std::shared_ptr<PowerUpSideBarUI> sideBarUI;
};

class PowerUpInContextPopup : public popup::Popup {
public:
    void Init(std::int32_t id, std::shared_ptr<project::PopupData> data, ClosedHandler onClosed) override;
    bool CoversStage() const override { return false; }

protected:
    void Draw() override;
    platform::DisplayPointer CreateBlocker() const override;
};

}  // namespace driftpeak::screen::cardgame

// Tells players that they have reached a new level, and got energy for it.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

class LevelUpPopup : public Popup {
private:
    void Draw() override;
};

}  // namespace driftpeak::popup

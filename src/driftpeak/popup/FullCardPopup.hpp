// Shows one card in full size, until the player taps beside it.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

class FullCardPopup : public Popup {
private:
    void Draw() override;
};

}  // namespace driftpeak::popup

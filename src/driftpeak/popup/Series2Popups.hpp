// Introduce the second series of cards.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

// Tells that the first chapter of the second series is open.
class Series2UnlockedPopup : public Popup {
private:
    void Draw() override;
};

// Tells that the player has got their first deck of the second series.
class Series2StarterDeckPopup : public Popup {
private:
    void Draw() override;
};

}  // namespace driftpeak::popup

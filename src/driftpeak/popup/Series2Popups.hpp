// Introduce the second series of cards.
#pragma once

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

// Its first chapter is open.
class Series2UnlockedPopup : public Popup {
private:
    void Draw() override;
};

// The player has got his first deck of it.
class Series2StarterDeckPopup : public Popup {
private:
    void Draw() override;
};

}  // namespace driftpeak::popup

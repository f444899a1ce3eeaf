// Tell players how their deck stands against the rules on card series.
#pragma once

#include <vector>

#include "driftpeak/popup/Popup.hpp"

namespace driftpeak::popup {

// Shown when the player leaves the deck builder: tells for which series the deck will do.
class DeckValidationPopup : public Popup {
private:
    void Draw() override;
    void DrawSeries(double y);
    void DrawCheckBox();
};

// Shown when the player wants to duel with a deck that isn't allowed there.
class DeckForbiddenPopup : public Popup {
private:
    void Draw() override;
    void DrawSeries(double y, std::int32_t series, std::int32_t cards);
};

}  // namespace driftpeak::popup

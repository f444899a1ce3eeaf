// The cards that one side of a duel has lost, and the one that was tapped in large.
#pragma once

#include "driftpeak/popup/Popup.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace driftpeak::popup {

class GraveyardPopup : public Popup {
public:
    static constexpr std::size_t CARD_SLOT_AMOUNT = 15;

private:
    void Draw() override;
    void DrawSlots();
    void DrawCards();
    void DisplayCardView(std::int32_t cardTemplateId);

    std::shared_ptr<utils::DetailedCardFace> mCardView;
};

}  // namespace driftpeak::popup

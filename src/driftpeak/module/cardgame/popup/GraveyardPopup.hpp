// The cards in a side's graveyard, and one of them in large.
#pragma once

#include <vector>

#include "driftpeak/popup/Popup.hpp"
#include "utils/card/DetailedCardFace.hpp"

namespace driftpeak::screen::cardgame {

struct GraveyardPopupData : project::PopupData {
    explicit GraveyardPopupData(std::vector<std::int32_t> cards) : cardTemplateIds(std::move(cards)) {}

    std::vector<std::int32_t> cardTemplateIds;  // as the cards came there, and at least one
};

class GraveyardPopup : public popup::Popup {
protected:
    void Draw() override;

private:
    void AddCard(std::size_t place, std::int32_t cardTemplateId);
    void DisplayCardView(std::int32_t cardTemplateId);

    std::shared_ptr<utils::DetailedCardFace> mCardView;
};

}  // namespace driftpeak::screen::cardgame

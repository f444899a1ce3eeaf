// One card in full size, over whatever is open.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct FullCardPopupData : PopupData {
    explicit FullCardPopupData(std::int32_t id, bool isQuantityShown = false)
        : cardTemplateId(id), displayQuantity(isQuantityShown) {}

    std::int32_t cardTemplateId;
    bool displayQuantity;  // shows how many copies the player has outside of their decks
};

}  // namespace driftpeak::project

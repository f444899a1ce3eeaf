// The cards that one side of a duel has lost.
#pragma once

#include <vector>

#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct GraveyardPopupData : PopupData {
    // Takes the ids of the card templates, the oldest first.
    explicit GraveyardPopupData(std::vector<std::int32_t> cards) : cardTemplateIds(std::move(cards)) {}

    std::vector<std::int32_t> cardTemplateIds;
};

}  // namespace driftpeak::project

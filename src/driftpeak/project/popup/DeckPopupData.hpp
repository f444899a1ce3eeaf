// How a deck stands against the rules on card series.
#pragma once

#include <optional>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

// Tells for which series the deck that the player leaves could be used. Answers `EDIT_DECK` if the player
// wants to go on with it.
struct DeckValidationPopupData : PopupData {
    DeckValidationPopupData() { priority = EPopupPriority::HIGH; }

    std::vector<std::shared_ptr<Card>> deck;  // an entry for each copy
};

// Tells that the deck can't be used where the player wants to duel. Answers `EDIT_DECK` if the player wants
// to change it.
struct DeckForbiddenPopupData : PopupData {
    DeckForbiddenPopupData() { priority = EPopupPriority::HIGH; }

    std::optional<std::int32_t> requiredSeries;
    std::vector<std::int32_t> forbiddenSeriesList;
};

}  // namespace driftpeak::project

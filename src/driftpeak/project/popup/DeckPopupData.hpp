// How a deck stands against the rules on card series.
#pragma once

#include <optional>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

// Which series the player could duel for with the deck he leaves. Answers `EDIT_DECK` when he wants to go on
// with it.
struct DeckValidationPopupData : PopupData {
    std::vector<std::shared_ptr<Card>> deck;  // one for each copy
};

// The deck can't be used where the player wants to duel. Answers `EDIT_DECK` when he wants to change it.
struct DeckForbiddenPopupData : PopupData {
    std::optional<std::int32_t> requiredSeries;
    std::vector<std::int32_t> forbiddenSeriesList;
};

}  // namespace driftpeak::project

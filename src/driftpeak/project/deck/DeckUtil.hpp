// The deck with which the player duels.
#pragma once

#include <cstdint>

#include "driftpeak/project/deck/EInstantDeckTypes.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::project::DeckUtil {

using Cards = InventoryManagerGame::Cards;

EInstantDeckTypes GetSelectedType();
// One entry for each copy. A deck made from his cards has only those of the series, if one is asked for, and
// may be incomplete.
Cards GetSelectedDeck(std::int32_t series = 0);
// Only the second series asks for a whole deck of its own.
bool IsSeriesEnabledForDeck(std::int32_t series);

}  // namespace driftpeak::project::DeckUtil

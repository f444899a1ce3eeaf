// The deck with which the player duels.
#pragma once

#include <cstdint>

#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::shared::DeckUtil {

using Cards = project::InventoryManagerGame::Cards;

// One entry for each copy. His default deck; without a complete one, the first cards that he owns, of the
// series if one is asked for. It may lack cards then.
Cards GetSelectedDeck(std::int32_t series = 0);
// Only the second series asks for a whole deck of its own.
bool IsSeriesEnabledForDeck(std::int32_t series);

}  // namespace driftpeak::shared::DeckUtil

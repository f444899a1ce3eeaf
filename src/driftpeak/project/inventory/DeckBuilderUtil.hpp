// What the deck builder does with decks, and other domains too.
#pragma once

#include <string>

#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project::DeckBuilderUtil {

// To be filled and given to `InventoryManagerGame::BuildDeck`, which takes the name and the cards from it.
std::shared_ptr<FullDeck> GenerateEmptyDeck(std::string name);

}  // namespace driftpeak::project::DeckBuilderUtil

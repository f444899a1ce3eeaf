// What the deck builder does with decks, and other domains too.
#pragma once

#include <string>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project::DeckBuilderUtil {

// To be filled and given to `InventoryManagerGame::BuildDeck`, which takes the name and the cards from it.
std::shared_ptr<FullDeck> GenerateEmptyDeck(std::string name);

// A card of its own for each copy.
std::vector<std::shared_ptr<Card>> SplitCardList(const std::vector<std::shared_ptr<Card>>& cards);

}  // namespace driftpeak::project::DeckBuilderUtil

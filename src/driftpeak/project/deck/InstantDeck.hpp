// Makes a deck from the best cards that a player owns.
#pragma once

#include <functional>

#include "driftpeak/project/deck/EInstantDeckTypes.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::project::InstantDeck {

// The cards that may stand together in a deck: one entry for each copy, with up to three of each kind.
InventoryManagerGame::Cards CreateUsableCardList(const InventoryManagerGame::Cards& ownedCards);

// What a card is, by its template's id; null for none.
using TemplateFinder = std::function<std::shared_ptr<const CardTemplate>(std::int32_t id)>;
std::shared_ptr<const CardTemplate> FindInInventory(std::int32_t id);

// One entry for each copy: five spells, then monsters, each from the best down. Only cards of the series, if
// one is asked for. A player with too few cards gets an incomplete deck.
InventoryManagerGame::Cards GetInstantDeck(const InventoryManagerGame::Cards& ownedCards,
                                           EInstantDeckTypes deckType, CardSeries series = CardSeries::NONE,
                                           const TemplateFinder& findTemplate = FindInInventory);

}  // namespace driftpeak::project::InstantDeck

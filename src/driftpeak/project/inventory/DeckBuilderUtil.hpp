// Functions for decks that the deck builder and other domains share.
#pragma once

#include <string>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project::DeckBuilderUtil {

// Makes a deck to be filled and given to `InventoryManagerGame::BuildDeck`, which takes the name and the
// cards from it.
std::shared_ptr<FullDeck> GenerateEmptyDeck(std::string name);

// Gives each copy in the stacks a card of its own.
std::vector<std::shared_ptr<Card>> SplitCardList(const std::vector<std::shared_ptr<Card>>& cards);

// What all these cards bring into a duel, with an entry for each copy: "Life: 9200".
std::string GenerateLifePointTextFromCardTemplateIdList(const std::vector<std::int32_t>& cardTemplateIds);
// The same text for a `FullDeck`, with all copies of its cards. For any other deck, and for none, it says 0.
std::string GenerateLifePointTextFromDeck(const std::shared_ptr<Deck>& deck);

}  // namespace driftpeak::project::DeckBuilderUtil

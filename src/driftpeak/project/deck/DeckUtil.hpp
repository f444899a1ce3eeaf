// The deck with which the player duels, and where a deck may be used. Decks are lists with one entry for each
// copy.
#pragma once

#include <cstdint>

#include "driftpeak/project/cardfilter/CardFilters.hpp"
#include "driftpeak/project/deck/EInstantDeckTypes.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::project::DeckUtil {

using Cards = InventoryManagerGame::Cards;

Cards GetCardsOfDeck(std::int32_t deckId);
EInstantDeckTypes GetSelectedType();
// From now on, the player duels with a deck that is made from their cards, or with one of their own, and no
// other. Saved at once.
void SelectType(EInstantDeckTypes type);
void SelectOwnDeck(std::int32_t deckId);
// The deck with which the player duels. If it is made from their cards, it has only those of the series, if
// one is asked for, and may be incomplete.
Cards GetSelectedDeck(std::int32_t series = 0);
std::vector<std::int32_t> GetSelectedDeckTemplateIdArray();
// Reads another player's deck, which the server writes with commas between the card templates. What is no
// card is left out; without any, it is a new player's deck.
std::vector<std::int32_t> ReadDeck(const std::string& commaSeparated);

// How many cards of the deck pass a filter. Cards that the shop's catalogue lacks don't count.
std::int32_t GetFilteredCardAmount(const Filter& filter, const Cards& deck);
// Whether a deck may be used in a series. Only the second series asks for a whole deck of its own cards.
bool IsSeriesEnabledForDeck(std::int32_t series, const Cards& deck);
bool IsAllSeriesEnabledForDeck(const Cards& deck);
// Whether the deck with which the player would duel there may be used in a series.
inline bool IsSeriesEnabledForDeck(std::int32_t series) {
    return IsSeriesEnabledForDeck(series, GetSelectedDeck(series));
}

}  // namespace driftpeak::project::DeckUtil

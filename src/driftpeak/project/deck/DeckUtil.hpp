// The deck with which the player duels, and where a deck may be used. Decks are lists with one entry for each
// copy.
#pragma once

#include <cstdint>

#include "driftpeak/project/cardfilter/CardFilters.hpp"
#include "driftpeak/project/deck/EInstantDeckTypes.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::project::DeckUtil {

using Cards = InventoryManagerGame::Cards;

EInstantDeckTypes GetSelectedType();
// A deck made from his cards has only those of the series, if one is asked for, and may be incomplete.
Cards GetSelectedDeck(std::int32_t series = 0);
std::vector<std::int32_t> GetSelectedDeckTemplateIdArray();

// Without those that the shop's catalogue lacks.
std::int32_t GetFilteredCardAmount(const Filter& filter, const Cards& deck);
// Only the second series asks for a whole deck of its own.
bool IsSeriesEnabledForDeck(std::int32_t series, const Cards& deck);
bool IsAllSeriesEnabledForDeck(const Cards& deck);
// For the deck that he would duel with there.
inline bool IsSeriesEnabledForDeck(std::int32_t series) {
    return IsSeriesEnabledForDeck(series, GetSelectedDeck(series));
}

}  // namespace driftpeak::project::DeckUtil

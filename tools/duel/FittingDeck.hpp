// The deck with which a player has the best chances under a challenge: the strongest of their cards that its
// rule leaves alone.
#pragma once

#include "CardCatalogue.hpp"
#include "driftpeak/duel/EDuelNodeRulesId.hpp"

using DeckCards = std::vector<std::shared_ptr<driftpeak::project::Card>>;

// Takes the player's cards, with up to three copies of each, and gives the deck. Both have an entry for each
// copy. If a series is given, only its cards are allowed, and the deck is shorter if the player has too few.
DeckCards MakeFittingDeck(const CardCatalogue& cards, DeckCards owned,
                          const driftpeak::duel::DuelNodeRule& rule,
                          driftpeak::project::CardSeries series = {});

// What a card is worth in an automatic deck: by its points, its effects, and experience.
#pragma once

#include "driftpeak/project/deck/EInstantDeckTypes.hpp"
#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project {

// Uses the points of the player's own copy of the card.
double CalculateScoreForCard(const Card& card, const CardTemplate& cardTemplate, EInstantDeckTypes deckType);

// The value of a card in such a deck, also when the player has no copy of the card.
double CalculateScoreForCardTemplate(const CardTemplate& cardTemplate, EInstantDeckTypes deckType);

}  // namespace driftpeak::project

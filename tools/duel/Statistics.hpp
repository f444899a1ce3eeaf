// What many duels of the computer against itself say about the cards: how they spread over the ranges by
// which players filter them, how long duels last, and which side wins.
#pragma once

#include <cstdint>
#include <iosfwd>

#include "CardCatalogue.hpp"

void PrintCardShares(const CardCatalogue& cards, std::ostream& out);
// Plays so many duels without a challenge, and prints what they have in common.
void PrintDuelStatistics(const CardCatalogue& cards, std::int32_t duelCount, std::ostream& out);

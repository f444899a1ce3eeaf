// How hard the arena is: how often the computer, with the player's best deck, wins against each of the five
// opponents of a set.
#pragma once

#include <iosfwd>
#include <string>

#include "CardCatalogue.hpp"

// The player's cards are a list of ids with commas.
void PrintArenaReport(const CardCatalogue& cards, const std::string& owned, std::ostream& out);

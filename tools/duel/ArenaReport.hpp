// How hard the arena is: how often the computer, with the player's best deck, wins against each of the five
// opponents of a set.
#pragma once

#include <iosfwd>
#include <string>

#include "CardCatalogue.hpp"

// Takes the ids of the player's cards, with commas between them.
void PrintArenaReport(const CardCatalogue& cards, const std::string& owned, std::ostream& out);

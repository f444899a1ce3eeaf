// How hard the opponents of a chapter are: how often the computer, with the player's deck, wins against each
// of them, plainly and under the rule of each star.
#pragma once

#include <filesystem>
#include <iosfwd>
#include <string>

#include "CardCatalogue.hpp"

// The deck is a list of card ids with commas; empty for a new player's.
void PrintChapterReport(const CardCatalogue& cards, const std::filesystem::path& applicationFolder,
                        const std::string& chapter, const std::string& deck, std::ostream& out);

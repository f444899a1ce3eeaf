// How hard the opponents of a chapter are: how often the computer, with the player's cards, wins against each
// of them, plainly and under the rule of each star.
#pragma once

#include <filesystem>
#include <iosfwd>
#include <span>

#include "CardCatalogue.hpp"

// Prints the average for several players. Each is given by a file that `balance` has printed, or by the ids
// of their cards with commas between them. Without any, it is a new player. For each rule, the players take
// the deck that fits it best: see FittingDeck.hpp.
void PrintChapterReport(const CardCatalogue& cards, const std::filesystem::path& applicationFolder,
                        int chapter, std::span<const char* const> players, std::ostream& out);
// Prints all chapters, without the rules of the stars, for players whose cards `balance` has printed into
// these files.
void PrintCampaignReport(const CardCatalogue& cards, const std::filesystem::path& applicationFolder,
                         std::span<const char* const> players, std::ostream& out);

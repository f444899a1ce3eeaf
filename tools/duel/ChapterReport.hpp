// How hard the opponents of a chapter are: how often the computer, with the player's cards, wins against each
// of them, plainly and under the rule of each star.
#pragma once

#include <filesystem>
#include <iosfwd>
#include <span>

#include "CardCatalogue.hpp"

// On average for these players: each is a file that `balance` has printed, or the ids of their cards with
// commas. Without any, it is a new player. For each rule, they have the deck that fits it best: see
// FittingDeck.hpp.
void PrintChapterReport(const CardCatalogue& cards, const std::filesystem::path& applicationFolder,
                        int chapter, std::span<const char* const> players, std::ostream& out);
// All chapters, plainly, for players whose cards `balance` has printed into these files.
void PrintCampaignReport(const CardCatalogue& cards, const std::filesystem::path& applicationFolder,
                         std::span<const char* const> players, std::ostream& out);

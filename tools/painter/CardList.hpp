// All cards of the game, and the pictures that are ordered for them.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Studio.hpp"

namespace painter {

struct Card {
    int id;
    std::string name;     // as its picture is ordered: `he-who-counts-sleepers`
    std::string list;     // of its family, `sea-serpent`, or `spells` or `lasting`
    std::string element;  // monsters only
    std::string rarity;
};
// From the files of `content/items/cards`, in the order of their names.
std::vector<Card> ReadCards(const std::filesystem::path& folder);

struct CardPicture {
    Card card;
    Order order;
    bool isOwn;  // otherwise it shows what stands for its family
};
// The orders stand in one list a family under `cards`. Each has one named `default`, for all without their
// own.
std::vector<CardPicture> OrderCards(std::vector<Card> cards, const Studio& studio);

}  // namespace painter

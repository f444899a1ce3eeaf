// All cards of the game, and the pictures that are ordered for them.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Studio.hpp"

namespace painter {

struct Card {
    int id;
    std::string name;  // the name under which its picture is ordered: `he-who-counts-sleepers`
    // The list that orders its picture: that of its family, such as `sea-serpent`, or `spells` or `lasting`.
    std::string list;
    std::string element;  // empty for spells
    std::string rarity;
};
// Reads the cards from a folder such as `content/items/cards`, in the order of the files' names.
std::vector<Card> ReadCards(const std::filesystem::path& folder);

struct CardPicture {
    Card card;
    Order order;
    bool isOwn;  // false if the card shows the picture that stands for its family
};
// Finds the order for the picture of each card. The folder `cards` has a list for each family, with an order
// named `default` for all cards without a picture of their own.
std::vector<CardPicture> OrderCards(std::vector<Card> cards, const Studio& studio);

}  // namespace painter

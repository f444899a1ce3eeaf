// What the player has of everything: cards, in decks and outside, power-ups and currencies. Two counts show
// what a touch, a purchase or a restart has changed.
#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "driftpeak/core/bundle/Bundles.hpp"
#include "driftpeak/core/crafting/Recipes.hpp"
#include "driftpeak/project/shop/ShopItems.hpp"

namespace robot {

// How much of each item template the player has. A difference leaves out what is the same.
using Possessions = std::map<std::int32_t, std::int32_t>;

Possessions CountPossessions();
Possessions Subtract(const Possessions& from, const Possessions& part);
// Writes a difference as a text such as "Storm Sheep -1, Card Pieces +40".
std::string ToText(const Possessions& difference);

Possessions ProductsOf(const driftpeak::core::BundleTemplate& bundle);
// How a craft changes the player's possessions.
Possessions ChangeBy(const driftpeak::core::Recipe& recipe);
// True if the change is exactly what one unit of the entry costs and brings.
bool IsPurchase(const driftpeak::project::ShopItem& shopItem, const Possessions& change);
// True if the player has sold copies of one card for coins.
bool IsSale(const Possessions& change);
// True if the player has bought a new set of opponents in the arena.
bool IsNewSet(const Possessions& change);

}  // namespace robot

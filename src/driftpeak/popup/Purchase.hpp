// The one way in which the shop's lists and popups buy.
#pragma once

#include <functional>

#include "driftpeak/project/shop/EStarterPack.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "utils/button/TransactionButton.hpp"

namespace driftpeak::popup {

// Shows on the button what one unit costs, and names the button after the shop's entry, such as "buy 657".
void ShowPrice(utils::TransactionButton& button, const project::ShopItem& shopItem);

// Buys one unit, when its button was tapped. True when the player has it, and the game is saved. Otherwise
// the button's clip stops, and players who lack the money are offered some.
//
// The manager's events tell what the player has got, before this returns.
bool Buy(const project::ShopManagerProject::ShopItemPointer& shopItem, utils::AnimatedButton& button);

// Calls `buy`, which should buy a starter deck. If a deck comes of it, the player duels with that one from
// now on, and a popup shows it: at once, unless it may wait behind those that are open.
void BuyStarterDeck(const project::EStarterPack& starterPack, const std::function<void()>& buy,
                    bool queueIfBusy = true);

}  // namespace driftpeak::popup

// The one way in which the shop's lists and popups buy.
#pragma once

#include <functional>

#include "driftpeak/project/shop/EStarterPack.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "utils/button/TransactionButton.hpp"

namespace driftpeak::popup {

// What one unit costs. The button is named after the entry: "buy 657".
void ShowPrice(utils::TransactionButton& button, const project::ShopItem& shopItem);

// One unit, for the price on the button, whose clip plays already. True when the player has it, and it is
// saved. Otherwise the clip stops, and who lacks the money may get some.
//
// Whoever must know what has come out of it listens while this is called.
bool Buy(const project::ShopManagerProject::ShopItemPointer& shopItem, utils::AnimatedButton& button);

// The deck that `buy` brings, if it does, becomes the one to duel with, and is shown to the player.
void BuyStarterDeck(const project::EStarterPack& starterPack, const std::function<void()>& buy);

}  // namespace driftpeak::popup

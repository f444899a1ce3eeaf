// The one way in which the shop's lists and popups buy.
#pragma once

#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "utils/button/AnimatedButton.hpp"

namespace driftpeak::popup {

// One unit, for the price on the button, whose clip plays already. True when the player has it, also in his
// save. Otherwise the clip stops, and who lacks the money may get some.
//
// Whoever must know what has come out of it listens while this is called.
bool Buy(const project::ShopManagerProject::ShopItemPointer& shopItem, utils::AnimatedButton& button);

}  // namespace driftpeak::popup

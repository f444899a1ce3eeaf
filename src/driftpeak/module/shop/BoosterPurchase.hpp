// Buys a booster and opens it before the player.
#pragma once

#include "driftpeak/project/screen/PopupData.hpp"
#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "utils/button/AnimatedButton.hpp"

namespace driftpeak::screen::shop {

// The handler is called when the player has seen what was in it. See `PackageBoughtPopup` for the answer.
void BuyBooster(const project::EBoosterPackInfo& pack,
                const project::ShopManagerProject::ShopItemPointer& shopItem, utils::AnimatedButton& button,
                const project::PopupAnswerHandler& onSeen);

}  // namespace driftpeak::screen::shop

// The covers of what the shop sells cards in, with their names in the player's language.
#pragma once

#include "driftpeak/project/shop/EBoosterPackInfo.hpp"
#include "driftpeak/project/shop/EStarterPack.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace utils {

// These need the pictures of the shop, which a popup may have loaded for itself.
std::shared_ptr<platform::DisplayContainer> GetBoosterPack(
    const driftpeak::project::EBoosterPackInfo& pack, bool isLarge = true,
    const mobile::AssetSource& pictures = mobile::Assets());
// The small cover doesn't say how many cards the deck has, and for which chapters it is.
std::shared_ptr<platform::DisplayContainer> GetStarterDeck(const driftpeak::project::EStarterPack& deck,
                                                           bool isLarge = true);

}  // namespace utils

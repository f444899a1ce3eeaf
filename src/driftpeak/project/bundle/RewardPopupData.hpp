// The popups that show what a reward has brought.
#pragma once

#include <string>

#include "driftpeak/core/bundle/BundleEvent.hpp"
#include "driftpeak/project/loot/Loots.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

// One to three products, or what came out of a booster. How many there are of a product says the definition.
struct RewardPopupData : PopupData {
    std::string titleText;
    std::string objectiveTitle;  // of the quest that was completed, or empty
    std::string objectiveText;
    core::ProductList productList;
    std::vector<std::shared_ptr<LootItem>> lootList;  // only without products
    std::shared_ptr<const core::BundleTemplate> bundleTemplate;
};

// Welcomes the player to the second series, with the deck that comes with it.
struct Series2StarterDeckPopupData : PopupData {};

}  // namespace driftpeak::project

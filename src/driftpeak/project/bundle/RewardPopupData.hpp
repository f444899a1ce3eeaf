// The popups that show what a reward has brought.
#pragma once

#include <string>

#include "driftpeak/core/bundle/BundleEvent.hpp"
#include "driftpeak/project/loot/Loots.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

// Shows one to three products, or what came out of a booster. The definition says how many there are of each
// product.
struct RewardPopupData : PopupData {
    std::string titleText;
    std::string contentText;     // above the rewards: how the story goes on
    std::string objectiveTitle;  // the title of the completed quest; empty for other rewards
    std::string objectiveText;
    core::ProductList productList;
    std::vector<std::shared_ptr<LootItem>> lootList;  // shown only if there are no products
    std::shared_ptr<const core::BundleTemplate> bundleTemplate;
};

// Welcomes the player to the second series, with the deck that comes with it.
struct Series2StarterDeckPopupData : PopupData {
    Series2StarterDeckPopupData() { priority = EPopupPriority::HIGH; }
};

}  // namespace driftpeak::project

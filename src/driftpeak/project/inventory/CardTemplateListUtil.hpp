// The lists of cards that screens scroll through, each card with how many copies the player has.
#pragma once

#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::project {

using CardTemplateList = std::vector<std::shared_ptr<CardTemplate>>;

struct CardTemplateListData {
    CardTemplateList cardTemplateList;
    std::vector<std::int32_t> quantityList;  // how many copies the player has outside of decks, for each card
};

namespace CardTemplateListUtil {

// With `ownedOnly`, cards of which the player has no copy are left out, unless they are in the list of those
// to keep.
CardTemplateListData GenerateCardTemplateDataListFromCardTemplateList(InventoryManagerGame& inventory,
                                                                      const CardTemplateList& templates,
                                                                      bool ownedOnly,
                                                                      const CardTemplateList& keepList = {});

}  // namespace CardTemplateListUtil

}  // namespace driftpeak::project

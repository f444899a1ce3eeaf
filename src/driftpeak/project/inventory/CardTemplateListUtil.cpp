/*
 * Pairs each card it lists with the player's quantity of it, in two lists that run in step: an
 * index in one belongs to the same index in the other. The order of the given templates is kept.
 */
#include "driftpeak/project/inventory/CardTemplateListUtil.hpp"

#include <algorithm>

namespace driftpeak::project::CardTemplateListUtil {

CardTemplateListData GenerateCardTemplateDataListFromCardTemplateList(InventoryManagerGame& inventory,
                                                                      const CardTemplateList& templates,
                                                                      bool ownedOnly,
                                                                      const CardTemplateList& keepList) {
    CardTemplateListData data;
    // Comes before the loop, which reads its quantities from this cache.
    inventory.BuildLocalCache();
    for (const auto& cardTemplate : templates) {
        const std::int32_t quantity = inventory.GetCardQuantityFromCache(cardTemplate->id, false);
        // Compares pointers and not ids: another object for the same card doesn't count as kept.
        const bool isKept = std::ranges::find(keepList, cardTemplate) != keepList.end();
        if (ownedOnly && quantity <= 0 && !isKept) continue;
        data.cardTemplateList.push_back(cardTemplate);
        data.quantityList.push_back(quantity);
    }
    return data;
}

}  // namespace driftpeak::project::CardTemplateListUtil

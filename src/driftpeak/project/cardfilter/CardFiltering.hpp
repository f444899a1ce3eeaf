// What every list of cards passes through: the cards that stand in the shop's catalogue and pass all filters,
// in the order of the list. Boosters are in the catalogue, too, with the cards that they may hold.
#pragma once

#include <functional>
#include <span>

#include "driftpeak/project/cardfilter/CardFilters.hpp"
#include "driftpeak/project/inventory/CardTemplateListUtil.hpp"

namespace driftpeak::project::CardFiltering {

// Cards on backorder are listed, but can't be bought. If there are filters, each template comes once.
CardTemplateList FilterCardTemplateList(const CardTemplateList& templates, std::span<const Filter> filters,
                                        bool ignoresBackorder = false);
// Gives all copies of the cards that pass.
InventoryManagerGame::Cards FilterCardList(const InventoryManagerGame::Cards& cards,
                                           std::span<const Filter> filters, bool ignoresBackorder = false);
// All cards that pass, with how many copies the player has: the list of a screen. With `ownedOnly`, cards
// without a copy are left out, unless they are in `keepList`. Without an order of its own, it has that of
// the templates.
CardTemplateListData GenerateCardTemplateDataList(
    bool ownedOnly, std::span<const Filter> filters,
    const std::function<bool(const CardTemplate&, const CardTemplate&)>& isBefore = {},
    const CardTemplateList& keepList = {});
std::vector<std::shared_ptr<ShopItem>> FilterShopItemList(
    const std::vector<std::shared_ptr<ShopItem>>& shopItems, std::span<const Filter> filters);

}  // namespace driftpeak::project::CardFiltering

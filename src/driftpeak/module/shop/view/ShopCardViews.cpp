/*
 * Supplies the cards and entries for the two card lists, whose layout and sorting are in the base
 * class. The buying list starts from the shop's items and looks up their card templates, while the
 * selling list takes its templates straight from the card filtering.
 */
#include "driftpeak/module/shop/view/ShopCardViews.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/shop/display/BuyCardShopDisplay.hpp"
#include "driftpeak/module/shop/display/SellCardShopDisplay.hpp"
#include "driftpeak/project/cardfilter/CardFiltering.hpp"

namespace driftpeak::screen::shop {

using common::ManagerA;
using project::CardTemplateList;
using utils::AnimatedButton;

// CreateEntry hands the external assets on to its entries, so the button's animation has to be
// named here.
mobile::AbstractView::Names ShopCardView::ExternalAssetList() const {
    return {std::string(AnimatedButton::ANIM_PATH) + std::string(AnimatedButton::SMALL_ANIM_NAME)};
}

CardTemplateList ShopCardView::FindCards(std::span<const project::Filter> filters) const {
    const auto& items = ManagerA::Require<project::InventoryManagerGame>().CacheLogic();
    const auto forSale =
        ManagerA::Require<project::ShopManagerProject>().GetShopItems(project::ShopItemGroupEnum::CARD);
    // The filters work on shop items, so the step to templates comes after them. The order is of
    // no matter, as UpdateList sorts by name.
    CardTemplateList cards;
    for (const auto& shopItem : project::CardFiltering::FilterShopItemList(forSale, filters))
        cards.push_back(items.FindTemplate<project::CardTemplate>(shopItem->itemTemplateId));
    return cards;
}

std::shared_ptr<utils::CardScrollerData> ShopCardView::CreateEntry(CardPointer card, std::int32_t owned) {
    return std::make_shared<BuyCardScrollerData>(std::move(card), owned, ExternalAssets());
}

CardTemplateList ShopSellView::FindCards(std::span<const project::Filter> filters) const {
    return project::CardFiltering::GenerateCardTemplateDataList(true, filters).cardTemplateList;
}

// The entry gets UpdateList as its callback. Calling it builds the cache and the list anew, and
// thus replaces this entry too.
std::shared_ptr<utils::CardScrollerData> ShopSellView::CreateEntry(CardPointer card, std::int32_t owned) {
    return std::make_shared<SellCardScrollerData>(
        std::move(card), owned, platform::Callback<void()>{this, &ShopSellView::UpdateList});
}

}  // namespace driftpeak::screen::shop

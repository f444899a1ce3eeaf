#include "driftpeak/module/shop/view/ShopCardViews.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/shop/display/BuyCardShopDisplay.hpp"
#include "driftpeak/module/shop/display/SellCardShopDisplay.hpp"
#include "driftpeak/project/cardfilter/CardFiltering.hpp"

namespace driftpeak::screen::shop {

using common::ManagerA;
using project::CardTemplate;
using project::CardTemplateList;
using project::InventoryManagerGame;
using utils::AnimatedButton;

namespace {

// The card templates to which the records belong. Records of other things are left out.
template <class Records>
CardTemplateList FindTemplates(const Records& records) {
    const auto& items = ManagerA::Require<InventoryManagerGame>().CacheLogic();
    CardTemplateList cards;
    for (const auto& record : records)
        if (auto card =
                std::dynamic_pointer_cast<CardTemplate>(items.GetTemplateById(record->itemTemplateId)))
            cards.push_back(std::move(card));
    return cards;
}

}  // namespace

mobile::AbstractView::Names ShopCardView::ExternalAssetList() const {
    return {std::string(AnimatedButton::ANIM_PATH) + std::string(AnimatedButton::SMALL_ANIM_NAME)};
}

CardTemplateList ShopCardView::FindCards(std::span<const project::Filter> filters) const {
    const auto forSale =
        ManagerA::Require<project::ShopManagerProject>().GetShopItems(project::ShopItemGroupEnum::CARD);
    return FindTemplates(project::CardFiltering::FilterShopItemList(forSale, filters));
}

std::shared_ptr<utils::CardScrollerData> ShopCardView::CreateEntry(CardPointer card, std::int32_t owned) {
    return std::make_shared<BuyCardScrollerData>(std::move(card), owned, ExternalAssets());
}

CardTemplateList ShopSellView::FindCards(std::span<const project::Filter> filters) const {
    const auto owned = ManagerA::Require<InventoryManagerGame>().GetCompleteDifferentFloatingCardList();
    return FindTemplates(project::CardFiltering::FilterCardList(owned, filters, true));
}

std::shared_ptr<utils::CardScrollerData> ShopSellView::CreateEntry(CardPointer card, std::int32_t owned) {
    return std::make_shared<SellCardScrollerData>(
        std::move(card), owned, platform::Callback<void()>{this, &ShopSellView::UpdateList});
}

}  // namespace driftpeak::screen::shop

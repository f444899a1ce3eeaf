// The shop's cards one by one: those that it sells, and those that it buys.
#pragma once

#include "driftpeak/module/shop/view/ShopCardListView.hpp"

namespace driftpeak::screen::shop {

class ShopCardView : public ShopCardListView {
public:
    ShopCardView() : ShopCardListView("shop_card_title") {}

private:
    Names ExternalAssetList() const override;
    project::CardTemplateList FindCards(std::span<const project::Filter> filters) const override;
    std::shared_ptr<utils::CardScrollerData> CreateEntry(CardPointer card, std::int32_t owned) override;
    project::FilterModuleData FilterData() const override { return {.showsMyCardOnly = false}; }
};

// Cards in decks are safe.
class ShopSellView : public ShopCardListView {
public:
    ShopSellView() : ShopCardListView("shop_sell_popup_sell") {}

private:
    project::CardTemplateList FindCards(std::span<const project::Filter> filters) const override;
    std::shared_ptr<utils::CardScrollerData> CreateEntry(CardPointer card, std::int32_t owned) override;
    project::FilterModuleData FilterData() const override {
        return {.showsMyCardOnly = false, .ignoresBackorder = true, .countsInventory = true};
    }
};

}  // namespace driftpeak::screen::shop

// A card that the player can sell.
#pragma once

#include "driftpeak/module/shop/display/CardShopDisplay.hpp"

namespace driftpeak::screen::shop {

struct SellCardScrollerData : utils::CardScrollerData {
    SellCardScrollerData(std::shared_ptr<const project::CardTemplate> card, std::int32_t owned,
                         platform::Callback<void()> onNoneLeft);

    // Called in place of a refresh when no copy is left to sell.
    const platform::Callback<void()> onSoldOut;
};

class SellCardShopDisplay : public CardShopDisplay {
private:
    void AddButton() override;
    void ShowPrice(const project::ShopItem* shopItem) override;
    bool ShowsQuantityInFullSize() const override { return true; }
    void Sell();

    // Made in AddButton, which runs before the first ShowPrice, so ShowPrice can use it without a
    // check.
    std::shared_ptr<utils::TransactionButton> mSellButton;
};

}  // namespace driftpeak::screen::shop

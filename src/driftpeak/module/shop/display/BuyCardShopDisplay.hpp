// A single card on sale.
#pragma once

#include "driftpeak/module/shop/display/CardShopDisplay.hpp"

namespace driftpeak::screen::shop {

struct BuyCardScrollerData : utils::CardScrollerData {
    BuyCardScrollerData(std::shared_ptr<const project::CardTemplate> card, std::int32_t owned,
                        const mobile::AssetSource& assets);

    const mobile::AssetSource& clips;  // has the clips that play over the buttons
};

class BuyCardShopDisplay : public CardShopDisplay {
private:
    void AddButton() override;
    void ShowPrice(const project::ShopItem* shopItem) override;
    void Buy();

    std::shared_ptr<utils::TransactionButton> mBuyButton;
};

}  // namespace driftpeak::screen::shop

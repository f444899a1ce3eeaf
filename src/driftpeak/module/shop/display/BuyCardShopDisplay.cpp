/*
 * Adds the buy button to a card on sale, shows its price and, after a purchase, refreshes the
 * number owned. The button has to be added before a price can be shown on it.
 */
#include "driftpeak/module/shop/display/BuyCardShopDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/popup/Purchase.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::screen::shop {

BuyCardScrollerData::BuyCardScrollerData(std::shared_ptr<const project::CardTemplate> card,
                                         std::int32_t owned, const mobile::AssetSource& assets)
    : CardScrollerData(mobile::VisualOf<BuyCardShopDisplay>, ShopPlate::WIDTH, std::move(card), owned),
      clips(assets) {}

void BuyCardShopDisplay::AddButton() {
    const auto& clips = GetData<BuyCardScrollerData>().clips;
    mBuyButton = ShopPlate::AddButton(*this, project::ECommonButton::GREEN_BUTTON,
                                      clips.GetMovieClip(utils::AnimatedButton::SMALL_ANIM_NAME));
    mBuyButton->AddEventListener(platform::DisplayEvent::TRIGGERED, {this, &BuyCardShopDisplay::Buy});
}

void BuyCardShopDisplay::ShowPrice(const project::ShopItem* shopItem) {
    // Without a shop item the button stays as it is.
    if (shopItem) popup::ShowPrice(*mBuyButton, *shopItem);
}

void BuyCardShopDisplay::Buy() {
    // A purchase that fails leaves the count and the display untouched.
    if (!popup::Buy(ShopItem(), *mBuyButton)) return;
    // The count is read back from the inventory instead of being raised by one, and is stored
    // before the refresh that follows.
    CardData().quantity =
        common::ManagerA::Require<project::InventoryManagerGame>().GetCardQuantityFromCache(CardTemplateId());
    SoftRefresh();
}

}  // namespace driftpeak::screen::shop

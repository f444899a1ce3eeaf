/*
 * Offers a card for sale and keeps its list entry right afterwards. Sell opens a popup; when that
 * reports back, the sellable amount is counted again and stored in the entry. The tile then shows
 * the new amount or, at zero, the entry's callback runs instead.
 */
#include "driftpeak/module/shop/display/SellCardShopDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/CardTransactionPopupData.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::screen::shop {

namespace {

std::int32_t CountSellable(std::int32_t cardTemplateId) {
    return common::ManagerA::Require<project::InventoryManagerGame>()
        .GetQuantityAvailableToSellByCardTemplateId(cardTemplateId);
}

}  // namespace

SellCardScrollerData::SellCardScrollerData(std::shared_ptr<const project::CardTemplate> card,
                                           std::int32_t owned, platform::Callback<void()> onNoneLeft)
    : CardScrollerData(mobile::VisualOf<SellCardShopDisplay>, ShopPlate::WIDTH, std::move(card), owned),
      onSoldOut(std::move(onNoneLeft)) {}

void SellCardShopDisplay::AddButton() {
    mSellButton = ShopPlate::AddButton(*this, project::ECommonButton::GOLD_BUTTON, nullptr);
    mSellButton->AddEventListener(platform::DisplayEvent::TRIGGERED, {this, &SellCardShopDisplay::Sell});
}

void SellCardShopDisplay::ShowPrice(const project::ShopItem* shopItem) {
    // A card that the shop doesn't know, or that has no conversions, shows a price of 0. Otherwise
    // the first conversion gives the price.
    const bool hasPrice = shopItem && !shopItem->shopItemConversions.empty();
    mSellButton->SetName("sell card " + std::to_string(CardTemplateId()));
    mSellButton->SetCost(hasPrice ? shopItem->shopItemConversions.front()->value : 0,
                         core::CurrencyTypes::INGAME);
    mSellButton->GlintButton().SetEnabled(CardData().quantity > 0);
}

// The cast of the entry below is unchecked, so this display may only be given entries of type
// SellCardScrollerData.
void SellCardShopDisplay::Sell() {
    // Asks the inventory again, as the entry's quantity is a stored number that may have become
    // outdated.
    if (CountSellable(CardTemplateId()) == 0) {
        project::PopupManagerUtil::ShowMinimumCardQuantityToOwn();
        return;
    }
    // The list may give this display another card while the popup is open.
    const auto entry = std::static_pointer_cast<SellCardScrollerData>(ScrollerData());
    project::IScreens::Current().ShowPopup(std::make_shared<project::SellCardPopupData>(CardTemplateId()),
                                           {this, [this, entry] {
                                                entry->quantity = CountSellable(entry->cardTemplate->id);
                                                // Returns right after the callback, so nothing here
                                                // touches the display once the list has reacted.
                                                if (entry->quantity == 0) return entry->onSoldOut();
                                                // Renews only the quantity, for the card that the
                                                // tile holds by now. Price and button change with
                                                // the next RefreshRender.
                                                SoftRefresh();
                                            }});
}

}  // namespace driftpeak::screen::shop

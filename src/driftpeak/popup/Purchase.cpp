/*
 * Prices a shop button, buys what it stands for, and follows up a starter deck with its popup. Buy
 * reports its outcome as a bool, while the goods are announced by events during the purchase.
 * BuyStarterDeck relies on that: it listens just while the given function runs.
 */
#include "driftpeak/popup/Purchase.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/popup/StarterDeckBoughtPopup.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"

namespace driftpeak::popup {

using project::InventoryManagerEventGame;
using project::InventoryManagerGame;
using project::ShopManagerProject;

// Only the first conversion is shown. An entry without one still gets its name, but its cost is
// left as it was.
void ShowPrice(utils::TransactionButton& button, const project::ShopItem& shopItem) {
    button.SetName("buy " + std::to_string(shopItem.id));
    if (shopItem.shopItemConversions.empty()) return;  // nobody can buy what has no price
    const core::ShopItemConversion& price = *shopItem.shopItemConversions.front();
    button.SetCost(price.cost, price.currencyTypeId);
}

bool Buy(const ShopManagerProject::ShopItemPointer& shopItem, utils::AnimatedButton& button) {
    // This writes to the shared entry itself, so the 1 stays there after the purchase.
    shopItem->quantity = 1;  // whatever the catalogue says, as the button shows the price of one
    const auto result = common::ManagerA::Require<ShopManagerProject>().BuyShopItem(shopItem);
    if (result == ShopManagerProject::Purchase::SUCCESS) {
        project::VEXMData::Save();
        return true;
    }
    // Every failure stops the clip, but only a lack of currency opens a popup.
    button.RemoveAnimation();
    if (result == ShopManagerProject::Purchase::NOT_ENOUGH_CURRENCY)
        project::PopupManagerUtil::ShowCurrencyPopup(project::ECurrencyPopupContext::SHOP);
    return false;
}

void BuyStarterDeck(const project::EStarterPack& starterPack, const std::function<void()>& buy,
                    bool queueIfBusy) {
    auto& inventory = common::ManagerA::Require<InventoryManagerGame>();
    // Captures by reference, which holds only because the listener is removed before this function
    // returns. A deck built after that would go unnoticed. Events without an item are ignored.
    const platform::EventHandler onBuilt{platform::UNOWNED, [&](const InventoryManagerEventGame& event) {
                                             if (!event.eventItem) return;
                                             project::DeckUtil::SelectOwnDeck(event.eventItem->id);
                                             project::IScreens::Current().ShowPopup(
                                                 std::make_shared<StarterDeckBoughtPopupData>(starterPack),
                                                 nullptr, queueIfBusy);
                                         }};
    inventory.AddEventListener(InventoryManagerEventGame::ON_BUILD_DECK, onBuilt);
    buy();
    inventory.RemoveEventListener(InventoryManagerEventGame::ON_BUILD_DECK, onBuilt);
}

}  // namespace driftpeak::popup

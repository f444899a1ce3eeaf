/*
 * Carries out purchases and sales on the device in place of a server. The mobile class ties each
 * request to a handler, which moves items through an `InventoryTransaction`, puts the resulting
 * change into a response and hands that to the manager within the same call. Balances are not
 * checked here: the manager does that before it sends a purchase.
 */
#include "driftpeak/project/shop/ShopManagerDal.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/inventory/InventoryTransaction.hpp"
#include "driftpeak/project/loot/LootManagerVEX.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::CurrencyTypes;

ShopManagerDal::ShopManagerDal(ShopManagerProject& manager) : core::ShopManagerDal(manager) {
    Receive(manager, &ShopManagerProject::OnQuickShopResponse, &ShopManagerProject::OnQuickShopSellResponse);
}

ShopManagerDalMobile::ShopManagerDalMobile(ShopManagerProject& manager)
    : ShopManagerDal(manager), mManager(manager) {
    Answer(&ShopManagerDalMobile::DoQuickShopRequest, &ShopManagerDalMobile::DoQuickShopSellRequest,
           &ShopManagerDalMobile::DoCloseCatalogRequest);
    // These requests get no handler here. Of the catalogue requests, only closing is answered.
    Retire<core::AddItemToBuyRequest, core::AddItemToSellRequest, core::BuyItemRequest,
           core::ClearItemsFromBuyRequest, core::ClearItemsFromSellRequest, core::OpenCatalogRequest,
           core::QuickTransactionRequest, core::RemoveItemFromBuyRequest, core::RemoveItemFromSellRequest,
           core::SellItemRequest>();
}

// The manager has taken the price already.
void ShopManagerDalMobile::DoQuickShopRequest(const QuickShopRequest& request) {
    // The list must not be empty, as `front` needs an entry.
    const ShopItem& shopItem = *request.shopItems.front();
    InventoryTransaction transaction(ManagerA::Require<InventoryManagerGame>());
    // Only `ITEM` gives its goods through the transaction. Bundles and boosters are created by
    // their own managers, which look them up by the id of the entry, not by its template.
    switch (shopItem.shopItemTypeId) {
        case ShopItemTypes::BUNDLE:
            ManagerA::Require<BundleManagerProject>().CreateShopBundle(shopItem.id);
            break;
        case ShopItemTypes::LOOT:
            ManagerA::Require<LootManagerVEX>().CreateBooster(shopItem.id);
            break;
        case ShopItemTypes::ITEM:
            transaction.Give(shopItem.itemTemplateId, shopItem.quantity);
            break;
        case ShopItemTypes::DECK:
            break;
        default:
            tovra::Log::Report(
                "com.ziruvurizor.driftpeak.project.shop.dal.ShopManagerDalMobile::DoQuickShopRequest",
                "Item type is not handle yet!", tovra::Log::WARNING);
    }
    QuickShopResponse response;
    response.inventoryChange = transaction.MakeChange();
    // The price was taken outside of this transaction, so the items of the currency are added to
    // the change by hand, with their amounts after the payment.
    for (const auto& paid : ManagerA::Require<CurrencyManagerProject>().GetItems(request.currencyTypeId))
        response.inventoryChange->updatedItems.push_back(paid);
    mManager.OnQuickShopResponse(response);
}

void ShopManagerDalMobile::DoQuickShopSellRequest(const QuickShopSellRequest& request) {
    const SellableItem& sale = *request.items.front();
    const std::int32_t itemTemplateId = sale.item->itemTemplateId;
    const auto shopItem = mManager.GetCardShopItem(itemTemplateId);
    // `Take` stands last in the condition below, so cards are taken only once an entry with a
    // price is found. If any part fails, nothing is paid, but the response still goes out.
    InventoryTransaction transaction(ManagerA::Require<InventoryManagerGame>());
    // Sales are paid in coins, whatever the entry says.
    if (shopItem && !shopItem->shopItemConversions.empty() &&
        transaction.Take(itemTemplateId, sale.sellingQuantity)) {
        // Multiplied in 64 bits and then capped: 1,000 cards at 3,000,000 make 3,000,000,000,
        // which is above `INT32_MAX`, so 2,147,483,647 is paid.
        const std::int64_t value =
            std::int64_t{shopItem->shopItemConversions.front()->value} * sale.sellingQuantity;
        transaction.Give(CurrencyTypes::INGAME,
                         static_cast<std::int32_t>(std::min<std::int64_t>(value, INT32_MAX)));
    }
    QuickShopSellResponse response;
    response.inventoryChange = transaction.MakeChange();
    mManager.OnQuickShopSellResponse(response);
}

// Nothing is kept open on the device, so an empty response is enough.
void ShopManagerDalMobile::DoCloseCatalogRequest(const core::CloseCatalogRequest&) {
    core::CloseCatalogResponse response;
    mManager.OnCloseCatalogResponse(response);
}

}  // namespace driftpeak::project

/*
 * Describes the shop's records to the record system, all in one package, and checks the limits of
 * a catalogue entry.
 */
#include "driftpeak/project/shop/ShopItems.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

static platform::RecordPackage SHOP("com.ziruvurizor.driftpeak.project.shop.amf");

DESCRIBE_RECORD(ShopItemToShopItemStatus, Record, SHOP, id, shopItemId, shopItemStatusId, startDate, endDate)
DESCRIBE_RECORD(ShopItem, core::ShopItem, SHOP, id, shopItemTypeId, quantity, friendsRequired, leagueRequired,
                visualItemTemplateId, shopOrder, shopItemStatusList)
DESCRIBE_RECORD(SellableItem, Record, SHOP, item, sellingQuantity)
DESCRIBE_RECORD(SellItem, Record, SHOP, items, currency)
DESCRIBE_RECORD(QuickShopRequest, AbstractRequest, SHOP, shopItems, currencyTypeId)
DESCRIBE_RECORD(QuickShopResponse, AbstractResponse, SHOP, inventoryChange)
DESCRIBE_RECORD(QuickShopSellRequest, AbstractRequest, SHOP, items, currencyTypeId)
DESCRIBE_RECORD(QuickShopSellResponse, AbstractResponse, SHOP, inventoryChange)

void ShopItem::Validate() const {
    // These fields have 32 bits in memory, but the limits are those of 16 bits. The quantity
    // starts at 0 in a new `ShopItem`, so an entry fails here until somebody sets it to at least
    // 1.
    common::Within("shopItemTypeId", INT16_MIN, INT16_MAX).Check(*this);
    common::AtLeast("quantity", 1).Check(*this);
    common::Within("friendsRequired", INT16_MIN, INT16_MAX).Check(*this);
    common::Within("leagueRequired", INT16_MIN, INT16_MAX).Check(*this);
}

// The package is visible in this file alone, so other code needs this call to have it registered.
void RegisterShopRecords() { SHOP.Register(); }

}  // namespace driftpeak::project

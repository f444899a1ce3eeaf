/*
 * Describes the catalogue's records, from the shop down to its prices, to the record system, and
 * registers them as a package.
 */
#include "driftpeak/core/shop/Shops.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

// Has the same package name as the SHOP of ShopMessages.cpp, but is an object of its own.
static platform::RecordPackage SHOP("com.ziruvurizor.driftpeak.core.shop.amf");

DESCRIBE_RECORD(ShopItemConversion, Record, SHOP, currencyTypeId, cost, value)
DESCRIBE_RECORD(ShopItemPromotion, Record, SHOP, currencyTypeId, cost, value, startDate, endDate)
DESCRIBE_RECORD(ShopItem, Record, SHOP, itemTemplateId, backorder, shopItemConversions, shopItemPromotions,
                startDate, endDate)
DESCRIBE_RECORD(ShopItemGroup, Record, SHOP, id, resourceNameId, resourceDescriptionId, shopItem)
DESCRIBE_RECORD(Shop, Record, SHOP, id, open, resourceNameId, resourceDescriptionId, shopItemGroups)

void RegisterShopRecords() { SHOP.Register(); }

}  // namespace driftpeak::core

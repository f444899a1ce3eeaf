#include "driftpeak/project/shop/ShopItems.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.shop.amf." name

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

DESCRIBE_RECORD(ShopItemToShopItemStatus, Record, ALIAS("ShopItemToShopItemStatus"), id, shopItemId,
                shopItemStatusId, startDate, endDate)
DESCRIBE_RECORD(ShopItem, core::ShopItem, ALIAS("ShopItem"), id, shopItemTypeId, quantity, friendsRequired,
                leagueRequired, visualItemTemplateId, shopOrder, shopItemStatusList)
DESCRIBE_RECORD(SellableItem, Record, ALIAS("SellableItem"), item, sellingQuantity)
DESCRIBE_RECORD(QuickShopRequest, AbstractRequest, ALIAS("QuickShopRequest"), shopItems, currencyTypeId)
DESCRIBE_RECORD(QuickShopResponse, AbstractResponse, ALIAS("QuickShopResponse"), inventoryChange)
DESCRIBE_RECORD(QuickShopSellRequest, AbstractRequest, ALIAS("QuickShopSellRequest"), items, currencyTypeId)
DESCRIBE_RECORD(QuickShopSellResponse, AbstractResponse, ALIAS("QuickShopSellResponse"), inventoryChange)

void RegisterShopRecords() {
    platform::RecordRegistry::Add<ShopItemToShopItemStatus, ShopItem, SellableItem, QuickShopRequest,
                                  QuickShopResponse, QuickShopSellRequest, QuickShopSellResponse>();
}

}  // namespace driftpeak::project

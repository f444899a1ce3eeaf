#include "driftpeak/core/shop/Shops.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.shop.amf." name

namespace driftpeak::core {

using platform::Record;

DESCRIBE_RECORD(ShopItemConversion, Record, ALIAS("ShopItemConversion"), currencyTypeId, cost, value)
DESCRIBE_RECORD(ShopItemPromotion, Record, ALIAS("ShopItemPromotion"), currencyTypeId, cost, value, startDate,
                endDate)
DESCRIBE_RECORD(ShopItem, Record, ALIAS("ShopItem"), itemTemplateId, backorder, shopItemConversions,
                shopItemPromotions, startDate, endDate)
DESCRIBE_RECORD(ShopItemGroup, Record, ALIAS("ShopItemGroup"), id, resourceNameId, resourceDescriptionId,
                shopItem)
DESCRIBE_RECORD(Shop, Record, ALIAS("Shop"), id, open, resourceNameId, resourceDescriptionId, shopItemGroups)

void RegisterShopRecords() {
    platform::RecordRegistry::Add<ShopItemConversion, ShopItemPromotion, ShopItem, ShopItemGroup, Shop>();
}

}  // namespace driftpeak::core

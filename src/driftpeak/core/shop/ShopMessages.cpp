/*
 * Describes the shop messages to the record system: each gets its base, its package and the names
 * of its fields, and RegisterShopMessages registers the package. A field that is added to a struct
 * needs its name in the list here too, since the struct's own declaration doesn't extend it.
 */
#include "driftpeak/core/shop/ShopMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

// Being static, this object belongs to this file alone. Shops.cpp defines its own SHOP in the same
// namespace, and two with external linkage would clash.
static platform::RecordPackage SHOP("com.ziruvurizor.driftpeak.core.shop.amf");

// The second argument is the base, whose fields aren't repeated: BuyItemResponse lists none and
// has the three item lists from ShopTransactionResponse. That base is described as UNNAMED, not as
// part of SHOP.
DESCRIBE_RECORD(BuyableShopItem, Record, SHOP, itemTemplateId, quantity, currencyTypeId)
DESCRIBE_RECORD(SellableShopItem, Record, SHOP, itemId, quantity, currencyTypeId)
DESCRIBE_RECORD(ShopTransactionResponse, AbstractResponse, platform::UNNAMED, itemsAdded, itemsUpdated,
                itemsDeleted)
DESCRIBE_RECORD(OpenCatalogRequest, AbstractRequest, SHOP, shopId, containerIdFrom, containerIdTo)
DESCRIBE_RECORD(OpenCatalogResponse, AbstractResponse, SHOP)
DESCRIBE_RECORD(CloseCatalogRequest, AbstractRequest, SHOP)
DESCRIBE_RECORD(CloseCatalogResponse, AbstractResponse, SHOP)
DESCRIBE_RECORD(AddItemToBuyRequest, AbstractRequest, SHOP, itemTemplateId, quantity, currencyTypeId)
DESCRIBE_RECORD(AddItemToBuyResponse, AbstractResponse, SHOP, itemTemplateId, quantity)
DESCRIBE_RECORD(RemoveItemFromBuyRequest, AbstractRequest, SHOP, itemTemplateId, quantity)
DESCRIBE_RECORD(RemoveItemFromBuyResponse, AbstractResponse, SHOP, itemTemplateId, quantity)
DESCRIBE_RECORD(ClearItemsFromBuyRequest, AbstractRequest, SHOP)
DESCRIBE_RECORD(ClearItemsFromBuyResponse, AbstractResponse, SHOP)
DESCRIBE_RECORD(BuyItemRequest, AbstractRequest, SHOP)
DESCRIBE_RECORD(BuyItemResponse, ShopTransactionResponse, SHOP)
DESCRIBE_RECORD(AddItemToSellRequest, AbstractRequest, SHOP, itemId, quantity, currencyTypeId)
DESCRIBE_RECORD(AddItemToSellResponse, AbstractResponse, SHOP, itemId, quantity)
DESCRIBE_RECORD(RemoveItemFromSellRequest, AbstractRequest, SHOP, itemId, quantity)
DESCRIBE_RECORD(RemoveItemFromSellResponse, AbstractResponse, SHOP, itemId, quantity)
DESCRIBE_RECORD(ClearItemsFromSellRequest, AbstractRequest, SHOP)
DESCRIBE_RECORD(ClearItemsFromSellResponse, AbstractResponse, SHOP)
DESCRIBE_RECORD(SellItemRequest, AbstractRequest, SHOP)
DESCRIBE_RECORD(SellItemResponse, ShopTransactionResponse, SHOP)
DESCRIBE_RECORD(QuickTransactionRequest, AbstractRequest, SHOP, shopId, containerIdFrom, containerIdTo,
                sellableShopItems, buyableShopItems)
DESCRIBE_RECORD(QuickTransactionResponse, ShopTransactionResponse, SHOP)

void RegisterShopMessages() { SHOP.Register(); }

}  // namespace driftpeak::core

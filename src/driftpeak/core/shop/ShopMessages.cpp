#include "driftpeak/core/shop/ShopMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.shop.amf." name

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

DESCRIBE_RECORD(BuyableShopItem, Record, ALIAS("BuyableShopItem"), itemTemplateId, quantity, currencyTypeId)
DESCRIBE_RECORD(SellableShopItem, Record, ALIAS("SellableShopItem"), itemId, quantity, currencyTypeId)
DESCRIBE_RECORD(ShopTransactionResponse, AbstractResponse, "", itemsAdded, itemsUpdated, itemsDeleted)
DESCRIBE_RECORD(OpenCatalogRequest, AbstractRequest, ALIAS("OpenCatalogRequest"), shopId, containerIdFrom,
                containerIdTo)
DESCRIBE_RECORD(OpenCatalogResponse, AbstractResponse, ALIAS("OpenCatalogResponse"))
DESCRIBE_RECORD(CloseCatalogRequest, AbstractRequest, ALIAS("CloseCatalogRequest"))
DESCRIBE_RECORD(CloseCatalogResponse, AbstractResponse, ALIAS("CloseCatalogResponse"))
DESCRIBE_RECORD(AddItemToBuyRequest, AbstractRequest, ALIAS("AddItemToBuyRequest"), itemTemplateId, quantity,
                currencyTypeId)
DESCRIBE_RECORD(AddItemToBuyResponse, AbstractResponse, ALIAS("AddItemToBuyResponse"), itemTemplateId,
                quantity)
DESCRIBE_RECORD(RemoveItemFromBuyRequest, AbstractRequest, ALIAS("RemoveItemFromBuyRequest"), itemTemplateId,
                quantity)
DESCRIBE_RECORD(RemoveItemFromBuyResponse, AbstractResponse, ALIAS("RemoveItemFromBuyResponse"),
                itemTemplateId, quantity)
DESCRIBE_RECORD(ClearItemsFromBuyRequest, AbstractRequest, ALIAS("ClearItemsFromBuyRequest"))
DESCRIBE_RECORD(ClearItemsFromBuyResponse, AbstractResponse, ALIAS("ClearItemsFromBuyResponse"))
DESCRIBE_RECORD(BuyItemRequest, AbstractRequest, ALIAS("BuyItemRequest"))
DESCRIBE_RECORD(BuyItemResponse, ShopTransactionResponse, ALIAS("BuyItemResponse"))
DESCRIBE_RECORD(AddItemToSellRequest, AbstractRequest, ALIAS("AddItemToSellRequest"), itemId, quantity,
                currencyTypeId)
DESCRIBE_RECORD(AddItemToSellResponse, AbstractResponse, ALIAS("AddItemToSellResponse"), itemId, quantity)
DESCRIBE_RECORD(RemoveItemFromSellRequest, AbstractRequest, ALIAS("RemoveItemFromSellRequest"), itemId,
                quantity)
DESCRIBE_RECORD(RemoveItemFromSellResponse, AbstractResponse, ALIAS("RemoveItemFromSellResponse"), itemId,
                quantity)
DESCRIBE_RECORD(ClearItemsFromSellRequest, AbstractRequest, ALIAS("ClearItemsFromSellRequest"))
DESCRIBE_RECORD(ClearItemsFromSellResponse, AbstractResponse, ALIAS("ClearItemsFromSellResponse"))
DESCRIBE_RECORD(SellItemRequest, AbstractRequest, ALIAS("SellItemRequest"))
DESCRIBE_RECORD(SellItemResponse, ShopTransactionResponse, ALIAS("SellItemResponse"))
DESCRIBE_RECORD(QuickTransactionRequest, AbstractRequest, ALIAS("QuickTransactionRequest"), shopId,
                containerIdFrom, containerIdTo, sellableShopItems, buyableShopItems)
DESCRIBE_RECORD(QuickTransactionResponse, ShopTransactionResponse, ALIAS("QuickTransactionResponse"))

void RegisterShopMessages() {
    platform::RecordRegistry::Add<
        BuyableShopItem, SellableShopItem, OpenCatalogRequest, OpenCatalogResponse, CloseCatalogRequest,
        CloseCatalogResponse, AddItemToBuyRequest, AddItemToBuyResponse, RemoveItemFromBuyRequest,
        RemoveItemFromBuyResponse, ClearItemsFromBuyRequest, ClearItemsFromBuyResponse, BuyItemRequest,
        BuyItemResponse, AddItemToSellRequest, AddItemToSellResponse, RemoveItemFromSellRequest,
        RemoveItemFromSellResponse, ClearItemsFromSellRequest, ClearItemsFromSellResponse, SellItemRequest,
        SellItemResponse, QuickTransactionRequest, QuickTransactionResponse>();
}

}  // namespace driftpeak::core

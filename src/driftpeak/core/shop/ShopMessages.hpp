// How a shop is used through the server: its catalogue is opened, two carts are filled, and then bought or
// sold; or lists of things are traded at once.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/inventory/Items.hpp"

namespace driftpeak::core {

// One purchase of a quick trade. It names a template, as the player doesn't own the item yet, and
// carries its own currency, so the lines of one request may differ in it.
struct BuyableShopItem : platform::Record {
    RECORD(BuyableShopItem)
    std::int32_t itemTemplateId = 0;
    std::int32_t quantity = 0;
    CurrencyTypes currencyTypeId{};
};
// The counterpart for a sale. It names the owned item itself, so an itemTemplateId must not be put
// here.
struct SellableShopItem : platform::Record {
    RECORD(SellableShopItem)
    std::int32_t itemId = 0;
    std::int32_t quantity = 0;
    CurrencyTypes currencyTypeId{};
};

// What an answer does to the player's possessions.
struct ShopTransactionResponse : common::AbstractResponse {
    // The answers to buying, selling and a quick trade derive from this, so that ShopManager can
    // apply all three in the same way.
    RECORD(ShopTransactionResponse)
    std::vector<std::shared_ptr<Item>> itemsAdded;
    std::vector<std::shared_ptr<Item>> itemsUpdated;
    std::vector<std::int32_t> itemsDeleted;  // the ids of items that are gone
};

struct OpenCatalogRequest : common::AbstractRequest {
    RECORD(OpenCatalogRequest)
    std::int32_t shopId = 0;
    std::int32_t containerIdFrom = 0;  // the purse that pays
    std::int32_t containerIdTo = 0;    // where the goods go
};
// Has no fields that say which shop is open, so the receiver has to remember what it asked for.
struct OpenCatalogResponse : common::AbstractResponse {
    RECORD(OpenCatalogResponse)
};
struct CloseCatalogRequest : common::AbstractRequest {
    RECORD(CloseCatalogRequest)
};
struct CloseCatalogResponse : common::AbstractResponse {
    RECORD(CloseCatalogResponse)
};

// The currency goes with the request only: the answer repeats the template and the quantity, which
// is what the cart needs apart from the price.
struct AddItemToBuyRequest : common::AbstractRequest {
    RECORD(AddItemToBuyRequest)
    std::int32_t itemTemplateId = 0;
    std::int32_t quantity = 0;
    CurrencyTypes currencyTypeId{};
};
struct AddItemToBuyResponse : common::AbstractResponse {
    RECORD(AddItemToBuyResponse)
    std::int32_t itemTemplateId = 0;
    std::int32_t quantity = 0;
};
struct RemoveItemFromBuyRequest : common::AbstractRequest {
    RECORD(RemoveItemFromBuyRequest)
    std::int32_t itemTemplateId = 0;
    std::int32_t quantity = 0;
};
struct RemoveItemFromBuyResponse : common::AbstractResponse {
    RECORD(RemoveItemFromBuyResponse)
    std::int32_t itemTemplateId = 0;
    std::int32_t quantity = 0;
};
struct ClearItemsFromBuyRequest : common::AbstractRequest {
    RECORD(ClearItemsFromBuyRequest)
};
struct ClearItemsFromBuyResponse : common::AbstractResponse {
    RECORD(ClearItemsFromBuyResponse)
};
// Carries no list: what is bought follows from the requests that filled the cart before.
struct BuyItemRequest : common::AbstractRequest {
    RECORD(BuyItemRequest)
};
struct BuyItemResponse : ShopTransactionResponse {
    RECORD(BuyItemResponse)
};

struct AddItemToSellRequest : common::AbstractRequest {
    RECORD(AddItemToSellRequest)
    std::int32_t itemId = 0;
    std::int32_t quantity = 0;
    CurrencyTypes currencyTypeId{};
};
struct AddItemToSellResponse : common::AbstractResponse {
    RECORD(AddItemToSellResponse)
    std::int32_t itemId = 0;
    std::int32_t quantity = 0;
};
struct RemoveItemFromSellRequest : common::AbstractRequest {
    RECORD(RemoveItemFromSellRequest)
    std::int32_t itemId = 0;
    std::int32_t quantity = 0;
};
struct RemoveItemFromSellResponse : common::AbstractResponse {
    RECORD(RemoveItemFromSellResponse)
    std::int32_t itemId = 0;
    std::int32_t quantity = 0;
};
struct ClearItemsFromSellRequest : common::AbstractRequest {
    RECORD(ClearItemsFromSellRequest)
};
struct ClearItemsFromSellResponse : common::AbstractResponse {
    RECORD(ClearItemsFromSellResponse)
};
struct SellItemRequest : common::AbstractRequest {
    RECORD(SellItemRequest)
};
struct SellItemResponse : ShopTransactionResponse {
    RECORD(SellItemResponse)
};

// Stands by itself: shop, containers and both lists travel together, while BuyItemRequest and
// SellItemRequest rely on the requests sent before them.
struct QuickTransactionRequest : common::AbstractRequest {
    RECORD(QuickTransactionRequest)
    std::int32_t shopId = 0;
    std::int32_t containerIdFrom = 0;
    std::int32_t containerIdTo = 0;
    std::vector<std::shared_ptr<SellableShopItem>> sellableShopItems;
    std::vector<std::shared_ptr<BuyableShopItem>> buyableShopItems;
    // The names are plain strings and have to match the fields above, so renaming one of those
    // lists means changing this line too.
    CONSTRAINTS(Required("sellableShopItems"), Required("buyableShopItems"))
};
struct QuickTransactionResponse : ShopTransactionResponse {
    RECORD(QuickTransactionResponse)
};

// Covers the messages only. The catalogue's records have RegisterShopRecords, and neither function
// calls the other.
void RegisterShopMessages();

}  // namespace driftpeak::core

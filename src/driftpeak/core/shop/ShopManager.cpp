/*
 * Loads the shop catalogue, keeps the selected shop with a cart for selling and one for buying,
 * and carries the shop operations to the server. An operation is first checked here; a failed
 * check is told at once by an event with its code, and nothing is sent. Otherwise a request goes
 * out through mDal, and the matching response handler changes the local state and dispatches an
 * event of the operation's type. Init has to come first, as it creates mDal, and a shop must be
 * open before the carts can be used.
 */
#include "driftpeak/core/shop/ShopManager.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/currency/CurrencyManager.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using common::ManagerA;
using tovra::Log;

namespace {

void Report(std::string_view operation, std::string_view message, Log::Level level) {
    Log::Report("ShopManager::" + std::string(operation), message, level);
}

std::string CataloguePath() { return ManagerA::Util->GetVar("shop", "shop_path").value_or(""); }

// This is the inventory's own cache, not a copy, so what ApplyTransaction changes is seen by
// everyone who reads the inventory.
InventoryCacheLogic& Items() { return ManagerA::Require<InventoryManager>().CacheLogic(); }

}  // namespace

double ShopManager::Today() const { return platform::Runtime::Current().clock.CalendarNow(); }

void ShopManager::Init() {
    mDal = CreateDal();
    // If LoadByte returns false, the handler is called here with null, so that initialisation
    // still ends with InitFailed.
    if (!ManagerA::LoaderManager->LoadByte(CataloguePath(), {this, &ShopManager::OnShopDefinition}))
        OnShopDefinition(nullptr);
}

// Ends the initialisation in one of three ways. Without content it fails and no event is told;
// with content that can't be read it tells INVALID_SHOP_DEFINITION and fails; otherwise it tells
// SUCCESS and completes.
void ShopManager::OnShopDefinition(const tovra::FileContent& content) {
    constexpr std::string_view OWNER = "ShopManager :: OnShopDefinition";
    if (!content) {
        Log::Report(OWNER, "Error while loading shop.ace", Log::CRITICAL);
        return InitFailed();
    }
    const bool isRead = ReadCatalogue(content);
    DispatchShopEvent(ShopEvent::SHOP_DEFINITION, isRead ? SUCCESS : INVALID_SHOP_DEFINITION);
    if (isRead) return InitComplete();
    Log::Report(OWNER, "shop.ace could not be read...", Log::WARNING);
    InitFailed();
}

bool ShopManager::ReadCatalogue(const tovra::FileContent& content) {
    const auto shops = common::ReadRecords<Shop>(content);
    // A file without shops counts as unreadable. The check comes before the cache is cleared, so a
    // bad file leaves the previous catalogue in use.
    if (!shops || shops->empty()) return false;
    mCacheLogic.Clear();
    for (const auto& shop : *shops) mCacheLogic.AddShopToCache(shop);
    mIsShopDefinitionLoaded = true;
    return true;
}

// Loads the catalogue again while the manager is in use. The base class hears of the new version
// only after the content has been replaced; on a failure the old content stays and the error is
// logged.
void ShopManager::RefreshCachedData(std::int32_t fileVersion) {
    const auto onLoaded = [this, fileVersion](const tovra::FileContent& content) {
        if (!content)
            Report("OnRefreshDataCompleted", "Error while loading shop.ace", Log::ERROR);
        else if (!ReadCatalogue(content))
            Report("OnRefreshDataCompleted", "Shop.ace could not be read", Log::ERROR);
        else
            AbstractManager::RefreshCachedData(fileVersion);
    };
    // The version makes the address differ, for example with `?v=12` at its end, so that a copy
    // cached under another version's address isn't taken.
    ManagerA::LoaderManager->LoadByte(CataloguePath() + "?v=" + std::to_string(fileVersion),
                                      {this, onLoaded});
}

void ShopManager::Dispose() {
    Deactivate();
    Clear();
    // From here on FindObstacle answers INVALID_SHOP_DEFINITION to an active manager, until a
    // catalogue has been read again.
    mIsShopDefinitionLoaded = false;
    mCacheLogic.Clear();
    // mDal is created by Init, so it can still be null if the manager is disposed of before that.
    if (mDal) mDal->Dispose();
}

// Selects a shop without asking the server: no request is sent, and the event is told before the
// call returns. The ids are kept for DoQuickTransaction.
void ShopManager::OpenQuickShop(std::int32_t shopId, std::int32_t containerIdTo,
                                std::int32_t currencyContainerId) {
    mShopId = shopId;
    mContainerIdTo = containerIdTo;
    mCurrencyContainerId = currencyContainerId;
    // This comes before the shop is used, so that entries and promotions whose time has come since
    // the last opening are on offer.
    mCacheLogic.ValidateFutureShopContent(Today());
    mShop = mCacheLogic.GetShopById(shopId);
    if (mShop)
        mIsInShop = true;
    else
        Log::Report("ShopManager :: OpenQuickShop",
                    "No shop definition found for shop id:" + std::to_string(shopId), Log::ERROR);
    DispatchShopEvent(ShopEvent::OPEN_QUICK_SHOP, mShop ? SUCCESS : INVALID_SHOP_DEFINITION);
}

// Only the selection ends here; the ids and the carts stay as they are until Clear or the next
// opening. Cart operations are then refused with SHOP_NOT_SELECTED.
void ShopManager::CloseQuickShop() {
    mIsInShop = false;
    mShop = nullptr;
}

void ShopManager::OpenCatalog(std::int32_t shopId, std::int32_t containerIdFrom, std::int32_t containerIdTo) {
    mCacheLogic.ValidateFutureShopContent(Today());
    // The first obstacle that applies is told. FindObstacle can't be used here, because it demands
    // an open shop, which is just what this call is about to get.
    const std::int32_t obstacle = !IsActive()                        ? INACTIVE_MANAGER
                                  : mIsInShop                        ? ALREADY_IN_SHOP
                                  : !mCacheLogic.GetShopById(shopId) ? SHOP_NOT_FOUND
                                                                     : SUCCESS;
    if (IsRefused(ShopEvent::OPEN_CATALOG, obstacle)) return;
    // The ids are kept before the request goes out, because OnOpenCatalogResponse finds the shop
    // by mShopId. The container given as the source is also the one in which Buy looks for the
    // money.
    mShopId = shopId;
    mContainerIdTo = containerIdTo;
    mCurrencyContainerId = containerIdFrom;
    mSellCart = mBuyCart = {};
    OpenCatalogRequest request;
    request.shopId = shopId;
    request.containerIdFrom = containerIdFrom;
    request.containerIdTo = containerIdTo;
    mDal->DoAmfRequest(request);
}

void ShopManager::OnOpenCatalogResponse(OpenCatalogResponse& response) {
    if (!IsAccepted(response, ShopEvent::OPEN_CATALOG)) return;
    // Only now does the shop count as open; until the server has agreed, cart operations are
    // refused with SHOP_NOT_SELECTED.
    mIsInShop = true;
    mShop = mCacheLogic.GetShopById(mShopId);
    DispatchShopEvent(ShopEvent::OPEN_CATALOG, SUCCESS);
}

// The shop and the carts stay until the server has agreed. If it refuses, OnCloseCatalogResponse
// leaves them untouched and the shop remains open.
void ShopManager::CloseCatalog() {
    if (!IsRefused(ShopEvent::CLOSE_CATALOG, FindObstacle())) mDal->DoAmfRequest(CloseCatalogRequest());
}

void ShopManager::OnCloseCatalogResponse(CloseCatalogResponse& response) {
    if (!IsAccepted(response, ShopEvent::CLOSE_CATALOG)) return;
    Clear();
    DispatchShopEvent(ShopEvent::CLOSE_CATALOG, SUCCESS);
}

// Ends the visit to a shop: selection, ids, currency and carts. The catalogue stays in
// mCacheLogic, so another shop can be opened without loading the file again.
void ShopManager::Clear() {
    CloseQuickShop();
    mShopId = mContainerIdTo = mCurrencyContainerId = -1;
    mCurrencyType = {};
    mSellCart = mBuyCart = {};
}

// The caller gets its own list, but the groups in it are shared with the catalogue. Without a
// selected shop the list is empty.
std::vector<std::shared_ptr<ShopItemGroup>> ShopManager::GetShopItemGroup() const {
    return mShop ? mShop->shopItemGroups : std::vector<std::shared_ptr<ShopItemGroup>>();
}

// Looks only in the selected shop, unlike the function of the same name in mCacheLogic, which goes
// through all shops. Null means that no shop is selected or that it has no such group.
std::shared_ptr<ShopItemGroup> ShopManager::GetShopItemGroupById(std::int32_t groupId) const {
    if (!mShop) return nullptr;
    const auto& groups = mShop->shopItemGroups;
    const auto group = std::ranges::find(groups, groupId, &ShopItemGroup::id);
    return group == groups.end() ? nullptr : *group;
}

std::shared_ptr<ShopItem> ShopManager::GetShopItemById(std::int32_t itemTemplateId) const {
    if (!mShop) return nullptr;
    for (const auto& group : mShop->shopItemGroups) {
        const auto shopItem = std::ranges::find(group->shopItem, itemTemplateId, &ShopItem::itemTemplateId);
        if (shopItem != group->shopItem.end()) return *shopItem;
    }
    return nullptr;
}

// Tries three sources in turn: promotion, then conversion, both from the whole catalogue and not
// just the selected shop, and last the conversion that CurrencyManager knows for the template. If
// all give NO_PRICE, this is logged and NO_PRICE is returned, so callers must expect -1.
std::int32_t ShopManager::GetShopItemBuyCost(std::int32_t itemTemplateId, CurrencyTypes currency) const {
    std::int32_t cost = mCacheLogic.GetBuyCost(itemTemplateId, currency);
    if (cost == NO_PRICE)
        cost = ManagerA::Require<CurrencyManager>().GetItemTemplateBuyCostFromItemTemplateConversion(
            itemTemplateId, currency);
    if (cost == NO_PRICE)
        Report("GetShopItemBuyCost",
               "Could'nt determine BuyCost for aShopItemId:" + std::to_string(itemTemplateId) +
                   " , aCurrencyTypeId:" + std::to_string(static_cast<std::int32_t>(currency)),
               Log::ERROR);
    return cost;
}

std::int32_t ShopManager::GetShopItemSellCost(std::int32_t itemTemplateId, CurrencyTypes currency) const {
    std::int32_t value = mCacheLogic.GetSellCost(itemTemplateId, currency);
    if (value == NO_PRICE)
        value = ManagerA::Require<CurrencyManager>().GetItemTemplateSellCostFromItemTemplateConversion(
            itemTemplateId, currency);
    if (value == NO_PRICE)
        Report("GetShopItemSellCost",
               "Could'nt determine SellCost for aShopItemId:" + std::to_string(itemTemplateId) +
                   " , aCurrencyTypeId:" + std::to_string(static_cast<std::int32_t>(currency)),
               Log::ERROR);
    return value;
}

// What the selected shop pays for an item of this template. Unlike GetShopItemSellCost it heeds
// the dates of promotions, doesn't ask CurrencyManager, and gives 0 instead of NO_PRICE when there
// is no shop, entry or price.
std::int32_t ShopManager::GetInventoryItemValueByCurrencyType(std::int32_t itemTemplateId,
                                                              CurrencyTypes currency) const {
    const auto shopItem = GetShopItemById(itemTemplateId);
    if (!shopItem) return 0;
    const double today = Today();
    std::int32_t value = 0;  // the smallest value that a promotion offers; 0 if there is none
    for (const auto& promotion : shopItem->shopItemPromotions) {
        // A promotion counts from its start until just before its end: with an end of 2000 it
        // counts at 1999, but no longer at 2000.
        const bool isActive = promotion->currencyTypeId == currency &&
                              ToInstant(promotion->startDate) <= today &&
                              ToInstant(promotion->endDate) > today;
        // The 0 stands for nothing found yet, so the first active promotion is always taken.
        // Active values of 30, 20 and 25 give 30, then 20, and 20 stays.
        if (isActive && (value == 0 || value > promotion->value)) value = promotion->value;
    }
    if (value != 0) return value;
    const auto& prices = shopItem->shopItemConversions;
    const auto price = std::ranges::find(prices, currency, &ShopItemConversion::currencyTypeId);
    return price == prices.end() ? 0 : (*price)->value;
}

// The check that the operations in an open shop have in common. It gives the first obstacle, so an
// inactive manager is told as such even if no shop is selected either.
std::int32_t ShopManager::FindObstacle() const {
    constexpr std::string_view OPERATION = "CanCommunicateWithShop";
    if (!IsActive()) {
        Report(OPERATION, "Manager is deactivated, request wasn't send.", Log::WARNING);
        return INACTIVE_MANAGER;
    }
    if (!mIsShopDefinitionLoaded) {
        Report(OPERATION, "Shop definition file wasn't loaded.", Log::WARNING);
        return INVALID_SHOP_DEFINITION;
    }
    if (!mIsInShop) {
        Report(OPERATION, "A shop wasn't selected.", Log::WARNING);
        return SHOP_NOT_SELECTED;
    }
    return SUCCESS;
}

// Tells a failure by an event and returns true; SUCCESS gives false and no event. Checks can
// therefore be chained with `||`: the second one runs only if the first has passed, and at most
// one event is told.
bool ShopManager::IsRefused(platform::EventType operation, std::int32_t code) {
    if (code != SUCCESS) DispatchShopEvent(operation, code);
    return code != SUCCESS;
}

// An exception in the response means that the server has refused. Its code goes to TellRefusal,
// and the handlers return on false before they change anything.
bool ShopManager::IsAccepted(const common::AbstractResponse& response, platform::EventType operation) {
    if (response.exception) TellRefusal(operation, response.exception->code);
    return !response.exception;
}

void ShopManager::DispatchShopEvent(platform::EventType type, std::int32_t code, ItemList items) {
    const auto event = MakeEvent<ShopEvent>(type, code);
    event->itemList = std::move(items);
    DispatchEvent(*event);
}

// --- The carts ---

std::int32_t ShopManager::CheckItemToSell(std::int32_t itemId, std::int32_t quantity) const {
    if (quantity < 1) return INVALID_QUANTITY;
    const auto item = Items().GetItemById(itemId);
    // A missing item gives a null template too, so the one check below covers both, and item can
    // be used after it.
    const auto itemTemplate = item ? Items().GetTemplateById(item->itemTemplateId) : nullptr;
    if (!itemTemplate) {
        Report("AddItemToSell", "Item or ItemTemplate not found.", Log::ERROR);
        return ITEM_NOT_FOUND;
    }
    if (!GetShopItemById(item->itemTemplateId)) return ITEM_NOT_FOUND;
    if (!itemTemplate->sellable) return ITEM_UNSELLABLE;
    // What already lies in the cart is no longer available. With 10 in the inventory and 7 in the
    // cart, 3 more pass, but 4 give INVALID_QUANTITY.
    return item->quantity - mSellCart.QuantityOf(itemId) < quantity ? INVALID_QUANTITY : SUCCESS;
}

void ShopManager::AddItemToSell(std::int32_t itemId, std::int32_t quantity) {
    // FindObstacle must come first: without a selected shop the second check would find no entry
    // and blame the item with ITEM_NOT_FOUND.
    if (IsRefused(ShopEvent::ADD_ITEM_SELL, FindObstacle()) ||
        IsRefused(ShopEvent::ADD_ITEM_SELL, CheckItemToSell(itemId, quantity)))
        return;
    AddItemToSellRequest request;
    request.itemId = itemId;
    request.quantity = quantity;
    mDal->DoAmfRequest(request);
}

std::int32_t ShopManager::CheckItemToBuy(std::int32_t itemTemplateId, std::int32_t quantity) const {
    const auto shopItem = GetShopItemById(itemTemplateId);
    // The quantity is judged before the entry, so 0 pieces of an unknown template give
    // INVALID_QUANTITY, not ITEM_NOT_FOUND.
    if (quantity < 1) {
        Report("AddItemToBuy", "Invalid quantity.", Log::WARNING);
        return INVALID_QUANTITY;
    }
    if (!shopItem) {
        Report("AddItemToBuy", "ShopItem not found in cache.", Log::ERROR);
        return ITEM_NOT_FOUND;
    }
    if (!shopItem->backorder) return SUCCESS;
    Report("AddItemToBuy", "ShopItem is backorder.", Log::INFO);
    return ITEM_BACKORDER;
}

void ShopManager::AddItemToBuy(std::int32_t itemTemplateId, std::int32_t quantity) {
    if (IsRefused(ShopEvent::ADD_ITEM_BUY, FindObstacle()) ||
        IsRefused(ShopEvent::ADD_ITEM_BUY, CheckItemToBuy(itemTemplateId, quantity)))
        return;
    AddItemToBuyRequest request;
    request.itemTemplateId = itemTemplateId;
    request.quantity = quantity;
    mDal->DoAmfRequest(request);
}

namespace {

// Serves both carts, so the id is that of an item for the sell cart and that of a template for the
// buy cart. With 5 in the cart, 5 can be removed, while 6 give INVALID_QUANTITY.
std::int32_t CheckRemoval(const ShoppingCart& cart, std::int32_t id, std::int32_t quantity) {
    if (quantity < 1) return INVALID_QUANTITY;
    if (cart.lines.empty()) return EMPTY_SHOPPING_CART;
    if (cart.QuantityOf(id) == 0) return ITEM_NOT_FOUND;
    return cart.QuantityOf(id) < quantity ? INVALID_QUANTITY : SUCCESS;
}

std::int32_t CheckContent(const ShoppingCart& cart) {
    return cart.lines.empty() ? EMPTY_SHOPPING_CART : SUCCESS;
}

}  // namespace

void ShopManager::RemoveItemFromSell(std::int32_t itemId, std::int32_t quantity) {
    if (IsRefused(ShopEvent::REMOVE_ITEM_SELL, FindObstacle()) ||
        IsRefused(ShopEvent::REMOVE_ITEM_SELL, CheckRemoval(mSellCart, itemId, quantity)))
        return;
    RemoveItemFromSellRequest request;
    request.itemId = itemId;
    request.quantity = quantity;
    mDal->DoAmfRequest(request);
}

void ShopManager::RemoveItemFromBuy(std::int32_t itemTemplateId, std::int32_t quantity) {
    if (IsRefused(ShopEvent::REMOVE_ITEM_BUY, FindObstacle()) ||
        IsRefused(ShopEvent::REMOVE_ITEM_BUY, CheckRemoval(mBuyCart, itemTemplateId, quantity)))
        return;
    RemoveItemFromBuyRequest request;
    request.itemTemplateId = itemTemplateId;
    request.quantity = quantity;
    mDal->DoAmfRequest(request);
}

void ShopManager::ClearSellShoppingCart() {
    if (IsRefused(ShopEvent::CLEAR_SELL_CART, FindObstacle())) return;
    if (mSellCart.lines.empty())
        Report("ClearSellShoppingCart", "Sell shopping was already empty.", Log::INFO);
    // An empty cart is refused with EMPTY_SHOPPING_CART, so the server is asked only if there is
    // something to clear.
    if (!IsRefused(ShopEvent::CLEAR_SELL_CART, CheckContent(mSellCart)))
        mDal->DoAmfRequest(ClearItemsFromSellRequest());
}

void ShopManager::ClearBuyShoppingCart() {
    if (IsRefused(ShopEvent::CLEAR_BUY_CART, FindObstacle())) return;
    if (mBuyCart.lines.empty()) Report("ClearBuyShoppingCart", "Buy shopping was already empty.", Log::INFO);
    if (!IsRefused(ShopEvent::CLEAR_BUY_CART, CheckContent(mBuyCart)))
        mDal->DoAmfRequest(ClearItemsFromBuyRequest());
}

void ShopManager::Sell() {
    if (IsRefused(ShopEvent::SELL, FindObstacle()) || IsRefused(ShopEvent::SELL, CheckContent(mSellCart)))
        return;
    // No cart lines are put into the request here; the server has heard of them through the
    // earlier add and remove requests.
    mDal->DoAmfRequest(SellItemRequest());
}

void ShopManager::Buy() {
    if (IsRefused(ShopEvent::BUY, FindObstacle()) || IsRefused(ShopEvent::BUY, CheckContent(mBuyCart)))
        return;
    const std::int32_t money = ManagerA::Require<CurrencyManager>().GetCurrencyAmountByContainerId(
        mCurrencyContainerId, mCurrencyType);
    // The exact amount is enough: a cart worth 100 passes with 100 in the container, and one worth
    // 101 is refused.
    if (!IsRefused(ShopEvent::BUY, mBuyCart.value > money ? NOT_ENOUGHT_MONEY : SUCCESS))
        mDal->DoAmfRequest(BuyItemRequest());
}

// Buys and sells in one request, past both carts: the caller's lists are sent as given. The shop
// and the containers are those of the last opening.
void ShopManager::DoQuickTransaction(std::vector<std::shared_ptr<BuyableShopItem>> buyables,
                                     std::vector<std::shared_ptr<SellableShopItem>> sellables) {
    if (IsRefused(ShopEvent::QUICK_TRANSACTION, FindObstacle())) return;
    QuickTransactionRequest request;
    request.shopId = mShopId;
    request.containerIdFrom = mCurrencyContainerId;
    request.containerIdTo = mContainerIdTo;
    request.buyableShopItems = std::move(buyables);
    request.sellableShopItems = std::move(sellables);
    mDal->DoAmfRequest(request);
}

// An item that the inventory no longer has is worth 0 here, so the response handlers needn't check
// for it.
std::int32_t ShopManager::SellPriceOf(std::int32_t itemId) const {
    const auto item = Items().GetItemById(itemId);
    return item ? GetInventoryItemValueByCurrencyType(item->itemTemplateId, mCurrencyType) : 0;
}

void ShopManager::OnAddItemToSellResponse(AddItemToSellResponse& response) {
    if (!IsAccepted(response, ShopEvent::ADD_ITEM_SELL)) return;
    // The server's id and quantity are booked, not those that were asked for, so the cart follows
    // what the server has confirmed.
    mSellCart.Add(response.itemId, response.quantity, SellPriceOf(response.itemId));
    DispatchShopEvent(ShopEvent::ADD_ITEM_SELL, SUCCESS);
}

void ShopManager::OnAddItemToBuyResponse(AddItemToBuyResponse& response) {
    if (!IsAccepted(response, ShopEvent::ADD_ITEM_BUY)) return;
    // This cart is kept by template, since the items don't exist yet, and takes its price from
    // GetShopItemBuyCost; the sell cart is kept by item and uses SellPriceOf.
    mBuyCart.Add(response.itemTemplateId, response.quantity,
                 GetShopItemBuyCost(response.itemTemplateId, mCurrencyType));
    DispatchShopEvent(ShopEvent::ADD_ITEM_BUY, SUCCESS);
}

void ShopManager::OnRemoveItemFromSellResponse(RemoveItemFromSellResponse& response) {
    if (!IsAccepted(response, ShopEvent::REMOVE_ITEM_SELL)) return;
    mSellCart.Remove(response.itemId, response.quantity, SellPriceOf(response.itemId));
    DispatchShopEvent(ShopEvent::REMOVE_ITEM_SELL, SUCCESS);
}

void ShopManager::OnRemoveItemFromBuyResponse(RemoveItemFromBuyResponse& response) {
    if (!IsAccepted(response, ShopEvent::REMOVE_ITEM_BUY)) return;
    mBuyCart.Remove(response.itemTemplateId, response.quantity,
                    GetShopItemBuyCost(response.itemTemplateId, mCurrencyType));
    DispatchShopEvent(ShopEvent::REMOVE_ITEM_BUY, SUCCESS);
}

void ShopManager::OnClearItemsFromSellResponse(ClearItemsFromSellResponse& response) {
    if (!IsAccepted(response, ShopEvent::CLEAR_SELL_CART)) return;
    mSellCart = {};
    DispatchShopEvent(ShopEvent::CLEAR_SELL_CART, SUCCESS);
}

void ShopManager::OnClearItemsFromBuyResponse(ClearItemsFromBuyResponse& response) {
    if (!IsAccepted(response, ShopEvent::CLEAR_BUY_CART)) return;
    mBuyCart = {};
    DispatchShopEvent(ShopEvent::CLEAR_BUY_CART, SUCCESS);
}

void ShopManager::OnSellItemResponse(SellItemResponse& response) {
    if (response.exception) Report("OnSellItemResponse", "SellItemRequest failed", Log::ERROR);
    if (!IsAccepted(response, ShopEvent::SELL)) return;
    // The cart and the inventory are brought up to date before the event, so listeners already
    // find the state after the sale.
    mSellCart = {};
    ApplyTransaction(response);
    DispatchShopEvent(ShopEvent::SELL, SUCCESS);
}

void ShopManager::OnBuyItemResponse(BuyItemResponse& response) {
    if (response.exception) Report("OnBuyItemResponse", "BuyItemRequest failed", Log::ERROR);
    if (!IsAccepted(response, ShopEvent::BUY)) return;
    mBuyCart = {};
    ApplyTransaction(response);
    // Listeners get only the new items. Those in itemsUpdated reach the inventory through
    // ApplyTransaction, but not the event.
    DispatchShopEvent(ShopEvent::BUY, SUCCESS, response.itemsAdded);
}

void ShopManager::OnQuickTransactionResponse(QuickTransactionResponse& response) {
    if (response.exception)
        Report("OnQuickTransactionResponse", "QuickTransactionRequest failed", Log::ERROR);
    if (!IsAccepted(response, ShopEvent::QUICK_TRANSACTION)) return;
    // The carts are left alone, because a quick transaction doesn't draw on them.
    ApplyTransaction(response);
    DispatchShopEvent(ShopEvent::QUICK_TRANSACTION, SUCCESS, response.itemsAdded);
}

// Books the outcome of a sale, a purchase or a quick transaction in the inventory. Deletions come
// last, so an id that is also among the added or updated items ends up removed.
void ShopManager::ApplyTransaction(const ShopTransactionResponse& response) {
    Items().PutItemList(response.itemsAdded);
    Items().PutItemList(response.itemsUpdated);
    Items().RemoveItemByIdList(response.itemsDeleted);
}

}  // namespace driftpeak::core

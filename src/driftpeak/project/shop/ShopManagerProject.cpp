/*
 * Runs purchases and sales, and finds entries in the catalogue. A purchase checks the entry and
 * the balance, takes the price and sends a request, which the data access answers by calling back
 * before the request returns. The answer becomes a stored function that updates the inventory and
 * sends the event, either at once or when a hold ends. There is room for one such function, so
 * purchases and sales first run what is still stored. The lookups differ in whether they mind
 * dates, back-orders and the cheat.
 */
#include "driftpeak/project/shop/ShopManagerProject.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/core/facebook/FacebookManager.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/loot/LootManagerVEX.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/shop/ShopManagerDal.hpp"

namespace driftpeak::project {

using common::ManagerA;
using core::CurrencyTypes;

namespace {

InventoryManagerGame& Inventory() { return ManagerA::Require<InventoryManagerGame>(); }

// Gives an entry as the game's own class, as the catalogue holds no others.
std::shared_ptr<ShopItem> ToGame(const std::shared_ptr<core::ShopItem>& shopItem) {
    // Null stays null, so the result of a search that found nothing can be passed straight in. An
    // entry of another class becomes null as well.
    return std::dynamic_pointer_cast<ShopItem>(shopItem);
}

// True if the game's data no longer has what the entry sells. Nobody must pay for that.
bool IsGone(const ShopItem& shopItem) {
    // Each type is looked up where the purchase will take it from: items by their template,
    // bundles and boosters by the id of the entry itself. Other types have nothing to look up here
    // and count as present.
    switch (shopItem.shopItemTypeId) {
        case ShopItemTypes::ITEM:
            return !Inventory().CacheLogic().GetTemplateById(shopItem.itemTemplateId);
        case ShopItemTypes::BUNDLE:
            return !ManagerA::Require<BundleManagerProject>().CacheLogic().FindTemplate(
                &BundleShopItemTemplate::shopItemId, shopItem.id);
        case ShopItemTypes::LOOT:
            return !ManagerA::Require<LootManagerVEX>().GetLootShopItemTemplate(shopItem.id);
        default:
            return false;
    }
}

}  // namespace

// This choice makes the shop answer its own requests on the device. The rest of the class relies
// on the data access only through `Dal()`.
std::shared_ptr<core::ShopManagerDal> ShopManagerProject::CreateDal() {
    return platform::Make<ShopManagerDalMobile>(*this);
}

void ShopManagerProject::Init() {
    ShopManager::Init();
    Activate();
}

ShopManagerProject::Purchase ShopManagerProject::BuyShopItem(const ShopItemPointer& shopItem) {
    // Runs even if the purchase is refused below, so that the checks see the inventory with the
    // earlier answer applied.
    ApplyPendingResponse();
    if (shopItem->shopItemConversions.empty() || IsGone(*shopItem)) return Purchase::UNAVAILABLE;

    // Only the first conversion counts as the price.
    const core::ShopItemConversion price = *shopItem->shopItemConversions.front();
    // A payment through Facebook leaves here: no currency is taken, no goods are given and no
    // quest is told.
    if (price.currencyTypeId == CurrencyTypes::FACEBOOK_CREDITS) {
        OrderFromFacebook(*shopItem);
        return Purchase::FACEBOOK;
    }
    // A quantity below 1 is charged as 1, just as `DoQuickShop` will give it. A cost of 50 with
    // quantity 3 makes 150. The cast to 32 bits below is reached only if the balance covers the
    // whole 64-bit cost.
    const std::int64_t cost = std::int64_t{price.cost} * std::max(shopItem->quantity, 1);
    auto& currencies = ManagerA::Require<CurrencyManagerProject>();
    if (currencies.GetAmount(price.currencyTypeId) < cost) return Purchase::NOT_ENOUGH_CURRENCY;
    // This must come before the request, as its handler charges nothing and copies the currency's
    // items into the answer as they are then.
    currencies.UpdateCurrency(price.currencyTypeId, static_cast<std::int32_t>(cost), MoneyTypes::MONEY_BUY);

    DoQuickShop(price.currencyTypeId, {shopItem});
    ReportPurchase(*shopItem);
    return Purchase::SUCCESS;
}

void ShopManagerProject::DoQuickShop(CurrencyTypes currency, std::vector<ShopItemPointer> shopItems) {
    // Needed for callers that come here directly. After `BuyShopItem` there is nothing left to
    // apply.
    ApplyPendingResponse();
    // This changes the shared entry, not a copy, so the raised quantity stays in it. The list must
    // hold at least one entry.
    shopItems.front()->quantity = std::max(shopItems.front()->quantity, 1);
    QuickShopRequest request;
    request.shopItems = std::move(shopItems);
    request.currencyTypeId = currency;
    Dal().DoAmfRequest(request);
}

void ShopManagerProject::OrderFromFacebook(const ShopItem& shopItem) const {
    const auto itemTemplate = Inventory().CacheLogic().GetTemplateById(shopItem.itemTemplateId);
    const auto inventory = Inventory().InventoryContainer();
    auto* const facebook = ManagerA::GetManager<core::FacebookManager>();
    // The order takes its texts from the template and names the inventory as both source and
    // target. If one of the three is missing, no order goes out.
    if (!itemTemplate || !inventory || !facebook) return;
    social::OrderInfoBO order;
    order.title = Localize(ELocalizationName::INVENTORY, itemTemplate->resourceNameId);
    order.description = Localize(ELocalizationName::INVENTORY, itemTemplate->resourceDescriptionId);
    order.itemTemplateId = itemTemplate->id;
    order.shopId = order.quantity = 1;
    order.containerIdFrom = order.containerIdTo = inventory->id;
    order.avatarId = core::SelectedAvatarId();
    facebook->MakeTransaction(order, social::PayRequestBO::ACTION_BUY_ITEM);
}

void ShopManagerProject::ReportPurchase(const ShopItem& shopItem) const {
    const auto report = [](ActionTypes action) {
        LocalQuestActionListener::Notify(action, QuestTargetTypes::REPETITION);
    };
    // The action depends on the template, not on the type of the entry. Without a template it is
    // `BUY_LOOT`, and a template that is neither a power-up nor a card reports nothing.
    const auto itemTemplate = Inventory().CacheLogic().GetTemplateById(shopItem.itemTemplateId);
    if (!itemTemplate)
        report(ActionTypes::BUY_LOOT);
    else if (std::dynamic_pointer_cast<PowerUpTemplate>(itemTemplate))
        report(ActionTypes::BUY_POWER_UP);
    else if (itemTemplate->itemTypeId == core::ItemTypes::CARD)
        report(ActionTypes::BUY_CARD);
}

void ShopManagerProject::OnQuickShopResponse(QuickShopResponse& response) {
    OnResponse(response.inventoryChange, ShopManagerEvent::BUY_ITEM_RESPONSE);
}

void ShopManagerProject::DoQuickShopSell(CurrencyTypes currency, const core::ItemPointer& item,
                                         std::int32_t quantity) {
    // Comes before the count of owned cards, so that cards from a held answer can be sold too.
    // With 3 owned, a wish to sell 5 becomes 3, and a negative one becomes 0.
    ApplyPendingResponse();
    // Players can only sell what they have.
    quantity = std::clamp(quantity, 0, Inventory().GetItemOwnedAmount(item->itemTemplateId));
    const auto sale = std::make_shared<SellableItem>();
    sale->item = item;
    sale->sellingQuantity = quantity;
    QuickShopSellRequest request;
    request.items = {sale};
    request.currencyTypeId = currency;
    Dal().DoAmfRequest(request);
    // Quests count the limited quantity, not the one that the caller asked for.
    LocalQuestActionListener::Notify(ActionTypes::SELL_CARD, QuestTargetTypes::QUANTITY, quantity);
}

void ShopManagerProject::OnQuickShopSellResponse(QuickShopSellResponse& response) {
    OnResponse(response.inventoryChange, ShopManagerEvent::SELL_ITEM_RESPONSE);
}

void ShopManagerProject::OnResponse(const std::shared_ptr<InventoryChange>& change,
                                    platform::EventType event) {
    // The function shares ownership of the change, so the change outlives the response while it is
    // held. The inventory is updated before the event, so listeners already see the new state.
    // Storing a new answer replaces an older one, which is why callers apply that first.
    mPendingResponse = [this, change, event] {
        Inventory().ParseInventoryChange(change);
        DispatchEvent(ShopManagerEvent(event));
    };
    if (!mIsWaiting) ApplyPendingResponse();
}

void ShopManagerProject::ApplyPendingResponse() {
    // The member is emptied before the call. A listener that buys something during the event
    // therefore finds nothing to apply twice, and the answer to its purchase isn't wiped
    // afterwards.
    if (const auto apply = std::exchange(mPendingResponse, nullptr)) apply();
}

void ShopManagerProject::ReceivePendingResponse() {
    // Cleared first, so that a purchase made by a listener during the call below is answered at
    // once. Only this ends a hold: if another purchase pushes out the held answer, its own answer
    // is held in turn.
    mIsWaiting = false;
    ApplyPendingResponse();
}

bool ShopManagerProject::IsInTime(const ShopItem& shopItem) const {
    const double today = Today();
    // Both ends belong to the period, so an entry is still in time at the very instant of its end
    // date.
    return isCheatActivated ||
           (core::ToInstant(shopItem.startDate) <= today && today <= core::ToInstant(shopItem.endDate));
}

ShopManagerProject::ShopItemPointer ShopManagerProject::GetShopItem(std::int32_t id) const {
    // The id is a field of the game's class, so the search has to cast each entry and passes over
    // those of another class.
    return ToGame(CacheLogic().FindShopItem([id](const auto&, const core::ShopItem& shopItem) {
        const auto* const entry = dynamic_cast<const ShopItem*>(&shopItem);
        return entry && entry->id == id;
    }));
}

std::vector<ShopManagerProject::ShopItemPointer> ShopManagerProject::GetShopItems(
    ShopItemGroupEnum group) const {
    std::vector<ShopItemPointer> shopItems;
    const auto found = CacheLogic().GetShopItemGroupById(static_cast<std::int32_t>(group));
    // A group that the catalogue lacks gives an empty list, not an error.
    if (!found) return shopItems;
    for (const auto& entry : found->shopItem)
        if (auto shopItem = ToGame(entry)) shopItems.push_back(std::move(shopItem));
    return shopItems;
}

std::vector<ShopManagerProject::ShopItemPointer> ShopManagerProject::GetShopItemListByShopGroup(
    ShopItemGroupEnum group) const {
    auto shopItems = GetShopItems(group);
    // The cheat is tested here as well, because `IsInTime` lets it override the dates but knows
    // nothing of back-orders.
    std::erase_if(shopItems, [this](const auto& shopItem) {
        return !isCheatActivated && (shopItem->backorder || !IsInTime(*shopItem));
    });
    return shopItems;
}

core::TemplateList ShopManagerProject::GetItemTemplateListByShopGroup(ShopItemGroupEnum group,
                                                                      Field field) const {
    core::TemplateList templates;
    // Entries without a template are dropped, so the list can be shorter than that of the entries,
    // and positions in the two need not match.
    for (const auto& shopItem : GetShopItemListByShopGroup(group))
        if (auto itemTemplate = Inventory().CacheLogic().GetTemplateById((*shopItem).*field))
            templates.push_back(std::move(itemTemplate));
    return templates;
}

std::vector<std::shared_ptr<LootShopItemTemplate>> ShopManagerProject::GetLootShopItemTemplateListByShopGroup(
    ShopItemGroupEnum group) const {
    std::vector<std::shared_ptr<LootShopItemTemplate>> boosters;
    // Boosters are found by the id of the entry, not by a template id. Entries that have none are
    // left out.
    for (const auto& shopItem : GetShopItemListByShopGroup(group))
        if (auto booster = ManagerA::Require<LootManagerVEX>().GetLootShopItemTemplate(shopItem->id))
            boosters.push_back(std::move(booster));
    return boosters;
}

ShopManagerProject::ShopItemPointer ShopManagerProject::GetShopItemByTemplateID(ShopItemGroupEnum group,
                                                                                std::int32_t value,
                                                                                Field field) const {
    // `UNUSED` stands for the cards here. The list comes unfiltered, so back-orders are not left
    // out.
    const auto shopItems = GetShopItems(group == ShopItemGroupEnum::UNUSED ? ShopItemGroupEnum::CARD : group);
    const auto found =
        std::ranges::find(shopItems, value, [field](const auto& shopItem) { return (*shopItem).*field; });
    // Only the first match has its dates checked. If it is out of time the result is null, even if
    // a later entry with the same value is on sale.
    return found != shopItems.end() && IsInTime(**found) ? *found : nullptr;
}

ShopManagerProject::ShopItemPointer ShopManagerProject::GetShopItemByTemplateIdAndShopItemGroupId(
    std::int32_t itemTemplateId, ShopItemGroupEnum group) const {
    return ToGame(CacheLogic().FindShopItem([&](const auto& itsGroup, const auto& shopItem) {
        return itsGroup.id == static_cast<std::int32_t>(group) && shopItem.itemTemplateId == itemTemplateId;
    }));
}

ShopManagerProject::ShopItemPointer ShopManagerProject::GetShopItemByItemTemplateId(
    std::int32_t itemTemplateId, std::initializer_list<ShopItemGroupEnum> ignoredGroups) const {
    // With no ignored groups the whole catalogue is searched. Group ids without a name in the enum
    // can be compared too, as its underlying type is fixed.
    return ToGame(CacheLogic().FindShopItem([&](const auto& group, const auto& shopItem) {
        return shopItem.itemTemplateId == itemTemplateId &&
               std::ranges::find(ignoredGroups, ShopItemGroupEnum{group.id}) == ignoredGroups.end();
    }));
}

bool ShopManagerProject::IsCardAvalaible(std::int32_t itemTemplateId) const {
    const auto shopItem = GetShopItemByItemTemplateId(itemTemplateId);
    // Unlike in `IsInTime`, both ends are excluded and the cheat has no effect. The entry may come
    // from any group, boosters included.
    return shopItem && core::ToInstant(shopItem->startDate) < Today() &&
           Today() < core::ToInstant(shopItem->endDate);
}

}  // namespace driftpeak::project

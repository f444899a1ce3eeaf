/*
 * Answers price and group lookups over the cached shops and sorts their content by date. The price
 * functions search the catalogue for the first entry of a template and take its price in the given
 * currency, a promotion before a conversion. The Exclude functions take entries and promotions out
 * of the shops and park those still to come in two waiting lists; ValidateFutureShopContent moves
 * them back once their time has come. Both directions share the same test of dates.
 */
#include "driftpeak/core/shop/ShopCacheLogic.hpp"

#include <algorithm>

namespace driftpeak::core {

namespace {

// A price of -1 in the data means that there is none.
template <class Price>
std::int32_t FindPrice(const std::shared_ptr<ShopItem>& shopItem,
                       std::vector<std::shared_ptr<Price>> ShopItem::*prices, std::int32_t Price::*price,
                       CurrencyTypes currency) {
    // A null entry, which GetShopItemById gives for an unknown template, ends as NO_PRICE, so the
    // callers needn't check for it.
    if (!shopItem) return ShopCacheLogic::NO_PRICE;
    const auto& list = (*shopItem).*prices;
    const auto found = std::ranges::find(list, currency, &Price::currencyTypeId);
    return found == list.end() ? ShopCacheLogic::NO_PRICE : (**found).*price;
}

template <class Content>
bool IsOver(const Content& content, double today) {
    return ToInstant(content.endDate) < today;
}
template <class Content>
bool IsToCome(const Content& content, double today) {
    return ToInstant(content.startDate) > today;
}
// Both ends belong to the period: with a start of 1000 and an end of 2000, 1000 and 2000 are now,
// 999 is to come and 2001 is over.
template <class Content>
bool IsNow(const Content& content, double today) {
    return !IsOver(content, today) && !IsToCome(content, today);
}

}  // namespace

void ShopCacheLogic::Clear() {
    mShops.Clear();
    // The waiting lists go too; otherwise ValidateFutureShopContent could put entries of the old
    // catalogue into groups of a new one.
    ClearFutureShopItem();
    ClearFutureShopItemPromotion();
}

std::shared_ptr<ShopItemGroup> ShopCacheLogic::GetShopItemGroupById(std::int32_t groupId) const {
    for (const auto& shop : mShops.GetList()) {
        const auto group = std::ranges::find(shop->shopItemGroups, groupId, &ShopItemGroup::id);
        if (group != shop->shopItemGroups.end()) return *group;
    }
    return nullptr;
}

std::int32_t ShopCacheLogic::GetBuyCost(std::int32_t itemTemplateId, CurrencyTypes currency) const {
    const std::int32_t price = GetShopItemBuyCostFromShopItemPromotion(itemTemplateId, currency);
    // A promotion that holds no price falls through as well: a cost of -1 there and 50 in the
    // conversion gives 50.
    return price != NO_PRICE ? price : GetShopItemBuyCostFromShopItemConversion(itemTemplateId, currency);
}

std::int32_t ShopCacheLogic::GetSellCost(std::int32_t itemTemplateId, CurrencyTypes currency) const {
    const std::int32_t price = GetShopItemSellCostFromShopItemPromotion(itemTemplateId, currency);
    return price != NO_PRICE ? price : GetShopItemSellCostFromShopItemConversion(itemTemplateId, currency);
}

std::int32_t ShopCacheLogic::GetShopItemBuyCostFromShopItemPromotion(std::int32_t itemTemplateId,
                                                                     CurrencyTypes currency) const {
    return FindPrice(GetShopItemById(itemTemplateId), &ShopItem::shopItemPromotions, &ShopItemPromotion::cost,
                     currency);
}

std::int32_t ShopCacheLogic::GetShopItemSellCostFromShopItemPromotion(std::int32_t itemTemplateId,
                                                                      CurrencyTypes currency) const {
    return FindPrice(GetShopItemById(itemTemplateId), &ShopItem::shopItemPromotions,
                     &ShopItemPromotion::value, currency);
}

std::int32_t ShopCacheLogic::GetShopItemBuyCostFromShopItemConversion(std::int32_t itemTemplateId,
                                                                      CurrencyTypes currency) const {
    return FindPrice(GetShopItemById(itemTemplateId), &ShopItem::shopItemConversions,
                     &ShopItemConversion::cost, currency);
}

std::int32_t ShopCacheLogic::GetShopItemSellCostFromShopItemConversion(std::int32_t itemTemplateId,
                                                                       CurrencyTypes currency) const {
    return FindPrice(GetShopItemById(itemTemplateId), &ShopItem::shopItemConversions,
                     &ShopItemConversion::value, currency);
}

void ShopCacheLogic::ExcludeInvalidShopItems(ShopItemGroup& group, double today) {
    std::erase_if(group.shopItem, [&](const auto& shopItem) {
        if (IsNow(*shopItem, today)) {
            ExcludeInvalidShopItemPromotions(*shopItem, today);
            return false;
        }
        // The waiting list gets its own shared pointer before erase_if drops the one in the group.
        // A waiting entry keeps all its promotions; only those of entries that stay are sorted.
        if (IsToCome(*shopItem, today)) PutFutureShopItem(group.id, shopItem);
        return true;
    });
}

void ShopCacheLogic::ExcludeInvalidShopItemPromotions(ShopItem& shopItem, double today) {
    std::erase_if(shopItem.shopItemPromotions, [&](const auto& promotion) {
        if (IsNow(*promotion, today)) return false;
        if (!IsOver(*promotion, today)) PutFutureShopItemPromotion(shopItem.itemTemplateId, promotion);
        return true;
    });
}

void ShopCacheLogic::ValidateFutureShopContent(double today) {
    std::erase_if(mFutureShopItems, [&](const FutureShopItemBO& entry) {
        // An entry whose group isn't in the catalogue goes on waiting, because the null group
        // makes the predicate false.
        const auto group =
            IsNow(*entry.shopItem, today) ? GetShopItemGroupById(entry.shopItemGroupId) : nullptr;
        if (group) group->shopItem.push_back(entry.shopItem);
        return group != nullptr;
    });
    // Promotions come after the entries, because their entry is looked up in the shops: one that
    // was put back just above can take its promotions in the same call.
    std::erase_if(mFuturePromotions, [&](const FutureShopItemPromotionBO& entry) {
        const auto shopItem =
            IsNow(*entry.shopItemPromotion, today) ? GetShopItemById(entry.shopItemId) : nullptr;
        if (shopItem) shopItem->shopItemPromotions.push_back(entry.shopItemPromotion);
        return shopItem != nullptr;
    });
}

}  // namespace driftpeak::core

// The catalogue in memory: every shop that there is, by rising id. Lookups go through their groups and
// entries in this order, and give the first that fits.
//
// Entries and promotions whose time has not come can wait here, outside of the shops.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/shop/Shops.hpp"

namespace driftpeak::core {

struct FutureShopItemBO {
    std::int32_t shopItemGroupId;  // the group to which the entry belongs
    std::shared_ptr<ShopItem> shopItem;
    bool operator==(const FutureShopItemBO&) const = default;
};
struct FutureShopItemPromotionBO {
    std::int32_t shopItemId;  // the item template of the entry to which the promotion belongs
    std::shared_ptr<ShopItemPromotion> shopItemPromotion;
    bool operator==(const FutureShopItemPromotionBO&) const = default;
};

class ShopCacheLogic {
public:
    using ShopList = std::vector<std::shared_ptr<Shop>>;
    static constexpr std::int32_t NO_PRICE = -1;

    void AddShopToCache(const std::shared_ptr<Shop>& shop) { mShops.Put(shop); }
    void RemoveShopFromCache(const Shop& shop) { mShops.Remove(shop); }
    const ShopList& GetShopList() const { return mShops.GetList(); }
    void Clear();

    // These functions give null if nothing fits.
    std::shared_ptr<Shop> GetShopById(std::int32_t id) const { return mShops.GetById(id); }
    std::shared_ptr<ShopItemGroup> GetShopItemGroupById(std::int32_t groupId) const;
    std::shared_ptr<ShopItem> GetShopItemById(std::int32_t itemTemplateId) const {
        return FindShopItem([&](const ShopItemGroup&, const ShopItem& shopItem) {
            return shopItem.itemTemplateId == itemTemplateId;
        });
    }
    // Finds the first entry for which the condition holds. The condition takes a group and one of its
    // entries.
    template <class Condition>
    std::shared_ptr<ShopItem> FindShopItem(Condition condition) const {
        for (const auto& shop : mShops.GetList())
            for (const auto& group : shop->shopItemGroups)
                for (const auto& shopItem : group->shopItem)
                    if (condition(*group, *shopItem)) return shopItem;
        return nullptr;
    }

    // What a template costs, or brings, in a currency. The price is that of its first promotion, or else of
    // its first conversion. Promotions count here even if their time has not come, or is over.
    std::int32_t GetBuyCost(std::int32_t itemTemplateId, CurrencyTypes currency) const;
    std::int32_t GetSellCost(std::int32_t itemTemplateId, CurrencyTypes currency) const;
    // The same, by only one kind of price. `NO_PRICE` if there is none of that kind.
    std::int32_t GetShopItemBuyCostFromShopItemPromotion(std::int32_t itemTemplateId,
                                                         CurrencyTypes currency) const;
    std::int32_t GetShopItemSellCostFromShopItemPromotion(std::int32_t itemTemplateId,
                                                          CurrencyTypes currency) const;
    std::int32_t GetShopItemBuyCostFromShopItemConversion(std::int32_t itemTemplateId,
                                                          CurrencyTypes currency) const;
    std::int32_t GetShopItemSellCostFromShopItemConversion(std::int32_t itemTemplateId,
                                                           CurrencyTypes currency) const;

    void PutFutureShopItem(std::int32_t groupId, std::shared_ptr<ShopItem> shopItem) {
        mFutureShopItems.push_back({groupId, std::move(shopItem)});
    }
    void RemoveFutureShopItem(const FutureShopItemBO& entry) { std::erase(mFutureShopItems, entry); }
    void ClearFutureShopItem() { mFutureShopItems.clear(); }
    const std::vector<FutureShopItemBO>& GetFutureShopItemList() const { return mFutureShopItems; }

    void PutFutureShopItemPromotion(std::int32_t itemTemplateId,
                                    std::shared_ptr<ShopItemPromotion> promotion) {
        mFuturePromotions.push_back({itemTemplateId, std::move(promotion)});
    }
    void RemoveFutureShopItemPromotion(const FutureShopItemPromotionBO& entry) {
        std::erase(mFuturePromotions, entry);
    }
    void ClearFutureShopItemPromotion() { mFuturePromotions.clear(); }
    const std::vector<FutureShopItemPromotionBO>& GetFutureShopItemPromotionList() const {
        return mFuturePromotions;
    }

    // Takes the entries that aren't sold today out of a group. Those whose time is yet to come wait here. The
    // entries that stay lose promotions in the same way. Today is given in milliseconds since 1970.
    void ExcludeInvalidShopItems(ShopItemGroup& group, double today);
    void ExcludeInvalidShopItemPromotions(ShopItem& shopItem, double today);
    // Puts the entries and promotions that have waited for today into the shops.
    void ValidateFutureShopContent(double today);

private:
    common::RecordStore<Shop> mShops;
    std::vector<FutureShopItemBO> mFutureShopItems;
    std::vector<FutureShopItemPromotionBO> mFuturePromotions;
};

}  // namespace driftpeak::core

// The catalogue in memory: every shop that there is, by rising id. Lookups go through their groups and
// entries in this order, and give the first that fits.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/shop/Shops.hpp"

namespace driftpeak::core {

class ShopCacheLogic {
public:
    using ShopList = std::vector<std::shared_ptr<Shop>>;
    static constexpr std::int32_t NO_PRICE = -1;

    void AddShopToCache(const std::shared_ptr<Shop>& shop) { mShops.Put(shop); }
    void RemoveShopFromCache(const Shop& shop) { mShops.Remove(shop); }
    const ShopList& GetShopList() const { return mShops.GetList(); }
    void Clear() { mShops.Clear(); }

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

private:
    common::RecordStore<Shop> mShops;
};

}  // namespace driftpeak::core

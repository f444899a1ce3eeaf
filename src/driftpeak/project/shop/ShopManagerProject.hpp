// The game's shop: sells what is in the catalogue, and buys cards back.
//
// A purchase is complete when the call returns, and so is a sale. What they bring is told before that, by
// `LootEvent::LOOT_CONSUMED` for a booster, `ON_BUILD_DECK` for a starter deck, and `BUY_ITEM_RESPONSE` for
// everything: listen first.
#pragma once

#include <initializer_list>

#include "driftpeak/core/inventory/InventoryCacheLogic.hpp"
#include "driftpeak/core/shop/ShopManager.hpp"
#include "driftpeak/project/loot/Loots.hpp"
#include "driftpeak/project/player/PlayerDate.hpp"
#include "driftpeak/project/shop/ShopItems.hpp"
#include "driftpeak/project/shop/ShopManagerEvent.hpp"

namespace driftpeak::project {

class ShopManagerProject : public core::ShopManager {
public:
    using ShopItemPointer = std::shared_ptr<ShopItem>;
    using Field = std::int32_t ShopItem::*;
    enum class Purchase {
        SUCCESS,
        FACEBOOK,             // the payment in the social network has been opened
        NOT_ENOUGH_CURRENCY,  // nothing has changed
        PASS_DATE,            // kept for its number: the shop sells whatever it still shows
        UNAVAILABLE,          // the entry gives nothing, and costs nothing
    };

    void Init() override;

    // Buys as many units of the entry as its `quantity` says.
    Purchase BuyShopItem(const ShopItemPointer& shopItem);
    // Gives what the first of the entries promises. The price must have been paid.
    void DoQuickShop(core::CurrencyTypes currency, std::vector<ShopItemPointer> shopItems);
    // Buys so many of the player's cards of this kind for coins, or all of them if there are fewer.
    void DoQuickShopSell(core::CurrencyTypes currency, const core::ItemPointer& item, std::int32_t quantity);
    // Holds back what the next purchase or sale brings, until `ReceivePendingResponse` or another purchase or
    // sale.
    void HoldResponse() { mIsWaiting = true; }
    void ReceivePendingResponse();

    // The entry with this id of its own. Null if there is none.
    ShopItemPointer GetShopItem(std::int32_t id) const;
    // All entries of a group, whenever they are sold, also those on back-order.
    std::vector<ShopItemPointer> GetShopItems(ShopItemGroupEnum group) const;
    // The entries of a group that are on sale now, for lists. Entries that are not ready for sale are left
    // out.
    std::vector<ShopItemPointer> GetShopItemListByShopGroup(ShopItemGroupEnum group) const;
    // Gives the templates of the entries that are on sale now. The field of an entry holds its template's id.
    core::TemplateList GetItemTemplateListByShopGroup(ShopItemGroupEnum group,
                                                      Field field = &ShopItem::itemTemplateId) const;
    std::vector<std::shared_ptr<LootShopItemTemplate>> GetLootShopItemTemplateListByShopGroup(
        ShopItemGroupEnum group) const;
    // The first entry in a group whose field has the value, if it is on sale now.
    ShopItemPointer GetShopItemByTemplateID(ShopItemGroupEnum group, std::int32_t value,
                                            Field field = &ShopItem::itemTemplateId) const;
    // The first entry of the template, either in one group or outside of some groups. It need not be on sale
    // now.
    ShopItemPointer GetShopItemByTemplateIdAndShopItemGroupId(std::int32_t itemTemplateId,
                                                              ShopItemGroupEnum group) const;
    ShopItemPointer GetShopItemByItemTemplateId(
        std::int32_t itemTemplateId, std::initializer_list<ShopItemGroupEnum> ignoredGroups = {}) const;
    // The entry by which a card is bought and sold alone, not in a booster.
    ShopItemPointer GetCardShopItem(std::int32_t cardTemplateId) const {
        return GetShopItemByItemTemplateId(cardTemplateId, {ShopItemGroupEnum::LOOT});
    }
    bool IsCardAvalaible(std::int32_t itemTemplateId) const;

    // For developers: lists all entries, whatever their dates.
    bool isCheatActivated = false;

    // Called by the data access when the server answers.
    void OnQuickShopResponse(QuickShopResponse& response);
    void OnQuickShopSellResponse(QuickShopSellResponse& response);

protected:
    std::shared_ptr<core::ShopManagerDal> CreateDal() override;
    double Today() const override { return PlayerDate().time; }

private:
    bool IsInTime(const ShopItem& shopItem) const;
    void ReportPurchase(const ShopItem& shopItem) const;
    void OrderFromFacebook(const ShopItem& shopItem) const;
    void OnResponse(const std::shared_ptr<InventoryChange>& change, platform::EventType event);
    void ApplyPendingResponse();

    bool mIsWaiting = false;
    std::function<void()> mPendingResponse;  // applies the answer that is held back
};

}  // namespace driftpeak::project

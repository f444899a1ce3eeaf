// What the card game's shop adds to the catalogue, and how things are bought and sold at once.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/shop/Shops.hpp"
#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project {

// What buying an entry gives. Decks, quests and battles are not for sale in this game: the price is taken,
// and nothing comes of it.
enum class ShopItemTypes : std::int32_t {
    ITEM = 1,    // so many items of the template
    BUNDLE = 2,  // the bundle for this entry; starter decks are such bundles
    DECK = 3,
    LOOT = 4,  // a booster
    QUEST = 5,
    PHANTOM_BOOSTER_BATTLE = 6,
};
inline constexpr common::EnumRow<ShopItemTypes> SHOP_ITEM_TYPES[] = {
    ENUM_ROW(ShopItemTypes, ITEM),  ENUM_ROW(ShopItemTypes, BUNDLE),
    ENUM_ROW(ShopItemTypes, DECK),  ENUM_ROW(ShopItemTypes, LOOT),
    ENUM_ROW(ShopItemTypes, QUEST), ENUM_ROW(ShopItemTypes, PHANTOM_BOOSTER_BATTLE),
};
constexpr auto EnumRows(ShopItemTypes) { return std::span(SHOP_ITEM_TYPES); }

// The ids of the catalogue's groups.
enum class ShopItemGroupEnum : std::int32_t {
    ENERGY = 1,
    UNKNOWN = 2,
    BUNDLE = 3,  // the deals
    POWER_UP = 4,
    CARD = 5,
    CURRENCY_BUNDLE = 6,
    UNUSED = 7,
    LOOT = 8,  // the boosters
    CURRENCY = 9,
    STARTER_DECK = 11,
};
inline constexpr common::EnumRow<ShopItemGroupEnum> SHOP_ITEM_GROUPS[] = {
    ENUM_ROW(ShopItemGroupEnum, ENERGY),   ENUM_ROW(ShopItemGroupEnum, UNKNOWN),
    ENUM_ROW(ShopItemGroupEnum, BUNDLE),   ENUM_ROW(ShopItemGroupEnum, POWER_UP),
    ENUM_ROW(ShopItemGroupEnum, CARD),     ENUM_ROW(ShopItemGroupEnum, CURRENCY_BUNDLE),
    ENUM_ROW(ShopItemGroupEnum, UNUSED),   ENUM_ROW(ShopItemGroupEnum, LOOT),
    ENUM_ROW(ShopItemGroupEnum, CURRENCY), ENUM_ROW(ShopItemGroupEnum, STARTER_DECK),
};
constexpr auto EnumRows(ShopItemGroupEnum) { return std::span(SHOP_ITEM_GROUPS); }

// The tabs of the shop, as servers number them. This game's shop has a menu instead.
enum class ShopTabs : std::int32_t {
    ENERGY_TAB_ID = 1,
    DECKS_TAB_ID = 2,
    BUNDLES_TAB_ID = 3,
    POWERUPS_TAB_ID = 4,
    CARDS_TAB_ID = 5,
    SPECIAL_TAB_ID = 6,
    SELL_TAB_ID = 7,
    BOOSTER_TAB_ID = 8,
};

enum class ShopItemStatusTypes : std::int32_t { NEW = 1, LIMITED = 2 };
inline constexpr common::EnumRow<ShopItemStatusTypes> SHOP_ITEM_STATUS_TYPES[] = {
    ENUM_ROW(ShopItemStatusTypes, NEW),
    ENUM_ROW(ShopItemStatusTypes, LIMITED),
};
constexpr auto EnumRows(ShopItemStatusTypes) { return std::span(SHOP_ITEM_STATUS_TYPES); }

// Gives an entry a badge for some time.
struct ShopItemToShopItemStatus : platform::Record {
    RECORD(ShopItemToShopItemStatus)
    std::int32_t id = 0;
    std::int32_t shopItemId = 0;
    ShopItemStatusTypes shopItemStatusId{};
    std::optional<platform::Date> startDate;
    std::optional<platform::Date> endDate;
};

struct ShopItem : core::ShopItem {
    RECORD(ShopItem)
    std::int32_t id = 0;
    ShopItemTypes shopItemTypeId{};
    std::int32_t quantity = 0;  // how many units one purchase gives; a buyer may ask for more
    std::int32_t friendsRequired = 0;
    std::int32_t leagueRequired = 0;
    std::int32_t visualItemTemplateId = 0;
    std::int32_t shopOrder = 0;
    std::vector<std::shared_ptr<ShopItemToShopItemStatus>> shopItemStatusList;

    // Throws if a server would refuse the record.
    void Validate() const;
};

struct SellableItem : platform::Record {
    RECORD(SellableItem)
    std::shared_ptr<Item> item;
    std::int32_t sellingQuantity = 0;
};

// Items that somebody sells, and what they want for them. Nothing in this game sends it.
struct SellItem : platform::Record {
    RECORD(SellItem)
    std::vector<std::shared_ptr<Item>> items;
    std::shared_ptr<Currency> currency;
};

// Buys the first entry of one list, and sells the first item of the other. The rest is ignored.
struct QuickShopRequest : common::AbstractRequest {
    RECORD(QuickShopRequest)
    std::vector<std::shared_ptr<ShopItem>> shopItems;
    core::CurrencyTypes currencyTypeId{};
    CONSTRAINTS(Required("shopItems"), Within("currencyTypeId", INT16_MIN, INT16_MAX))
};
struct QuickShopResponse : common::AbstractResponse {
    RECORD(QuickShopResponse)
    std::shared_ptr<InventoryChange> inventoryChange;
};
struct QuickShopSellRequest : common::AbstractRequest {
    RECORD(QuickShopSellRequest)
    std::vector<std::shared_ptr<SellableItem>> items;
    core::CurrencyTypes currencyTypeId{};
    CONSTRAINTS(Within("currencyTypeId", INT16_MIN, INT16_MAX))
};
struct QuickShopSellResponse : common::AbstractResponse {
    RECORD(QuickShopSellResponse)
    std::shared_ptr<InventoryChange> inventoryChange;
};

void RegisterShopRecords();

}  // namespace driftpeak::project

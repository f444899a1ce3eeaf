// Boosters: groups of cards, of which so many are drawn by weight.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project {

enum class LootTypes : std::int32_t { DEFAULT = 0, SHOP_ITEM = 1, QUEST = 2 };
inline constexpr common::EnumRow<LootTypes> LOOT_TYPES[] = {
    ENUM_ROW(LootTypes, DEFAULT),
    ENUM_ROW(LootTypes, SHOP_ITEM),
    ENUM_ROW(LootTypes, QUEST),
};
constexpr auto EnumRows(LootTypes) { return std::span(LOOT_TYPES); }

// No entry comes twice in one booster, so its id must be unique among all of the booster's groups.
struct LootItemTemplate : platform::Record {
    RECORD(LootItemTemplate)
    std::int32_t id = 0;
    std::int32_t itemTemplate = 0;  // the id of the template of which one item is given
    std::int32_t lootGroupId = 0;
    std::int32_t quantity = 0;
    std::int32_t weight = 0;
};
struct LootGroupTemplate : platform::Record {
    RECORD(LootGroupTemplate)
    std::int32_t lootTemplateId = 0;
    std::int32_t nbItems = 0;  // how many entries are drawn
    CardRarities groupCardRarity{};
    std::vector<std::shared_ptr<LootItemTemplate>> lootItemTemplates;
};
// Two of the fields travel with a capital letter.
struct LootTemplate : platform::Record {
    RECORD(LootTemplate)
    std::int32_t id = 0;
    LootTypes LootTypeId{};
    std::int32_t LootCategoryId = 0;
    double resourceNameId = platform::UNSET;
    std::int32_t assetId = 0;
    std::vector<std::shared_ptr<LootGroupTemplate>> lootGroups;
};
struct LootShopItemTemplate : LootTemplate {
    RECORD(LootShopItemTemplate)
    std::int32_t shopItemId = 0;  // the id of the shop's entry that sells it
    std::int32_t shopOrder = 0;
};

// What came out of a booster.
struct LootItem : platform::Record {
    RECORD(LootItem)
    std::int32_t avatarId = 0;
    std::int32_t lootTemplateId = 0;  // the id of the entry that was drawn
    LootTypes lootTypeId{};
    std::int32_t containerId = 0;
    std::shared_ptr<Item> item;

    // Throws if a server would refuse the record.
    void Validate() const;
};

struct ConsumeLootRequest : common::AbstractRequest {
    RECORD(ConsumeLootRequest)
    std::int32_t lootTemplateId = 0;
};
struct ConsumeLootResponse : common::AbstractResponse {
    RECORD(ConsumeLootResponse)
    std::vector<std::shared_ptr<LootItem>> lootItemsData;
    std::int32_t lootCategoryId = 0;
};

void RegisterLootRecords();

}  // namespace driftpeak::project

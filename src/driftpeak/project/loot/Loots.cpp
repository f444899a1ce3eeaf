/*
 * Describes the loot records to the record system, so that boosters, requests and answers can be
 * matched with their class names and fields. The descriptions share one package object, which
 * RegisterLootRecords registers.
 */
#include "driftpeak/project/loot/Loots.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using platform::Record;

static platform::RecordPackage LOOT("com.ziruvurizor.driftpeak.project.loot.amf");

// The second name is the base record, and a derived record lists only what it adds:
// LootShopItemTemplate takes id and lootGroups from LootTemplate and names just shopItemId and
// shopOrder.
DESCRIBE_RECORD(LootItemTemplate, Record, LOOT, id, itemTemplate, lootGroupId, quantity, weight)
DESCRIBE_RECORD(LootGroupTemplate, Record, LOOT, lootTemplateId, nbItems, groupCardRarity, lootItemTemplates)
DESCRIBE_RECORD(LootTemplate, Record, LOOT, id, LootTypeId, LootCategoryId, resourceNameId, assetId,
                lootGroups)
DESCRIBE_RECORD(LootShopItemTemplate, LootTemplate, LOOT, shopItemId, shopOrder)
DESCRIBE_RECORD(LootItem, Record, LOOT, avatarId, lootTemplateId, lootTypeId, containerId, item)
DESCRIBE_RECORD(ConsumeLootRequest, common::AbstractRequest, LOOT, lootTemplateId)
DESCRIBE_RECORD(ConsumeLootResponse, common::AbstractResponse, LOOT, lootItemsData, lootCategoryId)

void LootItem::Validate() const { common::Within("lootTypeId", INT16_MIN, INT16_MAX).Check(*this); }

void RegisterLootRecords() { LOOT.Register(); }

}  // namespace driftpeak::project

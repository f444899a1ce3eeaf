#include "driftpeak/project/loot/Loots.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.loot.amf." name

namespace driftpeak::project {

using platform::Record;

DESCRIBE_RECORD(LootItemTemplate, Record, ALIAS("LootItemTemplate"), id, itemTemplate, lootGroupId, quantity,
                weight)
DESCRIBE_RECORD(LootGroupTemplate, Record, ALIAS("LootGroupTemplate"), lootTemplateId, nbItems,
                groupCardRarity, lootItemTemplates)
DESCRIBE_RECORD(LootTemplate, Record, ALIAS("LootTemplate"), id, LootTypeId, LootCategoryId, resourceNameId,
                assetId, lootGroups)
DESCRIBE_RECORD(LootShopItemTemplate, LootTemplate, ALIAS("LootShopItemTemplate"), shopItemId, shopOrder)
DESCRIBE_RECORD(LootItem, Record, ALIAS("LootItem"), avatarId, lootTemplateId, lootTypeId, containerId, item)
DESCRIBE_RECORD(ConsumeLootRequest, common::AbstractRequest, ALIAS("ConsumeLootRequest"), lootTemplateId)
DESCRIBE_RECORD(ConsumeLootResponse, common::AbstractResponse, ALIAS("ConsumeLootResponse"), lootItemsData,
                lootCategoryId)

void RegisterLootRecords() {
    platform::RecordRegistry::Add<LootItemTemplate, LootGroupTemplate, LootTemplate, LootShopItemTemplate,
                                  LootItem, ConsumeLootRequest, ConsumeLootResponse>();
}

}  // namespace driftpeak::project

#include "driftpeak/core/inventory/Items.hpp"

#include <algorithm>

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.inventory.amf." name

namespace driftpeak::core {

using platform::Record;

DESCRIBE_RECORD(ItemParameter, Record, ALIAS("ItemParameter"))
DESCRIBE_RECORD(ItemTemplateParameter, Record, ALIAS("ItemTemplateParameter"))
DESCRIBE_RECORD(Item, Record, ALIAS("Item"), id, itemTemplateId, avatarId, containerId, quantity, posX, posY,
                posZ, rotX, rotY, rotZ, pickable, tradable, scaleX, scaleY, scaleZ, depth, layerId, contextId,
                itemParameter, buyCostCurrencyTypeId, buyCost, color)
DESCRIBE_RECORD(ItemTemplate, Record, ALIAS("ItemTemplate"), id, itemTypeId, containerTypeId, resourceNameId,
                resourceDescriptionId, maxContainerItemCount, relativeVolume, sizeX, sizeY, sizeZ, pickable,
                dropable, movable, maxStackSize, splittable, trashable, sellable, tradable, layerId,
                categoryId, color, itemTemplateParameter)
DESCRIBE_RECORD(ConsumableTemplate, ItemTemplate, ALIAS("ConsumableTemplate"), maxChargeCount,
                consumableTypeId)
DESCRIBE_RECORD(Consumable, Item, ALIAS("Consumable"), chargeCount)
DESCRIBE_RECORD(CurrencyTemplate, ItemTemplate, ALIAS("CurrencyTemplate"), base, realWorldCurrency,
                currencyTypeId)
DESCRIBE_RECORD(Currency, Item, ALIAS("Currency"))
DESCRIBE_RECORD(ItemTemplateConversion, Record, ALIAS("ItemTemplateConversion"), id, itemTemplateId,
                currencyTypeId, cost, value)

std::int32_t AddQuantity(std::int32_t quantity, std::int32_t change) {
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(std::int64_t{quantity} + change, 0, INT32_MAX));
}

void RegisterInventoryRecords() {
    platform::RecordRegistry::Add<ItemParameter, ItemTemplateParameter, Item, ItemTemplate,
                                  ConsumableTemplate, Consumable, CurrencyTemplate, Currency,
                                  ItemTemplateConversion>();
}

}  // namespace driftpeak::core

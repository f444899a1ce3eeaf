/*
 * Describes the item records for the record system and holds the arithmetic for quantities. Each
 * description names the record's parent and package, then the fields that the record adds itself;
 * inherited fields stand with the parent. Consumable thus lists chargeCount alone, and quantity
 * comes from Item.
 */
#include "driftpeak/core/inventory/Items.hpp"

#include <algorithm>

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

static platform::RecordPackage INVENTORY("com.ziruvurizor.driftpeak.core.inventory.amf");

DESCRIBE_RECORD(ItemParameter, Record, INVENTORY)
DESCRIBE_RECORD(ItemTemplateParameter, Record, INVENTORY)
DESCRIBE_RECORD(Item, Record, INVENTORY, id, itemTemplateId, avatarId, containerId, quantity, posX, posY,
                posZ, rotX, rotY, rotZ, pickable, tradable, scaleX, scaleY, scaleZ, depth, layerId, contextId,
                itemParameter, buyCostCurrencyTypeId, buyCost, color)
DESCRIBE_RECORD(ItemTemplate, Record, INVENTORY, id, itemTypeId, containerTypeId, resourceNameId,
                resourceDescriptionId, maxContainerItemCount, relativeVolume, sizeX, sizeY, sizeZ, pickable,
                dropable, movable, maxStackSize, splittable, trashable, sellable, tradable, layerId,
                categoryId, color, itemTemplateParameter)
DESCRIBE_RECORD(ConsumableTemplate, ItemTemplate, INVENTORY, maxChargeCount, consumableTypeId)
DESCRIBE_RECORD(Consumable, Item, INVENTORY, chargeCount)
DESCRIBE_RECORD(CurrencyTemplate, ItemTemplate, INVENTORY, base, realWorldCurrency, currencyTypeId)
DESCRIBE_RECORD(Currency, Item, INVENTORY)
DESCRIBE_RECORD(ItemTemplateConversion, Record, INVENTORY, id, itemTemplateId, currencyTypeId, cost, value)

std::int32_t AddQuantity(std::int32_t quantity, std::int32_t change) {
    // The sum is taken in 64 bits, as it could overflow 32 before the clamp sees it. 2147483647
    // with a change of 1 stays 2147483647, and 5 with a change of -8 gives 0.
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(std::int64_t{quantity} + change, 0, INT32_MAX));
}

void RegisterInventoryRecords() { INVENTORY.Register(); }

}  // namespace driftpeak::core

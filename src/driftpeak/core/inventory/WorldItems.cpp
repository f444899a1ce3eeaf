/*
 * Describes the records of areas, tiles, zones, objects, harvestables and wearables, which build
 * on the item records, and registers them through a package object of its own. Most come in pairs:
 * a template derived from ItemTemplate, and the thing itself derived from Item.
 */
#include "driftpeak/core/inventory/WorldItems.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

// Being static, this object is separate from the one of the same name and package string in
// Items.cpp. Registering one does not register the other, so both register functions are needed.
static platform::RecordPackage INVENTORY("com.ziruvurizor.driftpeak.core.inventory.amf");

// Area repeats the tileset and spawn fields because it derives from Item and inherits nothing from
// AreaTemplate. Tile and InteractiveObject list no fields, as they add none to Item.
DESCRIBE_RECORD(AreaTemplate, ItemTemplate, INVENTORY, tileBoundX, tileBoundY, tileSizeX, tileSizeY, tileset,
                areaTypeId, spawnX, spawnY, spawnZ, spawnSizeX, spawnSizeY, spawnSizeZ, maxAvatarCount)
DESCRIBE_RECORD(Area, Item, INVENTORY, tileset, spawnX, spawnY, spawnZ, spawnSizeX, spawnSizeY, spawnSizeZ,
                maxAvatarCount)
DESCRIBE_RECORD(TileTemplate, ItemTemplate, INVENTORY, brightness, slope, collision, hFlip, offset,
                tileTypeId)
DESCRIBE_RECORD(Tile, Item, INVENTORY)
DESCRIBE_RECORD(ActionZoneTemplate, ItemTemplate, INVENTORY, actionZoneTypeId)
DESCRIBE_RECORD(ActionZone, Item, INVENTORY, active, sizeX, sizeY, sizeZ, scriptId)
DESCRIBE_RECORD(InteractiveObjectTemplate, ItemTemplate, INVENTORY, slotCount, maxSlotQueueCount,
                maxGlobalQueueCount, delay, runtime, interactiveObjectTypeId)
DESCRIBE_RECORD(InteractiveObject, Item, INVENTORY)
DESCRIBE_RECORD(HarvestableTemplate, ItemTemplate, INVENTORY, timeToGrow, timeToLive, timeToDecay,
                growPhaseCount, livePhaseCount, decayPhaseCount, harvestableTypeId, resultItemTemplateId,
                baseQuantity)
DESCRIBE_RECORD(Harvestable, Item, INVENTORY, harvestablePhaseId, phaseStartDate)
DESCRIBE_RECORD(WearableTemplate, ItemTemplate, INVENTORY, wearableTypeId)
DESCRIBE_RECORD(Wearable, Item, INVENTORY, slotId)
DESCRIBE_RECORD(SlotToWearableType, Record, INVENTORY, id, wearableTypeId, slotId)
DESCRIBE_RECORD(MorphologyToSlot, Record, INVENTORY, id, morphologyId, slotId)
DESCRIBE_RECORD(ItemConversion, Record, INVENTORY, id, itemId, currencyTypeId, cost, value)

void RegisterWorldItemRecords() { INVENTORY.Register(); }

}  // namespace driftpeak::core

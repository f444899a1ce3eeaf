/*
 * Describes this game's variants of the world item records and gathers them in one package. Each
 * description names the record, the core record it extends, the package and the field that it
 * adds.
 */
#include "driftpeak/project/inventory/WorldItems.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

// Stands above the descriptions because each of them refers to it.
static platform::RecordPackage INVENTORY("com.ziruvurizor.driftpeak.project.inventory.amf");

// A field added to one of these structs in the header belongs in its line here, too. Fields of the
// core record aren't repeated, as the base is named.
DESCRIBE_RECORD(AreaTemplate, core::AreaTemplate, INVENTORY, projectSpecific)
DESCRIBE_RECORD(Area, core::Area, INVENTORY, projectSpecific)
DESCRIBE_RECORD(TileTemplate, core::TileTemplate, INVENTORY, projectSpecific)
DESCRIBE_RECORD(Tile, core::Tile, INVENTORY, projectSpecific)
DESCRIBE_RECORD(ActionZoneTemplate, core::ActionZoneTemplate, INVENTORY, projectSpecific)
DESCRIBE_RECORD(ActionZone, core::ActionZone, INVENTORY, projectSpecific)
DESCRIBE_RECORD(InteractiveObjectTemplate, core::InteractiveObjectTemplate, INVENTORY, projectSpecific)
DESCRIBE_RECORD(InteractiveObject, core::InteractiveObject, INVENTORY, projectSpecific)
DESCRIBE_RECORD(HarvestableTemplate, core::HarvestableTemplate, INVENTORY, projectSpecific)
DESCRIBE_RECORD(Harvestable, core::Harvestable, INVENTORY, projectSpecific)
DESCRIBE_RECORD(WearableTemplate, core::WearableTemplate, INVENTORY, projectSpecific)
DESCRIBE_RECORD(Wearable, core::Wearable, INVENTORY, projectSpecific)
DESCRIBE_RECORD(ItemParameter, core::ItemParameter, INVENTORY, projectSpecific)
DESCRIBE_RECORD(ItemTemplateParameter, core::ItemTemplateParameter, INVENTORY, projectSpecific)

void RegisterWorldItemRecords() { INVENTORY.Register(); }

}  // namespace driftpeak::project

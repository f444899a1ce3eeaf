/*
 * Describes the structs of InventoryMessages.hpp field by field and gathers the descriptions in
 * one record package. RegisterInventoryMessages then registers that package as a whole. The field
 * lists are kept by hand, so a field added to a struct has to be added here as well.
 */
#include "driftpeak/core/inventory/InventoryMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

// Static, so other files can reach the package only through RegisterInventoryMessages. It stands
// above the descriptions because each of them names it.
static platform::RecordPackage INVENTORY("com.ziruvurizor.driftpeak.core.inventory.amf");

// After the struct come its base, the package and then the struct's own fields in the order of
// their declaration. Fields of the base aren't repeated here.
DESCRIBE_RECORD(GetItemsRequest, AbstractRequest, INVENTORY, avatarId, containerId)
DESCRIBE_RECORD(GetItemsResponse, AbstractResponse, INVENTORY, avatarId, containerId, items)
DESCRIBE_RECORD(ConsumeItemRequest, AbstractRequest, INVENTORY, itemId, chargeCount)
DESCRIBE_RECORD(ConsumeItemResponse, AbstractResponse, INVENTORY, itemId, itemChargeCount)
DESCRIBE_RECORD(TrashItemRequest, AbstractRequest, INVENTORY, itemId, quantity)
DESCRIBE_RECORD(TrashItemResponse, AbstractResponse, INVENTORY, itemId)
DESCRIBE_RECORD(SplitItemRequest, AbstractRequest, INVENTORY, avatarId, itemId, quantity, containerId, x, y,
                z)
DESCRIBE_RECORD(SplitItemResponse, AbstractResponse, INVENTORY, sourceItemId, sourceItemQuantity, newItem)
DESCRIBE_RECORD(StackItemRequest, AbstractRequest, INVENTORY, avatarId, itemIdFrom, itemIdTo, quantity)
DESCRIBE_RECORD(StackItemResponse, AbstractResponse, INVENTORY, sourceItemId, sourceItemQuantity,
                destinationItemId, destinationItemQuantity)
DESCRIBE_RECORD(MoveItemRequest, AbstractRequest, INVENTORY, itemId, containerIdTo, x, y, z, rotationX,
                rotationY, rotationZ)
DESCRIBE_RECORD(MoveItemResponse, AbstractResponse, INVENTORY, item)
DESCRIBE_RECORD(EquipItemRequest, AbstractRequest, INVENTORY, itemId, slotId, x, y, z, rotationX, rotationY,
                rotationZ)
DESCRIBE_RECORD(EquipItemResponse, AbstractResponse, INVENTORY, item)
DESCRIBE_RECORD(UnequipItemRequest, AbstractRequest, INVENTORY, itemId, containerId, x, y, z, rotationX,
                rotationY, rotationZ)
DESCRIBE_RECORD(UnequipItemResponse, AbstractResponse, INVENTORY, item)

void RegisterInventoryMessages() { INVENTORY.Register(); }

}  // namespace driftpeak::core

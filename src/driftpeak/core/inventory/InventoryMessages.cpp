#include "driftpeak/core/inventory/InventoryMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.inventory.amf." name

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

DESCRIBE_RECORD(GetItemsRequest, AbstractRequest, ALIAS("GetItemsRequest"), avatarId, containerId)
DESCRIBE_RECORD(GetItemsResponse, AbstractResponse, ALIAS("GetItemsResponse"), avatarId, containerId, items)
DESCRIBE_RECORD(ConsumeItemRequest, AbstractRequest, ALIAS("ConsumeItemRequest"), itemId, chargeCount)
DESCRIBE_RECORD(ConsumeItemResponse, AbstractResponse, ALIAS("ConsumeItemResponse"), itemId, itemChargeCount)
DESCRIBE_RECORD(TrashItemRequest, AbstractRequest, ALIAS("TrashItemRequest"), itemId, quantity)
DESCRIBE_RECORD(TrashItemResponse, AbstractResponse, ALIAS("TrashItemResponse"), itemId)
DESCRIBE_RECORD(SplitItemRequest, AbstractRequest, ALIAS("SplitItemRequest"), avatarId, itemId, quantity,
                containerId, x, y, z)
DESCRIBE_RECORD(SplitItemResponse, AbstractResponse, ALIAS("SplitItemResponse"), sourceItemId,
                sourceItemQuantity, newItem)
DESCRIBE_RECORD(StackItemRequest, AbstractRequest, ALIAS("StackItemRequest"), avatarId, itemIdFrom, itemIdTo,
                quantity)
DESCRIBE_RECORD(StackItemResponse, AbstractResponse, ALIAS("StackItemResponse"), sourceItemId,
                sourceItemQuantity, destinationItemId, destinationItemQuantity)
DESCRIBE_RECORD(MoveItemRequest, AbstractRequest, ALIAS("MoveItemRequest"), itemId, containerIdTo, x, y, z,
                rotationX, rotationY, rotationZ)
DESCRIBE_RECORD(MoveItemResponse, AbstractResponse, ALIAS("MoveItemResponse"), item)

void RegisterInventoryMessages() {
    platform::RecordRegistry::Add<GetItemsRequest, GetItemsResponse, ConsumeItemRequest, ConsumeItemResponse,
                                  TrashItemRequest, TrashItemResponse, SplitItemRequest, SplitItemResponse,
                                  StackItemRequest, StackItemResponse, MoveItemRequest, MoveItemResponse>();
}

}  // namespace driftpeak::core

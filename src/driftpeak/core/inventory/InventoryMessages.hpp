// What the inventory asks of the server, and what it hears.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/inventory/WorldItems.hpp"

namespace driftpeak::core {

// Asks for the content of a container, or for all items of the avatar if the container is 0.
struct GetItemsRequest : common::AbstractRequest {
    // The macro is given the struct's own name, which must also match a DESCRIBE_RECORD entry in
    // InventoryMessages.cpp.
    RECORD(GetItemsRequest)
    std::int32_t avatarId = 0;
    std::int32_t containerId = 0;
};
// Says by itself whose items and which container's it holds, so it can be handled without keeping
// the request.
struct GetItemsResponse : common::AbstractResponse {
    RECORD(GetItemsResponse)
    std::int32_t avatarId = 0;
    std::int32_t containerId = 0;
    std::vector<std::shared_ptr<Item>> items;
};

struct ConsumeItemRequest : common::AbstractRequest {
    RECORD(ConsumeItemRequest)
    std::int32_t itemId = 0;
    std::int32_t chargeCount = 0;
};
struct ConsumeItemResponse : common::AbstractResponse {
    RECORD(ConsumeItemResponse)
    std::int32_t itemId = 0;
    std::int32_t itemChargeCount = 0;
};

struct TrashItemRequest : common::AbstractRequest {
    RECORD(TrashItemRequest)
    std::int32_t itemId = 0;
    std::int32_t quantity = 0;
};
// Names only the item. Unlike the answers to a split or a stack, it has no quantity, so the
// receiver can't read from it how many are left.
struct TrashItemResponse : common::AbstractResponse {
    RECORD(TrashItemResponse)
    std::int32_t itemId = 0;
};

struct SplitItemRequest : common::AbstractRequest {
    RECORD(SplitItemRequest)
    std::int32_t avatarId = 0;
    std::int32_t itemId = 0;
    std::int32_t quantity = 0;
    std::int32_t containerId = 0;
    // The position is in whole numbers here but in doubles in MoveItemRequest. A fraction
    // converted to these fields is cut off: 2.7 becomes 2.
    std::int32_t x = 0;
    std::int32_t y = 0;
    std::int32_t z = 0;
};
// Covers both sides of the split: the source with its quantity, and the new item as a full record,
// since the client has no earlier copy of it to update.
struct SplitItemResponse : common::AbstractResponse {
    RECORD(SplitItemResponse)
    std::int32_t sourceItemId = 0;
    std::int32_t sourceItemQuantity = 0;
    std::shared_ptr<Item> newItem;
};

struct StackItemRequest : common::AbstractRequest {
    RECORD(StackItemRequest)
    std::int32_t avatarId = 0;
    std::int32_t itemIdFrom = 0;
    std::int32_t itemIdTo = 0;
    std::int32_t quantity = 0;
};
// Gives a quantity for both items, so the receiver can take over the two numbers without
// calculating them from the request.
struct StackItemResponse : common::AbstractResponse {
    RECORD(StackItemResponse)
    std::int32_t sourceItemId = 0;
    std::int32_t sourceItemQuantity = 0;
    std::int32_t destinationItemId = 0;
    std::int32_t destinationItemQuantity = 0;
};

struct MoveItemRequest : common::AbstractRequest {
    RECORD(MoveItemRequest)
    std::int32_t itemId = 0;
    std::int32_t containerIdTo = 0;
    double x = 0;
    double y = 0;
    double z = 0;
    // The position starts at 0 but the rotation starts as UNSET, so a rotation nobody gave isn't
    // sent as a chosen angle. InventoryManager::MoveItem takes only a rotationZ.
    double rotationX = platform::UNSET;
    double rotationY = platform::UNSET;
    double rotationZ = platform::UNSET;
};
struct MoveItemResponse : common::AbstractResponse {
    RECORD(MoveItemResponse)
    std::shared_ptr<Item> item;
};

// An avatar puts something on, or takes it off.
struct EquipItemRequest : common::AbstractRequest {
    RECORD(EquipItemRequest)
    std::int32_t itemId = 0;
    // The empty braces give the value 0, which is Slots::NONE, until a slot is assigned.
    Slots slotId{};
    // Here the position starts as UNSET too, unlike in MoveItemRequest, where an untouched
    // position means the point 0, 0, 0.
    double x = platform::UNSET;
    double y = platform::UNSET;
    double z = platform::UNSET;
    double rotationX = platform::UNSET;
    double rotationY = platform::UNSET;
    double rotationZ = platform::UNSET;
};
struct EquipItemResponse : common::AbstractResponse {
    RECORD(EquipItemResponse)
    std::shared_ptr<Wearable> item;
};
struct UnequipItemRequest : common::AbstractRequest {
    RECORD(UnequipItemRequest)
    std::int32_t itemId = 0;
    std::int32_t containerId = 0;
    double x = platform::UNSET;
    double y = platform::UNSET;
    double z = platform::UNSET;
    double rotationX = platform::UNSET;
    double rotationY = platform::UNSET;
    double rotationZ = platform::UNSET;
};
struct UnequipItemResponse : common::AbstractResponse {
    RECORD(UnequipItemResponse)
    std::shared_ptr<Wearable> item;
};

// The way for other files to register the messages, because the package itself is private to
// InventoryMessages.cpp.
void RegisterInventoryMessages();

}  // namespace driftpeak::core

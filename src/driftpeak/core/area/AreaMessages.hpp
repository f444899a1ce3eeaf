// What the area manager asks of the server, and what it hears.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/inventory/WorldItems.hpp"

namespace driftpeak::core {

// An avatar has come into an area, at a position in it.
struct AreaJoinedResponse : common::AbstractResponse {
    RECORD(AreaJoinedResponse)
    std::int32_t areaId = 0;
    double roomId = platform::UNSET;
    double positionX = platform::UNSET;
    double positionY = platform::UNSET;
    double positionZ = platform::UNSET;
};
struct JoinAreaRequest : common::AbstractRequest {
    RECORD(JoinAreaRequest)
    std::int32_t areaId = 0;
    double positionX = platform::UNSET;
    double positionY = platform::UNSET;
    double positionZ = platform::UNSET;
};
struct JoinAreaResponse : AreaJoinedResponse {
    RECORD(JoinAreaResponse)
};
// Joins the area in which an avatar is.
struct JoinAreaByAvatarRequest : common::AbstractRequest {
    RECORD(JoinAreaByAvatarRequest)
    std::int32_t avatarId = 0;
};
struct JoinAreaByAvatarResponse : AreaJoinedResponse {
    RECORD(JoinAreaByAvatarResponse)
};
struct LeaveAreaRequest : common::AbstractRequest {
    RECORD(LeaveAreaRequest)
};
struct LeaveAreaResponse : common::AbstractResponse {
    RECORD(LeaveAreaResponse)
    std::int32_t areaId = 0;
};

struct AddAreaRequest : common::AbstractRequest {
    RECORD(AddAreaRequest)
    std::int32_t containerId = 0;
    std::int32_t itemTemplateId = 0;
};
struct AddAreaResponse : common::AbstractResponse {
    RECORD(AddAreaResponse)
    std::shared_ptr<Area> area;
};

// Puts an item of the inventory into the area, and takes one out of it. The server keeps no rotations.
struct DropItemRequest : common::AbstractRequest {
    RECORD(DropItemRequest)
    std::int32_t itemId = 0;
    double x = platform::UNSET;
    double y = platform::UNSET;
    double z = platform::UNSET;
    double rotationX = platform::UNSET;
    double rotationY = platform::UNSET;
    double rotationZ = platform::UNSET;
};
struct DropItemResponse : common::AbstractResponse {
    RECORD(DropItemResponse)
    std::shared_ptr<Item> item;
};
struct PickupItemRequest : common::AbstractRequest {
    RECORD(PickupItemRequest)
    std::int32_t itemId = 0;
    std::int32_t containerId = 0;
    double x = platform::UNSET;
    double y = platform::UNSET;
    double z = platform::UNSET;
    double rotationX = platform::UNSET;
    double rotationY = platform::UNSET;
    double rotationZ = platform::UNSET;
};
struct PickupItemResponse : common::AbstractResponse {
    RECORD(PickupItemResponse)
    std::shared_ptr<Item> item;
};

// Asks for the area itself, for all that is in it, or for what may change there.
struct GetPartialAreaRequest : common::AbstractRequest {
    RECORD(GetPartialAreaRequest)
    std::int32_t areaId = 0;
};
struct GetPartialAreaResponse : common::AbstractResponse {
    RECORD(GetPartialAreaResponse)
    std::shared_ptr<Area> area;
};
struct GetCompleteAreaRequest : common::AbstractRequest {
    RECORD(GetCompleteAreaRequest)
    std::int32_t areaId = 0;
};
struct GetCompleteAreaResponse : common::AbstractResponse {
    RECORD(GetCompleteAreaResponse)
    std::shared_ptr<Area> area;
    std::vector<std::shared_ptr<Item>> items;
};
struct GetDynamicAreaItemsRequest : common::AbstractRequest {
    RECORD(GetDynamicAreaItemsRequest)
    std::int32_t areaId = 0;
};
struct GetDynamicAreaItemsResponse : common::AbstractResponse {
    RECORD(GetDynamicAreaItemsResponse)
    std::shared_ptr<Area> area;
    std::vector<std::shared_ptr<Item>> items;
};

struct StartEditRequest : common::AbstractRequest {
    RECORD(StartEditRequest)
    std::int32_t areaId = 0;
};
struct StartEditResponse : common::AbstractResponse {
    RECORD(StartEditResponse)
};
struct StopEditRequest : common::AbstractRequest {
    RECORD(StopEditRequest)
    std::int32_t areaId = 0;
};
struct StopEditResponse : common::AbstractResponse {
    RECORD(StopEditResponse)
};

// Where an edited item goes.
struct MoveItem : platform::Record {
    RECORD(MoveItem)
    std::int32_t itemId = 0;
    std::int32_t containerIdTo = 0;  // the area, or the inventory of whoever owns what was taken out of it
    double x = platform::UNSET;
    double y = platform::UNSET;
    double z = platform::UNSET;
    double rotationX = platform::UNSET;
    double rotationY = platform::UNSET;
    double rotationZ = platform::UNSET;
};
struct MoveItemsRequest : common::AbstractRequest {
    RECORD(MoveItemsRequest)
    std::int32_t areaId = 0;
    std::vector<std::shared_ptr<MoveItem>> items;
    CONSTRAINTS(Required("items"))
};
struct MoveItemsResponse : common::AbstractResponse {
    RECORD(MoveItemsResponse)
};
// Replaces all tiles of an area.
struct UpdateTilesetRequest : common::AbstractRequest {
    RECORD(UpdateTilesetRequest)
    std::int32_t areaId = 0;
    platform::ByteArray tileset;
};
struct UpdateTilesetResponse : common::AbstractResponse {
    RECORD(UpdateTilesetResponse)
};

void RegisterAreaMessages();

}  // namespace driftpeak::core

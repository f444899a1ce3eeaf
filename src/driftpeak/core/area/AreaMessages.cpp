/*
 * Describes the area messages to the record system: for each, the type it extends, the package it
 * belongs to and the fields it adds. The descriptions that name a package share `AREA`, and
 * `RegisterAreaMessages` registers that one package for all of them.
 */
#include "driftpeak/core/area/AreaMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

// Stands above the descriptions because they name it. It is static, so other files reach it only
// through `RegisterAreaMessages`.
static platform::RecordPackage AREA("com.ziruvurizor.driftpeak.core.area.amf");

// Belongs to no package, as it is only the common base of the two join answers. They add no
// fields, so their descriptions list none: area, room and position are described here once. A
// field added to a struct in the header has to be added to its list here as well. `MoveItem`
// extends the plain record, not a request, because it travels inside the `items` of
// `MoveItemsRequest`.
DESCRIBE_RECORD(AreaJoinedResponse, AbstractResponse, platform::UNNAMED, areaId, roomId, positionX, positionY,
                positionZ)
DESCRIBE_RECORD(JoinAreaRequest, AbstractRequest, AREA, areaId, positionX, positionY, positionZ)
DESCRIBE_RECORD(JoinAreaResponse, AreaJoinedResponse, AREA)
DESCRIBE_RECORD(JoinAreaByAvatarRequest, AbstractRequest, AREA, avatarId)
DESCRIBE_RECORD(JoinAreaByAvatarResponse, AreaJoinedResponse, AREA)
DESCRIBE_RECORD(LeaveAreaRequest, AbstractRequest, AREA)
DESCRIBE_RECORD(LeaveAreaResponse, AbstractResponse, AREA, areaId)
DESCRIBE_RECORD(AddAreaRequest, AbstractRequest, AREA, containerId, itemTemplateId)
DESCRIBE_RECORD(AddAreaResponse, AbstractResponse, AREA, area)
DESCRIBE_RECORD(DropItemRequest, AbstractRequest, AREA, itemId, x, y, z, rotationX, rotationY, rotationZ)
DESCRIBE_RECORD(DropItemResponse, AbstractResponse, AREA, item)
DESCRIBE_RECORD(PickupItemRequest, AbstractRequest, AREA, itemId, containerId, x, y, z, rotationX, rotationY,
                rotationZ)
DESCRIBE_RECORD(PickupItemResponse, AbstractResponse, AREA, item)
DESCRIBE_RECORD(GetPartialAreaRequest, AbstractRequest, AREA, areaId)
DESCRIBE_RECORD(GetPartialAreaResponse, AbstractResponse, AREA, area)
DESCRIBE_RECORD(GetCompleteAreaRequest, AbstractRequest, AREA, areaId)
DESCRIBE_RECORD(GetCompleteAreaResponse, AbstractResponse, AREA, area, items)
DESCRIBE_RECORD(GetDynamicAreaItemsRequest, AbstractRequest, AREA, areaId)
DESCRIBE_RECORD(GetDynamicAreaItemsResponse, AbstractResponse, AREA, area, items)
DESCRIBE_RECORD(StartEditRequest, AbstractRequest, AREA, areaId)
DESCRIBE_RECORD(StartEditResponse, AbstractResponse, AREA)
DESCRIBE_RECORD(StopEditRequest, AbstractRequest, AREA, areaId)
DESCRIBE_RECORD(StopEditResponse, AbstractResponse, AREA)
DESCRIBE_RECORD(MoveItem, platform::Record, AREA, itemId, containerIdTo, x, y, z, rotationX, rotationY,
                rotationZ)
DESCRIBE_RECORD(MoveItemsRequest, AbstractRequest, AREA, areaId, items)
DESCRIBE_RECORD(MoveItemsResponse, AbstractResponse, AREA)
DESCRIBE_RECORD(UpdateTilesetRequest, AbstractRequest, AREA, areaId, tileset)
DESCRIBE_RECORD(UpdateTilesetResponse, AbstractResponse, AREA)

void RegisterAreaMessages() { AREA.Register(); }

}  // namespace driftpeak::core

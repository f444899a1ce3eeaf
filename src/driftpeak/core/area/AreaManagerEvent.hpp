// What came of an operation on areas.
#pragma once

#include <optional>

#include "driftpeak/core/area/AreaActionList.hpp"
#include "tovraToolKit/math/Point3D.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class AreaManagerEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType START_EDITION = "START_EDITION";
    static constexpr platform::EventType STOP_EDITION = "STOP_EDITION";
    static constexpr platform::EventType SAVE_ALL = "SAVE_ALL:";
    static constexpr platform::EventType ENTER_AREA = "ENTER_AREA";
    static constexpr platform::EventType ENTER_AVATAR_AREA = "ENTER_AVATAR_AREA";
    static constexpr platform::EventType LEAVE_AREA = "LEAVE_AREA";
    static constexpr platform::EventType ADD_AREA = "ADD_AREA";
    static constexpr platform::EventType GET_PARTIAL_AREA = "GET_PARTIAL_AREA";
    static constexpr platform::EventType GET_COMPLETE_AREA = "GET_COMPLETE_AREA";
    static constexpr platform::EventType GET_DYNAMIC_AREA_ITEM = "GET_DYNAMIC_AREA_ITEM";
    static constexpr platform::EventType UPDATE_TILESET = "UPDATE_TILESET";
    static constexpr platform::EventType DROP_ITEM = "DROP_ITEM";
    static constexpr platform::EventType PICKUP_ITEM = "PICKUP_ITEM";
    // Told when the server refuses the moves of a save.
    static constexpr platform::EventType MOVE_ITEM = "MOVE_ITEM";

    using GenericEvent::GenericEvent;

    std::int32_t areaId = -1;
    std::vector<std::shared_ptr<Item>> itemList;  // the item for which an operation was refused
    AreaActionList::Actions actionList;           // what a save was about
    std::optional<tovra::Point3D> spawnPosition;  // where to appear in the area of another avatar
};

}  // namespace driftpeak::core

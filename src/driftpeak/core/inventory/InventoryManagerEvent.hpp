// What came of an operation on items.
#pragma once

#include "driftpeak/core/avatar/Avatar.hpp"
#include "driftpeak/core/inventory/Items.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

// One class serves all inventory operations, so the event type tells which payload fields to
// expect. InventoryManager::DispatchInventoryEvent defaults the item and the avatar to null and
// the list to empty, so a listener must check before it uses them, above all on failure.
class InventoryManagerEvent : public util::GenericEvent {
public:
    // Listen by constant, not by spelled text, because the text doesn't follow from the name:
    // EVENT_ON_ITEM_CONSUMED is "Event OnConsumeItem".
    static constexpr platform::EventType EVENT_ON_AVATAR_REGISTERED = "Event_OnAvatarRegistered";
    static constexpr platform::EventType EVENT_ON_GET_ITEMS = "Event OnGetItems";
    static constexpr platform::EventType EVENT_ON_ITEM_MOVED = "Event OnItemMoved";
    static constexpr platform::EventType EVENT_ON_ITEM_SPLITTED = "Event OnItemSplitted";
    static constexpr platform::EventType EVENT_ON_ITEM_STACKED = "Event OnItemStacked";
    static constexpr platform::EventType EVENT_ON_ITEM_EQUIPED = "Event OnItemEquiped";
    static constexpr platform::EventType EVENT_ON_ITEM_UNEQUIPED = "Event OnItemunEquiped";
    static constexpr platform::EventType EVENT_ON_ITEM_DELETED = "Event OnItemDeleted";
    static constexpr platform::EventType EVENT_ON_ITEM_CONSUMED = "Event OnConsumeItem";

    using GenericEvent::GenericEvent;

    std::shared_ptr<Item> eventItem;
    std::vector<std::shared_ptr<Item>> itemList;
    std::shared_ptr<Avatar> avatarAMF;

protected:
    // The server's own codes all mean failure.
    bool IsSuccess(std::int32_t code) const override { return code == CODE_SUCCESS; }
};

}  // namespace driftpeak::core

/*
 * Connects the server's inventory answers to the manager: building the object hands eight of the
 * manager's response methods to the base class.
 */
#include "driftpeak/core/inventory/InventoryManagerDal.hpp"

#include "driftpeak/core/inventory/InventoryManager.hpp"

namespace driftpeak::core {

InventoryManagerDal::InventoryManagerDal(InventoryManager& manager) {
    // OnGetItemsResponse is virtual, so a call through its pointer reaches a derived manager's
    // override.
    Receive(manager, &InventoryManager::OnConsumeItemResponse, &InventoryManager::OnGetItemsResponse,
            &InventoryManager::OnMoveItemResponse, &InventoryManager::OnSplitItemResponse,
            &InventoryManager::OnStackItemResponse, &InventoryManager::OnTrashItemResponse,
            &InventoryManager::OnEquipItemResponse, &InventoryManager::OnUnequipItemResponse);
}

}  // namespace driftpeak::core

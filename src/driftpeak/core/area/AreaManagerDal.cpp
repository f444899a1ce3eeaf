/*
 * Ties the server's answers about areas to the methods of the manager that handle them.
 */
#include "driftpeak/core/area/AreaManagerDal.hpp"

#include "driftpeak/core/area/AreaManager.hpp"

namespace driftpeak::core {

// `OnUpdateTilesetResponse` is virtual in the manager, so the pointer given here reaches the
// override of a subclass. The other handlers are not virtual.
AreaManagerDal::AreaManagerDal(AreaManager& manager) {
    Receive(manager, &AreaManager::OnAddAreaResponse, &AreaManager::OnDropItemResponse,
            &AreaManager::OnGetCompleteAreaResponse, &AreaManager::OnGetDynamicAreaItemsResponse,
            &AreaManager::OnGetPartialAreaResponse, &AreaManager::OnJoinAreaByAvatarResponse,
            &AreaManager::OnJoinAreaResponse, &AreaManager::OnLeaveAreaResponse,
            &AreaManager::OnMoveItemsResponse, &AreaManager::OnPickupItemResponse,
            &AreaManager::OnStartEditResponse, &AreaManager::OnStopEditResponse,
            &AreaManager::OnUpdateTilesetResponse);
}

}  // namespace driftpeak::core

/*
 * Connects the server's mix answer to CraftingManager::OnMixResponse, which needs the manager's
 * full definition here.
 */
#include "driftpeak/core/crafting/CraftingManagerDal.hpp"

#include "driftpeak/core/crafting/CraftingManager.hpp"

namespace driftpeak::core {

CraftingManagerDal::CraftingManagerDal(CraftingManager& manager) {
    Receive(manager, &CraftingManager::OnMixResponse);
}

}  // namespace driftpeak::core

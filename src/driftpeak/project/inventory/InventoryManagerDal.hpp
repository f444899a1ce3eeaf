// The game inventory's way to the server, and the variant that the game plays with: it answers on the device,
// as the server would, within the request. Only what concerns other players goes to the server.
#pragma once

#include "driftpeak/core/inventory/InventoryManagerDal.hpp"
#include "driftpeak/core/inventory/InventoryMessages.hpp"
#include "driftpeak/project/inventory/DeckMessages.hpp"
#include "driftpeak/project/inventory/InventoryCacheLogicKX.hpp"

namespace driftpeak::project {

class InventoryManagerGame;

class InventoryManagerDal : public core::InventoryManagerDal {
public:
    explicit InventoryManagerDal(InventoryManagerGame& manager);
};

class InventoryManagerDalMobile : public InventoryManagerDal {
public:
    explicit InventoryManagerDalMobile(InventoryManagerGame& manager);

private:
    void DoBuildDeckRequest(const BuildDeckRequest& request);
    void DoUpdateDeckRequest(const UpdateDeckRequest& request);
    void DoUpdateFullDeckRequest(const UpdateFullDeckRequest& request);
    void DoConsumeItemRequest(const core::ConsumeItemRequest& request);
    void DoConsumeItemsRequest(const ConsumeItemsRequest& request);
    void DoGetItemsRequest(const core::GetItemsRequest& request);

    InventoryCacheLogicKX& Cache() const;
    std::int32_t InventoryId() const;

    InventoryManagerGame& mManager;
};

}  // namespace driftpeak::project

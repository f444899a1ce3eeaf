#include "driftpeak/core/RegisterGeneratedCode.hpp"

#include "driftpeak/core/avatar/AvatarMessages.hpp"
#include "driftpeak/core/energy/Energy.hpp"
#include "driftpeak/core/inventory/InventoryMessages.hpp"
#include "driftpeak/core/representation/Assets.hpp"
#include "driftpeak/core/zone/ZoneMessages.hpp"

namespace driftpeak::core {

void RegisterGeneratedCode() {
    RegisterAvatarRecords();
    RegisterAvatarMessages();
    RegisterEnergyRecords();
    RegisterInventoryRecords();
    RegisterInventoryMessages();
    RegisterAssetRecords();
    RegisterZoneMessages();
}

}  // namespace driftpeak::core

#include "driftpeak/core/RegisterGeneratedCode.hpp"

#include "driftpeak/core/avatar/Avatar.hpp"
#include "driftpeak/core/energy/Energy.hpp"
#include "driftpeak/core/inventory/InventoryMessages.hpp"
#include "driftpeak/core/zone/ZoneMessages.hpp"

namespace driftpeak::core {

void RegisterGeneratedCode() {
    RegisterAvatarRecords();
    RegisterEnergyRecords();
    RegisterInventoryRecords();
    RegisterInventoryMessages();
    RegisterZoneMessages();
}

}  // namespace driftpeak::core

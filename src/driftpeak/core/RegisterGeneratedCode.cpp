#include "driftpeak/core/RegisterGeneratedCode.hpp"

#include "driftpeak/core/inventory/Items.hpp"
#include "driftpeak/core/zone/ZoneMessages.hpp"

namespace driftpeak::core {

void RegisterGeneratedCode() {
    RegisterInventoryRecords();
    RegisterZoneMessages();
}

}  // namespace driftpeak::core

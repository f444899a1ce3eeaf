#include "driftpeak/project/RegisterGeneratedCode.hpp"

#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project {

void RegisterGeneratedCode() { RegisterInventoryRecords(); }

}  // namespace driftpeak::project

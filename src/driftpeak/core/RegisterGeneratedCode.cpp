#include "driftpeak/core/RegisterGeneratedCode.hpp"

#include "driftpeak/core/zone/ZoneMessages.hpp"

namespace driftpeak::core {

void RegisterGeneratedCode() { RegisterZoneMessages(); }

}  // namespace driftpeak::core

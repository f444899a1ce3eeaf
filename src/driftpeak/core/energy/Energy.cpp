#include "driftpeak/core/energy/Energy.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.energy.amf." name

namespace driftpeak::core {

using platform::Record;

DESCRIBE_RECORD(EnergyParameter, Record, ALIAS("EnergyParameter"))
DESCRIBE_RECORD(Energy, Record, ALIAS("Energy"), energy, maximumEnergy, energyTypeId, lastUpdateDate,
                energyParameter)
DESCRIBE_RECORD(EnergyAvatar, Energy, ALIAS("EnergyAvatar"), avatarId)
DESCRIBE_RECORD(GetEnergyRequest, common::AbstractRequest, ALIAS("GetEnergyRequest"))
DESCRIBE_RECORD(GetEnergyResponse, common::AbstractResponse, ALIAS("GetEnergyResponse"), energyAvatar)

void RegisterEnergyRecords() {
    platform::RecordRegistry::Add<EnergyParameter, Energy, EnergyAvatar, GetEnergyRequest,
                                  GetEnergyResponse>();
}

}  // namespace driftpeak::core

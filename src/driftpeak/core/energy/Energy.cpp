/*
 * Describes the energy records and registers them together as one package. Each description names
 * a record, its base and any fields it adds, so the fields of Energy are not repeated for the two
 * records that derive from it.
 */
#include "driftpeak/core/energy/Energy.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

static platform::RecordPackage ENERGY("com.ziruvurizor.driftpeak.core.energy.amf");

DESCRIBE_RECORD(EnergyParameter, Record, ENERGY)
DESCRIBE_RECORD(Energy, Record, ENERGY, energy, maximumEnergy, energyTypeId, lastUpdateDate, energyParameter)
DESCRIBE_RECORD(EnergyAvatar, Energy, ENERGY, avatarId)
DESCRIBE_RECORD(EnergyOtherAvatar, Energy, ENERGY, avatarId, otherAvatarId)
DESCRIBE_RECORD(GetEnergyRequest, common::AbstractRequest, ENERGY)
DESCRIBE_RECORD(GetEnergyResponse, common::AbstractResponse, ENERGY, energyAvatar, energyOtherAvatar)

void RegisterEnergyRecords() { ENERGY.Register(); }

}  // namespace driftpeak::core

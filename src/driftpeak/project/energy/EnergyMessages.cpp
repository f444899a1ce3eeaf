/*
 * Describes the energy records to the record system and gathers them in one package, which
 * RegisterEnergyMessages registers.
 */
#include "driftpeak/project/energy/EnergyMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

static platform::RecordPackage ENERGY("com.ziruvurizor.driftpeak.project.energy.amf");

// Each line gives the record, its base, the package and then the fields that the record adds
// itself. Responses without fields of their own end after the package.
DESCRIBE_RECORD(EnergyAvatar, core::EnergyAvatar, ENERGY, projectSpecific)
DESCRIBE_RECORD(EnergyOtherAvatar, core::EnergyOtherAvatar, ENERGY, projectSpecific)
DESCRIBE_RECORD(EnergyParameter, core::EnergyParameter, ENERGY, projectSpecific)
DESCRIBE_RECORD(ConsumeEnergyRequest, AbstractRequest, ENERGY, nodeTemplateId, duelResult)
DESCRIBE_RECORD(ConsumeEnergyResponse, AbstractResponse, ENERGY)
DESCRIBE_RECORD(ConsumeEnergyShuffleDeckRequest, AbstractRequest, ENERGY, energyCost)
DESCRIBE_RECORD(ConsumeEnergyShuffleDeckResponse, AbstractResponse, ENERGY)
DESCRIBE_RECORD(EnergyChangedNotification, common::ServerMessage, ENERGY, updatedEnergyAvatar)

void RegisterEnergyMessages() { ENERGY.Register(); }

}  // namespace driftpeak::project

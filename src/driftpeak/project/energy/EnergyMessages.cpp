#include "driftpeak/project/energy/EnergyMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.energy.amf." name

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

DESCRIBE_RECORD(EnergyAvatar, core::EnergyAvatar, ALIAS("EnergyAvatar"), projectSpecific)
DESCRIBE_RECORD(ConsumeEnergyRequest, AbstractRequest, ALIAS("ConsumeEnergyRequest"), nodeTemplateId,
                duelResult)
DESCRIBE_RECORD(ConsumeEnergyResponse, AbstractResponse, ALIAS("ConsumeEnergyResponse"))
DESCRIBE_RECORD(ConsumeEnergyShuffleDeckRequest, AbstractRequest, ALIAS("ConsumeEnergyShuffleDeckRequest"),
                energyCost)
DESCRIBE_RECORD(ConsumeEnergyShuffleDeckResponse, AbstractResponse, ALIAS("ConsumeEnergyShuffleDeckResponse"))
DESCRIBE_RECORD(EnergyChangedNotification, common::ServerMessage, ALIAS("EnergyChangedNotification"),
                updatedEnergyAvatar)

void RegisterEnergyMessages() {
    platform::RecordRegistry::Add<EnergyAvatar, ConsumeEnergyRequest, ConsumeEnergyResponse,
                                  ConsumeEnergyShuffleDeckRequest, ConsumeEnergyShuffleDeckResponse,
                                  EnergyChangedNotification>();
}

}  // namespace driftpeak::project

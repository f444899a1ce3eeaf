/*
 * Describes the harvest messages, a request and a response for each of four operations, and
 * registers them together as one package.
 */
#include "driftpeak/core/harvest/HarvestMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

static platform::RecordPackage HARVEST("com.ziruvurizor.driftpeak.core.harvest.amf");

// Fields are listed by the names of their members, so a member that is renamed must be changed
// here as well. That includes the case of letters: harvestableId here, but HarvestableId in the
// requests to collect and to trash.
DESCRIBE_RECORD(StartHarvestableRequest, AbstractRequest, HARVEST, harvestableId, containerIdTo, positionX,
                positionY, positionZ)
DESCRIBE_RECORD(StartHarvestableResponse, AbstractResponse, HARVEST, harvestable)
DESCRIBE_RECORD(CollectHarvestableRequest, AbstractRequest, HARVEST, HarvestableId)
DESCRIBE_RECORD(CollectHarvestableResponse, AbstractResponse, HARVEST, result, deletedHarvestableId)
DESCRIBE_RECORD(TrashHarvestableRequest, AbstractRequest, HARVEST, HarvestableId)
DESCRIBE_RECORD(TrashHarvestableResponse, AbstractResponse, HARVEST, itemToDelete)
DESCRIBE_RECORD(UpdateHarvestablePhaseRequest, AbstractRequest, HARVEST, areaId)
DESCRIBE_RECORD(UpdateHarvestablePhaseResponse, AbstractResponse, HARVEST, updatedHarvestable)

void RegisterHarvestMessages() { HARVEST.Register(); }

}  // namespace driftpeak::core

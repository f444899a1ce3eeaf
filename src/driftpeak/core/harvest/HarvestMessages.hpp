// The messages about plants and ores: things of an area that grow, live and decay, and can be gathered.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/inventory/WorldItems.hpp"

namespace driftpeak::core {

struct StartHarvestableRequest : common::AbstractRequest {
    RECORD(StartHarvestableRequest)
    std::int32_t harvestableId = 0;
    std::int32_t containerIdTo = 0;
    double positionX = platform::UNSET;
    double positionY = platform::UNSET;
    double positionZ = platform::UNSET;
};
struct StartHarvestableResponse : common::AbstractResponse {
    RECORD(StartHarvestableResponse)
    std::shared_ptr<Harvestable> harvestable;
};

// The server writes `HarvestableId` with a capital letter, here and in `TrashHarvestableRequest`.
struct CollectHarvestableRequest : common::AbstractRequest {
    RECORD(CollectHarvestableRequest)
    std::int32_t HarvestableId = 0;
};
struct CollectHarvestableResponse : common::AbstractResponse {
    RECORD(CollectHarvestableResponse)
    std::vector<platform::Value> result;
    std::int32_t deletedHarvestableId = 0;
};
struct TrashHarvestableRequest : common::AbstractRequest {
    RECORD(TrashHarvestableRequest)
    std::int32_t HarvestableId = 0;
};
struct TrashHarvestableResponse : common::AbstractResponse {
    RECORD(TrashHarvestableResponse)
    std::shared_ptr<Harvestable> itemToDelete;
};

// Brings the phases of all that grows in an area up to date.
struct UpdateHarvestablePhaseRequest : common::AbstractRequest {
    RECORD(UpdateHarvestablePhaseRequest)
    std::int32_t areaId = 0;
};
struct UpdateHarvestablePhaseResponse : common::AbstractResponse {
    RECORD(UpdateHarvestablePhaseResponse)
    std::vector<platform::Value> updatedHarvestable;
};

void RegisterHarvestMessages();

}  // namespace driftpeak::core

// The way to the server for who looks after what grows in an area.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/core/harvest/HarvestMessages.hpp"

namespace driftpeak::core {

// What a manager of plants and ores would take from the server. The game has none yet.
class IHarvestResponse {
public:
    virtual ~IHarvestResponse() = default;
    virtual void OnCollectHarvestableResponse(CollectHarvestableResponse& response) = 0;
    virtual void OnStartHarvestableResponse(StartHarvestableResponse& response) = 0;
    virtual void OnTrashHarvestableResponse(TrashHarvestableResponse& response) = 0;
    virtual void OnUpdateHarvestablePhaseResponse(UpdateHarvestablePhaseResponse& response) = 0;
};

class HarvestManagerDal : public common::AbstractDal {
public:
    explicit HarvestManagerDal(IHarvestResponse& manager) {
        Receive(manager, &IHarvestResponse::OnCollectHarvestableResponse,
                &IHarvestResponse::OnStartHarvestableResponse, &IHarvestResponse::OnTrashHarvestableResponse,
                &IHarvestResponse::OnUpdateHarvestablePhaseResponse);
    }
};

}  // namespace driftpeak::core

// The way to the server for the manager of interactive objects, which draws and so lies in a layer above.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/core/interactiveobject/InteractiveObjectMessages.hpp"

namespace driftpeak::core {

class IInteractiveobjectResponse {
public:
    virtual ~IInteractiveobjectResponse() = default;
    virtual void OnStartInteractResponse(StartInteractResponse& response) = 0;
    virtual void OnStopInteractResponse(StopInteractResponse& response) = 0;
    virtual void OnUpdateInteractResponse(UpdateInteractResponse& response) = 0;
};

class InteractiveobjectManagerDal : public common::AbstractDal {
public:
    explicit InteractiveobjectManagerDal(IInteractiveobjectResponse& manager) {
        Receive(manager, &IInteractiveobjectResponse::OnStartInteractResponse,
                &IInteractiveobjectResponse::OnStopInteractResponse,
                &IInteractiveobjectResponse::OnUpdateInteractResponse);
    }
};

}  // namespace driftpeak::core

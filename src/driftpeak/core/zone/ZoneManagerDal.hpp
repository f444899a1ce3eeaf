// The zone's way to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/core/zone/ZoneMessages.hpp"

namespace driftpeak::core {

// What a manager of the zone would take from the server. The game has no such manager yet.
class IZoneResponse {
public:
    virtual ~IZoneResponse() = default;
    virtual void OnGetServersResponse(const common::GetServersResponse& response) = 0;
    virtual void OnSoftServerShutdownNotification(const SoftServerShutdownNotification& notification) = 0;
};

class ZoneManagerDal : public common::AbstractDal {
public:
    explicit ZoneManagerDal(IZoneResponse& manager) {
        Receive(manager, &IZoneResponse::OnGetServersResponse,
                &IZoneResponse::OnSoftServerShutdownNotification);
    }
};

}  // namespace driftpeak::core

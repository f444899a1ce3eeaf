// The way to the server for who keeps the list of near avatars.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/core/world/WorldMessages.hpp"

namespace driftpeak::core {

// What a manager of near avatars would take from the server. The game has none yet: the world manager asks
// for nothing.
class IWorldResponse {
public:
    virtual ~IWorldResponse() = default;
    virtual void OnAvatarEnterAreaResponse(AvatarEnterAreaResponse& response) = 0;
    virtual void OnAvatarLeaveAreaResponse(AvatarLeaveAreaResponse& response) = 0;
    virtual void OnDoAvatarInteractiveObjectActionNotification(
        DoAvatarInteractiveObjectActionNotification& notification) = 0;
    virtual void OnDoAvatarInteractiveObjectActionResponse(
        DoAvatarInteractiveObjectActionResponse& response) = 0;
    virtual void OnGetNearbyListResponse(GetNearbyListResponse& response) = 0;
    virtual void OnUnregisterAvatarToNearbyListResponse(UnregisterAvatarToNearbyListResponse& response) = 0;
};

class WorldManagerDal : public common::AbstractDal {
public:
    explicit WorldManagerDal(IWorldResponse& manager) {
        Receive(manager, &IWorldResponse::OnAvatarEnterAreaResponse,
                &IWorldResponse::OnAvatarLeaveAreaResponse,
                &IWorldResponse::OnDoAvatarInteractiveObjectActionNotification,
                &IWorldResponse::OnDoAvatarInteractiveObjectActionResponse,
                &IWorldResponse::OnGetNearbyListResponse,
                &IWorldResponse::OnUnregisterAvatarToNearbyListResponse);
    }
};

}  // namespace driftpeak::core

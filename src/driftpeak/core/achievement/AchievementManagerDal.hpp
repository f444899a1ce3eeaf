// The way of achievements to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/core/achievement/AchievementMessages.hpp"

namespace driftpeak::core {

// What a manager of achievements would take from the server. The game has no such manager yet.
class IAchievementResponse {
public:
    virtual ~IAchievementResponse() = default;
    virtual void OnGetAchievementsByAvatarByTypeResponse(GetAchievementsByAvatarByTypeResponse& response) = 0;
    virtual void OnGetAchievementsByAvatarResponse(GetAchievementsByAvatarResponse& response) = 0;
    virtual void OnGetUnseenAchievementsResponse(GetUnseenAchievementsResponse& response) = 0;
    virtual void OnMarkAsSeenAchievementsResponse(MarkAsSeenAchievementsResponse& response) = 0;
    virtual void OnRaiseAchievementNotification(RaiseAchievementNotification& notification) = 0;
};

class AchievementManagerDal : public common::AbstractDal {
public:
    explicit AchievementManagerDal(IAchievementResponse& manager) {
        Receive(manager, &IAchievementResponse::OnGetAchievementsByAvatarByTypeResponse,
                &IAchievementResponse::OnGetAchievementsByAvatarResponse,
                &IAchievementResponse::OnGetUnseenAchievementsResponse,
                &IAchievementResponse::OnMarkAsSeenAchievementsResponse,
                &IAchievementResponse::OnRaiseAchievementNotification);
    }
};

}  // namespace driftpeak::core

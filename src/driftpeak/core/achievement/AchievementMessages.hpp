// What avatars have achieved, as the server keeps it. What the types and parameters mean is up to a game.
#pragma once

#include <optional>

#include "common/core/amf/Message.hpp"

namespace driftpeak::core {

struct AchievementTemplateParameter : platform::Record {
    RECORD(AchievementTemplateParameter)
    std::int32_t id = 0;
};
struct AchievementTemplate : platform::Record {
    RECORD(AchievementTemplate)
    std::int32_t id = 0;
    std::int32_t achievementTypeId = 0;
    double resourceNameId = platform::UNSET;
    double resourceDescriptionId = platform::UNSET;
    std::shared_ptr<AchievementTemplateParameter> achievementTemplateParameter;
};
struct AchievementTemplateToAchievementTemplateGroup : platform::Record {
    RECORD(AchievementTemplateToAchievementTemplateGroup)
    std::int32_t id = 0;
};
struct AchievementTemplateGroup : platform::Record {
    RECORD(AchievementTemplateGroup)
    std::int32_t id = 0;
    double resourceNameId = platform::UNSET;
    double resourceDescriptionId = platform::UNSET;
    std::string EnumName;  // the server writes this name with a capital letter, and the next one, too
    std::string Description;
    std::vector<std::shared_ptr<AchievementTemplateToAchievementTemplateGroup>>
        achievementTemplateToAchievementTemplateGroups;
};

struct AchievementParameter : platform::Record {
    RECORD(AchievementParameter)
    std::int32_t id = 0;
};
struct Achievement : platform::Record {
    RECORD(Achievement)
    std::int32_t id = 0;
    std::int32_t achievementTemplateId = 0;
    std::int32_t avatarId = 0;
    std::optional<platform::Date> acquiredDate;
    bool isSeen = false;
    std::shared_ptr<AchievementParameter> achievementParameter;
};
using AchievementList = std::vector<std::shared_ptr<Achievement>>;

struct GetAchievementsByAvatarRequest : common::AbstractRequest {
    RECORD(GetAchievementsByAvatarRequest)
    std::int32_t avatarId = 0;
};
struct GetAchievementsByAvatarResponse : common::AbstractResponse {
    RECORD(GetAchievementsByAvatarResponse)
    AchievementList achievements;
};
struct GetAchievementsByAvatarByTypeRequest : common::AbstractRequest {
    RECORD(GetAchievementsByAvatarByTypeRequest)
    std::int32_t avatarId = 0;
    std::int32_t achievementTypeId = 0;
};
struct GetAchievementsByAvatarByTypeResponse : common::AbstractResponse {
    RECORD(GetAchievementsByAvatarByTypeResponse)
    AchievementList achievements;
};
// Asks for what the player hasn't seen yet. The server knows who asks.
struct GetUnseenAchievementsRequest : common::AbstractRequest {
    RECORD(GetUnseenAchievementsRequest)
};
struct GetUnseenAchievementsResponse : common::AbstractResponse {
    RECORD(GetUnseenAchievementsResponse)
    AchievementList achievements;
};
struct MarkAsSeenAchievementsRequest : common::AbstractRequest {
    RECORD(MarkAsSeenAchievementsRequest)
    std::vector<std::int32_t> achievementIds;
};
struct MarkAsSeenAchievementsResponse : common::AbstractResponse {
    RECORD(MarkAsSeenAchievementsResponse)
    std::vector<std::int32_t> achievementIds;
};
struct RaiseAchievementNotification : common::ServerMessage {
    RECORD(RaiseAchievementNotification)
    AchievementList achievements;
};

void RegisterAchievementMessages();

}  // namespace driftpeak::core

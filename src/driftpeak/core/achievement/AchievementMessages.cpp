#include "driftpeak/core/achievement/AchievementMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

static platform::RecordPackage ACHIEVEMENT("com.ziruvurizor.driftpeak.core.achievement.amf");

DESCRIBE_RECORD(AchievementTemplateParameter, Record, ACHIEVEMENT, id)
DESCRIBE_RECORD(AchievementTemplate, Record, ACHIEVEMENT, id, achievementTypeId, resourceNameId,
                resourceDescriptionId, achievementTemplateParameter)
DESCRIBE_RECORD(AchievementTemplateToAchievementTemplateGroup, Record, ACHIEVEMENT, id)
DESCRIBE_RECORD(AchievementTemplateGroup, Record, ACHIEVEMENT, id, resourceNameId, resourceDescriptionId,
                EnumName, Description, achievementTemplateToAchievementTemplateGroups)
DESCRIBE_RECORD(AchievementParameter, Record, ACHIEVEMENT, id)
DESCRIBE_RECORD(Achievement, Record, ACHIEVEMENT, id, achievementTemplateId, avatarId, acquiredDate, isSeen,
                achievementParameter)
DESCRIBE_RECORD(GetAchievementsByAvatarRequest, AbstractRequest, ACHIEVEMENT, avatarId)
DESCRIBE_RECORD(GetAchievementsByAvatarResponse, AbstractResponse, ACHIEVEMENT, achievements)
DESCRIBE_RECORD(GetAchievementsByAvatarByTypeRequest, AbstractRequest, ACHIEVEMENT, avatarId,
                achievementTypeId)
DESCRIBE_RECORD(GetAchievementsByAvatarByTypeResponse, AbstractResponse, ACHIEVEMENT, achievements)
DESCRIBE_RECORD(GetUnseenAchievementsRequest, AbstractRequest, ACHIEVEMENT)
DESCRIBE_RECORD(GetUnseenAchievementsResponse, AbstractResponse, ACHIEVEMENT, achievements)
DESCRIBE_RECORD(MarkAsSeenAchievementsRequest, AbstractRequest, ACHIEVEMENT, achievementIds)
DESCRIBE_RECORD(MarkAsSeenAchievementsResponse, AbstractResponse, ACHIEVEMENT, achievementIds)
DESCRIBE_RECORD(RaiseAchievementNotification, common::ServerMessage, ACHIEVEMENT, achievements)

void RegisterAchievementMessages() { ACHIEVEMENT.Register(); }

}  // namespace driftpeak::core

#include "driftpeak/project/questvex/QuestMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.questvex.amf." name

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

DESCRIBE_RECORD(GetActiveQuestsRequest, AbstractRequest, ALIAS("GetActiveQuestsRequest"))
DESCRIBE_RECORD(GetActiveQuestsResponse, AbstractResponse, ALIAS("GetActiveQuestsResponse"), quests,
                completedQuests)
DESCRIBE_RECORD(GetQuestConfigurationRequest, AbstractRequest, ALIAS("GetQuestConfigurationRequest"))
DESCRIBE_RECORD(GetQuestConfigurationResponse, AbstractResponse, ALIAS("GetQuestConfigurationResponse"),
                dailyQuestCycle, frontEndNotificationCycle)
DESCRIBE_RECORD(QuestActionTarget, platform::Record, ALIAS("QuestActionTarget"), targetTypeId, value)
DESCRIBE_RECORD(NotifyActionDoneRequest, AbstractRequest, ALIAS("NotifyActionDoneRequest"), actionTypeId,
                actionTargets)
DESCRIBE_RECORD(NotifyActionDoneResponse, AbstractResponse, ALIAS("NotifyActionDoneResponse"))
DESCRIBE_RECORD(SetDialogDisplayedRequest, AbstractRequest, ALIAS("SetDialogDisplayedRequest"), questId)
DESCRIBE_RECORD(SetDialogDisplayedResponse, AbstractResponse, ALIAS("SetDialogDisplayedResponse"), quests)
DESCRIBE_RECORD(QuestChangedNotification, common::ServerMessage, ALIAS("QuestChangedNotification"),
                updatedQuests, addedQuests)

void RegisterQuestMessages() {
    platform::RecordRegistry::Add<
        GetActiveQuestsRequest, GetActiveQuestsResponse, GetQuestConfigurationRequest,
        GetQuestConfigurationResponse, QuestActionTarget, NotifyActionDoneRequest, NotifyActionDoneResponse,
        SetDialogDisplayedRequest, SetDialogDisplayedResponse, QuestChangedNotification>();
}

}  // namespace driftpeak::project

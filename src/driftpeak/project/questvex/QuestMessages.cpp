/*
 * Ties each message struct to its base type, to one record package and to the fields it carries,
 * so that the record system knows them by name. The descriptions are static; RegisterQuestMessages
 * then registers the package that they all share.
 */
#include "driftpeak/project/questvex/QuestMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

// A separate object from the one in Quests.cpp, though both bear the same package name. Each is
// static to its file, so registering one doesn't register the other.
static platform::RecordPackage QUESTVEX("com.ziruvurizor.driftpeak.project.questvex.amf");

// The names after the package are the struct's own fields. A message without fields ends at the
// package.
DESCRIBE_RECORD(GetActiveQuestsRequest, AbstractRequest, QUESTVEX)
DESCRIBE_RECORD(GetActiveQuestsResponse, AbstractResponse, QUESTVEX, quests, completedQuests)
DESCRIBE_RECORD(GetQuestChangeRequest, AbstractRequest, QUESTVEX)
DESCRIBE_RECORD(GetQuestChangeResponse, AbstractResponse, QUESTVEX)
DESCRIBE_RECORD(GetQuestConfigurationRequest, AbstractRequest, QUESTVEX)
DESCRIBE_RECORD(GetQuestConfigurationResponse, AbstractResponse, QUESTVEX, dailyQuestCycle,
                frontEndNotificationCycle)
DESCRIBE_RECORD(QuestActionTarget, platform::Record, QUESTVEX, targetTypeId, value)
DESCRIBE_RECORD(NotifyActionDoneRequest, AbstractRequest, QUESTVEX, actionTypeId, actionTargets)
DESCRIBE_RECORD(NotifyActionDoneResponse, AbstractResponse, QUESTVEX)
DESCRIBE_RECORD(SetDialogDisplayedRequest, AbstractRequest, QUESTVEX, questId)
DESCRIBE_RECORD(SetDialogDisplayedResponse, AbstractResponse, QUESTVEX, quests)
DESCRIBE_RECORD(QuestChangedNotification, common::ServerMessage, QUESTVEX, updatedQuests, addedQuests)

void RegisterQuestMessages() { QUESTVEX.Register(); }

}  // namespace driftpeak::project

// What the game asks of the server about quests, and what it hears.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/project/questvex/Quests.hpp"

namespace driftpeak::project {

// The data access of the device retires this request and points to the cache instead.
struct GetActiveQuestsRequest : common::AbstractRequest {
    RECORD(GetActiveQuestsRequest)
};
struct GetActiveQuestsResponse : common::AbstractResponse {
    RECORD(GetActiveQuestsResponse)
    QuestList quests;  // completed quests are left out
    QuestList completedQuests;
};

struct GetQuestChangeRequest : common::AbstractRequest {
    RECORD(GetQuestChangeRequest)
};
// Tells nothing: the changes themselves come as a `QuestChangedNotification`.
struct GetQuestChangeResponse : common::AbstractResponse {
    RECORD(GetQuestChangeResponse)
};

// On the device the answer is made from fixed numbers, without a server.
struct GetQuestConfigurationRequest : common::AbstractRequest {
    RECORD(GetQuestConfigurationRequest)
};
struct GetQuestConfigurationResponse : common::AbstractResponse {
    RECORD(GetQuestConfigurationResponse)
    double dailyQuestCycle = platform::UNSET;
    std::int32_t frontEndNotificationCycle = 0;
};

// One reported value and its kind. A request holds a list of these, so one action can report
// several values, while a QuestAction holds just one.
struct QuestActionTarget : platform::Record {
    RECORD(QuestActionTarget)
    QuestTargetTypes targetTypeId{};
    std::int32_t value = 0;
};
struct NotifyActionDoneRequest : common::AbstractRequest {
    RECORD(NotifyActionDoneRequest)
    ActionTypes actionTypeId{};
    std::vector<std::shared_ptr<QuestActionTarget>> actionTargets;
};
struct NotifyActionDoneResponse : common::AbstractResponse {
    RECORD(NotifyActionDoneResponse)
};

// Takes the id of the player's quest, not that of its template: the answer is looked up with
// GetQuestById.
struct SetDialogDisplayedRequest : common::AbstractRequest {
    RECORD(SetDialogDisplayedRequest)
    double questId = platform::UNSET;
};
// The quest is null if the cache has none with the requested id.
struct SetDialogDisplayedResponse : common::AbstractResponse {
    RECORD(SetDialogDisplayedResponse)
    std::shared_ptr<Quest> quests;  // a single quest, whatever the name says
};

struct QuestChangedNotification : common::ServerMessage {
    RECORD(QuestChangedNotification)
    QuestList updatedQuests;
    QuestList addedQuests;
};

// Registers the messages only. The quests inside them are records of their own, which
// RegisterQuestRecords registers.
void RegisterQuestMessages();

}  // namespace driftpeak::project

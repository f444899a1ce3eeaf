// The records of quests. A quest of a player follows its template: a step for each of the template's, and in
// it a target for each of that step's, in the same order.
//
// Templates never change during a run. The save holds the player's quests.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "driftpeak/project/questvex/QuestVocabulary.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::project {

struct Target : platform::Record {
    RECORD(Target)
    double id = platform::UNSET;
    double stepId = platform::UNSET;
    std::int32_t targetTemplateId = 0;
    std::int32_t currentValue = 0;
};

struct Step : platform::Record {
    RECORD(Step)
    double id = platform::UNSET;
    double questId = platform::UNSET;
    std::int32_t stepTemplateId = 0;
    bool completed = false;
    std::vector<std::shared_ptr<Target>> targets;
};

struct Quest : platform::Record {
    RECORD(Quest)
    double id = platform::UNSET;
    std::int32_t avatarId = 0;
    std::int32_t questTemplateId = 0;
    bool completed = false;
    double timestampStarted = platform::UNSET;    // when the first action counted, on the player's clock
    double timestampCompleted = platform::UNSET;  // unset while the quest is open
    bool dialogDisplayed = false;                 // the player has seen the quest in the list
    std::vector<std::shared_ptr<Step>> steps;
};
using QuestList = std::vector<std::shared_ptr<Quest>>;

struct TargetTemplate : platform::Record {
    RECORD(TargetTemplate)
    std::int32_t id = 0;
    QuestTargetTypes targetTypeId{};  // the only kind of reported value that counts for this target
    OperationTypes operationTypeId{};
    ComparisonTypes comparisonTypeId{};
    std::int32_t value = 0;
};

struct StepTemplate : platform::Record {
    RECORD(StepTemplate)
    std::int32_t id = 0;
    ActionTypes actionTypeId{};               // the only kind of action that counts for this step
    double resourceNameId = platform::UNSET;  // the id of a text in the section "quest"
    double resourceDescriptionId = platform::UNSET;
    std::int32_t assetId = 0;
    std::vector<std::shared_ptr<TargetTemplate>> targets;
};

// What somebody says when a quest begins or ends. No screen of this game shows it.
struct DialogTemplate : platform::Record {
    RECORD(DialogTemplate)
    std::int32_t id = 0;
    DialogTypes dialogTypeId{};
    std::int32_t questTemplateId = 0;
    double resourceId = platform::UNSET;
    double resourceDescriptionId = platform::UNSET;
    std::int32_t assetId = 0;
    std::int32_t orderId = 0;
};

struct QuestTemplate : platform::Record {
    RECORD(QuestTemplate)
    static constexpr std::int32_t NEVER_OFFERED = 99;  // a quest whose level is this is never offered

    std::int32_t id = 0;
    QuestTypes questTypeId{};
    double resourceNameId = platform::UNSET;  // the id of a text in the section "quest"
    double resourceDescriptionId = platform::UNSET;
    std::int32_t requiredQuestId = 0;  // the quest before this one; 0 for none
    std::int32_t unlockLevel = 0;
    bool autoDisplay = false;
    std::int32_t assetId = 0;  // the quest's picture
    std::optional<platform::Date> unlockStartDate;
    std::optional<platform::Date> unlockEndDate;
    std::vector<std::shared_ptr<StepTemplate>> steps;
    std::vector<std::shared_ptr<DialogTemplate>> dialogsBefore;
    std::vector<std::shared_ptr<DialogTemplate>> dialogsAfter;
};

// Makes a new quest, with the next ids of the save: first its own, then each step's with those of its
// targets.
std::shared_ptr<Quest> CreateQuest(const QuestTemplate& questTemplate, std::int32_t avatarId);

void RegisterQuestRecords();

}  // namespace driftpeak::project

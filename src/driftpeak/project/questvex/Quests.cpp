/*
 * Describes the quest records to the record system and builds a player's quest from its template.
 * The full records and the compact ones for mobile share one package, which RegisterQuestRecords
 * registers. CreateQuest mirrors the template's tree and links each part to its parent and to its
 * template by id.
 */
#include "driftpeak/project/questvex/Quests.hpp"

#include "driftpeak/project/questvex/CompactQuests.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using platform::Record;

static platform::RecordPackage QUESTVEX("com.ziruvurizor.driftpeak.project.questvex.amf");

// The compact records at the end of this list leave out the ids of quest, step and target, the
// avatar and the timestamps. They keep the template ids and the progress.
DESCRIBE_RECORD(Target, Record, QUESTVEX, id, stepId, targetTemplateId, currentValue)
DESCRIBE_RECORD(Step, Record, QUESTVEX, id, questId, stepTemplateId, completed, targets)
DESCRIBE_RECORD(Quest, Record, QUESTVEX, id, avatarId, questTemplateId, completed, timestampStarted,
                timestampCompleted, dialogDisplayed, steps)
DESCRIBE_RECORD(TargetTemplate, Record, QUESTVEX, id, targetTypeId, operationTypeId, comparisonTypeId, value)
DESCRIBE_RECORD(StepTemplate, Record, QUESTVEX, id, actionTypeId, resourceNameId, resourceDescriptionId,
                assetId, targets)
DESCRIBE_RECORD(QuestTemplate, Record, QUESTVEX, id, questTypeId, resourceNameId, resourceDescriptionId,
                requiredQuestId, unlockLevel, autoDisplay, assetId, unlockStartDate, unlockEndDate, steps,
                dialogsBefore, dialogsAfter)
DESCRIBE_RECORD(DialogTemplate, Record, QUESTVEX, id, dialogTypeId, questTemplateId, resourceId,
                resourceDescriptionId, assetId, orderId)
DESCRIBE_RECORD(TargetMobile, Record, QUESTVEX, targetTemplateId, currentValue)
DESCRIBE_RECORD(StepMobile, Record, QUESTVEX, stepTemplateId, completed, targetMobiles)
DESCRIBE_RECORD(QuestMobile, Record, QUESTVEX, questTemplateId, completed, dialogDisplayed, stepMobiles)

std::shared_ptr<Quest> CreateQuest(const QuestTemplate& questTemplate, std::int32_t avatarId) {
    // Fields not set below keep their defaults: nothing is completed, the timestamps are unset and
    // each target counts from 0.
    const auto quest = std::make_shared<Quest>();
    // Drawn before the steps are made, because each step stores it. With the ids 10, 11, 12 and
    // 13, a quest of one step and two targets is 10, its step 11 and its targets 12 and 13.
    quest->id = VEXMData::GetNextId();
    quest->avatarId = avatarId;
    quest->questTemplateId = questTemplate.id;
    for (const auto& stepTemplate : questTemplate.steps) {
        // The reference stays valid through the loop's body, since only the step's own list of
        // targets grows there.
        const auto& step = quest->steps.emplace_back(std::make_shared<Step>());
        step->id = VEXMData::GetNextId();
        step->questId = quest->id;
        step->stepTemplateId = stepTemplate->id;
        for (const auto& targetTemplate : stepTemplate->targets) {
            const auto& target = step->targets.emplace_back(std::make_shared<Target>());
            target->id = VEXMData::GetNextId();
            target->stepId = step->id;
            target->targetTemplateId = targetTemplate->id;
        }
    }
    // The quest isn't in the cache yet; whoever calls this has to put it there.
    return quest;
}

void RegisterQuestRecords() { QUESTVEX.Register(); }

}  // namespace driftpeak::project

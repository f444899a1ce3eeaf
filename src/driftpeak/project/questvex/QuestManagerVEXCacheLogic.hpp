// The quests of the avatars, and the templates from which they are made.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/project/questvex/Quests.hpp"

namespace driftpeak::project {

class QuestManagerVEXCacheLogic {
public:
    // Null if there is no such quest. The same is true of the templates.
    std::shared_ptr<Quest> GetQuestById(double id) const { return mQuests.GetById(id); }
    // The avatar's quests, in the order in which actions count for them.
    QuestList GetQuestByAvatarId(std::int32_t avatarId) const {
        return mQuests.GetBy<&Quest::avatarId>(avatarId);
    }
    QuestList GetQuestByQuestTemplateId(std::int32_t questTemplateId) const {
        return mQuests.GetBy<&Quest::questTemplateId>(questTemplateId);
    }
    const QuestList& GetQuestList() const { return mQuests.GetList(); }
    // The quests whose field has a value, by rising id. They keep this order.
    template <auto KEY>
    QuestList SortAndGetQuestBy(std::int32_t value) {
        return mQuests.SortAndGetBy<KEY>(value);
    }
    // Incomplete quests, which a save or a server may send, are left out.
    void PutQuest(std::shared_ptr<Quest> quest) {
        if (!quest) return;
        std::erase(quest->steps, nullptr);
        for (const auto& step : quest->steps) std::erase(step->targets, nullptr);
        mQuests.Put(std::move(quest));
    }
    void RemoveQuest(const Quest& quest) { mQuests.Remove(quest); }
    void ClearQuest() { mQuests.Clear(); }

    std::shared_ptr<QuestTemplate> GetQuestTemplateById(std::int32_t id) const {
        return mQuestTemplates.GetById(id);
    }
    std::shared_ptr<StepTemplate> GetStepTemplateById(std::int32_t id) const {
        return mStepTemplates.GetById(id);
    }
    std::shared_ptr<TargetTemplate> GetTargetTemplateById(std::int32_t id) const {
        return mTargetTemplates.GetById(id);
    }
    using QuestTemplateList = std::vector<std::shared_ptr<QuestTemplate>>;
    const QuestTemplateList& GetQuestTemplateList() const { return mQuestTemplates.GetList(); }
    QuestTemplateList GetQuestTemplateByQuestTypeId(QuestTypes type) const {
        return mQuestTemplates.GetBy<&QuestTemplate::questTypeId>(type);
    }
    // The quests that follow another one; 0 for those that follow none.
    QuestTemplateList GetQuestTemplateByRequiredQuestId(std::int32_t questTemplateId) const {
        return mQuestTemplates.GetBy<&QuestTemplate::requiredQuestId>(questTemplateId);
    }
    QuestTemplateList GetQuestTemplateByUnlockLevel(std::int32_t level) const {
        return mQuestTemplates.GetBy<&QuestTemplate::unlockLevel>(level);
    }
    template <auto KEY>
    QuestTemplateList SortAndGetQuestTemplateBy(auto value) {
        return mQuestTemplates.SortAndGetBy<KEY>(value);
    }
    // Puts a template with its steps and their targets.
    void PutQuestTemplate(const std::shared_ptr<QuestTemplate>& questTemplate) {
        mQuestTemplates.Put(questTemplate);
        for (const auto& step : questTemplate->steps) {
            mStepTemplates.Put(step);
            for (const auto& target : step->targets) mTargetTemplates.Put(target);
        }
    }
    // Removes a template with its steps and their targets.
    void RemoveQuestTemplate(const QuestTemplate& questTemplate) {
        for (const auto& step : questTemplate.steps) {
            for (const auto& target : step->targets) mTargetTemplates.Remove(*target);
            mStepTemplates.Remove(*step);
        }
        mQuestTemplates.Remove(questTemplate);
    }
    const std::vector<std::shared_ptr<StepTemplate>>& GetStepTemplateList() const {
        return mStepTemplates.GetList();
    }
    const std::vector<std::shared_ptr<TargetTemplate>>& GetTargetTemplateList() const {
        return mTargetTemplates.GetList();
    }
    void ClearQuestTemplate() {
        mQuestTemplates.Clear();
        mStepTemplates.Clear();
        mTargetTemplates.Clear();
    }

private:
    common::RecordStore<Quest, &Quest::avatarId, &Quest::questTemplateId> mQuests;
    common::RecordStore<QuestTemplate, &QuestTemplate::questTypeId, &QuestTemplate::requiredQuestId,
                        &QuestTemplate::unlockLevel>
        mQuestTemplates;
    common::RecordStore<StepTemplate> mStepTemplates;
    common::RecordStore<TargetTemplate> mTargetTemplates;
};

}  // namespace driftpeak::project

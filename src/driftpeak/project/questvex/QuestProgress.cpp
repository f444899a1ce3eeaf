/*
 * Applies one action to the open quests of an avatar and collects those that it completes. The
 * work goes down from quest to step to target, and each level reports upwards whether it is done.
 * Templates from the cache decide what counts, while progress is written straight into the cached
 * quests, although the cache itself is const here.
 */
#include "driftpeak/project/questvex/QuestProgress.hpp"

namespace driftpeak::project {

namespace {

bool IsReached(const Target& target, const TargetTemplate& targetTemplate) {
    switch (targetTemplate.comparisonTypeId) {
        case ComparisonTypes::EQUAL:
            return target.currentValue == targetTemplate.value;
        case ComparisonTypes::GREATER_EQUAL:
            return target.currentValue >= targetTemplate.value;
        case ComparisonTypes::SMALLER_EQUAL:
            return target.currentValue <= targetTemplate.value;
    }
    // A comparison outside the three known ones never holds, so its target stays open.
    return false;
}

// Values beyond 32 bits wrap.
std::int32_t Combine(OperationTypes operation, std::int32_t current, std::int32_t reported) {
    switch (operation) {
        case OperationTypes::ADDITION:
            // A double holds the sum of two 32-bit values exactly, so nothing overflows before the
            // conversion: 2147483647 + 1 becomes -2147483648.
            return platform::ToInt32(static_cast<double>(current) + reported);
        case OperationTypes::SUBSTRACTION:
            return platform::ToInt32(static_cast<double>(current) - reported);
        case OperationTypes::REPLACEMENT:
            return reported;
    }
    return current;
}

class ActionCounter {
public:
    ActionCounter(const QuestManagerVEXCacheLogic& cache, const QuestAction& action)
        : mCache(cache), mAction(action) {}

    // Counts an action for a quest, a step or a target, and says whether that is completed by now. All parts
    // of a quest count at the same time, not one after the other.
    bool Count(Quest& quest) const {
        std::size_t completed = 0;
        // Adds up rather than stopping at the first open step, since a later step may need this
        // same action.
        for (const auto& step : quest.steps) completed += Count(quest, *step);
        return completed == quest.steps.size();
    }

private:
    bool Count(Quest& quest, Step& step) const {
        // A finished step still adds to the quest's total, whatever the action is.
        if (step.completed) return true;
        std::size_t reached = 0;
        const auto stepTemplate = mCache.GetStepTemplateById(step.stepTemplateId);
        if (stepTemplate && stepTemplate->actionTypeId == mAction.action) {
            // The first action of the step's kind sets this, even if no target takes its value.
            // Later ones keep the time.
            if (!platform::IsSet(quest.timestampStarted)) quest.timestampStarted = mAction.time;
            for (const auto& target : step.targets) reached += Count(*target);
        }
        // After an action of another kind, reached is still 0, so a step with targets stays open.
        step.completed = reached == step.targets.size();
        return step.completed;
    }

    // A target that is reached doesn't change any more.
    bool Count(Target& target) const {
        const auto targetTemplate = mCache.GetTargetTemplateById(target.targetTemplateId);
        if (!targetTemplate) return false;
        // Comes before the check of the kind, so that a target reached by an earlier report still
        // counts when this one is for its neighbour. It also holds an EQUAL target of 3 at 3,
        // where one more addition would make it 4.
        if (IsReached(target, *targetTemplate)) return true;
        if (targetTemplate->targetTypeId != mAction.target) return false;
        target.currentValue = Combine(targetTemplate->operationTypeId, target.currentValue, mAction.value);
        return IsReached(target, *targetTemplate);
    }

    const QuestManagerVEXCacheLogic& mCache;
    const QuestAction& mAction;
};

}  // namespace

QuestList CountAction(const QuestManagerVEXCacheLogic& cache, std::int32_t avatarId,
                      const QuestAction& action) {
    const ActionCounter counter(cache, action);
    QuestList completed;
    for (const auto& quest : cache.GetQuestByAvatarId(avatarId)) {
        // Skipping completed quests keeps them from being returned, and thus paid, twice.
        if (quest->completed || !counter.Count(*quest)) continue;
        quest->completed = true;
        quest->timestampCompleted = action.time;
        completed.push_back(quest);
    }
    return completed;
}

}  // namespace driftpeak::project

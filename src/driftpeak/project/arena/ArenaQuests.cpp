/*
 * Finds the selected avatar's arena quests whose day or week has passed and sets them back to
 * their unstarted state. Progress is saved once at the end, and only if a quest was reset.
 */
#include "driftpeak/project/arena/ArenaQuests.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/leaderboardvex/LeaderboardManagerVEX.hpp"
#include "driftpeak/project/player/PlayerDate.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "util/time/TimeSpan.hpp"

namespace driftpeak::project {

namespace {

bool IsDayOver(platform::Date start) {
    return PlayerDate().time >= util::TimeSpan::fromDays(1).add(start).time;
}

// The board's weekly score falls when a new week begins, while the quest keeps its old progress.
// With progress at 1200, a score of 300 means a new week; 1200 or more doesn't. Without a score or
// a target, the quest stays as it is.
bool IsWeekOver(const Quest& quest) {
    const auto* const boards = common::FindManager<LeaderboardManagerVEX>();
    const auto score = boards ? boards->PlayerHighScoreWeekly() : nullptr;
    if (!score || quest.steps.empty() || quest.steps.front()->targets.empty()) return false;
    return score->score < quest.steps.front()->targets.front()->currentValue;
}

void Reset(Quest& quest) {
    quest.completed = false;
    // An unset start makes ResetArenaQuests pass over the quest until it is started again.
    quest.timestampStarted = quest.timestampCompleted = platform::UNSET;
    quest.dialogDisplayed = false;
    for (const auto& step : quest.steps) {
        step->completed = false;
        for (const auto& target : step->targets) target->currentValue = 0;
    }
}

}  // namespace

void ResetArenaQuests(const std::optional<platform::Date>& formerSetDate) {
    auto* const quests = common::FindManager<QuestManagerVEX>();
    if (!quests) return;
    bool isAnyReset = false;
    for (const auto& quest : quests->CacheLogic().GetQuestByAvatarId(core::SelectedAvatarId())) {
        const auto definition = quests->CacheLogic().GetQuestTemplateById(quest->questTemplateId);
        if (!definition || !platform::IsSet(quest->timestampStarted)) continue;
        const bool isDaily = definition->questTypeId == QuestTypes::DAILY_ARENA;
        const bool isWeekly = definition->questTypeId == QuestTypes::WEEKLY_ARENA;
        // Either date can end the day. At 17:30, a quest begun at 18:00 yesterday isn't a day old,
        // but a former set from 17:00 yesterday is, so the quest is reset.
        const bool isOver = (isDaily && (IsDayOver({quest->timestampStarted}) ||
                                         (formerSetDate && IsDayOver(*formerSetDate)))) ||
                            (isWeekly && IsWeekOver(*quest));
        if (!isOver) continue;
        Reset(*quest);
        isAnyReset = true;
    }
    if (isAnyReset) VEXMData::Save();
}

}  // namespace driftpeak::project

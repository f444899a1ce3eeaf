// How what the player does moves his quests.
#pragma once

#include "driftpeak/project/questvex/QuestManagerVEXCacheLogic.hpp"

namespace driftpeak::project {

struct QuestAction {
    ActionTypes action;
    QuestTargetTypes target;
    std::int32_t value;
    double time;  // on the player's clock, in milliseconds since 1970
};

// Counts the action for every open quest of the avatar. Answers with those that are completed by it, and
// tells nobody.
QuestList CountAction(const QuestManagerVEXCacheLogic& cache, std::int32_t avatarId,
                      const QuestAction& action);

}  // namespace driftpeak::project

// Counts what the player does for their quests.
#pragma once

#include "driftpeak/project/questvex/QuestManagerVEXCacheLogic.hpp"

namespace driftpeak::project {

struct QuestAction {
    ActionTypes action;
    QuestTargetTypes target;
    std::int32_t value;
    double time;  // on the player's clock, in milliseconds since 1970
};

// Counts the action for every open quest of the avatar. The result is the quests that it completes; nobody
// else is told.
QuestList CountAction(const QuestManagerVEXCacheLogic& cache, std::int32_t avatarId,
                      const QuestAction& action);

}  // namespace driftpeak::project

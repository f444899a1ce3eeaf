/*
 * Works out what a duel does to the set and the player's registry, and when the next set is due;
 * it changes only the records passed in.
 */
#include "driftpeak/project/arena/ArenaRules.hpp"

#include <algorithm>

#include "driftpeak/project/arena/EArenaConst.hpp"
#include "util/time/TimeUtil.hpp"

namespace driftpeak::project::ArenaRules {

std::shared_ptr<DuelArena> FindDuel(const Matches& set, double opponentExternalId) {
    const auto found = std::ranges::find(set.duels, opponentExternalId, &DuelArena::externalId);
    return found == set.duels.end() ? nullptr : *found;
}

void CountDuel(DuelArena& duel, MatchResultTypes result, Matches& set, PlayerRegistry& registry) {
    const bool isWon = result == MatchResultTypes::VICTORY;
    duel.matchResultId = isWon ? MatchResultTypes::VICTORY : MatchResultTypes::DEFEAT;
    // The points depend on the stage before this win, so they are worked out before the stage
    // moves: at stage 2 a win brings 50 * 4 = 200 and leads to stage 3.
    duel.matchScore = isWon ? EArenaConst::GetScoreByBonusTypeId(set.bonusTypeId) : 0;
    registry.score += duel.matchScore;
    ++(isWon ? registry.victories : registry.defeat);
    constexpr auto LAST_STAGE = static_cast<std::int32_t>(BonusTypes::STAGE6);
    set.bonusTypeId = isWon ? std::min(set.bonusTypeId + 1, LAST_STAGE) : 0;
}

platform::Date GetNextSetDate(const Matches& set, const platform::Clock& clock) {
    using util::TimeUtil::DAY;
    const double last = set.lastDateGenerated.value_or(platform::Date()).time;
    // The earlier time wins: the same local time comes after 23 hours when clocks go forward, but
    // after 25 when they go back, and then 24 hours count.
    return {std::min(last + DAY, clock.FromLocalTime(clock.ToLocalTime(last) + DAY))};
}

}  // namespace driftpeak::project::ArenaRules

// The arena's numbers.
#pragma once

#include <cstdint>

#include "driftpeak/project/arena/Matches.hpp"

namespace driftpeak::project::EArenaConst {

inline constexpr std::int32_t NBR_DUELS = 5;  // the duels of a set
inline constexpr std::int32_t PAY_NEW_DUEL_COST = 3;
inline constexpr std::int32_t DUEL_ARENA_BASE_SCORE = 50;

// The quests for five duels in a day, and for points in a week.
inline constexpr std::int32_t DAILY_QUEST_ID = 273;
struct WeeklyGoal {
    std::int32_t questTemplateId;
    std::int32_t score;
};
inline constexpr WeeklyGoal WEEKLY_GOALS[] = {
    {274, 1000}, {275, 5000}, {276, 10000}, {277, 30000}, {278, 100000}};

// How many points a win brings to a player who was on this stage, one of `BonusTypes`.
constexpr std::int32_t GetScoreByBonusTypeId(std::int32_t bonusTypeId) {
    return DUEL_ARENA_BASE_SCORE * GetMultiplier(bonusTypeId);
}

}  // namespace driftpeak::project::EArenaConst

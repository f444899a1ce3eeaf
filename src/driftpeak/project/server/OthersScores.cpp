#include "driftpeak/project/server/OthersScores.hpp"

#include <cmath>

#include "driftpeak/project/arena/EArenaConst.hpp"
#include "util/time/TimeUtil.hpp"

namespace driftpeak::project::OthersScores {

namespace {

using util::TimeUtil::DAY;
constexpr std::int32_t DAYS_FROM_MONDAY = 3;  // 1970 began on a Thursday
// After so many weeks people begin anew, each at another time: a new player always finds some to climb past.
constexpr std::int32_t CAREER = 70;

std::int32_t DayOf(platform::Date date) { return static_cast<std::int32_t>(std::floor(date.time / DAY)); }

// From 0 up to, but not including, 1: always the same for the same numbers.
double Draw(double externalId, std::int32_t day, std::uint64_t what) {
    std::uint64_t bits = static_cast<std::uint64_t>(externalId) * 0x9E3779B97F4A7C15 +
                         static_cast<std::uint64_t>(day) * 0xBF58476D1CE4E5B9 + what * 0x94D049BB133111EB;
    bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
    bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
    return static_cast<double>((bits ^ (bits >> 31)) >> 11) * 0x1p-53;
}

// Most fight their set on some days only, and the skilled win more in a row.
std::int32_t ScoreOfDay(double externalId, std::int32_t day) {
    const double skill = 0.3 + 0.45 * Draw(externalId, 0, 1);
    const double diligence = 0.3 + 0.6 * Draw(externalId, 0, 2);
    if (Draw(externalId, day, 3) > diligence) return 0;
    std::int32_t score = 0;
    std::int32_t stage = 0;
    for (int duel = 0; duel < EArenaConst::NBR_DUELS; ++duel) {
        const bool isWon = Draw(externalId, day, 4 + duel) < skill;
        if (isWon) score += EArenaConst::GetScoreByBonusTypeId(stage);
        stage = isWon ? stage + 1 : 0;
    }
    return score;
}

std::int32_t ScoreSinceWeek(std::int32_t week, double externalId, platform::Date now) {
    const std::int32_t today = DayOf(now);
    std::int32_t score = 0;
    for (std::int32_t day = week * 7 - DAYS_FROM_MONDAY; day < today; ++day)
        score += ScoreOfDay(externalId, day);
    const bool hasPlayedToday = now.time / DAY - today > Draw(externalId, today, 0);
    return hasPlayedToday ? score + ScoreOfDay(externalId, today) : score;
}

}  // namespace

std::int32_t WeekOf(platform::Date date) { return (DayOf(date) + DAYS_FROM_MONDAY) / 7; }

std::int32_t GetWeeklyScore(double externalId, platform::Date now) {
    return ScoreSinceWeek(WeekOf(now), externalId, now);
}

std::int32_t GetAllTimeScore(double externalId, platform::Date now) {
    const auto start = static_cast<std::int32_t>(Draw(externalId, 0, 9) * CAREER);
    return ScoreSinceWeek(WeekOf(now) - (WeekOf(now) + start) % CAREER, externalId, now);
}

}  // namespace driftpeak::project::OthersScores

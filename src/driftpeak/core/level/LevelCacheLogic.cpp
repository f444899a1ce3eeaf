/*
 * Fills the level cache from lists and finds single records by a pair of values. Both lookups
 * narrow by an indexed type first, then scan what is left; a miss logs a warning and returns null,
 * which the caller must check.
 */
#include "driftpeak/core/level/LevelCacheLogic.hpp"

#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using tovra::Log;

void LevelCacheLogic::PutLevelList(const LevelList& levels) {
    for (const auto& level : levels) PutLevel(level);
}

void LevelCacheLogic::PutProgressionList(const ProgressionList& progressions) {
    // A null entry in the list is skipped, so it never reaches the store.
    for (const auto& progression : progressions)
        if (progression) PutProgression(progression);
}

std::shared_ptr<Level> LevelCacheLogic::GetLevelByLevelNumberForLevelTypeId(std::int32_t levelNumber,
                                                                            LevelTypes type) const {
    // The number alone isn't enough, as levels of different types can share it. If two levels of
    // one type have the same number, the first in the list wins.
    for (const auto& level : GetLevelByLevelTypeId(type))
        if (level->levelNumber == levelNumber) return level;
    Log::Report("LevelCacheLogic::GetLevelByLevelNumberForLevelTypeId",
                "Level instance for aLevelNumber: " + std::to_string(levelNumber) +
                    " and aLevelTypeId:" + std::to_string(static_cast<std::int32_t>(type)) + " not found.",
                Log::WARNING);
    return nullptr;
}

std::shared_ptr<ProgressionAvatar> LevelCacheLogic::GetProgressionAvatarByAvatarId(
    std::int32_t avatarId) const {
    for (const auto& progression : GetProgressionByProgressionTypeId(ProgressionTypes::PROGRESSION_AVATAR)) {
        // The type id is only data and doesn't prove the class, so the cast checks it; a record of
        // another class is passed over.
        auto found = std::dynamic_pointer_cast<ProgressionAvatar>(progression);
        if (found && found->avatarId == avatarId) return found;
    }
    Log::Report("LevelCacheLogic::GetProgressionAvatarByAvatarId",
                "ProgressionAvatar instance for aAvatarId:" + std::to_string(avatarId) + " not found.",
                Log::WARNING);
    return nullptr;
}

}  // namespace driftpeak::core

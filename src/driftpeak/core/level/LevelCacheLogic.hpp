// All levels there are, and the progressions that the server has told.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/level/Levels.hpp"

namespace driftpeak::core {

struct LevelCache {
    common::RecordStore<Level, &Level::levelNumber, &Level::levelTypeId> levels;
    common::RecordStore<Progression, &Progression::levelId, &Progression::progressionTypeId> progressions;
    // The progressions of avatars, for games that keep them apart from those of players.
    common::RecordStore<ProgressionAvatar, &ProgressionAvatar::avatarId> avatarProgressions;
};

class LevelCacheLogic {
public:
    using LevelList = std::vector<std::shared_ptr<Level>>;
    using ProgressionList = std::vector<std::shared_ptr<Progression>>;

    // What is looked up by an id, or by a pair, is null when there is none. The records are shared: what
    // changes them changes the store.
    std::shared_ptr<Level> GetLevelById(std::int32_t id) const { return mCache.levels.GetById(id); }
    std::shared_ptr<Level> GetLevelByLevelNumberForLevelTypeId(std::int32_t levelNumber,
                                                               LevelTypes type) const;
    LevelList GetLevelByLevelNumber(std::int32_t levelNumber) const {
        return mCache.levels.GetBy<&Level::levelNumber>(levelNumber);
    }
    LevelList GetLevelByLevelTypeId(LevelTypes type) const {
        return mCache.levels.GetBy<&Level::levelTypeId>(type);
    }
    // All levels, by rising id.
    const LevelList& GetLevelList() const { return mCache.levels.GetList(); }
    // Replaces the level of the same id.
    void PutLevel(const std::shared_ptr<Level>& level) { mCache.levels.Put(level); }
    void PutLevelList(const LevelList& levels);
    void RemoveLevel(const Level& level) { mCache.levels.Remove(level); }
    void ClearLevel() { mCache.levels.Clear(); }

    std::shared_ptr<Progression> GetProgressionById(std::int32_t id) const {
        return mCache.progressions.GetById(id);
    }
    std::shared_ptr<ProgressionAvatar> GetProgressionAvatarByAvatarId(std::int32_t avatarId) const;
    ProgressionList GetProgressionByLevelId(std::int32_t levelId) const {
        return mCache.progressions.GetBy<&Progression::levelId>(levelId);
    }
    ProgressionList GetProgressionByProgressionTypeId(ProgressionTypes type) const {
        return mCache.progressions.GetBy<&Progression::progressionTypeId>(type);
    }
    const ProgressionList& GetProgressionList() const { return mCache.progressions.GetList(); }
    void PutProgression(const std::shared_ptr<Progression>& progression) {
        mCache.progressions.Put(progression);
    }
    void PutProgressionList(const ProgressionList& progressions);
    void RemoveProgression(const Progression& progression) { mCache.progressions.Remove(progression); }
    void ClearProgression() { mCache.progressions.Clear(); }

private:
    LevelCache mCache;
};

}  // namespace driftpeak::core

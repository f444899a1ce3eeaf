// The arena's records by the players' numbers in the social network, and the duels whose results the server
// hasn't heard of yet.
#pragma once

#include <algorithm>
#include <vector>

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/project/arena/Matches.hpp"

namespace driftpeak::project {

class ArenaCacheLogic {
public:
    // Null when there is none.
    std::shared_ptr<Matches> GetMatchesByExternalId(double id) const { return mMatches.Get(id); }
    std::shared_ptr<PlayerRegistry> GetPlayerRegistryByExternalId(double id) const {
        return mRegistries.Get(id);
    }
    void PutMatches(std::shared_ptr<Matches> matches) { mMatches.Put(std::move(matches)); }
    void PutPlayerRegistry(std::shared_ptr<PlayerRegistry> registry) { mRegistries.Put(std::move(registry)); }
    // Finds an opponent by their number, whatever set they are in.
    std::shared_ptr<DuelArena> GetDuelArenaByExternalId(double id) const { return mDuels.Get(id); }
    void PutDuelArena(std::shared_ptr<DuelArena> duel) { mDuels.Put(std::move(duel)); }
    void ClearMatches() { mMatches.Clear(); }
    void ClearPlayerRegistry() { mRegistries.Clear(); }

    // The duels whose results the server hasn't heard of yet: the opponents' numbers, in the order in which
    // the duels ended. The device's settings keep them, cut to 32 bits.
    void LoadUnsentDuels();
    const std::vector<std::int32_t>& UnsentDuels() const { return mUnsentDuels; }
    void SetUnsentDuels(std::vector<std::int32_t> duels);
    void PutUnsentDuel(double opponentExternalId);

private:
    common::KeyedRecordStore<Matches, &Matches::externalId> mMatches;
    common::KeyedRecordStore<PlayerRegistry, &PlayerRegistry::externalId> mRegistries;
    common::KeyedRecordStore<DuelArena, &DuelArena::externalId> mDuels;
    std::vector<std::int32_t> mUnsentDuels;
};

}  // namespace driftpeak::project

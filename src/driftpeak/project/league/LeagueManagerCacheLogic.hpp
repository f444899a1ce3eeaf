// The league of each avatar, and all leagues that there are.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/project/league/Leagues.hpp"

namespace driftpeak::project {

class LeagueManagerCacheLogic {
public:
    // Null if there is no such league. The same is true of the templates.
    std::shared_ptr<League> GetLeagueByAvatarId(std::int32_t avatarId) const {
        return mLeagues.Get(avatarId);
    }
    // Replaces the avatar's league.
    void PutLeague(std::shared_ptr<League> league) { mLeagues.Put(std::move(league)); }
    void ClearLeague() { mLeagues.Clear(); }

    std::shared_ptr<LeagueTemplate> GetLeagueTemplateById(std::int32_t id) const {
        return mTemplates.GetById(id);
    }
    void PutLeagueTemplate(std::shared_ptr<LeagueTemplate> leagueTemplate) {
        mTemplates.Put(std::move(leagueTemplate));
    }

private:
    common::KeyedRecordStore<League, &League::avatarId> mLeagues;
    common::RecordStore<LeagueTemplate> mTemplates;
};

}  // namespace driftpeak::project

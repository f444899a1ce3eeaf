// The league of each avatar, and all leagues that there are.
#pragma once

#include <map>

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/project/league/Leagues.hpp"

namespace driftpeak::project {

class LeagueManagerCacheLogic {
public:
    // Null when there is none, as with the templates.
    std::shared_ptr<League> GetLeagueByAvatarId(std::int32_t avatarId) const {
        const auto found = mLeagues.find(avatarId);
        return found == mLeagues.end() ? nullptr : found->second;
    }
    // In the place of the one that the avatar had.
    void PutLeague(std::shared_ptr<League> league) { mLeagues[league->avatarId] = std::move(league); }
    void ClearLeague() { mLeagues.clear(); }

    std::shared_ptr<LeagueTemplate> GetLeagueTemplateById(std::int32_t id) const {
        return mTemplates.GetById(id);
    }
    void PutLeagueTemplate(std::shared_ptr<LeagueTemplate> leagueTemplate) {
        mTemplates.Put(std::move(leagueTemplate));
    }

private:
    std::map<std::int32_t, std::shared_ptr<League>> mLeagues;  // by avatar
    common::RecordStore<LeagueTemplate> mTemplates;
};

}  // namespace driftpeak::project

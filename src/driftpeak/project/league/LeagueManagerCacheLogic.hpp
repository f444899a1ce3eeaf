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
    using LeagueList = std::vector<std::shared_ptr<League>>;
    using TemplateList = std::vector<std::shared_ptr<LeagueTemplate>>;
    // One for each avatar that is known.
    const LeagueList& GetLeagueList() const { return mLeagues.GetList(); }
    LeagueList GetLeagueById(std::int32_t id) const { return mLeagues.GetBy<&League::id>(id); }
    LeagueList GetLeagueByLeagueTemplateId(std::int32_t leagueTemplateId) const {
        return mLeagues.GetBy<&League::leagueTemplateId>(leagueTemplateId);
    }
    // The leagues whose field has a value, by rising id. They keep this order.
    template <auto KEY>
    LeagueList SortAndGetLeagueBy(std::int32_t value) {
        return mLeagues.SortAndGetBy<KEY>(value);
    }
    // Replaces the avatar's league.
    void PutLeague(std::shared_ptr<League> league) { mLeagues.Put(std::move(league)); }
    void RemoveLeague(const League& league) { mLeagues.Remove(league); }
    void ClearLeague() { mLeagues.Clear(); }

    std::shared_ptr<LeagueTemplate> GetLeagueTemplateById(std::int32_t id) const {
        return mTemplates.GetById(id);
    }
    const TemplateList& GetLeagueTemplateList() const { return mTemplates.GetList(); }
    TemplateList GetLeagueTemplateByLeagueNumber(std::int32_t leagueNumber) const {
        return mTemplates.GetBy<&LeagueTemplate::leagueNumber>(leagueNumber);
    }
    TemplateList SortAndGetLeagueTemplateByLeagueNumber(std::int32_t leagueNumber) {
        return mTemplates.SortAndGetBy<&LeagueTemplate::leagueNumber>(leagueNumber);
    }
    void PutLeagueTemplate(std::shared_ptr<LeagueTemplate> leagueTemplate) {
        mTemplates.Put(std::move(leagueTemplate));
    }
    void RemoveLeagueTemplate(const LeagueTemplate& leagueTemplate) { mTemplates.Remove(leagueTemplate); }
    void ClearLeagueTemplate() { mTemplates.Clear(); }

private:
    common::KeyedRecordStore<League, &League::avatarId, &League::id, &League::leagueTemplateId> mLeagues;
    common::RecordStore<LeagueTemplate, &LeagueTemplate::leagueNumber> mTemplates;
};

}  // namespace driftpeak::project

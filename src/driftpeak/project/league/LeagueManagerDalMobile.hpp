// Plays the server for leagues.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/project/league/LeagueMessages.hpp"

namespace driftpeak::project {

class LeagueManagerVEX;

class LeagueManagerDalMobile : public common::AbstractDal {
public:
    explicit LeagueManagerDalMobile(LeagueManagerVEX& manager);

private:
    void DoGetLeagueByAvatarIdRequest(const GetLeagueByAvatarIdRequest& request);
    void DoGetLeaguesByAvatarIdsRequest(const GetLeaguesByAvatarIdsRequest& request);
    // The avatar's league, or the first one if the avatar has none.
    std::shared_ptr<League> FindLeague(std::int32_t avatarId) const;

    LeagueManagerVEX& mManager;
};

}  // namespace driftpeak::project

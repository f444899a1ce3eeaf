/*
 * Answers league requests on the device, from the manager's own cache. Each handler fills a
 * response through FindLeague and hands it to the manager, which stores the leagues and tells its
 * listeners.
 */
#include "driftpeak/project/league/LeagueManagerDalMobile.hpp"

#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/save/VEXMData.hpp"

namespace driftpeak::project {

LeagueManagerDalMobile::LeagueManagerDalMobile(LeagueManagerVEX& manager) : mManager(manager) {
    Receive(manager, &LeagueManagerVEX::OnGetLeagueByAvatarIdResponse,
            &LeagueManagerVEX::OnGetLeaguesByAvatarIdsResponse, &LeagueManagerVEX::OnLeagueUpNotification);
    Answer(&LeagueManagerDalMobile::DoGetLeagueByAvatarIdRequest,
           &LeagueManagerDalMobile::DoGetLeaguesByAvatarIdsRequest);
}

void LeagueManagerDalMobile::DoGetLeagueByAvatarIdRequest(const GetLeagueByAvatarIdRequest& request) {
    GetLeagueByAvatarIdResponse response;
    response.league = FindLeague(request.avatarId);
    mManager.OnGetLeagueByAvatarIdResponse(response);
}

void LeagueManagerDalMobile::DoGetLeaguesByAvatarIdsRequest(const GetLeaguesByAvatarIdsRequest& request) {
    GetLeaguesByAvatarIdsResponse response;
    // Gives one league for each id asked for, in the order of the ids.
    for (const std::int32_t avatarId : request.avatarIds) response.leagues.push_back(FindLeague(avatarId));
    mManager.OnGetLeaguesByAvatarIdsResponse(response);
}

std::shared_ptr<League> LeagueManagerDalMobile::FindLeague(std::int32_t avatarId) const {
    const auto league = mManager.CacheLogic().GetLeagueByAvatarId(avatarId);
    // An id of 0, which a League has until it is given one, counts as no league. A league made
    // here isn't stored yet: that happens when the manager takes in the response.
    return league && league->id != 0 ? league : CreateLeague(avatarId);
}

}  // namespace driftpeak::project

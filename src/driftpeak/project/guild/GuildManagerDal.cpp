/*
 * Names the manager's methods that take the server's answers, one for each response type; a new
 * kind of answer needs its method added here.
 */
#include "driftpeak/project/guild/GuildManagerDal.hpp"

#include "driftpeak/project/guild/GuildManager.hpp"

namespace driftpeak::project::guild {

GuildManagerDal::GuildManagerDal(GuildManager& manager) {
    Receive(manager, &GuildManager::OnCancelJoinTeamResponse, &GuildManager::OnGetPlayerInfoResponse,
            &GuildManager::OnGetTeamInfoResponse, &GuildManager::OnGetTeamResponse,
            &GuildManager::OnJoinTeamResponse);
}

}  // namespace driftpeak::project::guild

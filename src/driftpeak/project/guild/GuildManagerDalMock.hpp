// Stands in for the guilds' server, which there isn't yet: nobody has a guild, and joining one leads nowhere.
#pragma once

#include "driftpeak/project/guild/GuildManagerDal.hpp"
#include "driftpeak/project/guild/GuildMessages.hpp"

namespace driftpeak::project::guild {

class GuildManagerDalMock : public GuildManagerDal {
public:
    // The time between a question and its answer, in seconds.
    static constexpr double SERVER_DELAY = 0.25;

    explicit GuildManagerDalMock(GuildManager& manager);

private:
    void DoGetTeamRequest(const GetTeamRequest& request);
    void DoJoinTeamRequest(const JoinTeamRequest& request);
    void DoCancelJoinTeamRequest(const CancelJoinTeamRequest& request);
    void DoGetTeamInfoRequest(const GetTeamInfoRequest& request);
    void DoGetPlayerInfoRequest(const GetPlayerInfoRequest& request);

    // Hands the answer to the manager's operation for it.
    template <auto OPERATION, class Response>
    void AnswerLater(Response response);

    GuildManager& mManager;
};

}  // namespace driftpeak::project::guild

// The player manager's way to the server, as the game uses it: only the session, the versions and the saved
// state are the server's. The player is known by the social network, so that accounts need no server, and the
// device answers what is asked about them.
#pragma once

#include "common/core/servercom/ChannelMessages.hpp"
#include "driftpeak/core/player/PlayerManagerDal.hpp"
#include "driftpeak/core/player/PlayerMessages.hpp"

namespace driftpeak::project {

class PlayerManagerKX;

class PlayerManagerDalMobile : public core::PlayerManagerDal {
public:
    explicit PlayerManagerDalMobile(PlayerManagerKX& manager);

private:
    void DoCheckLoginNameRequest(const core::CheckLoginNameRequest& request);
    void DoCheckPasswordRequest(const core::CheckPasswordRequest& request);
    void DoGetOwnPlayerInfoRequest(const core::GetOwnPlayerInfoRequest& request);
    void DoGetServerTimeRequest(const core::GetServerTimeRequest& request);
    void DoLoginRequest(const core::LoginRequest& request);
    void DoPingRequest(const common::PingRequest& request);
    void DoGetParentalControlRequest(const core::GetParentalControlRequest& request);
    // Hands an empty answer, which means yes, to the manager's operation for it.
    template <class Request, auto OPERATION>
    void Agree(const Request& request);

    PlayerManagerKX& mManager;
};

}  // namespace driftpeak::project

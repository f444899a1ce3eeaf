// The player manager's way to the server, as the game uses it: only the session, the versions and the saved
// state are the server's. The player is known by the social network, so that accounts need no server, and the
// device answers what is asked about them.
#pragma once

#include "driftpeak/core/player/PlayerManagerDal.hpp"
#include "driftpeak/core/player/PlayerMessages.hpp"

namespace common {
struct LogoutRequest;
}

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
    void DoLogoutRequest(const common::LogoutRequest& request);
    void DoRegisterRequest(const core::RegisterRequest& request);

    PlayerManagerKX& mManager;
};

}  // namespace driftpeak::project

#include "driftpeak/core/player/PlayerManagerDal.hpp"

#include "driftpeak/core/player/PlayerManager.hpp"

namespace driftpeak::core {

PlayerManagerDal::PlayerManagerDal(PlayerManager& manager) {
    Receive(manager, &PlayerManager::OnCheckLoginNameResponse, &PlayerManager::OnCheckPasswordResponse,
            &PlayerManager::OnGetOwnPlayerInfoResponse, &PlayerManager::OnGetServerTimeResponse,
            &PlayerManager::OnGetTokenResponse, &PlayerManager::OnGuestLoginResponse,
            &PlayerManager::OnLoginResponse, &PlayerManager::OnLogoutResponse,
            &PlayerManager::OnRegisterResponse);
}

}  // namespace driftpeak::core

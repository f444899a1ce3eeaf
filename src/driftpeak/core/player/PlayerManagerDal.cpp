/*
 * Passes the manager's response methods to the data access base on construction, so that a server
 * answer ends in a call of the matching On method.
 */
#include "driftpeak/core/player/PlayerManagerDal.hpp"

#include "driftpeak/core/player/PlayerManager.hpp"

namespace driftpeak::core {

PlayerManagerDal::PlayerManagerDal(PlayerManager& manager) {
    // A pointer to a virtual method still calls a derived manager's override, so a game that
    // overrides one of the last seven needs no new registration here.
    Receive(manager, &PlayerManager::OnCheckLoginNameResponse, &PlayerManager::OnCheckPasswordResponse,
            &PlayerManager::OnGetOwnPlayerInfoResponse, &PlayerManager::OnGetServerTimeResponse,
            &PlayerManager::OnGetTokenResponse, &PlayerManager::OnGuestLoginResponse,
            &PlayerManager::OnLoginResponse, &PlayerManager::OnLogoutResponse,
            &PlayerManager::OnRegisterResponse, &PlayerManager::OnAccountActivationResponse,
            &PlayerManager::OnForgotPasswordResponse, &PlayerManager::OnAddParentalControlResponse,
            &PlayerManager::OnUpdateParentalControlResponse, &PlayerManager::OnDeleteParentalControlResponse,
            &PlayerManager::OnGetParentalControlResponse, &PlayerManager::OnPingResponse);
}

}  // namespace driftpeak::core

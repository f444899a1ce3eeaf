#include "driftpeak/project/player/PlayerManagerDalMobile.hpp"

#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

PlayerManagerDalMobile::PlayerManagerDalMobile(PlayerManagerKX& manager)
    : PlayerManagerDal(manager), mManager(manager) {
    Receive(manager, &PlayerManagerKX::OnGetLastSavedDateResponse, &PlayerManagerKX::OnGetVersionResponse);
    Answer(&PlayerManagerDalMobile::DoCheckLoginNameRequest, &PlayerManagerDalMobile::DoCheckPasswordRequest,
           &PlayerManagerDalMobile::DoGetOwnPlayerInfoRequest,
           &PlayerManagerDalMobile::DoGetServerTimeRequest, &PlayerManagerDalMobile::DoLoginRequest,
           &PlayerManagerDalMobile::DoLogoutRequest, &PlayerManagerDalMobile::DoRegisterRequest);
    Retire<core::GuestLoginRequest>();
}

void PlayerManagerDalMobile::DoCheckLoginNameRequest(const core::CheckLoginNameRequest&) {
    core::CheckLoginNameResponse response;
    response.loginNameConform = response.loginNameAvailable = true;
    mManager.OnCheckLoginNameResponse(response);
}

void PlayerManagerDalMobile::DoCheckPasswordRequest(const core::CheckPasswordRequest&) {
    core::CheckPasswordResponse response;
    response.passwordConform = true;
    mManager.OnCheckPasswordResponse(response);
}

void PlayerManagerDalMobile::DoGetOwnPlayerInfoRequest(const core::GetOwnPlayerInfoRequest&) {
    core::GetOwnPlayerInfoResponse response;
    response.birthday = response.lastLogin = 0;
    response.cultureCode = "en";
    mManager.OnGetOwnPlayerInfoResponse(response);
}

void PlayerManagerDalMobile::DoGetServerTimeRequest(const core::GetServerTimeRequest&) {
    core::GetServerTimeResponse response;
    response.serverTime = {platform::Runtime::Current().clock.CalendarNow()};
    mManager.OnGetServerTimeResponse(response);
}

void PlayerManagerDalMobile::DoLoginRequest(const core::LoginRequest&) {
    core::LoginResponse response;
    response.playerId = INT32_MAX;
    mManager.OnLoginResponse(response);
}

void PlayerManagerDalMobile::DoLogoutRequest(const common::LogoutRequest&) {
    core::LogoutResponse response;
    mManager.OnLogoutResponse(response);
}

void PlayerManagerDalMobile::DoRegisterRequest(const core::RegisterRequest&) {
    core::RegisterResponse response;
    mManager.OnRegisterResponse(response);
}

}  // namespace driftpeak::project

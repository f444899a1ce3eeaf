/*
 * Answers account requests on the device instead of sending them to a server. The constructor ties
 * each request type to a handler, which builds a response and passes it straight to the manager's
 * matching operation. That operation has therefore already run when the handler returns. The
 * manager is held by reference and must outlive this object.
 */
#include "driftpeak/project/player/PlayerManagerDalMobile.hpp"

#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"

namespace driftpeak::project {

using core::PlayerManager;

namespace {

// Response is deduced from the operation's parameter, so callers name only the operation. The
// response is a local that ends with this call, so the operation must not keep a reference to it.
template <class Response>
void AnswerWithNothing(PlayerManager& manager, void (PlayerManager::*operation)(Response&)) {
    Response response;
    (manager.*operation)(response);
}

}  // namespace

PlayerManagerDalMobile::PlayerManagerDalMobile(PlayerManagerKX& manager)
    : PlayerManagerDal(manager), mManager(manager) {
    using Dal = PlayerManagerDalMobile;
    // These two answers do come from the server. Their operations belong to PlayerManagerKX and
    // not to its base, which is why the constructor takes the derived manager.
    Receive(manager, &PlayerManagerKX::OnGetLastSavedDateResponse, &PlayerManagerKX::OnGetVersionResponse);
    // Requests whose answer needs values have a handler of their own; those content with a default
    // response share Agree.
    Answer(&Dal::DoCheckLoginNameRequest, &Dal::DoCheckPasswordRequest, &Dal::DoGetOwnPlayerInfoRequest,
           &Dal::DoGetServerTimeRequest, &Dal::DoLoginRequest, &Dal::DoPingRequest,
           &Dal::DoGetParentalControlRequest,
           &Dal::Agree<common::LogoutRequest, &PlayerManager::OnLogoutResponse>,
           &Dal::Agree<core::RegisterRequest, &PlayerManager::OnRegisterResponse>,
           &Dal::Agree<core::AccountActivationRequest, &PlayerManager::OnAccountActivationResponse>,
           &Dal::Agree<core::ForgotPasswordRequest, &PlayerManager::OnForgotPasswordResponse>,
           &Dal::Agree<core::AddParentalControlRequest, &PlayerManager::OnAddParentalControlResponse>,
           &Dal::Agree<core::UpdateParentalControlRequest, &PlayerManager::OnUpdateParentalControlResponse>,
           &Dal::Agree<core::DeleteParentalControlRequest, &PlayerManager::OnDeleteParentalControlResponse>);
    // Neither the guest login nor the five notifications have a handler in this class.
    Retire<core::GuestLoginRequest, SendMillisecondsPriorToRebootNotification,
           SendMillisecondsPriorToRebootTextNotification, SendRefreshBrowserNotification,
           SendTextMessageNotification, SendTextMessageTextNotification>();
}

// The operation is a template argument and not a parameter, so each instantiation takes just the
// request, like the other handlers, and can stand in the same list. The request serves only to
// choose the instantiation; its fields aren't read.
template <class Request, auto OPERATION>
void PlayerManagerDalMobile::Agree(const Request&) {
    AnswerWithNothing(mManager, OPERATION);
}

void PlayerManagerDalMobile::DoCheckLoginNameRequest(const core::CheckLoginNameRequest&) {
    core::CheckLoginNameResponse response;
    // The name in the request isn't read: each one is reported as well formed and free.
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
    // The same for each player: zero in both fields, and English as the culture.
    response.birthday = response.lastLogin = 0;
    response.cultureCode = "en";
    mManager.OnGetOwnPlayerInfoResponse(response);
}

void PlayerManagerDalMobile::DoGetServerTimeRequest(const core::GetServerTimeRequest&) {
    core::GetServerTimeResponse response;
    // The server's time is the device's own here, so the two don't differ.
    response.serverTime = {platform::Runtime::Current().clock.CalendarNow()};
    mManager.OnGetServerTimeResponse(response);
}

void PlayerManagerDalMobile::DoLoginRequest(const core::LoginRequest&) {
    core::LoginResponse response;
    // Each login gets the same player id, 2147483647, the largest that the type holds.
    response.playerId = INT32_MAX;
    mManager.OnLoginResponse(response);
}

void PlayerManagerDalMobile::DoPingRequest(const common::PingRequest&) {
    common::PingResponse response;
    response.ping = true;
    mManager.OnPingResponse(response);
}

// Nobody's time is limited.
void PlayerManagerDalMobile::DoGetParentalControlRequest(const core::GetParentalControlRequest& request) {
    core::GetParentalControlResponse response;
    response.playerId = request.playerId;
    response.timeWeek = response.timeWeekEnd = 0;
    // One reading of the clock goes into all four dates, so each start equals its end.
    response.startWeek = response.startWeekEnd = response.endWeek = response.endWeekEnd =
        platform::Date{platform::Runtime::Current().clock.CalendarNow()};
    mManager.OnGetParentalControlResponse(response);
}

}  // namespace driftpeak::project

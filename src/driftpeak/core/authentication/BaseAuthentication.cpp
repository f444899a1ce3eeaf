/*
 * Runs a login as a fixed list of steps, with mStepIdx naming the next one. A step either moves on
 * by itself or asks the PlayerManager for something, and then the handler of the answer moves on.
 * Each handler first removes its own listener, so that a second login doesn't find it still there.
 * A failure is told to the engine as LOGIN_FAILED and runs no further step, while the last step
 * tells LOGIN_SUCCESS.
 */
#include "driftpeak/core/authentication/BaseAuthentication.hpp"

#include "common/core/engine/Engine.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/EngineServerCom.hpp"
#include "driftpeak/core/player/PlayerManager.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/security/RSAEncryption.hpp"

namespace driftpeak::core {

using common::EEngineErrorCode;
using common::EngineEvent;
using common::ManagerA;
using tovra::Log;

namespace {

void Report(const char* operation, const std::string& message, Log::Level level = Log::ERROR) {
    Log::Report(std::string("BaseAuthentication :: ") + operation, message, level);
}

}  // namespace

// The order matters: the token is asked for before the cipher starts from the account's seed, and
// both kinds of login request carry the token. The entries are member pointers, so a virtual step
// such as GetToken runs the override of a derived class.
const BaseAuthentication::Step BaseAuthentication::STEPS[] = {
    {"Validate connection status", &BaseAuthentication::ValidateConnectionStatus},
    {"Get token", &BaseAuthentication::GetToken},
    {"Initialize secure communications", &BaseAuthentication::InitializeSecureProtocol},
    {"Send login request", &BaseAuthentication::Login},
    {"Get server time", &BaseAuthentication::GetServerTime},
    {"Authentication complete", &BaseAuthentication::Complete},
};

PlayerManager& BaseAuthentication::Account() { return ManagerA::Require<PlayerManager>(); }

void BaseAuthentication::Authenticate(const std::string& user, const std::string& password, bool isGuest) {
    if (!ManagerA::HasManager(PlayerManager::DEFINITION)) {
        Report("Authenticate", "Invalid Player Manager", Log::CRITICAL);
        return Fail(EEngineErrorCode::ERROR_LOGIN_FAILED);
    }
    mIsGuest = isGuest;
    // The account keeps the name and password, because DoLogin and OnRetryLogin read them from
    // there later.
    Account().SetUsername(user);
    Account().SetPassword(password);
    mStepIdx = 0;
    ProcessToNextStep();
}

void BaseAuthentication::ProcessToNextStep() {
    // The index moves on before the step runs, since a step that ends at once calls this method
    // again from within. The log thus counts from 1: STEPS[0] is reported as STEP (1). Complete
    // must stay last and must not call this, or the index would leave the array.
    const Step& step = STEPS[mStepIdx++];
    Report("MultiStepAuthentication", "STEP (" + std::to_string(mStepIdx) + ") " + step.title, Log::INFO);
    (this->*step.run)();
}

void BaseAuthentication::Fail(std::int32_t code) {
    ManagerA::Engine->DispatchEvent(EngineEvent(EngineEvent::LOGIN_FAILED, code));
}

void BaseAuthentication::Complete() {
    EngineEvent event(EngineEvent::LOGIN_SUCCESS);
    event.SetSuccess(true);
    ManagerA::Engine->DispatchEvent(event);
}

void BaseAuthentication::ValidateConnectionStatus() {
    if (mChannel.IsConnected()) return ProcessToNextStep();
    Report("ValidateConnectionStatus", "Client not connected!");
    Fail(EEngineErrorCode::ERROR_NOT_CONNECTED);
}

void BaseAuthentication::GetToken() {
    // Without the handshake nothing is requested, and the later steps use the seed and token that
    // the account already holds.
    if (!mUseHandshake) return ProcessToNextStep();
    Account().AddEventListener(PlayerEvent::GET_TOKEN, {this, &BaseAuthentication::OnToken});
    Account().GetToken();
}

void BaseAuthentication::OnToken(PlayerEvent& event) {
    Account().RemoveEventListener(PlayerEvent::GET_TOKEN, {this, &BaseAuthentication::OnToken});
    if (event.Success()) return ProcessToNextStep();
    Report("OnToken", "Unable to retrieve token!");
    Fail(EEngineErrorCode::ERROR_UNABLE_TO_GET_KEY);
}

void BaseAuthentication::InitializeSecureProtocol() {
    mChannel.StartCipher(Account().Seed());
    ProcessToNextStep();
}

void BaseAuthentication::Login() {
    const auto& guest = Account().GuestAccountData();
    // A guest without stored account data sends the token alone. One with such data logs in like
    // any player, with the stored name and password replacing those given to Authenticate.
    if (mIsGuest && !guest) return DoGuestLogin();
    if (mIsGuest) {
        Account().SetUsername(guest->loginName);
        Account().SetPassword(guest->loginPassword);
    }
    DoLogin();
}

void BaseAuthentication::DoGuestLogin() {
    GuestLoginRequest request;
    request.token = Account().Token();
    Account().AddEventListener(PlayerEvent::LOGIN_GUEST, {this, &BaseAuthentication::OnGuestLogin});
    Account().DoGuestLogin(request);
}

void BaseAuthentication::DoLogin() {
    LoginRequest request;
    request.token = Account().Token();
    request.name = ManagerA::RSA->EncryptToBytes(Account().Account().Username);
    request.password = ManagerA::RSA->EncryptToBytes(Account().Account().Password);
    Account().AddEventListener(PlayerEvent::LOGIN_PLAYER, {this, &BaseAuthentication::OnLogin});
    Account().DoLogin(request);
}

void BaseAuthentication::OnLogin(PlayerEvent& event) {
    Account().RemoveEventListener(PlayerEvent::LOGIN_PLAYER, {this, &BaseAuthentication::OnLogin});
    if (event.Success()) return ProcessToNextStep();
    Report("OnLogin", "Unable to login!");
    // The failure is told first, even if the server is merely full and another one is tried next.
    Fail(event.ReturnCode());
    if (event.ReturnCode() == EEngineErrorCode::ERROR_ZONE_SERVER_FULL) LoginElsewhere();
}

// Guests hear nothing of a server that is full.
void BaseAuthentication::OnGuestLogin(PlayerEvent& event) {
    Account().RemoveEventListener(PlayerEvent::LOGIN_GUEST, {this, &BaseAuthentication::OnGuestLogin});
    if (event.Success()) return ProcessToNextStep();
    if (event.ReturnCode() == EEngineErrorCode::ERROR_ZONE_SERVER_FULL) return LoginElsewhere();
    Report("OnGuestLogin", "Unable to login as a guest user!");
    Fail(event.ReturnCode());
}

void BaseAuthentication::LoginElsewhere() {
    // Listening starts before the channel connects, so that a RETRY_LOGIN sent during that call is
    // heard too.
    ManagerA::Engine->AddEventListener(EngineEvent::RETRY_LOGIN, {this, &BaseAuthentication::OnRetryLogin});
    mChannel.ConnectToAnAvalaiblerServer();
}

void BaseAuthentication::OnRetryLogin() {
    ManagerA::Engine->RemoveEventListener(EngineEvent::RETRY_LOGIN,
                                          {this, &BaseAuthentication::OnRetryLogin});
    // A copy, because Authenticate writes to the account while it still reads its arguments.
    const PlayerLoginInfo account = Account().Account();
    Authenticate(account.Username, account.Password, mIsGuest);
}

void BaseAuthentication::GetServerTime() {
    Account().AddEventListener(PlayerEvent::SERVER_TIME, {this, &BaseAuthentication::OnServerTime});
    Account().GetServerTime();
}

void BaseAuthentication::OnServerTime(PlayerEvent& event) {
    Account().RemoveEventListener(PlayerEvent::SERVER_TIME, {this, &BaseAuthentication::OnServerTime});
    // A missing server time is only logged: the login still succeeds.
    if (!event.Success()) Report("OnServerTime", "Unable to retrieve server time!", Log::WARNING);
    ProcessToNextStep();
}

void FacebookAuthentication::GetToken() {
    // With an external id there is no token request. Without one the base class decides, so
    // mUseHandshake still counts.
    if (ManagerA::EngineCom->ExternalId().empty())
        BaseAuthentication::GetToken();
    else
        ProcessToNextStep();
}

}  // namespace driftpeak::core

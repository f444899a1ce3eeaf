#include "driftpeak/core/player/PlayerManager.hpp"

#include <cmath>
#include <regex>

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "driftpeak/core/player/SavedLogin.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "platform/record/Describe.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/security/PasswordStrength.hpp"
#include "tovraToolKit/security/RSAEncryption.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace driftpeak::core {

using common::ManagerA;
using tovra::Log;

static platform::RecordPackage PLAYER_LOGIN("com.ziruvurizor.driftpeak.core.player.bo");
DESCRIBE_RECORD(PlayerLoginInfo, platform::Record, PLAYER_LOGIN, Username, Password)

namespace {

constexpr double SECOND = 1000;
constexpr std::int32_t NO_SEED = -1;
constexpr const char* CULTURE_CODE = "en";

std::string StoreName() {
    std::string name = ManagerA::Util->GetVar("client", "cookie").value_or("");
    return name.empty() ? "DefaultGameData" : name;
}

const platform::Clock& Clock() { return platform::Runtime::Current().clock; }

std::optional<platform::ByteArray> Encrypt(const std::string& text) {
    return ManagerA::RSA->EncryptToBytes(text);
}

bool Matches(const std::string& text, const char* pattern) {
    return std::regex_match(text, std::regex(pattern, std::regex::icase));
}

}  // namespace

std::shared_ptr<PlayerManagerDal> PlayerManager::CreateDal() {
    return platform::Make<PlayerManagerDal>(*this);
}

void PlayerManager::Init() {
    PLAYER_LOGIN.Register();
    if (ManagerA::Util->GetVar("client", "cookie").value_or("").empty())
        Log::Report("PlayerManager :: GetPlayerCookie",
                    "Using default cookie name \"DefaultGameData\", please specifiy a cookie name for your "
                    "project in you mmo config file.",
                    Log::WARNING);
    mDal = CreateDal();
    SetClock({Clock().CalendarNow()});
    mUserAccountData = UserStore().Read(&PlayerLoginInfo::Password);
    mGuestAccountData = GuestStore().Read(&GuestLoginResponse::loginPassword);
    InitComplete();
}

void PlayerManager::Dispose() {
    if (mDal) mDal->Dispose();
    mUserAccountData.reset();
    mGuestAccountData.reset();
    SetSession(std::nullopt, NO_SEED);
}

void PlayerManager::DispatchPlayerEvent(platform::EventType type, std::int32_t code) {
    DispatchEvent(*MakeEvent<PlayerEvent>(type, code));
}

bool PlayerManager::IsAccepted(const common::AbstractResponse& response, platform::EventType type) {
    if (!response.exception) return true;
    const std::int32_t code = response.exception->code;
    Log::Report("PlayerManager::On" + tovra::ClassName(response),
                "Server call failed. code:" + std::to_string(code), Log::ERROR);
    TellRefusal(type, code);
    return false;
}

// --- The session and the clock ---

void PlayerManager::SetSession(std::optional<std::string> token, std::int32_t seed) {
    mToken = std::move(token);
    mSeed = seed;
    if (ManagerA::EngineCom) ManagerA::EngineCom->SetExternalId(mToken.value_or(""));
}

void PlayerManager::OnGetTokenResponse(GetTokenResponse& response) {
    if (!IsAccepted(response, PlayerEvent::GET_TOKEN)) return;
    SetSession(response.token, response.seed);
    DispatchPlayerEvent(PlayerEvent::GET_TOKEN);
}

platform::Date PlayerManager::PlayerDate() const {
    const double elapsed = std::floor(Clock().Now() / SECOND) * SECOND;
    return {mClockOffset + elapsed};
}

void PlayerManager::SetClock(platform::Date date) {
    mClockOffset = 0;
    mClockOffset = date.time - PlayerDate().time;
}

void PlayerManager::OnGetServerTimeResponse(GetServerTimeResponse& response) {
    if (!IsAccepted(response, PlayerEvent::SERVER_TIME)) return;
    SetClock(response.serverTime);
    DispatchPlayerEvent(PlayerEvent::SERVER_TIME);
}

// --- Accounts ---

SavedLogin PlayerManager::UserStore() { return SavedLogin(StoreName()); }
SavedLogin PlayerManager::GuestStore() { return SavedLogin(StoreName() + "_Guest"); }

void PlayerManager::OnLoginResponse(LoginResponse& response) {
    if (!IsAccepted(response, PlayerEvent::LOGIN_PLAYER)) return;
    ManagerA::EngineCom->SetDtbId(response.playerId);
    mUserAccountData = mSaveUserData ? platform::CloneRecord(mAccount) : nullptr;
    if (mUserAccountData)
        UserStore().Write(*mUserAccountData, &PlayerLoginInfo::Password);
    else
        UserStore().Clear();
    DispatchPlayerEvent(PlayerEvent::LOGIN_PLAYER);
}

void PlayerManager::OnGuestLoginResponse(GuestLoginResponse& response) {
    if (!IsAccepted(response, PlayerEvent::LOGIN_GUEST)) return;
    ManagerA::EngineCom->SetDtbId(response.playerId);
    mGuestAccountData = platform::CloneRecord(response);
    GuestStore().Write(response, &GuestLoginResponse::loginPassword);
    DispatchPlayerEvent(PlayerEvent::LOGIN_GUEST);
}

void PlayerManager::ClearGuestInfo() {
    mGuestAccountData.reset();
    GuestStore().Clear();
}

void PlayerManager::OnLogoutResponse(LogoutResponse& response) {
    if (IsAccepted(response, PlayerEvent::LOGOUT_PLAYER)) DispatchPlayerEvent(PlayerEvent::LOGOUT_PLAYER);
}

void PlayerManager::Register(const std::string& name, const std::string& password, const std::string& email) {
    SetUsername(name);
    SetPassword(password);
    RegisterRequest request;
    request.loginName = Encrypt(name);
    request.password = Encrypt(password);
    request.email = Encrypt(email);
    request.cultureCode = CULTURE_CODE;
    mDal->DoAmfRequest(request);
}

// The new login is remembered even if the player doesn't want that for later logins, as the next start needs
// it.
void PlayerManager::OnRegisterResponse(RegisterResponse& response) {
    if (!IsAccepted(response, PlayerEvent::REGISTER_PLAYER)) return;
    ClearGuestInfo();
    UserStore().Write(mAccount, &PlayerLoginInfo::Password);
    mLoginNameResponse.reset();
    DispatchPlayerEvent(PlayerEvent::REGISTER_PLAYER);
}

void PlayerManager::OnGetOwnPlayerInfoResponse(GetOwnPlayerInfoResponse& response) {
    if (IsAccepted(response, PlayerEvent::GET_PLAYER)) DispatchPlayerEvent(PlayerEvent::GET_PLAYER);
}

// --- Names and passwords ---

bool PlayerManager::CheckLoginNameConformity(const std::string& name) {
    return Matches(name, "[a-z0-9][a-z0-9_-]{1,16}[a-z0-9]");
}
bool PlayerManager::CheckPasswordConformity(const std::string& password) {
    return Matches(password, "[a-z0-9!@#$%^&*?_~:|]{4,18}");
}
bool PlayerManager::CheckEmailConformity(const std::string& email) {
    return Matches(email, "[a-z0-9][a-z0-9._-]+[a-z0-9]@[a-z0-9][a-z0-9.-]+[a-z0-9]\\.[a-z]{2,4}");
}

double PlayerManager::CheckPasswordSecurityLevel(const std::string& password) {
    return tovra::CheckPasswordStrength(password);
}

void PlayerManager::CheckLoginNameAvailability(const std::string& name) {
    CheckLoginNameRequest request;
    request.loginName = Encrypt(name);
    mDal->DoAmfRequest(request);
}

void PlayerManager::OnCheckLoginNameResponse(CheckLoginNameResponse& response) {
    if (!IsAccepted(response, PlayerEvent::CHECK_LOGIN)) return;
    if (!response.loginNameAvailable)
        return DispatchPlayerEvent(PlayerEvent::CHECK_LOGIN, PlayerEvent::CODE_LOGIN_NAME_UNAVAILABLE);
    mLoginNameResponse = platform::CloneRecord(response);
    DispatchPlayerEvent(PlayerEvent::CHECK_LOGIN);
}

void PlayerManager::CheckPassword(const std::string& password) {
    CheckPasswordRequest request;
    request.password = Encrypt(password);
    mDal->DoAmfRequest(request);
}

void PlayerManager::OnCheckPasswordResponse(CheckPasswordResponse& response) {
    if (IsAccepted(response, PlayerEvent::CHECK_PASSWORD)) DispatchPlayerEvent(PlayerEvent::CHECK_PASSWORD);
}

}  // namespace driftpeak::core

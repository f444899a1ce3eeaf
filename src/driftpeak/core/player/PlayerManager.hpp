// Knows the player's account: the session that the server has given them, their clock, and the logins that
// the device remembers.
//
// Every request is told by a `PlayerEvent`. Where the device answers in the server's place, the event comes
// before the call returns: listen first. Without a connection, what the server should answer never comes.
#pragma once

#include <optional>
#include <string>

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "driftpeak/core/player/PlayerEvent.hpp"
#include "driftpeak/core/player/PlayerManagerDal.hpp"
#include "driftpeak/core/player/PlayerMessages.hpp"

namespace driftpeak::core {

class SavedLogin;

struct PlayerLoginInfo : platform::Record {
    RECORD(PlayerLoginInfo)
    std::string Username;
    std::string Password;
};

class PlayerManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.player::PlayerManager";

    void Init() override;
    void Dispose() override;

    // The token of the session. Nothing if there is no session.
    const std::optional<std::string>& Token() const { return mToken; }
    std::int32_t Seed() const { return mSeed; }
    void GetToken() { mDal->DoAmfRequest(GetTokenRequest()); }

    // What the player's clock shows, in full seconds. It starts with the device's time.
    platform::Date PlayerDate() const;
    void GetServerTime() { mDal->DoAmfRequest(GetServerTimeRequest()); }

    // Who logs in or registers next. The password is only held in memory.
    void SetUsername(std::string name) { mAccount.Username = std::move(name); }
    void SetPassword(std::string password) { mAccount.Password = std::move(password); }
    const PlayerLoginInfo& Account() const { return mAccount; }
    // Whether the device remembers the next login; it forgets the one before in any case.
    void SetSaveUserData(bool saves) { mSaveUserData = saves; }
    // Null if no login is remembered.
    const std::shared_ptr<PlayerLoginInfo>& UserAccountData() const { return mUserAccountData; }
    const std::shared_ptr<GuestLoginResponse>& GuestAccountData() const { return mGuestAccountData; }
    void ClearGuestInfo();

    void DoLogin(const LoginRequest& request) { mDal->DoAmfRequest(request); }
    void DoGuestLogin(const GuestLoginRequest& request) { mDal->DoAmfRequest(request); }
    void DoLogout() { mDal->DoAmfRequest(common::LogoutRequest()); }
    void Register(const std::string& name, const std::string& password, const std::string& email);
    void RegisterFromAMF(const RegisterRequest& request) { mDal->DoAmfRequest(request); }
    void GetPlayerInfo() { mDal->DoAmfRequest(GetOwnPlayerInfoRequest()); }

    // These three say whether a text can be a name, a password or an address at all.
    static bool CheckLoginNameConformity(const std::string& name);
    static bool CheckPasswordConformity(const std::string& password);
    static bool CheckEmailConformity(const std::string& email);
    // How hard it is to guess, from 0 to 1.
    static double CheckPasswordSecurityLevel(const std::string& password);
    // These two ask the server whether the name is free, and whether the password will do.
    void CheckLoginNameAvailability(const std::string& name);
    void CheckPassword(const std::string& password);
    // The last answer that found a name to be free. Null before that, and again after a registration.
    const std::shared_ptr<CheckLoginNameResponse>& LoginNameResponse() const { return mLoginNameResponse; }

    // Called by the data access when the server answers.
    void OnCheckLoginNameResponse(CheckLoginNameResponse& response);
    void OnCheckPasswordResponse(CheckPasswordResponse& response);
    void OnGetOwnPlayerInfoResponse(GetOwnPlayerInfoResponse& response);
    void OnGetServerTimeResponse(GetServerTimeResponse& response);
    void OnGetTokenResponse(GetTokenResponse& response);
    void OnGuestLoginResponse(GuestLoginResponse& response);
    void OnLoginResponse(LoginResponse& response);
    void OnLogoutResponse(LogoutResponse& response);
    void OnRegisterResponse(RegisterResponse& response);
    // Do nothing here. A game that sends such requests overrides what it needs.
    virtual void OnAccountActivationResponse(AccountActivationResponse&) {}
    virtual void OnForgotPasswordResponse(ForgotPasswordResponse&) {}
    virtual void OnAddParentalControlResponse(AddParentalControlResponse&) {}
    virtual void OnUpdateParentalControlResponse(UpdateParentalControlResponse&) {}
    virtual void OnDeleteParentalControlResponse(DeleteParentalControlResponse&) {}
    virtual void OnGetParentalControlResponse(GetParentalControlResponse&) {}
    virtual void OnPingResponse(common::PingResponse&) {}

protected:
    virtual std::shared_ptr<PlayerManagerDal> CreateDal();
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<PlayerEvent>(type);
    }
    common::AbstractDal& Dal() const { return *mDal; }

    void DispatchPlayerEvent(platform::EventType type, std::int32_t code = PlayerEvent::CODE_SUCCESS);
    // False if the server refuses. That is logged, and told by an event.
    bool IsAccepted(const common::AbstractResponse& response, platform::EventType type);
    void SetSession(std::optional<std::string> token, std::int32_t seed);

private:
    static SavedLogin UserStore();
    static SavedLogin GuestStore();
    void SetClock(platform::Date date);

    std::shared_ptr<PlayerManagerDal> mDal;
    std::optional<std::string> mToken;
    std::int32_t mSeed = 0;
    double mClockOffset = 0;  // the difference between the program's running time and the player's date
    PlayerLoginInfo mAccount;
    bool mSaveUserData = false;
    std::shared_ptr<PlayerLoginInfo> mUserAccountData;
    std::shared_ptr<GuestLoginResponse> mGuestAccountData;
    std::shared_ptr<CheckLoginNameResponse> mLoginNameResponse;
};

}  // namespace driftpeak::core

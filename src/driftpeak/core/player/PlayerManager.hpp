// Knows the player's account: the session that the server has given him, his clock, and the logins that the
// device remembers.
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

    // The session; nothing while there is none.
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
    // Null when none is remembered.
    const std::shared_ptr<PlayerLoginInfo>& UserAccountData() const { return mUserAccountData; }
    const std::shared_ptr<GuestLoginResponse>& GuestAccountData() const { return mGuestAccountData; }
    void ClearGuestInfo();

    void DoLogin(const LoginRequest& request) { mDal->DoAmfRequest(request); }
    void DoGuestLogin(const GuestLoginRequest& request) { mDal->DoAmfRequest(request); }
    void DoLogout() { mDal->DoAmfRequest(common::LogoutRequest()); }
    void Register(const std::string& name, const std::string& password, const std::string& email);
    void GetPlayerInfo() { mDal->DoAmfRequest(GetOwnPlayerInfoRequest()); }

    // Whether they can be a name, a password or an address at all.
    static bool CheckLoginNameConformity(const std::string& name);
    static bool CheckPasswordConformity(const std::string& password);
    static bool CheckEmailConformity(const std::string& email);
    // Asks the server.
    void CheckLoginNameAvailability(const std::string& name);
    void CheckPassword(const std::string& password);

    // For the data access.
    void OnCheckLoginNameResponse(CheckLoginNameResponse& response);
    void OnCheckPasswordResponse(CheckPasswordResponse& response);
    void OnGetOwnPlayerInfoResponse(GetOwnPlayerInfoResponse& response);
    void OnGetServerTimeResponse(GetServerTimeResponse& response);
    void OnGetTokenResponse(GetTokenResponse& response);
    void OnGuestLoginResponse(GuestLoginResponse& response);
    void OnLoginResponse(LoginResponse& response);
    void OnLogoutResponse(LogoutResponse& response);
    void OnRegisterResponse(RegisterResponse& response);

protected:
    virtual std::shared_ptr<PlayerManagerDal> CreateDal();
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<PlayerEvent>(type);
    }
    common::AbstractDal& Dal() const { return *mDal; }

    void DispatchPlayerEvent(platform::EventType type, std::int32_t code = PlayerEvent::CODE_SUCCESS);
    // False for a refusal, which is logged and told.
    bool IsAccepted(const common::AbstractResponse& response, platform::EventType type);
    void SetSession(std::optional<std::string> token, std::int32_t seed);

private:
    static SavedLogin UserStore();
    static SavedLogin GuestStore();
    void SetClock(platform::Date date);

    std::shared_ptr<PlayerManagerDal> mDal;
    std::optional<std::string> mToken;
    std::int32_t mSeed = 0;
    double mClockOffset = 0;  // from the program's running time to the player's date
    PlayerLoginInfo mAccount;
    bool mSaveUserData = false;
    std::shared_ptr<PlayerLoginInfo> mUserAccountData;
    std::shared_ptr<GuestLoginResponse> mGuestAccountData;
};

}  // namespace driftpeak::core

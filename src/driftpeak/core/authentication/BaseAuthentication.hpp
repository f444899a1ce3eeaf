// Logs a player in with a name and a password, or as a guest: the session token, the cipher, the login
// itself, and the server's time, one after another.
#pragma once

#include "common/core/engine/EngineEvent.hpp"
#include "common/core/servercom/IAuthentication.hpp"
#include "driftpeak/core/player/PlayerEvent.hpp"

namespace driftpeak::core {

class PlayerManager;

class BaseAuthentication : public common::IAuthentication {
public:
    explicit BaseAuthentication(common::EngineServerCom& channel) : mChannel(channel) {}

    void SetUseHandshake(bool useHandshake) override { mUseHandshake = useHandshake; }
    void Authenticate(const std::string& user, const std::string& password, bool isGuest) override;

protected:
    // Each step ends with this call, at once or when its answer has come. A login that fails stops.
    void ProcessToNextStep();

    virtual void GetToken();
    virtual void InitializeSecureProtocol();
    virtual void DoLogin();
    virtual void GetServerTime();

    static PlayerManager& Account();

private:
    struct Step {
        const char* title;
        void (BaseAuthentication::*run)();
    };
    static const Step STEPS[];

    void ValidateConnectionStatus();
    void Login();
    void DoGuestLogin();
    void Complete();

    void OnToken(PlayerEvent& event);
    void OnLogin(PlayerEvent& event);
    void OnGuestLogin(PlayerEvent& event);
    void OnServerTime(PlayerEvent& event);
    // Tries again as soon as the channel has found another server, which may have room.
    void LoginElsewhere();
    void OnRetryLogin();
    void Fail(std::int32_t code);

    common::EngineServerCom& mChannel;
    bool mUseHandshake = true;
    bool mIsGuest = false;
    std::size_t mStepIdx = 0;
};

// Logs in players whom the social network knows: the session token is all they need.
class FacebookAuthentication : public BaseAuthentication {
public:
    using BaseAuthentication::BaseAuthentication;

protected:
    void GetToken() override;
    void InitializeSecureProtocol() override { ProcessToNextStep(); }
    void DoLogin() override { ProcessToNextStep(); }
    void GetServerTime() override { ProcessToNextStep(); }
};

}  // namespace driftpeak::core

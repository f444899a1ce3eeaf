// Logs a player in with a name and a password, or as a guest: the session token, the login itself, and the
// server's time, one after another.
#pragma once

#include "common/core/engine/EngineEvent.hpp"
#include "common/core/servercom/IAuthentication.hpp"
#include "driftpeak/core/player/PlayerEvent.hpp"

namespace driftpeak::core {

class PlayerManager;

class BaseAuthentication : public common::IAuthentication {
public:
    void SetUseHandshake(bool useHandshake) override { mUseHandshake = useHandshake; }
    void Authenticate(const std::string& user, const std::string& password, bool isGuest) override;

protected:
    // The steps. Each one starts the next, at once or when its answer has come.
    virtual void GetToken();
    virtual void DoLogin();
    virtual void GetServerTime();
    void Complete();

    static PlayerManager& Account();

private:
    void Login();
    void DoGuestLogin();
    void OnToken(PlayerEvent& event);
    void OnLogin(PlayerEvent& event);
    void OnServerTime(PlayerEvent& event);
    void OnRetryLogin();
    void Fail(std::int32_t code);

    bool mUseHandshake = true;
    bool mIsGuest = false;
};

// Logs in players whom the social network knows: the session token is all they need.
class FacebookAuthentication : public BaseAuthentication {
protected:
    void GetToken() override;
    void DoLogin() override { GetServerTime(); }
    void GetServerTime() override { Complete(); }
};

}  // namespace driftpeak::core

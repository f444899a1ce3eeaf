// Connects the game to its server, and the player to the social network, step by step.
//
// Every outcome is told by a `LoginEvent`, perhaps within the call: listen first. Nothing connects again by
// itself; whoever needs the server asks for a login.
#pragma once

#include <vector>

#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/player/PlayerEvent.hpp"
#include "driftpeak/project/screen/PopupData.hpp"
#include "util/command/Step.hpp"

namespace driftpeak::project {

struct LoginEvent {
    static constexpr platform::EventType CONNECTION_COMPLETE = "connection_complete";
    // Also told if the connection is lost later.
    static constexpr platform::EventType CONNECTION_FAILED = "connection_failed";
    static constexpr platform::EventType LOGIN_STARTED = "login_started";
    static constexpr platform::EventType LOGIN_COMPLETE = "login_complete";
    static constexpr platform::EventType LOGIN_FAILED = "login_failed";
    static constexpr platform::EventType LOGOUT_COMPLETE = "logout_complete";
};

class VEXMLoginImpl : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.project.login::VEXMLoginImpl";

    void Init() override { InitComplete(); }

    // Connects to the game server only.
    void InitServerCom();
    // Connects to the game server, then to the social network. If the game is too old, it is refused.
    void Login();
    // Goes on with the social network's session of an earlier run, if there is one.
    void AutomatedLogin();
    void Logout();

private:
    using Steps = std::vector<util::Step>;

    void Run(util::Step lastStep);
    void ProcessNextStep();
    void EndSteps();

    void CheckNetworkConnection();
    void OnNetworkEvent(platform::Event& event);
    void ConnectEngine();
    void OnEngineEvent(common::EngineEvent& event);
    void GetAuthenticationToken();
    void OnTokenReceived(core::PlayerEvent& event);
    void GetServerData();
    void OnServerTimeReceived();
    void OnLatestAppVersionReceived(core::PlayerEvent& event);
    void CheckIfConnectionIsComplete();
    void DispatchConnectionComplete();
    void LoginFacebook();

    // False if the game is older than the server wants. Then a popup tells the player.
    bool ValidateAppVersion();
    void OnContinueOffline();
    void AskSocialNetwork(bool isNewLogin);
    void OnFacebookLogin(platform::Event& event);
    void OnLogoutComplete();
    void OnServerInitFailed();

    Steps mInitSequence;
    std::size_t mCurrentInitStep = 0;
    bool mIsConnecting = false;         // others connect, too, which isn't a step of this login
    bool mIsLatestVersion = false;      // the server has answered which version is the latest
    bool mIsServerTimeUpdated = false;  // the server has answered what time it is
};

}  // namespace driftpeak::project

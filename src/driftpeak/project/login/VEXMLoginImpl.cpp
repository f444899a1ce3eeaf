/*
 * Runs the connection and login as a sequence of steps. A step either calls ProcessNextStep at
 * once, or listens for an answer whose handler calls it. InitServerCom and Login share the first
 * four steps and differ in the last. The sequence and its index hold the progress until EndSteps
 * clears them. AutomatedLogin uses the social network part without starting a sequence; if none is
 * running, ProcessNextStep has no effect there.
 */
#include "driftpeak/project/login/VEXMLoginImpl.hpp"

#include "common/core/engine/Engine.hpp"
#include "common/core/manager/FindManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/engine/MobileEngineServerCom.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/login/GameVersion.hpp"
#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/popup/VersionUpdateData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using common::EngineEvent;
using common::ManagerA;
using core::PlayerEvent;
using NetworkEvent = MobileEngineServerComEvent;

namespace {

constexpr const char* LOG_OWNER = "VEXMLogin/StepProcess";

// Both possible answers are listened for and dropped together, so the one that comes ends the wait
// for the other. SOCIAL_ANSWERS works the same way.
constexpr platform::EventType NETWORK_ANSWERS[] = {NetworkEvent::NETWORK_AVAILABLE,
                                                   NetworkEvent::NETWORK_UNAVAILABLE};
constexpr platform::EventType SOCIAL_ANSWERS[] = {FacebookManagerEvent::LOGIN_COMPLETE,
                                                  FacebookManagerEvent::LOGIN_FAILED};

// EngineCom must be set by now and hold a MobileEngineServerCom: a cast to a reference throws
// std::bad_cast for another type.
MobileEngineServerCom& Channel() { return dynamic_cast<MobileEngineServerCom&>(*ManagerA::EngineCom.Get()); }
PlayerManagerKX& Account() { return ManagerA::Require<PlayerManagerKX>(); }

// Null if the game has no social network.
IFacebookManagerMobile* SocialNetwork() { return common::FindManager<IFacebookManagerMobile>(); }
// Listeners belong to the manager, not to its interface, so it is fetched by its DEFINITION. Call
// this only after SocialNetwork() has given a manager, as the result is dereferenced directly.
common::AbstractManager& SocialNetworkEvents() {
    return *ManagerA::GetManager(IFacebookManagerMobile::DEFINITION);
}

}  // namespace

// --- The steps ---

void VEXMLoginImpl::InitServerCom() {
    // Unlike Login, this adds no listener for CONNECTION_FAILED, so it doesn't itself arrange for
    // the warning popup.
    Run({[this] { DispatchConnectionComplete(); }, "Dispatch connection to server complete"});
}

void VEXMLoginImpl::Login() {
    AddEventListener(LoginEvent::CONNECTION_FAILED, {this, &VEXMLoginImpl::OnServerInitFailed});
    Run({[this] { LoginFacebook(); },
         "Connect to facebook if app version is valid (display invalid version popup otherwise)"});
}

void VEXMLoginImpl::Run(util::Step lastStep) {
    // Starts from the beginning: a sequence that is still under way is replaced, not continued.
    mCurrentInitStep = 0;
    mInitSequence = {
        {[this] { CheckNetworkConnection(); }, "Network connection validation"},
        {[this] { ConnectEngine(); }, "Connect to game server"},
        {[this] { GetAuthenticationToken(); }, "Get the authentication token to enable server communication"},
        {[this] { GetServerData(); }, "Get data (version and time) from the server"},
        std::move(lastStep)};
    ProcessNextStep();
}

void VEXMLoginImpl::ProcessNextStep() {
    // With five steps the index goes from 0 to 4 as they are fetched. When the last one moves on,
    // it is 5 and the sequence ends.
    if (mCurrentInitStep >= mInitSequence.size()) return EndSteps();
    // Takes a copy, because a step may reach EndSteps before it returns, and that clears the
    // vector. The index moves on before the step runs, so that a step which finishes at once finds
    // the next one, not itself.
    const util::Step step = mInitSequence[mCurrentInitStep++];
    tovra::Log::Report(LOG_OWNER,
                       "Executing step #" + std::to_string(mCurrentInitStep) + " of " +
                           std::to_string(mInitSequence.size()) + ": " + step.ToString(),
                       tovra::Log::INFO);
    step.Execute();
}

void VEXMLoginImpl::EndSteps() {
    // May be called again after the end: OnNetworkEvent ends the steps, and its event can lead to
    // OnServerInitFailed, which does so once more.
    if (mInitSequence.empty()) return;
    mCurrentInitStep = 0;
    mInitSequence.clear();
    tovra::Log::Report(LOG_OWNER, "Initialization complete", tovra::Log::INFO);
}

void VEXMLoginImpl::CheckNetworkConnection() {
    // Listens before it asks, as the answer may come within the call.
    for (const auto type : NETWORK_ANSWERS)
        Channel().AddEventListener(type, {this, &VEXMLoginImpl::OnNetworkEvent});
    Channel().CheckNetworkAvalaibility();
}

void VEXMLoginImpl::OnNetworkEvent(platform::Event& event) {
    for (const auto type : NETWORK_ANSWERS)
        Channel().RemoveEventListener(type, {this, &VEXMLoginImpl::OnNetworkEvent});
    if (event.Type() == NetworkEvent::NETWORK_AVAILABLE) return ProcessNextStep();
    // Ends the steps before telling, since a listener may start a new login, which would otherwise
    // be cleared here.
    EndSteps();
    Tell(LoginEvent::CONNECTION_FAILED);
}

void VEXMLoginImpl::ConnectEngine() {
    // These listeners stay: they also hear if the connection is lost later.
    for (const auto type :
         {EngineEvent::CONNECTION_SUCCESS, EngineEvent::CONNECTION_FAILED, EngineEvent::CONNECTION_LOST})
        ManagerA::Engine->AddEventListener(type, {this, &VEXMLoginImpl::OnEngineEvent});
    if (Channel().IsConnected()) return ProcessNextStep();
    // Set before Connect, which may answer within the call. A success that comes while this is
    // false doesn't move the steps on.
    mIsConnecting = true;
    Channel().Connect();
}

void VEXMLoginImpl::OnEngineEvent(EngineEvent& event) {
    // Reads and clears the flag together, so one attempt to connect moves the sequence on at most
    // once.
    const bool wasConnecting = std::exchange(mIsConnecting, false);
    if (event.Type() == EngineEvent::CONNECTION_SUCCESS) {
        if (wasConnecting) ProcessNextStep();
        return;
    }
    // Also reached when a connection is lost long after the login. Then there may be no steps to
    // end, but the account and the listeners still have to hear of it.
    EndSteps();
    Account().OnConnectionLost();
    Tell(LoginEvent::CONNECTION_FAILED);
}

void VEXMLoginImpl::GetAuthenticationToken() {
    // A token that is already there skips the request, and with it the start of the ping cycle in
    // OnTokenReceived.
    if (Account().Token()) return ProcessNextStep();
    Account().AddEventListener(PlayerEvent::GET_TOKEN, {this, &VEXMLoginImpl::OnTokenReceived});
    Account().GetToken();
}

void VEXMLoginImpl::OnTokenReceived(PlayerEvent& event) {
    Account().RemoveEventListener(PlayerEvent::GET_TOKEN, {this, &VEXMLoginImpl::OnTokenReceived});
    if (!event.Success()) return Tell(LoginEvent::CONNECTION_FAILED);
    Channel().ForceStartPingCycle();
    ProcessNextStep();
}

void VEXMLoginImpl::GetServerData() {
    // Cleared first, since an earlier run may have left them true. Both requests go out together
    // and may be answered in either order; the later answer moves the steps on.
    mIsLatestVersion = mIsServerTimeUpdated = false;
    Account().AddEventListener(PlayerEvent::SERVER_TIME, {this, &VEXMLoginImpl::OnServerTimeReceived});
    Account().AddEventListener(PlayerEventKX::GET_APP_VERSION,
                               {this, &VEXMLoginImpl::OnLatestAppVersionReceived});
    Account().GetServerTime();
    Account().GetAppVersion();
}

void VEXMLoginImpl::OnServerTimeReceived() {
    Account().RemoveEventListener(PlayerEvent::SERVER_TIME, {this, &VEXMLoginImpl::OnServerTimeReceived});
    // Any answer about the time counts, while the version's answer must also be a success.
    mIsServerTimeUpdated = true;
    CheckIfConnectionIsComplete();
}

void VEXMLoginImpl::OnLatestAppVersionReceived(PlayerEvent& event) {
    Account().RemoveEventListener(PlayerEventKX::GET_APP_VERSION,
                                  {this, &VEXMLoginImpl::OnLatestAppVersionReceived});
    if (!event.Success()) return Tell(LoginEvent::CONNECTION_FAILED);
    mIsLatestVersion = true;
    CheckIfConnectionIsComplete();
}

void VEXMLoginImpl::CheckIfConnectionIsComplete() {
    if (mIsLatestVersion && mIsServerTimeUpdated) ProcessNextStep();
}

void VEXMLoginImpl::DispatchConnectionComplete() {
    // Moves on first, which ends the sequence as this is its last step. A listener to
    // CONNECTION_COMPLETE can then start a new one without having it cleared.
    ProcessNextStep();
    Tell(LoginEvent::CONNECTION_COMPLETE);
}

// This listener stays after a login. If the connection is lost later, it tells the player once.
void VEXMLoginImpl::OnServerInitFailed() {
    RemoveEventListener(LoginEvent::CONNECTION_FAILED, {this, &VEXMLoginImpl::OnServerInitFailed});
    EndSteps();
    PopupManagerUtil::ShowConnectionWarningPopup();
    // Turns the failed connection into an outcome of the login, which is what the caller of Login
    // waits for.
    Tell(LoginEvent::LOGIN_FAILED);
}

// --- The social network ---

void VEXMLoginImpl::LoginFacebook() {
    // The login pauses here if the game is too old. LOGIN_FAILED follows from OnContinueOffline,
    // when the popup calls it.
    if (!ValidateAppVersion()) return;
    const auto* const network = SocialNetwork();
    if (network && network->IsLoggedIn()) {
        ProcessNextStep();
        return Tell(LoginEvent::LOGIN_COMPLETE);
    }
    Tell(LoginEvent::LOGIN_STARTED);
    // A stored session is taken up through InitFacebook, and a new login is asked for only if
    // there is none. Without a social network this passes false, and AskSocialNetwork tells
    // LOGIN_FAILED.
    AskSocialNetwork(network && !network->HasStoredSession());
}

void VEXMLoginImpl::AutomatedLogin() {
    if (ValidateAppVersion()) AskSocialNetwork(false);
}

void VEXMLoginImpl::AskSocialNetwork(bool isNewLogin) {
    auto* const network = SocialNetwork();
    if (!network) {
        ProcessNextStep();
        return Tell(LoginEvent::LOGIN_FAILED);
    }
    for (const auto type : SOCIAL_ANSWERS)
        SocialNetworkEvents().AddEventListener(type, {this, &VEXMLoginImpl::OnFacebookLogin});
    if (isNewLogin)
        network->Login();
    else
        network->InitFacebook();
}

void VEXMLoginImpl::OnFacebookLogin(platform::Event& event) {
    for (const auto type : SOCIAL_ANSWERS)
        SocialNetworkEvents().RemoveEventListener(type, {this, &VEXMLoginImpl::OnFacebookLogin});
    const bool isLoggedIn = event.Type() == FacebookManagerEvent::LOGIN_COMPLETE;
    // Like the other final steps, this closes a running sequence before the result is told.
    ProcessNextStep();
    Tell(isLoggedIn ? LoginEvent::LOGIN_COMPLETE : LoginEvent::LOGIN_FAILED);
}

void VEXMLoginImpl::Logout() {
    auto* const network = SocialNetwork();
    if (network)
        SocialNetworkEvents().AddEventListener(FacebookManagerEvent::LOGOUT_COMPLETE,
                                               {this, &VEXMLoginImpl::OnLogoutComplete});
    // The server channel is logged out with or without a social network. With one, LOGOUT_COMPLETE
    // waits for the network's own answer; without one, it is told at once.
    Channel().Logout();
    if (network)
        network->Logout();
    else
        Tell(LoginEvent::LOGOUT_COMPLETE);
}

void VEXMLoginImpl::OnLogoutComplete() {
    SocialNetworkEvents().RemoveEventListener(FacebookManagerEvent::LOGOUT_COMPLETE,
                                              {this, &VEXMLoginImpl::OnLogoutComplete});
    Tell(LoginEvent::LOGOUT_COMPLETE);
}

// --- The version ---

bool VEXMLoginImpl::ValidateAppVersion() {
    if (!Account().AppVersion()) return true;  // the server hasn't told which version it wants
    const auto installed = InstalledGameVersion();
    const auto latest = ReadGameVersion(*Account().AppVersion());
    // A version that can't be read counts as too old. If the server wants 1.9.9, an installed
    // 1.10.2 passes, as 10 is more than 9 in the second place; if it wants 1.11.0, the same game
    // is refused.
    if (installed && latest && *installed >= *latest) return true;
    IScreens::Current().ShowPopup(
        std::make_shared<VersionUpdateData>(VersionUpdateData::DisplayState::NEW_APP_UPDATE_STATE),
        {this, &VEXMLoginImpl::OnContinueOffline}, false);
    return false;
}

void VEXMLoginImpl::OnContinueOffline() {
    Logout();
    Tell(LoginEvent::LOGIN_FAILED);
}

}  // namespace driftpeak::project

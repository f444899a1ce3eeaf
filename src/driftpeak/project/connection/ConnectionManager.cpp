/*
 * Checks whether the game can reach its server and whether its version is new enough, and tells
 * the result as an event. Both checks are chains of listeners: a step subscribes, sends its
 * request and returns, and the answer starts the next step. The connection check goes from the
 * network to the channel, the token, the server time and the version data, and skips what is
 * already there. Failures on the way lead to a popup from which the player tries again or gives
 * up. Listeners must be gone before a result is told or a check starts anew.
 */
#include "driftpeak/project/connection/ConnectionManager.hpp"

#include <algorithm>

#include "common/core/engine/Engine.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/engine/MobileEngineServerCom.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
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
using DisplayState = VersionUpdateData::DisplayState;

namespace {

constexpr platform::EventType NETWORK_ANSWERS[] = {NetworkEvent::NETWORK_AVAILABLE,
                                                   NetworkEvent::NETWORK_UNAVAILABLE};
constexpr platform::EventType FAILURES[] = {EngineEvent::CONNECTION_FAILED, EngineEvent::CONNECTION_LOST};

MobileEngineServerCom& Channel() { return dynamic_cast<MobileEngineServerCom&>(*ManagerA::EngineCom.Get()); }
PlayerManagerKX& Account() { return ManagerA::Require<PlayerManagerKX>(); }

// Number by number: to a server that wants 1.9.9, a game of version 2.0.0 is not new enough.
bool IsCurrentVersion() {
    if (!Account().AppVersion()) return true;  // the server wants no version of the game on this platform
    const auto installed = InstalledGameVersion();
    const auto latest = ReadGameVersion(*Account().AppVersion());
    // If either version is missing, the game doesn't count as current.
    return installed && latest &&
           std::ranges::equal(*installed, *latest, [](auto own, auto wanted) { return own >= wanted; });
}

}  // namespace

// --- The connection ---

void ConnectionManager::CheckConnection(bool allowContinueOffline) {
    // Kept in a member, because a retry from the popup calls CheckNetwork directly and must offer
    // the same choices again.
    mAllowContinueOffline = allowContinueOffline;
    CheckNetwork();
}

void ConnectionManager::CheckNetwork() {
    // Subscribes before asking, so that an answer that comes during the call isn't missed.
    for (const auto type : NETWORK_ANSWERS)
        Channel().AddEventListener(type, {this, &ConnectionManager::OnNetworkEvent});
    Channel().CheckNetworkAvalaibility();
}

void ConnectionManager::OnNetworkEvent(platform::Event& event) {
    // Only one of the two answers comes, but both listeners have to go, as a retry adds them
    // again.
    for (const auto type : NETWORK_ANSWERS)
        Channel().RemoveEventListener(type, {this, &ConnectionManager::OnNetworkEvent});
    if (event.Type() == NetworkEvent::NETWORK_UNAVAILABLE) return DisplayConnectionRequiredPopup();
    // From here until EndCheck, a failure at any step ends the check. The popup above needs no
    // EndCheck, because these listeners aren't there yet.
    for (const auto type : FAILURES)
        ManagerA::Engine->AddEventListener(type, {this, &ConnectionManager::OnConnectionError});
    // With an open channel there is no success event to wait for, so the next step is called
    // directly.
    if (Channel().IsConnected()) return OnConnected();
    ManagerA::Engine->AddEventListener(EngineEvent::CONNECTION_SUCCESS,
                                       {this, &ConnectionManager::OnConnected});
    Channel().Connect();
}

void ConnectionManager::OnConnected() {
    ManagerA::Engine->RemoveEventListener(EngineEvent::CONNECTION_SUCCESS,
                                          {this, &ConnectionManager::OnConnected});
    // A token from before skips the login, the start of the pings and the server time.
    if (Account().Token()) return CheckServerData();
    Account().AddEventListener(PlayerEvent::GET_TOKEN, {this, &ConnectionManager::OnTokenReceived});
    Account().GetToken();
}

void ConnectionManager::OnTokenReceived(PlayerEvent& event) {
    Account().RemoveEventListener(PlayerEvent::GET_TOKEN, {this, &ConnectionManager::OnTokenReceived});
    if (!event.Success()) {
        // Comes before the popup: otherwise a failure reported later would bring up a second one
        // while the player still decides.
        EndCheck();
        return DisplayConnectionRequiredPopup();
    }
    Channel().ForceStartPingCycle();
    // The next step takes no event, so it goes on whether or not the server time could be fetched.
    Account().AddEventListener(PlayerEvent::SERVER_TIME, {this, &ConnectionManager::CheckServerData});
    Account().GetServerTime();
}

void ConnectionManager::CheckServerData() {
    Account().RemoveEventListener(PlayerEvent::SERVER_TIME, {this, &ConnectionManager::CheckServerData});
    // Both values are needed. If one is missing, both are asked for again.
    if (Account().AppVersion() && Account().PackageUrlServer())
        return Answer(ConnectionManagerEvent::CONNECTION_AVAILABLE);
    Account().AddEventListener(PlayerEventKX::GET_APP_VERSION, {this, &ConnectionManager::OnGetAppVersion});
    Account().GetAppVersion();
}

// A failure here doesn't count as being offline. The server did answer, so the result is an event
// of its own and no popup.
void ConnectionManager::OnGetAppVersion(PlayerEvent& event) {
    if (event.Success()) return Answer(ConnectionManagerEvent::CONNECTION_AVAILABLE);
    tovra::Log::Report("ConnectionManagerImpl :: OnGetAppVersion",
                       "Server connection was fine but could not retrieve application version and asset dns",
                       tovra::Log::WARNING);
    Answer(ConnectionManagerEvent::CONNECTION_AVAILABLE_NO_VERSION);
}

void ConnectionManager::OnConnectionError() {
    EndCheck();
    // The warning is shown above this popup, which still answers whoever asked for the check.
    DisplayConnectionRequiredPopup();
    constexpr std::string_view SECTION = ELocalizationName::POPUP;
    PopupManagerUtil::ShowWarning(Localize(SECTION, "ANDROID_TRANSACTION_FAILED_TITLE"),
                                  Localize(SECTION, "ANDROID_TRANSACTION_FAILED_DESC"));
}

// Removes the listeners of all later steps, since the check may end at any of them. Those for the
// network are gone by then: OnNetworkEvent removes them first.
void ConnectionManager::EndCheck() {
    for (const auto type : FAILURES)
        ManagerA::Engine->RemoveEventListener(type, {this, &ConnectionManager::OnConnectionError});
    ManagerA::Engine->RemoveEventListener(EngineEvent::CONNECTION_SUCCESS,
                                          {this, &ConnectionManager::OnConnected});
    Account().RemoveEventListener(PlayerEvent::GET_TOKEN, {this, &ConnectionManager::OnTokenReceived});
    Account().RemoveEventListener(PlayerEvent::SERVER_TIME, {this, &ConnectionManager::CheckServerData});
    Account().RemoveEventListener(PlayerEventKX::GET_APP_VERSION,
                                  {this, &ConnectionManager::OnGetAppVersion});
}

// Cleans up before it tells the result, so that a listener may start a new check at once without
// losing its subscriptions.
void ConnectionManager::Answer(platform::EventType type) {
    EndCheck();
    Tell(type);
}

// Doesn't end the check itself; callers that have listeners in place call EndCheck first. SKIP
// gives the answer that there is no connection. Any other choice starts again at the network, as
// often as the player likes.
void ConnectionManager::DisplayConnectionRequiredPopup() {
    const auto state = mAllowContinueOffline ? DisplayState::TEST_CONNECTION_CONTINUE_OFFLINE
                                             : DisplayState::CONNECTION_REQUIRED_STATE;
    const auto onClosed = [this](const PopupAnswer& answer) {
        if (answer.choice == EPopupCloseData::SKIP)
            Tell(ConnectionManagerEvent::CONNECTION_UNAVAILABLE);
        else
            CheckNetwork();
    };
    IScreens::Current().ShowPopup(std::make_shared<VersionUpdateData>(state), {this, onClosed}, false);
}

// --- The version ---

void ConnectionManager::CheckVersion() {
    // Unlike CheckConnection, this doesn't try to connect: without an open channel the answer
    // comes at once.
    if (!Channel().IsConnected()) return Tell(ConnectionManagerEvent::VERSION_UNAVAILABLE);
    Account().AddEventListener(PlayerEventKX::GET_APP_VERSION,
                               {this, &ConnectionManager::OnGetAppVersionForCheck});
    for (const auto type : FAILURES)
        ManagerA::Engine->AddEventListener(type, {this, &ConnectionManager::OnVersionUnavailable});
    Account().GetAppVersion();
}

// Called on success and on failure, so that just one of the awaited events gives the answer.
void ConnectionManager::StopWaitingForVersion() {
    Account().RemoveEventListener(PlayerEventKX::GET_APP_VERSION,
                                  {this, &ConnectionManager::OnGetAppVersionForCheck});
    for (const auto type : FAILURES)
        ManagerA::Engine->RemoveEventListener(type, {this, &ConnectionManager::OnVersionUnavailable});
}

void ConnectionManager::OnVersionUnavailable() {
    StopWaitingForVersion();
    Tell(ConnectionManagerEvent::VERSION_UNAVAILABLE);
}

void ConnectionManager::OnGetAppVersionForCheck(PlayerEvent& event) {
    // Returns before the cleanup below, because OnVersionUnavailable does its own.
    if (!event.Success()) return OnVersionUnavailable();
    StopWaitingForVersion();
    if (IsCurrentVersion()) return Tell(ConnectionManagerEvent::VERSION_IS_CURRENT);
    const auto onClosed = [this](const PopupAnswer& answer) {
        const bool isSkipped = answer.choice == EPopupCloseData::SKIP;
        // Tells what the player chose: each choice but SKIP counts as updated, and the version
        // isn't read again here.
        Tell(isSkipped ? ConnectionManagerEvent::VERSION_NOT_UPDATED
                       : ConnectionManagerEvent::VERSION_UPDATED);
    };
    IScreens::Current().ShowPopup(std::make_shared<VersionUpdateData>(DisplayState::NEW_APP_UPDATE_STATE),
                                  {this, onClosed}, false);
}

}  // namespace driftpeak::project

// Finds out, for those who need it, whether the game server can be used, and whether this game is new enough
// for it. Brings the session up as far as that takes, without the social network.
//
//     ManagerA::Provide<ConnectionManager>().CheckVersion();
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/player/PlayerEvent.hpp"
#include "driftpeak/project/screen/PopupData.hpp"

namespace driftpeak::project {

struct ConnectionManagerEvent {
#define CONNECTION_EVENT(name) "EConnectionManagerEvent::" name
    // The events that answer `CheckConnection`.
    static constexpr platform::EventType CONNECTION_AVAILABLE = CONNECTION_EVENT("CONNECTION_AVAILABLE");
    static constexpr platform::EventType CONNECTION_UNAVAILABLE = CONNECTION_EVENT("CONNECTION_UNAVAILABLE");
    static constexpr platform::EventType CONNECTION_AVAILABLE_NO_VERSION =
        CONNECTION_EVENT("CONNECTION_AVAILABLE_NO_VERSION");

    // The events that answer `CheckVersion`.
    static constexpr platform::EventType VERSION_UNAVAILABLE = CONNECTION_EVENT("VERSION_UNAVAILABLE");
    static constexpr platform::EventType VERSION_IS_CURRENT = CONNECTION_EVENT("VERSION_IS_CURRENT");
    static constexpr platform::EventType VERSION_UPDATED = CONNECTION_EVENT("VERSION_UPDATED");
    static constexpr platform::EventType VERSION_NOT_UPDATED = CONNECTION_EVENT("VERSION_NOT_UPDATED");
#undef CONNECTION_EVENT
};

class ConnectionManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.project.connection::ConnectionManager";

    void Init() override { InitComplete(); }

    // If there is no network, the player is asked to try again, or to go on offline if that is allowed.
    void CheckConnection(bool allowContinueOffline = false);
    // If the game is too old, the player is asked to update it.
    void CheckVersion();

private:
    void CheckNetwork();
    void OnNetworkEvent(platform::Event& event);
    void OnConnected();
    void OnTokenReceived(core::PlayerEvent& event);
    void CheckServerData();
    void OnGetAppVersion(core::PlayerEvent& event);
    void OnConnectionError();
    void DisplayConnectionRequiredPopup();
    void EndCheck();
    void Answer(platform::EventType type);

    void OnGetAppVersionForCheck(core::PlayerEvent& event);
    void OnVersionUnavailable();
    void StopWaitingForVersion();

    bool mAllowContinueOffline = false;
};

}  // namespace driftpeak::project

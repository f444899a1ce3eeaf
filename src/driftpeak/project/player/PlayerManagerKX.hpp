// The game's player manager: knows also the newest version of the game, where its packages lie, and whether
// the device and the server hold the same save.
#pragma once

#include "driftpeak/core/player/PlayerManager.hpp"
#include "driftpeak/project/player/PlayerMessages.hpp"
#include "platform/loop/Timer.hpp"

namespace driftpeak::project {

struct PlayerEventKX {
#define PLAYER_EVENT(name) "com.ziruvurizor.driftpeak.project.player.PlayerEventKX::" name
    static constexpr platform::EventType SAVE_DATE_RETREIVED = PLAYER_EVENT("SAVE_DATE_RETREIVED");
    static constexpr platform::EventType SAVE_DATE_SYNCED = PLAYER_EVENT("SAVE_DATE_SYNCED");
    static constexpr platform::EventType SAVE_DATE_UNSYNCED = PLAYER_EVENT("SAVE_DATE_UNSYNCED");
#undef PLAYER_EVENT
    static constexpr platform::EventType GET_APP_VERSION = "get app version";
};

class PlayerManagerKX : public core::PlayerManager {
public:
    using OptionalDate = std::optional<platform::Date>;

    // Ends the session: the next connection asks for a new one.
    void OnConnectionLost();

    // Asks the server for the newest version and for the packages' host. `GET_APP_VERSION` tells the answer.
    // Both are nothing until then.
    void GetAppVersion() { Dal().DoAmfRequest(GetVersionRequest()); }
    const std::optional<std::string>& AppVersion() const { return mAppVersion; }
    const std::optional<std::string>& PackageUrlServer() const { return mPackageUrlServer; }

    // Compares when device and server saved last: told by `SAVE_DATE_SYNCED` or `SAVE_DATE_UNSYNCED`, and by
    // nothing at all when the server doesn't answer in time.
    void CheckSavedDateServer();
    // Only asks the server when it saved last: `SAVE_DATE_RETREIVED` tells that `LastSaveDateServer` is
    // known.
    void GetLastSavedDateServer();
    // True if both dates belong to the same save.
    static bool DoSaveTimesFit(platform::Date a, platform::Date b);
    // The save store tells when it last sent the device's save to the server.
    void SetLastSaveDateDevice(OptionalDate date) { mLastSaveDateDevice = date; }
    const OptionalDate& LastSaveDateDevice() const { return mLastSaveDateDevice; }
    const OptionalDate& LastSaveDateServer() const { return mLastSaveDateServer; }

    // A text about the login to the social network, for who wants to keep one.
    void SetFacebookSession(std::string session) { mFacebookSession = std::move(session); }
    const std::string& FacebookSession() const { return mFacebookSession; }

    // Called by the data access when the server answers.
    void OnGetLastSavedDateResponse(GetLastSavedDateResponse& response);
    void OnGetVersionResponse(GetVersionResponse& response);

protected:
    void OnCreated() override;
    std::shared_ptr<core::PlayerManagerDal> CreateDal() override;

private:
    std::string mFacebookSession;
    std::optional<std::string> mAppVersion;
    std::optional<std::string> mPackageUrlServer;
    OptionalDate mLastSaveDateDevice;
    OptionalDate mLastSaveDateServer;
    std::shared_ptr<platform::Timer> mCheck;  // runs while the server is asked
};

}  // namespace driftpeak::project

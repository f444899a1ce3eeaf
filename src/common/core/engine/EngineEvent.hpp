// The news of the engine and of its connection to the game server, told on the engine.
#pragma once

#include <string>
#include <utility>

#include "common/core/engine/EEngineErrorCode.hpp"
#include "util/event/GenericEvent.hpp"

namespace common {

class EngineEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType INITIALIZATION_SUCCESS = "Initialization success";
    static constexpr platform::EventType INITIALIZATION_FAILED = "Engine initialization failed";
    // From an engine that counts its start in percentages. This one tells its steps instead, by
    // `DriftPeakProgressionEvent`.
    static constexpr platform::EventType PROGRESS = "Application Init progress";

    static constexpr platform::EventType CONNECTION_SUCCESS = "Connection success";
    static constexpr platform::EventType CONNECTION_FAILED = "Connection failed";
    static constexpr platform::EventType CONNECTION_LOST = "Connection lost";
    static constexpr platform::EventType SECURITY_ERROR = "Security error";

    static constexpr platform::EventType LOGIN_SUCCESS = "Login success";
    static constexpr platform::EventType LOGIN_FAILED = "Login failed";
    static constexpr platform::EventType PRE_LOGOUT = "Pre logout";
    static constexpr platform::EventType RETRY_LOGIN = "retry login";
    static constexpr platform::EventType SERVER_FULL = "server full";

    // Told by `ChannelList` and `PreloadList` themselves.
    static constexpr platform::EventType CHANNEL_LOAD_SUCCESS = "Engine Chanel List succeded to download";
    static constexpr platform::EventType CHANNEL_LOAD_FAILED = "Engine Chanel List failed to download";
    static constexpr platform::EventType PRELOAD_SUCCESS = "PRELOAD_SUCCESS succeded to download";
    static constexpr platform::EventType PRELOAD_FAILED = "PRELOAD_FAILED succeded to download";

    // The channel of live duels is there.
    static constexpr platform::EventType PVP_SERVER_COM_READY = "pvpServerComReady";

    explicit EngineEvent(platform::EventType type, std::int32_t errorCode = EEngineErrorCode::NONE,
                         bool logOut = false, std::string adminMessage = {}, double progress = -1)
        : GenericEvent(type),
          mErrorCode(errorCode),
          mLogOut(logOut),
          mAdminMessage(std::move(adminMessage)),
          mProgress(progress) {}

    // One of `EEngineErrorCode`, or the return code of a refused login.
    std::int32_t EngineErrorCode() const { return mErrorCode; }
    // True if the connection ended because the player was idle.
    bool IdleTimeOut() const {
        return mErrorCode == EEngineErrorCode::DISCONNECT_BY_IDLE_NOT_LOGGED ||
               mErrorCode == EEngineErrorCode::DISCONNECT_BY_IDLE_LOGGED;
    }

    // True if the player has logged out.
    bool LogOut() const { return mLogOut; }
    // A message from those who run the game; empty if there is none.
    const std::string& AdminMessage() const { return mAdminMessage; }
    // From 0 to 100, or -1 if the event tells of no progress.
    double Progress() const { return mProgress; }

private:
    std::int32_t mErrorCode;
    bool mLogOut;
    std::string mAdminMessage;
    double mProgress;
};

}  // namespace common

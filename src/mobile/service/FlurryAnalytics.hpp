// Tells the analytics service of phones how the game is used.
//
//     FlurryAnalytics::LogEvent("duel", {{"chapter", 3}});
//
// Each operation is one call of the device's extension, which goes by the same name. On a device without it
// they throw: ask `DeviceManager::IsMobile` first.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/record/Value.hpp"

namespace mobile {

class IAnalyticsExtension {
public:
    using Arguments = std::vector<platform::Value>;
    virtual ~IAnalyticsExtension() = default;
    virtual void Call(std::string_view operation, const Arguments& arguments) = 0;
};

// Names for what is reported. The key of the game's session stands in the configuration.
struct EFlurryConstant {
    static constexpr const char* AGE = "AGE";
    static constexpr const char* TEST = "TEST";
};

class FlurryAnalytics {
public:
    FlurryAnalytics() = delete;

    using Parameters = std::vector<platform::NamedValue>;
    static constexpr bool GENDER_MALE = true;
    static constexpr bool GENDER_FEMALE = false;
    static constexpr std::int32_t LOG_LEVEL_NONE = 0;
    static constexpr std::int32_t LOG_LEVEL_CRITICAL = 1;
    static constexpr std::int32_t LOG_LEVEL_VERBOSE = 2;
    static constexpr std::int32_t LOG_LEVEL_ALL = 3;

    // These say what to report, and when. Call them before the session starts.
    static void SetAppVersion(const std::string& version) { Call("SetAppVersion", {version}); }
    static void SetShowErrorInLogEnabled(bool on) { Call("SetShowErrorInLogEnabled", {on}); }
    static void SetDebugLogEnabled(bool on) { Call("SetDebugLogEnabled", {on}); }
    static void SetLogLevel(std::int32_t level) { Call("SetLogLevel", {level}); }
    static void SetSessionContinueSeconds(std::int32_t count) { Call("SetSessionContinueSeconds", {count}); }
    static void SetSecureTransportEnabled(bool on) { Call("SetSecureTransportEnabled", {on}); }
    static void SetCrashReportingEnabled(bool on) { Call("SetCrashReportingEnabled", {on}); }
    static void SetReportLocationEnabled(bool on) { Call("SetReportLocationEnabled", {on}); }
    static void SetCaptureUncaughtExceptions(bool on) { Call("SetCaptureUncaughtExceptions", {on}); }
    static void SetBackgroundSessionEnabled(bool on) { Call("SetBackgroundSessionEnabled", {on}); }
    static void SetSessionReportsOnCloseEnabled(bool on) { Call("SetSessionReportsOnCloseEnabled", {on}); }
    static void SetSessionReportsOnPauseEnabled(bool on) { Call("SetSessionReportsOnPauseEnabled", {on}); }
    static void SetEventLoggingEnabled(bool on) { Call("SetEventLoggingEnabled", {on}); }

    static void StartSession(const std::string& key) { Call("StartSession", {key}); }
    static void EndSession() { Call("EndSession", {}); }
    static void PauseBackgroundSession() { Call("PauseBackgroundSession", {}); }

    static void LogEvent(const std::string& name, const std::optional<Parameters>& parameters = {},
                         bool isTimed = false) {
        Call("LogEvent", {name, Flatten(parameters), isTimed});
    }
    static void EndTimedEvent(const std::string& name, const std::optional<Parameters>& parameters = {}) {
        Call("EndTimedEvent", {name, Flatten(parameters)});
    }
    static void LogError(const std::string& id, const std::string& message, const std::string& cause) {
        Call("LogError", {id, message, cause});
    }
    static void LogPageView() { Call("LogPageView", {}); }

    // These describe the player.
    static void SetUserID(const std::string& id) { Call("SetUserID", {id}); }
    static void SetAge(std::int32_t age) { Call("SetAge", {age}); }
    static void SetGender(bool gender) { Call("SetGender", {gender}); }
    static void SetPushToken(const std::string& token) { Call("SetPushToken", {token}); }

private:
    static void Call(std::string_view operation, const IAnalyticsExtension::Arguments& arguments);
    // Puts names and values into a list by turns, as texts. Null if there are none.
    static platform::Value Flatten(const std::optional<Parameters>& parameters);
};

}  // namespace mobile

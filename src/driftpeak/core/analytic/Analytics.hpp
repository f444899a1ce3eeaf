// What is reported of the game's use, and how it travels.
#pragma once

#include <optional>

#include "common/core/amf/Message.hpp"

namespace driftpeak::core {

struct AbstractAnalytic : platform::Record {
    RECORD(AbstractAnalytic)
    std::int32_t avatarId = 0;
    std::int32_t eventTypeId = 0;  // what the number means depends on the class
};
// Reports one of the `AnalyticEventTypes`.
struct PonctualAnalytic : AbstractAnalytic {
    RECORD(PonctualAnalytic)
};
// Reports one of the `AnalyticTimedEventTypes`.
struct TimedAnalytic : AbstractAnalytic {
    RECORD(TimedAnalytic)
    double duration = 0;  // in milliseconds
};
struct TimeDisplayNews : AbstractAnalytic {
    RECORD(TimeDisplayNews)
    std::int32_t newsId = 0;
    std::int32_t timeDisplay = 0;
};
struct ClientLoggerdAnalytic : AbstractAnalytic {
    RECORD(ClientLoggerdAnalytic)
    std::int32_t errorId = 0;
    std::string name;
    std::string message;
    std::string stack;
};
// What the device can do. A member that the device doesn't tell keeps the value given here.
struct ZephyrCapabilities : AbstractAnalytic {
    RECORD(ZephyrCapabilities)
    bool avHardwareDisable = false;
    std::string cpuArchitecture = "x86";
    bool hasAccessibility = false;
    bool hasAudio = false;
    bool hasAudioEncoder = false;
    bool hasEmbeddedVideo = false;
    bool hasIME = false;
    bool hasMP3 = false;
    bool hasPrinting = false;
    bool hasScreenBroadcast = false;
    bool hasScreenPlayback = false;
    bool hasStreamingAudio = false;
    bool hasStreamingVideo = false;
    bool hasTLS = false;
    bool hasVideoEncoder = false;
    bool isDebugger = false;
    std::string language;
    bool localFileReadDisable = false;
    std::string manufacturer;
    std::string maxLevelIIDC = "5.1";
    std::string os;
    double pixelAspectRatio = 0;
    std::string playerType;
    std::string screenColor;
    double screenDPI = 0;
    double screenResolutionX = 0;
    double screenResolutionY = 0;
    bool supports32BitProcesses = false;
    bool supports64BitProcesses = false;
    std::string touchscreenType = "none";
    std::string version;
};

struct AnalyticRequest : common::AbstractRequest {
    RECORD(AnalyticRequest)
    std::int32_t playerId = 0;
    std::optional<std::string> token;
    std::vector<std::shared_ptr<AbstractAnalytic>> abstractAnalyticEvents;
    CONSTRAINTS(Required("token"), Required("abstractAnalyticEvents"))
};
struct AnalyticResponse : common::AbstractResponse {
    RECORD(AnalyticResponse)
};

void RegisterAnalyticMessages();

}  // namespace driftpeak::core

#include "driftpeak/core/analytic/Analytics.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

static platform::RecordPackage ANALYTIC("com.ziruvurizor.driftpeak.core.analytic.amf");

DESCRIBE_RECORD(AbstractAnalytic, platform::Record, ANALYTIC, avatarId, eventTypeId)
DESCRIBE_RECORD(PonctualAnalytic, AbstractAnalytic, ANALYTIC)
DESCRIBE_RECORD(TimedAnalytic, AbstractAnalytic, ANALYTIC, duration)
DESCRIBE_RECORD(TimeDisplayNews, AbstractAnalytic, ANALYTIC, newsId, timeDisplay)
DESCRIBE_RECORD(ClientLoggerdAnalytic, AbstractAnalytic, ANALYTIC, errorId, name, message, stack)
DESCRIBE_RECORD(ZephyrCapabilities, AbstractAnalytic, ANALYTIC, avHardwareDisable, cpuArchitecture,
                hasAccessibility, hasAudio, hasAudioEncoder, hasEmbeddedVideo, hasIME, hasMP3, hasPrinting,
                hasScreenBroadcast, hasScreenPlayback, hasStreamingAudio, hasStreamingVideo, hasTLS,
                hasVideoEncoder, isDebugger, language, localFileReadDisable, manufacturer, maxLevelIIDC, os,
                pixelAspectRatio, playerType, screenColor, screenDPI, screenResolutionX, screenResolutionY,
                supports32BitProcesses, supports64BitProcesses, touchscreenType, version)
DESCRIBE_RECORD(AnalyticRequest, common::AbstractRequest, ANALYTIC, playerId, token, abstractAnalyticEvents)
DESCRIBE_RECORD(AnalyticResponse, common::AbstractResponse, ANALYTIC)

void RegisterAnalyticMessages() { ANALYTIC.Register(); }

}  // namespace driftpeak::core

// Sends what is reported of the game's use: over the game's own channel, or to a server for reports alone.
//
// What can't leave at once waits, and then leaves in one request. A request that fails is lost. The outcome
// is told by a `ReportingEvent`.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/servercom/HttpWorker.hpp"
#include "driftpeak/core/analytic/AnalyticTypes.hpp"
#include "driftpeak/core/analytic/Analytics.hpp"

namespace driftpeak::core {

// The values of the setting "reportingMode". Any value but `HTTP` means the game's own channel.
namespace EReportingMode {
inline constexpr const char* GAME_SOCKET = "socket";
inline constexpr const char* HTTP = "http";
inline constexpr const char* GOOGLE_ANALYTIC = "google_analytic";
}  // namespace EReportingMode

class ReportingManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.reporting.ReportingManager";
    using AnalyticList = std::vector<std::shared_ptr<AbstractAnalytic>>;

    // While reporting is off, reports are dropped. The configuration may switch it off, but not on.
    explicit ReportingManager(bool isReportingEnable = false) : mIsReportingEnable(isReportingEnable) {}

    void Init() override;
    void Dispose() override;

    bool IsReportingEnable() const { return mIsReportingEnable; }
    // Whether reports go to a server for reports alone, and the address of that server.
    bool IsHTTPReporting() const { return !mHttpUrl.empty(); }
    const std::string& HTTPUrl() const { return mHttpUrl; }
    // How many reports wait.
    std::size_t PendingReporting() const { return mPendingMessage.size(); }

    // The player's avatar, for whoever makes a report.
    std::int32_t AvatarId() const { return mAvatarId; }
    void SetAvatarId(std::int32_t avatarId) { mAvatarId = avatarId; }

    // Reports something that the player's avatar has done.
    void QuickReport(AnalyticEventTypes type);
    void Report(std::shared_ptr<AbstractAnalytic> analytic);
    void ReportList(AnalyticList analytics);
    // Drops the reports that wait.
    void Clear();
    // Reports what the device can do. This happens once.
    void ReportZephyrPlayerCapabilities();

protected:
    // Sends reports through the worker. Without one, they go over the game's own channel.
    virtual void SendReport(AnalyticList analytics, common::HttpWorker* worker);

    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override;

private:
    bool InitHttp();
    void Accept(AnalyticList analytics);
    void SendPendingMessage();
    common::HttpWorker* GetUnusedWorker() const;

    void OnAnalyticResponse(AnalyticResponse& response);
    void OnHttpAnswer(const platform::ByteArray* body);
    void TellAnswer(const AnalyticResponse& response, const std::string& operation);
    // Logs a failure, and tells it.
    void Fail(std::int32_t code, const std::string& operation, const std::string& reason);
    void TellFailure(std::int32_t code);

    bool mIsReportingEnable;
    bool mIsCapabilitiesReported = false;
    std::int32_t mAvatarId = 0;
    std::vector<AnalyticList> mPendingMessage;
    std::string mHttpUrl;
    std::vector<std::shared_ptr<common::HttpWorker>> mHttpWorkerList;
};

}  // namespace driftpeak::core

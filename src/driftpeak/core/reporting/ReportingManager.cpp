/*
 * Takes in analytic reports, sends them by HTTP workers or over the game server's connection, and
 * tells by events what came of it. `Init` chooses the way from the settings. `Accept` sends a list
 * at once if nothing waits and the way is free, or else puts it into `mPendingMessage`.
 * `SendPendingMessage` empties that queue in a single request; it is called when a list is queued,
 * after a connection or login, and from the answer handlers. Reports leave in the order in which
 * they came.
 */
#include "driftpeak/core/reporting/ReportingManager.hpp"

#include <algorithm>

#include "common/core/client/Util.hpp"
#include "common/core/engine/Engine.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "driftpeak/core/reporting/ReportingEvent.hpp"
#include "platform/DeviceFacts.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Text.hpp"
#include "platform/base/Trace.hpp"
#include "platform/data/Zlib.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using common::EngineEvent;
using common::ManagerA;
using tovra::Log;
using Code = EReportingCode;

namespace {

constexpr int MAX_POOL_SIZE = 8;

std::string Setting(const char* name) { return ManagerA::Util->GetVar("reporting", name).value_or(""); }
// Adding and removing the listener both take the name from here, so that they mean the same event.
platform::EventType AnswerType() {
    return common::ServerMessage::EventName(AnalyticResponse::StaticRecordType());
}

// Null for anything else. An object of an unknown class isn't taken for a response either: without an
// exception, it would mean success.
std::shared_ptr<AnalyticResponse> ReadResponse(std::span<const std::byte> content) {
    const auto value = platform::ReadAmf(content);
    const auto* const record = value ? value->TryGet<std::shared_ptr<platform::Record>>() : nullptr;
    return record ? std::dynamic_pointer_cast<AnalyticResponse>(*record) : nullptr;
}

}  // namespace

void ReportingManager::Init() {
    // Tested first, so that reporting that is turned off needs no valid URL and still completes
    // the start. Only the exact text `false` counts; `0` or `False` doesn't turn it off.
    if (Setting("enable_reporting") == "false") {
        mIsReportingEnable = false;
    } else if (Setting("reportingMode") != EReportingMode::HTTP) {
        ManagerA::EngineCom->AddEventListener(AnswerType(), {this, &ReportingManager::OnAnalyticResponse});
    } else if (!InitHttp()) {
        Log::Report("ReportingManager :: Init", "Invalid reporting url", Log::CRITICAL);
        // With the flag down, `Accept` drops all later reports instead of queuing them for workers
        // that don't exist.
        mIsReportingEnable = false;
        return InitFailed();
    }
    InitComplete();
}

bool ReportingManager::InitHttp() {
    mHttpUrl = Setting("serverUrl");
    if (mHttpUrl.empty()) return false;
    // At least one worker is needed, or no HTTP report could ever leave. A setting of 0 gives 1
    // worker, 3 gives 3, and 20 gives 8.
    const int poolSize = std::clamp(platform::LeadingInteger(Setting("httpPoolSize")), 1, MAX_POOL_SIZE);
    for (int i = 0; i < poolSize; ++i)
        mHttpWorkerList.push_back(platform::Make<common::HttpWorker>(
            common::HttpSettings{},
            common::HttpWorker::ResultHandler{this, &ReportingManager::OnHttpAnswer}));
    return true;
}

void ReportingManager::Dispose() {
    mHttpWorkerList.clear();
    // Reports that still wait are dropped, and no event tells of it.
    mPendingMessage.clear();
    ManagerA::EngineCom->RemoveEventListener(AnswerType(), {this, &ReportingManager::OnAnalyticResponse});
}

std::shared_ptr<util::GenericEvent> ReportingManager::CreateEvent(platform::EventType type) const {
    return std::make_shared<ReportingEvent>(type);
}

// --- Reports on their way ---

void ReportingManager::QuickReport(AnalyticEventTypes type) {
    const auto analytic = std::make_shared<PonctualAnalytic>();
    analytic->avatarId = mAvatarId;
    analytic->eventTypeId = static_cast<std::int32_t>(type);
    Report(analytic);
}

void ReportingManager::Report(std::shared_ptr<AbstractAnalytic> analytic) {
    // Comes before the test in `Accept`, so bad data is told as a failure even while reporting is
    // turned off.
    if (!analytic) return Fail(Code::INVALID_DATA, "Report", "Invalid data");
    Accept({std::move(analytic)});
}

void ReportingManager::ReportList(AnalyticList analytics) {
    if (analytics.empty()) return Fail(Code::INVALID_DATA, "ReportList", "Invalid data");
    Accept(std::move(analytics));
}

// New reports join the end of the queue, so that none overtakes another.
void ReportingManager::Accept(AnalyticList analytics) {
    if (!mIsReportingEnable) return;
    common::HttpWorker* const worker = GetUnusedWorker();
    // A free way isn't enough while older reports wait. If A is queued and B comes in, B joins the
    // end, and both leave together as A, B.
    if (mPendingMessage.empty() && (worker || !IsHTTPReporting()))
        return SendReport(std::move(analytics), worker);
    mPendingMessage.push_back(std::move(analytics));
    SendPendingMessage();
}

// A null worker means the game server's connection. Callers that report by HTTP have to pass a
// free worker.
void ReportingManager::SendReport(AnalyticList analytics, common::HttpWorker* worker) {
    auto& channel = *ManagerA::EngineCom.Get();
    if (!worker && !channel.IsConnected()) {
        Log::Report("ReportingManager :: SendReport", "Client isn't connected. Reporting will be queue.",
                    Log::INFO);
        // The queue is empty whenever this is reached. While it holds something, further reports
        // just join it in `Accept`, without a second wait for the connection.
        mPendingMessage.push_back(std::move(analytics));
        return ManagerA::Engine->AwaitEvent({EngineEvent::CONNECTION_SUCCESS, EngineEvent::LOGIN_SUCCESS},
                                            {this, &ReportingManager::SendPendingMessage});
    }
    const auto request = std::make_shared<AnalyticRequest>();
    // Id and token are read on sending, not when the report was made, so a report that has waited
    // carries the values of that later moment.
    request->playerId = channel.DtbId();
    request->token = channel.ExternalId();
    request->abstractAnalyticEvents = std::move(analytics);
    if (worker)
        worker->Send(mHttpUrl, platform::Compress(platform::WriteAmf(request)));
    else
        channel.CallXTAMF(request);
}

void ReportingManager::SendPendingMessage() {
    common::HttpWorker* const worker = GetUnusedWorker();
    const bool canSend = IsHTTPReporting() ? worker != nullptr : ManagerA::EngineCom->IsConnected();
    // This makes the call harmless when there is nothing to send or the way is blocked: the queue
    // simply stays as it is.
    if (mPendingMessage.empty() || !canSend) return;
    AnalyticList all;
    // Lists of 2, 1 and 3 reports become one list of 6, in the same order. They have left the
    // queue by now and aren't put back if the sending fails.
    for (const AnalyticList& analytics : std::exchange(mPendingMessage, {}))
        all.insert(all.end(), analytics.begin(), analytics.end());
    SendReport(std::move(all), worker);
}

// Also null if there are no workers at all, as when reports go over the game server's connection.
common::HttpWorker* ReportingManager::GetUnusedWorker() const {
    const auto unused = std::ranges::find(mHttpWorkerList, false, &common::HttpWorker::IsInUse);
    return unused == mHttpWorkerList.end() ? nullptr : unused->get();
}

void ReportingManager::Clear() {
    if (mIsReportingEnable) mPendingMessage.clear();
}

// --- Answers ---

void ReportingManager::OnAnalyticResponse(AnalyticResponse& response) {
    TellAnswer(response, "OnAnalyticResponse");
    // After an exception the queue stays until something else sends it, such as the next report.
    if (!response.exception) SendPendingMessage();
}

void ReportingManager::OnHttpAnswer(const platform::ByteArray* body) {
    constexpr const char* OPERATION = "OnHTTPSucceed";
    // Null means that the request itself failed. The waiting reports are still tried, as they are
    // no part of it.
    if (!body) {
        Fail(Code::HTTP_ERROR, "OnHTTPFailed", "HTTP Reporting failed");
        return SendPendingMessage();
    }
    if (body->empty()) return Fail(Code::INVALID_DATA, OPERATION, "Reporting failed");
    const auto content = platform::Inflate(*body);
    if (!content) return Fail(Code::UNCOMPRESS_FAILED, OPERATION, "Unable to uncompress reporting response");
    // What inflates but isn't an `AnalyticResponse` is told as INVALID_AMF_RESPONSE. A real
    // response can still be a failure, if it carries an exception.
    if (const auto response = ReadResponse(*content))
        TellAnswer(*response, OPERATION);
    else
        TellFailure(Code::INVALID_AMF_RESPONSE);
    SendPendingMessage();
}

void ReportingManager::TellAnswer(const AnalyticResponse& response, const std::string& operation) {
    // The server's own code is passed on, so listeners can meet values that `EReportingCode`
    // doesn't list.
    if (response.exception) return Fail(response.exception->code, operation, "Reporting failed");
    DispatchEvent(*MakeEvent<ReportingEvent>(ReportingEvent::SUCCEED, ReportingEvent::CODE_SUCCESS));
}

void ReportingManager::Fail(std::int32_t code, const std::string& operation, const std::string& reason) {
    Log::Report("ReportingManager :: " + operation, reason, Log::ERROR);
    TellFailure(code);
}

// Tells without logging, unlike `Fail`. The generic event only learns that it failed; the reason
// is in `code`.
void ReportingManager::TellFailure(std::int32_t code) {
    const auto event = MakeEvent<ReportingEvent>(ReportingEvent::FAIL, ReportingEvent::CODE_FAILURE);
    event->code = code;
    DispatchEvent(*event);
}

// --- The device ---

void ReportingManager::ReportZephyrPlayerCapabilities() {
    // Sets the flag and reads its old value in one step, so only the first call goes on, whatever
    // becomes of its report.
    if (std::exchange(mIsCapabilitiesReported, true)) return;
    const auto capabilities = std::make_shared<ZephyrCapabilities>();
    const platform::DeviceFacts device = platform::DeviceFacts::Read();
    capabilities->os = device.system;
    // An unknown architecture leaves the record's own default in place, and so does a missing
    // screen size for the screen fields below.
    if (!device.architecture.empty()) capabilities->cpuArchitecture = device.architecture;
    capabilities->hasAudio = capabilities->hasStreamingAudio = capabilities->hasTLS = capabilities->hasIME =
        true;
    capabilities->isDebugger = platform::IsDebugRuntime();
    capabilities->language = device.language;
    capabilities->playerType = "Desktop";
    if (device.screenSize) {
        capabilities->screenColor = "color";
        capabilities->screenResolutionX = device.screenSize->x;
        capabilities->screenResolutionY = device.screenSize->y;
        capabilities->pixelAspectRatio = 1;
    }
    capabilities->screenDPI = device.screenDpi;
    if (device.hasTouchScreen) capabilities->touchscreenType = "finger";
    // Goes by the pointer size of the running program, not by the system: a 64-bit build reports
    // false here and true below, even where the system could run both.
    capabilities->supports32BitProcesses = sizeof(void*) == 4;
    capabilities->supports64BitProcesses = sizeof(void*) == 8;
    capabilities->version = ManagerA::Util->GetVar("client", "version").value_or("");
    Report(capabilities);
}

}  // namespace driftpeak::core

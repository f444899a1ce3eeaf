/*
 * Takes a set of modules from download to a running engine. All downloads start together, and each
 * answer lands in `OnLoaded`; the one that completes the set starts `ProcessNextStep`, which
 * unpacks, checks and brings in the modules in the order of `mWorkers`, whatever order they
 * arrived in. `InitEngine` then starts the engine that one of them supplied and follows its
 * progress until it tells success or failure. A module that can't be fetched, read, verified or
 * brought in leads to `Fail`, which stops the downloads and the ping.
 */
#include "common/core/launcher/AbstractLauncher.hpp"

#include <algorithm>

#include "common/core/engine/DriftPeakProgressionEvent.hpp"
#include "common/core/engine/Engine.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/launcher/LoadingAnalyser.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/crypto/Digest.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/net/EHttpCode.hpp"
#include "tovraToolKit/net/Transformer.hpp"

namespace common {

using tovra::Log;

namespace {

constexpr const char* OWNER = "com.ziruvurizor.common.core.launcher.AbstractLauncher::";

// `part` out of `count`, rounded to a whole number: 2 of 3 gives 66.67 and so 67. `count` must not
// be 0.
int ToPercentage(double part, std::size_t count) {
    return platform::ToInt32(platform::RoundHalfUp(100 * part / static_cast<double>(count)));
}

}  // namespace

AbstractLauncher::AbstractLauncher(ZephyrVarData launchParameters, std::vector<EExternalAPI> modules)
    : mZephyrVarData(std::move(launchParameters)) {
    // Stable, so modules of equal priority keep the order in which they were passed in.
    std::ranges::stable_sort(modules, {}, &EExternalAPI::priority);
    // The list is filled only here. The download callbacks hold references to its elements, which
    // adding or removing workers later would invalidate.
    for (EExternalAPI& module : modules) mWorkers.push_back({.module = std::move(module)});
}

// Deals the hosts out in turn: with two hosts, the first three modules go to hosts 0, 1 and 0. The
// list must hold at least one host, since the index is taken modulo its size.
std::string AbstractLauncher::NextCDN() {
    return mZephyrVarData.cdnList[mCDNIndex++ % mZephyrVarData.cdnList.size()];
}

void AbstractLauncher::LoadExternalAPI() {
    int uniqueId = 0;
    for (StreamWorker& worker : mWorkers) {
        worker.uniqueId = uniqueId++;
        worker.url = NextCDN() + worker.module.path + "?" + mZephyrVarData.version;
        LoadFile(worker);
    }
    // Without modules no download answer would arrive to lead on, so the next stage is called from
    // here.
    if (mWorkers.empty()) InitEngine();
}

void AbstractLauncher::LoadFile(StreamWorker& worker) {
    const auto onProgress = [this, &worker](std::uint64_t received, std::uint64_t total) {
        // A total of 0 gives nothing to divide by, so the share stays as it was.
        if (total > 0) worker.share = static_cast<double>(received) / static_cast<double>(total);
        TellDownloads();
    };
    const auto onComplete = [this, &worker](const platform::HttpResponse& response) {
        OnLoaded(worker, response);
    };
    // The call is kept so that `Dispose` can cancel it; a retry puts its own call in place of the
    // old one.
    worker.call = platform::Runtime::Current().network.Send(
        {.url = worker.url}, {.onComplete = {this, onComplete}, .onProgress = {this, onProgress}});
}

// If a module could not be loaded, the same host is asked again at once.
void AbstractLauncher::OnLoaded(StreamWorker& worker, const platform::HttpResponse& response) {
    LoadingAnalyser& analyser = LoadingAnalyser::GetInstance();
    if (!response.IsOk()) {
        // The counter is compared before it goes up, so values 0 to 4 pass: at most five retries
        // after the first request, and only for a status that is worth another try.
        if (worker.numberRetry++ < MAXIMUM_RETRY_VALUE && tovra::EHttpCode::IsNeedToReload(response.status))
            return LoadFile(worker);
        analyser.StepError(ELoadingType::PRELAUNCHER, worker.uniqueId, worker.url);
        analyser.PreciseError(worker.url + "_" + std::to_string(response.status));
        return Fail("AbstractLauncher::OnStreamLoadError", worker.url + " " + response.error);
    }
    // Set outright, because progress may never have told a total for this module.
    worker.share = 1;
    worker.content = response.body;
    TellDownloads();
    analyser.StepCompleted(ELoadingType::PRELAUNCHER, worker.uniqueId, worker.url);
    // Tests that content is there, not that it has any bytes. A module still under way or failed
    // has none and holds the next stage back.
    if (std::ranges::all_of(mWorkers, [](const StreamWorker& each) { return each.content.has_value(); }))
        ProcessNextStep();
}

// The mean over all modules, each weighing the same whatever its size: shares of 1, 0.5 and 0 give
// 50.
void AbstractLauncher::TellDownloads() {
    double sum = 0;
    for (const StreamWorker& worker : mWorkers) sum += worker.share;
    OnProgress(Phase::DOWNLOADS, ToPercentage(sum, mWorkers.size()));
}

void AbstractLauncher::ProcessNextStep() {
    for (; mNextModule < mWorkers.size(); ++mNextModule) {
        StreamWorker& worker = mWorkers[mNextModule];
        const auto content = tovra::Transformer::UncompressAndDecrypt(*worker.content);
        if (!content) return Fail("AbstractLauncher::OnLoadComplete", "Can't read byte data");
        // The digest is taken of the unpacked content, not of the bytes as downloaded, and must
        // match before `LoadModule` sees them.
        if (platform::MakeSha256(*content) != worker.module.sha256)
            return Fail("AbstractLauncher::OnLoadComplete",
                        worker.module.path + " is not the module that was meant");
        const auto module = LoadModule(worker.module, *content);
        if (!module)
            return Fail("AbstractLauncher::OnLoadByteComplete", worker.module.path + " doesn't load");
        // Modules without an engine leave the one already found; if several bring one, the last
        // counts.
        if (module->engine) mEngine = module->engine;
        OnProgress(Phase::MODULES, ToPercentage(static_cast<double>(mNextModule + 1), mWorkers.size()));
    }
    InitEngine();
}

void AbstractLauncher::InitEngine() {
    if (!mEngine)
        return Log::Report("AbstractLauncher :: InitEngine", "Qmv loaded can't be cast to IEngine!",
                           Log::CRITICAL);
    // The listeners go on before `Init`, because steps may already run, and tell their events,
    // within that call.
    mEngine->AddEventListener(DriftPeakProgressionEvent::INIT_PROGRESS_EVENT,
                              {this, &AbstractLauncher::OnEngineProgress});
    mEngine->AddEventListener(EngineEvent::PROGRESS, {this, &AbstractLauncher::OnEnginePercentage});
    mEngine->AwaitEvent({EngineEvent::INITIALIZATION_SUCCESS, EngineEvent::INITIALIZATION_FAILED},
                        {this, &AbstractLauncher::OnEngineInitComplete});
    mEngine->Init(mZephyrVarData);
}

// The engine also passes on how far a project has come, which counts its own steps.
void AbstractLauncher::OnEngineProgress(DriftPeakProgressionEvent& event) {
    if (event.Scope() != mEngine) return;
    // The step in progress doesn't count as done: step 1 of 19 gives 0, step 19 gives 95. The 100
    // comes from `OnEngineInitComplete`.
    const int completedSteps = event.CurrentStepIndex() - 1;
    OnProgress(Phase::ENGINE,
               ToPercentage(completedSteps, static_cast<std::size_t>(event.TotalNumberOfStep())));
}

void AbstractLauncher::OnEnginePercentage(EngineEvent& event) {
    OnProgress(Phase::ENGINE, ToPercentage(event.Progress() / 100, 1));
}

// Both outcomes end the phase at 100. A failure is then only reported, without `Fail`, so nothing
// is disposed here.
void AbstractLauncher::OnEngineInitComplete(EngineEvent& event) {
    mEngine->RemoveEventListener(EngineEvent::PROGRESS, {this, &AbstractLauncher::OnEnginePercentage});
    mEngine->RemoveEventListener(DriftPeakProgressionEvent::INIT_PROGRESS_EVENT,
                                 {this, &AbstractLauncher::OnEngineProgress});
    OnProgress(Phase::ENGINE, 100);
    if (event.Type() == EngineEvent::INITIALIZATION_SUCCESS)
        return LoadingAnalyser::GetInstance().LoadingTypeCompleted(ELoadingType::PRELAUNCHER);
    Log::Report(
        "AbstractLauncher/OnEngineInitComplete",
        "EngineErrorCode:" + std::to_string(event.EngineErrorCode()) + ", message:" + event.AdminMessage(),
        Log::CRITICAL);
}

// Everything is stopped before `FatalError` runs, so an override finds the downloads cancelled and
// the ping ended.
void AbstractLauncher::Fail(const std::string& owner, const std::string& message) {
    Log::Report(owner, message, Log::CRITICAL);
    Dispose();
    FatalError();
}

void AbstractLauncher::StartPrelauncherPing() {
    // An existing timer means that the ping is running, so a second call changes nothing.
    if (mZephyrVarData.platform != "facebook" || mPingTimer) return;
    mPrelauncherPingHttpRequest =
        platform::Make<HttpRequest>(mZephyrVarData.callUrl, mZephyrVarData.sessionToken);
    mPingTimer = platform::Make<platform::Timer>(
        PRELAUNCHER_PING_DEFAULT_DELAY, 0, platform::Callback<void()>(this, [this] {
            mPrelauncherPingHttpRequest->Call(std::make_shared<PingRequest>());
        }));
    mPingTimer->Start();
    Log::Report(std::string(OWNER) + "StartPrelauncherPing", "Starting Prelauncher ping!");
}

void AbstractLauncher::StopPrelauncherPing() {
    // The timer stands for the whole ping, which makes repeated calls harmless, such as one by the
    // owner and another through `Dispose`.
    if (!mPingTimer) return;
    // The timer goes first, since its callback uses the request.
    mPingTimer.reset();
    mPrelauncherPingHttpRequest.reset();
    Log::Report(std::string(OWNER) + "StopPrelauncherPing", "Stopping prelauncher ping");
}

void AbstractLauncher::Dispose() {
    StopPrelauncherPing();
    // `call` is null for a module whose download was never started.
    for (const StreamWorker& worker : mWorkers)
        if (worker.call) worker.call->Cancel();
}

}  // namespace common

// The start of a game that comes in pieces, as in a web page: fetches the modules from the content hosts, all
// at once, brings them into the program, one after another, and starts the engine that is among them.
//
// How a module gets into the program is left to who derives from this. The game itself needs none of it: see
// `Engine`.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "common/core/launcher/ZephyrVarData.hpp"
#include "common/core/servercom/HttpRequest.hpp"
#include "platform/loop/Timer.hpp"

namespace common {

class DriftPeakProgressionEvent;
class Engine;
class EngineEvent;

// A module of the program.
struct EExternalAPI {
    std::string path;    // below a content host
    std::string sha256;  // of the module: no other content gets into the program
    int priority = -1;   // the lowest comes first
};

class AbstractLauncher : public platform::Object, public platform::IDisposable {
public:
    static constexpr int MAXIMUM_RETRY_VALUE = 5;
    static constexpr double PRELAUNCHER_PING_DEFAULT_DELAY = 10'000;  // milliseconds

    AbstractLauncher(ZephyrVarData launchParameters, std::vector<EExternalAPI> modules);

    void LoadExternalAPI();
    // Keeps the session that the page has begun, until the engine does so itself.
    void StartPrelauncherPing();
    void StopPrelauncherPing();
    void Dispose() override;

protected:
    struct Module {
        std::shared_ptr<Engine> engine;  // set by the module that brings the engine
    };
    // Brings a module into the program. Nothing if that fails.
    virtual std::optional<Module> LoadModule(const EExternalAPI& module,
                                             const platform::ByteArray& content) = 0;

    // Called when the launch has failed for good.
    virtual void FatalError() {}
    // Each phase goes from 0 to 100, in whole percentages.
    enum class Phase { DOWNLOADS, MODULES, ENGINE };
    virtual void OnProgress(Phase, int /*percentage*/) {}

private:
    // The download of one module.
    struct StreamWorker {
        EExternalAPI module;
        int uniqueId = 0;
        std::string url;
        int numberRetry = 0;
        double share = 0;  // the part of the module that has come, from 0 to 1
        std::optional<platform::ByteArray> content;
        std::shared_ptr<platform::NetworkCall> call;
    };

    std::string NextCDN();
    void LoadFile(StreamWorker& worker);
    void OnLoaded(StreamWorker& worker, const platform::HttpResponse& response);
    void TellDownloads();
    void ProcessNextStep();
    void InitEngine();
    void OnEngineProgress(DriftPeakProgressionEvent& event);
    void OnEnginePercentage(EngineEvent& event);
    void OnEngineInitComplete(EngineEvent& event);
    void Fail(const std::string& owner, const std::string& message);

    const ZephyrVarData mZephyrVarData;
    std::vector<StreamWorker> mWorkers;  // by priority
    std::size_t mCDNIndex = 0;
    std::size_t mNextModule = 0;
    std::shared_ptr<Engine> mEngine;
    std::shared_ptr<HttpRequest> mPrelauncherPingHttpRequest;
    std::shared_ptr<platform::Timer> mPingTimer;
};

}  // namespace common

// Starts everything that the game stands on, in 19 steps: configuration, server channel, texts, game loop,
// managers.
//
// Each step calls for the next one, at once or when its answer arrives. The end is told once, by
// `EngineEvent::INITIALIZATION_SUCCESS`. A failure is told by `INITIALIZATION_FAILED`, but ends nothing: an
// answer that comes late still leads on. When no step gets anywhere for 30 seconds, a watchdog fails the one
// in progress.
//
// For the rest of the run the engine is where engine events are told and heard: `ManagerA::Engine`.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "common/core/client/GameLoop.hpp"
#include "common/core/launcher/ZephyrVarData.hpp"
#include "platform/event/EventDispatcher.hpp"
#include "platform/loop/Timer.hpp"

namespace tovra {
class Loader;
}

namespace common {

class DriftPeakProgressionEvent;
class IEngineServerCom;
class ILocalizerManager;
class LocalizerManagerEvent;
class IProject;
class ManagerEvent;

class Engine : public platform::EventDispatcher, public platform::IDisposable {
public:
    void Init(ZephyrVarData launchParameters);
    // Stops the game loop, then ends the channel, the managers and the registry.
    void Dispose() override;

    // Gives live duels a server channel of their own, over this transport. Until then they share the game's.
    void InitPvpServerCom(const std::string& technology);

    const ZephyrVarData& ZephyrVar() const { return *mZephyrVar; }

    // The code of the language, such as "en"; empty if there is none. The game may replace the configured one
    // before the texts are loaded.
    std::string Lang() const { return mLang.value_or(""); }
    void SetLang(std::string code) { mLang = std::move(code); }

protected:
    // What the game brings along: its messages and records, its channel, its texts and its managers.
    virtual void RegisterDefinition() = 0;
    virtual std::shared_ptr<IEngineServerCom> CreateServerCom() = 0;
    // For live duels; null where there are none.
    virtual std::shared_ptr<IEngineServerCom> CreatePvpServerCom() { return nullptr; }
    virtual std::shared_ptr<ILocalizerManager> CreateLocalizer() = 0;
    virtual void LoadProject() = 0;
    // For `LoadProject`: hands over a project that starts by itself. The engine awaits its start.
    void SetProject(std::shared_ptr<IProject> project) { mProject = std::move(project); }

private:
    struct Step;
    static const std::vector<Step> STEPS;

    void ProcessNextStep();
    void StepFailed();
    void KeepWatchDogAlive();
    void OnWatchDogEvent();

    // The steps. Each one names the answers that it waits for.
    void CreateWatchDog();
    void RegisterExceptionDefinition();
    void LoadDataVersioning();
    void LoadConfigFile();
    void InitEncryption();
    void InitServerCom();
    void ProcessVariable();
    void InitLang();
    void OnLocalizerInit(ManagerEvent& event);
    void OnEngineSectionLoaded(LocalizerManagerEvent& event);
    void InitGameLoop();
    void LoadLocalizationFile();
    void OnLocalizationFileLoaded();
    void InstantiateManager();
    void InitManager();
    void OnManagerInit(ManagerEvent& event);
    void CountInitialisedManager();
    void InstantiateAuthentification();
    void InitProject();
    void OnProjectProgress(DriftPeakProgressionEvent& event);
    void OnProjectComplete();
    void KillWatchDog();

    std::optional<ZephyrVarData> mZephyrVar;
    int mStep = 0;  // the step in progress, counted from 1
    std::shared_ptr<platform::Timer> mWatchDog;
    std::optional<std::string> mLang;
    std::shared_ptr<tovra::Loader> mLoader;
    std::shared_ptr<ILocalizerManager> mLocalizer;
    std::shared_ptr<GameLoop> mGameLoop;
    std::size_t mManagersToInit = 0;
    std::shared_ptr<IProject> mProject;
};

}  // namespace common

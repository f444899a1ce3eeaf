// Runs the modules of a game that is built on this framework: one main module at a time, changed behind a
// transition, and others beside it, as widgets.
//
//     manager.AddModuleClass("com.example.yard::YardModule", CreateModule<YardModule>);
//     manager.Activate();
//     manager.ChangeMainModule(&YARD);
//
// Each frame takes every module one step further on its way up or down.
#pragma once

#include <any>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "common/core/manager/AbstractManager.hpp"
#include "framework/module/AbstractModule.hpp"
#include "framework/transition/TransitionManager.hpp"

namespace driftpeak::core {
class ReportingManager;
}

namespace framework {

using ModuleFactory = std::shared_ptr<AbstractModule> (*)();
template <class Module>
std::shared_ptr<AbstractModule> CreateModule() {
    return platform::Make<Module>();
}

// Reports how much time has passed since a start, under a type of analytic event.
void ReportTime(driftpeak::core::ReportingManager& reporting, std::int32_t eventType, double start);

class ModuleManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.module::ModuleManager";
    using Definition = const EModuleDefinition*;
    using ModulePointer = std::shared_ptr<AbstractModule>;
    using TransitionPointer = std::shared_ptr<Transition>;

    void Init() override;
    // Only an active manager runs modules, and does what the functions below ask for.
    void Activate() override;
    void Deactivate() override;
    void Dispose() override;

    // Lets definitions with this class path be opened.
    void AddModuleClass(const std::string& classPath, ModuleFactory create) { mClasses[classPath] = create; }

    // Modules that name no place of their own are shown in the layer for the HUD.

    // Replaces the main module; null only closes it. Without a transition, the default one of the transition
    // manager's list covers the change, or else that for games. It covers the stage until a main module is
    // there: after null, until the next change. Refused while a transition comes in.
    void ChangeMainModule(Definition definition, const TransitionPointer& transition = nullptr,
                          std::any data = {});
    // The main module that is open, or about to open. Null while the module before is still closing.
    Definition MainModuleDefinition() const { return mMainDefinition; }
    // Which module opens if a main module fails and there was none before. This is off at first: then the
    // stage stays covered.
    bool ModuleFallbackEnabled() const { return mIsFallbackEnabled; }
    void SetModuleFallbackEnabled(bool isEnabled) { mIsFallbackEnabled = isEnabled; }
    Definition FallbackModuleDefinition() const { return mFallbackDefinition; }
    void SetFallbackModuleDefinition(Definition definition) { mFallbackDefinition = definition; }

    // Opens a module beside the main one, and closes it together with that. A module that stands alone is
    // only initialised, and nobody closes it.
    void RequestAsWidget(Definition definition, std::any data = {}, bool isStandAlone = false);
    void CloseAsWidget(Definition definition);
    bool IsModuleOpenedAsWidget(Definition definition) const;

    // Null if the module isn't open.
    Definition GetModuleDefinition(const AbstractModule& module) const;
    ModulePointer GetModuleInstance(Definition definition) const;

private:
    using ModuleList = std::vector<ModulePointer>;

    void StartTransition(const TransitionPointer& transition);
    void OnTransitionLoaded(TransitionEvent& event);
    // Stops waiting until a transition covers the stage.
    void StopListening();
    void OnTransitionStateEnd(TransitionEvent& event);
    void CanChangeModule();
    void LoadModule(Definition definition, bool isStandAlone = false);
    void OnModuleMissing(Definition definition);
    void StartModule(Definition definition, const ModulePointer& module);
    void CloseModule(const ModulePointer& module);
    void Fallback(Definition failed);

    void Update(std::uint32_t frames);
    void TakeStep(const ModuleList& modules, void (ModuleManager::*step)(const ModulePointer&));
    void ModuleStartUp(const ModulePointer& module);
    void StartUpCompleted(const ModulePointer& module);
    void ModuleShutDown(const ModulePointer& module);
    void ShutDownCompleted(const ModulePointer& module);
    void ReportLoadingTime(Definition definition);

    void OnModuleState(ModuleEvent& event);
    void OnModuleWantsToClose(ModuleEvent& event);
    bool IsMain(const AbstractModule& module) const;

    TransitionManager* mTransitionManager = nullptr;
    std::map<std::string, ModuleFactory> mClasses;

    // Each module from when it is created until it has shut down.
    std::map<Definition, ModulePointer> mModules;
    std::map<Definition, std::any> mModuleData;  // the data for modules that haven't started yet
    // When each module began to load, if that is to be reported.
    std::map<Definition, double> mReportingTime;
    ModuleList mStartingModules;
    ModuleList mClosingModules;
    std::vector<Definition> mWidgets;

    Definition mMainDefinition = nullptr;
    ModulePointer mPreviousModule;             // the main module that is being replaced, until it has ended
    Definition mPreviousDefinition = nullptr;  // the definition of that module, until the new one has started
    Definition mDelayedDefinition = nullptr;   // the main module that opens when the previous one has ended
    Definition mFallbackDefinition = nullptr;
    bool mIsFallbackEnabled = false;
    // The transition that will cover the change, while it is still being loaded.
    TransitionPointer mTransition;
};

}  // namespace framework

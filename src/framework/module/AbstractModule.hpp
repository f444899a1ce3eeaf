// The base of a game's modules. The module manager brings a module up, shows it, and takes it down again.
//
//     class YardModule : public framework::AbstractModule {
//     public:
//         YardModule() : AbstractModule({.resourcePath = "module/yard.qmv", .stringSection = "yard"}) {}
//
//     private:
//         void CreateContent() override {
//             AddChild(Library().GetSymbol("gate"));
//             ProcessNextStep();
//         }
//     };
//
// To initialise and to activate a module are two rows of steps. Each step calls `ProcessNextStep` when its
// work is done, at once or later, or else says that the module has failed.
#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>
#include <utility>

#include "framework/module/EModuleDefinition.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "tovraToolKit/display/ApplicationDomain.hpp"
#include "tovraToolKit/net/ILoader.hpp"
#include "util/command/CommandQueue.hpp"

namespace common {
class LocalizerManagerEvent;
}

namespace framework {

class AbstractModule;

// What a module tells, and what the module manager tells of all modules.
struct ModuleEvent : platform::Event {
    static constexpr platform::EventType EVENT_MODULE_STATE_UPDATE = "EVENT_MODULE_STATE_UPDATE";
    // The module wants to be closed. Who runs the module manager decides.
    static constexpr platform::EventType EVENT_CLOSE_MODULE = "EVENT_CLOSE_MODULE";
    // Told by the manager: a module is activated, or initialised if it stands alone; it has ended; it is
    // about to be closed as a widget.
    static constexpr platform::EventType EVENT_MODULE_READY = "EVENT_MODULE_READY";
    static constexpr platform::EventType EVENT_STAND_ALONE_MODULE_READY = "EVENT_STAND_ALONE_MODULE_READY";
    static constexpr platform::EventType EVENT_MODULE_CLOSED = "EVENT_MODULE_CLOSED";
    static constexpr platform::EventType EVENT_CLOSE_MODULE_AS_WIDGET = "EVENT_CLOSE_MODULE_AS_WIDGET";

    ModuleEvent(platform::EventType type, AbstractModule* who, EModuleState now, std::any with = {})
        : Event(type), module(who), state(now), data(std::move(with)) {}

    AbstractModule* module;
    EModuleState state;
    std::any data;  // whatever a module tells with its event; the framework's own events have none
};

// What a module needs, and where it is shown.
struct ModuleSettings {
    std::string resourcePath;   // the movie with the module's pictures; empty if it has none
    bool isForeground = false;  // that movie counts in the progress that players see
    std::string stringSection;  // the section of the module's texts
    std::shared_ptr<platform::DisplayContainer> container;  // null for the manager's own place
    // The configuration's switch for the report of how long the module was shown.
    std::string configSection;
    std::string reportingName;
};

class AbstractModule : public platform::DisplayContainer {
public:
    explicit AbstractModule(ModuleSettings settings = {}) : mSettings(std::move(settings)) {}

    // These four are called by the manager.
    void Init();
    void Activate();
    void Deactivate();
    void Dispose() override;
    // Takes the data with which the module was opened. Called before `Init`.
    virtual void SetData(const std::any&) {}
    // Called with every logic frame while the module is active.
    virtual void Update(std::uint32_t) {}

    EModuleState State() const { return mState; }
    const std::shared_ptr<platform::DisplayContainer>& Container() const { return mSettings.container; }
    // A module that stands alone is initialised, and never shown by the manager.
    bool IsStandAlone() const { return mIsStandAlone; }
    void SetStandAlone(bool isStandAlone) { mIsStandAlone = isStandAlone; }

protected:
    // An override calls its base, and adds steps of its own.
    virtual void InitStepList();
    virtual void ActivateStepList();
    void AddStep(std::function<void()> step, std::string description, std::int32_t priority = 0);
    void ProcessNextStep();
    void InitFailed() { ChangeState(EModuleState::MODULE_STATE_INITIALIZATION_FAILED); }
    void ActivationFailed() { ChangeState(EModuleState::MODULE_STATE_ACTIVATION_FAILED); }

    // The steps that a module may fill, in their order: the first one to initialise, the others to activate
    // it.
    virtual void PrepModule() { ProcessNextStep(); }
    virtual void CreateContent() { ProcessNextStep(); }
    virtual void RegisterUIEvent() { ProcessNextStep(); }
    // Called when the module is deactivated.
    virtual void UnregisterUIEvent() {}
    virtual void FlushContent() {}

    // The clips of the module's movie.
    const tovra::ApplicationDomain& Library() const { return *mLibrary; }
    // Asks to be closed.
    void CloseModule();

private:
    void ChangeState(EModuleState state);
    void Report(const char* operation, const std::string& message, std::uint32_t level) const;

    void LoadResource();
    void OnResourceLoaded(const tovra::Movie& movie);
    void LoadString();
    void OnStringSectionLoaded(common::LocalizerManagerEvent& event);
    void GetModuleReporting();
    void SendReporting();

    const ModuleSettings mSettings;
    EModuleState mState = EModuleState::MODULE_STATE_CONSTRUCTED;
    bool mIsStandAlone = false;
    util::CommandQueue mSteps{""};
    std::shared_ptr<tovra::ApplicationDomain> mLibrary = platform::Make<tovra::ApplicationDomain>();
    bool mIsResourceLoaded = false;
    bool mIsStringLoaded = false;
    std::optional<double> mModuleStartTime;  // set only if the time is to be reported
};

}  // namespace framework

/*
 * Takes modules up and down in small steps, one per frame, and swaps the main module behind a
 * transition. Requests such as ChangeMainModule and RequestAsWidget end in mStartingModules or
 * mClosingModules, and Update works through both lists by the state that each module reports. A
 * change of the main module keeps a fixed order: cover the stage, shut down the old module and the
 * listed widgets, load the new one, uncover. Meanwhile mPreviousModule holds the old module and
 * mDelayedDefinition names the new one. While the manager is inactive, modules are neither opened
 * nor moved on.
 */
#include "framework/module/ModuleManager.hpp"

#include <algorithm>
#include <ranges>

#include "common/core/client/UpdateManager.hpp"
#include "common/core/client/Util.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/reporting/ReportingManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "platform/loop/MainLoop.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/ui/LayerManager.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace framework {

using common::ManagerA;
using common::UpdateManager;
using driftpeak::core::ReportingManager;
using platform::Runtime;
using tovra::Log;
using enum EModuleState;

namespace {

void Report(const char* operation, const std::string& message, Log::Level level = Log::WARNING) {
    Log::Report(std::string("ModuleManager :: ") + operation, message, level);
}

std::string ToText(const EModuleDefinition* definition) { return definition ? definition->ToText() : "null"; }

}  // namespace

// The start must come from the same runtime clock, as the duration is the present time minus it: a
// start of 12.0, reported at 14.5, gives 2.5 in the clock's unit.
void ReportTime(ReportingManager& reporting, std::int32_t eventType, double start) {
    const auto analytic = std::make_shared<driftpeak::core::TimedAnalytic>();
    analytic->duration = Runtime::Current().clock.Now() - start;
    analytic->avatarId = reporting.AvatarId();
    analytic->eventTypeId = eventType;
    reporting.Report(analytic);
}

// --- The manager's own life ---

void ModuleManager::Init() {
    if (IsInit()) return Report(__func__, "ModuleManager is already initialize.");
    // This may be null: the main module is then changed at once, with nothing to cover the change.
    mTransitionManager = ManagerA::GetManager<TransitionManager>();
    InitComplete();
}

// Update runs only between this and Deactivate, so an inactive manager leaves half-started and
// half-closed modules where they are.
void ModuleManager::Activate() {
    if (IsActive()) return Report(__func__, "ModuleManager is already activated.");
    UpdateManager::GetInstance().RegisterForUpdate({this, &ModuleManager::Update});
    AbstractManager::Activate();
}

void ModuleManager::Deactivate() {
    if (!IsActive()) return Report(__func__, "ModuleManager is already deactivated.");
    UpdateManager::GetInstance().UnregisterForUpdate({this, &ModuleManager::Update});
    AbstractManager::Deactivate();
}

// Ends the modules directly through Discard instead of step by step, so the manager sends no
// EVENT_MODULE_CLOSED for them.
void ModuleManager::Dispose() {
    if (IsActive()) Deactivate();
    mStartingModules.clear();
    mClosingModules.clear();
    // The map is emptied before the first Discard, so whatever a module sets off while it ends
    // finds no open modules here.
    for (const auto& [definition, module] : std::exchange(mModules, {})) module->Discard();
}

// --- The main module ---

void ModuleManager::ChangeMainModule(Definition definition, const TransitionPointer& transition,
                                     std::any data) {
    if (!IsActive()) return Report(__func__, "IsActive = false");
    const TransitionPointer current = mTransitionManager ? mTransitionManager->CurrentTransition() : nullptr;
    const auto playing = current ? current->CurrentState() : std::nullopt;
    if (playing == ETransitionState::STATE_IN)
        return Report(__func__, "Cannot change module to " + (definition ? definition->Name() : "null") +
                                    " since a transition is already active");
    // Drops what an earlier change was still waiting for, so that its transition can't set off
    // this one.
    StopListening();
    if (data.has_value() && definition) mModuleData[definition] = std::move(data);
    const ModulePointer main = GetModuleInstance(mMainDefinition);
    // If there is no main module, the previous one may still be closing, as when two changes are asked for at
    // once.
    if (main || !mPreviousModule) {
        mPreviousModule = main;
        mPreviousDefinition = main ? mMainDefinition : nullptr;
    }
    // With A open, a change to B leaves the main definition null and B delayed. If C is asked for
    // before A has closed, A is still the previous module and C takes B's place. With nothing open
    // or closing, the definition becomes the main one straight away.
    mMainDefinition = mPreviousModule ? nullptr : definition;
    mDelayedDefinition = mPreviousModule ? definition : nullptr;
    // STATE_IN was refused above, so a transition that is playing here is in another state. It
    // serves for this change too, and no second one is started.
    if (playing || !mTransitionManager) return CanChangeModule();

    const TransitionList& list = mTransitionManager->TransitionsList();
    StartTransition(transition               ? transition
                    : list.defaultTransition ? list.defaultTransition
                                             : list.gameTransition);
}

// Runs twice for a transition that must be loaded first: once to begin the loading, and again from
// OnTransitionLoaded to play it. With null, the modules change at once.
void ModuleManager::StartTransition(const TransitionPointer& transition) {
    mTransition = transition;
    if (!transition) return CanChangeModule();
    if (!transition->IsLoaded()) {
        // The listener is added before Init, so that an answer given during Init isn't missed.
        transition->AwaitEvent({TransitionEvent::TRANSITION_LOADED, TransitionEvent::TRANSITION_LOAD_FAILED},
                               {this, &ModuleManager::OnTransitionLoaded});
        return transition->Init();
    }
    mTransitionManager->AddEventListener(TransitionEvent::TRANSITION_STATE_END,
                                         {this, &ModuleManager::OnTransitionStateEnd});
    mTransitionManager->StartTransition(transition);
}

// StopListening clears mTransition at each new change, so a load begun for an earlier one no
// longer matches and is dropped. A match goes back into StartTransition, which then finds the
// transition loaded.
void ModuleManager::OnTransitionLoaded(TransitionEvent& event) {
    if (event.transition != mTransition) return;  // another change was asked for meanwhile
    // If the transition can't be loaded, the modules change without it.
    StartTransition(event.transition->IsLoaded() ? event.transition : nullptr);
}

void ModuleManager::StopListening() {
    mTransition.reset();
    if (mTransitionManager)
        mTransitionManager->RemoveEventListener(TransitionEvent::TRANSITION_STATE_END,
                                                {this, &ModuleManager::OnTransitionStateEnd});
}

void ModuleManager::OnTransitionStateEnd(TransitionEvent& event) {
    StopListening();
    if (event.state == ETransitionState::STATE_IN) CanChangeModule();
}

// Called when the stage is covered, or when there is no transition.
void ModuleManager::CanChangeModule() {
    // With no main module to close, the new one loads straight away. Otherwise closing is only
    // begun here, and ShutDownCompleted loads the delayed module once the previous one has ended.
    if (!mPreviousModule) {
        if (mMainDefinition) LoadModule(mMainDefinition);
        return;
    }
    CloseModule(mPreviousModule);
    // The widgets leave mWidgets before they have shut down, so each can be requested again right
    // away.
    for (const Definition widget : std::exchange(mWidgets, {})) CloseModule(GetModuleInstance(widget));
}

// Tries the module before the failed one, then the fixed fallback. If B replaced A and fails, A
// opens again; if A fails too, mFallbackDefinition is next, unless that is A itself.
void ModuleManager::Fallback(Definition failed) {
    constexpr const char* OPERATION = "Fallback";
    const ModulePointer module = GetModuleInstance(failed);
    if (!mIsFallbackEnabled) {
        Report(OPERATION, "Module Fallback is currently disabled.", Log::INFO);
        return CloseModule(module);
    }
    Definition next = mPreviousDefinition;
    if (!next || next == failed) next = mFallbackDefinition;
    if (!next || next == failed) {
        Report(OPERATION, ToText(failed) + " failed to start, and there is no module to fallback to...",
               Log::CRITICAL);
        return CloseModule(module);
    }
    Report(OPERATION, ToText(failed) + " failed to start, fall back to " + ToText(next), Log::ERROR);
    ChangeMainModule(next);
    // ChangeMainModule has just set this to the failed module, if that had an instance, so the
    // reset must come after the call.
    mPreviousDefinition = nullptr;  // otherwise two modules that both fail would be opened in turn for ever
}

// --- Widgets ---

void ModuleManager::RequestAsWidget(Definition definition, std::any data, bool isStandAlone) {
    if (!IsActive()) return Report(__func__, "IsActive = false");
    if (IsModuleOpenedAsWidget(definition))
        return Report(__func__, ToText(definition) + " has already been requested...");
    // A module that stands alone stays out of mWidgets, so a change of the main module doesn't
    // close it, and IsModuleOpenedAsWidget answers false for it.
    if (!isStandAlone) mWidgets.push_back(definition);
    if (data.has_value()) mModuleData[definition] = std::move(data);
    LoadModule(definition, isStandAlone);
}

// The event goes out first, even if the manager is inactive or the module isn't open. Listeners
// must therefore expect a null module.
void ModuleManager::CloseAsWidget(Definition definition) {
    const ModulePointer module = GetModuleInstance(definition);
    DispatchEvent(
        ModuleEvent(ModuleEvent::EVENT_CLOSE_MODULE_AS_WIDGET, module.get(), MODULE_STATE_DISPOSING));
    if (!IsActive()) return Report(__func__, "IsActive = false");
    std::erase(mWidgets, definition);
    if (!module) return Report(__func__, ToText(definition) + " has already been closed...");
    CloseModule(module);
}

bool ModuleManager::IsModuleOpenedAsWidget(Definition definition) const {
    return std::ranges::find(mWidgets, definition) != mWidgets.end();
}

// --- Any module ---

ModuleManager::Definition ModuleManager::GetModuleDefinition(const AbstractModule& module) const {
    const auto found =
        std::ranges::find_if(mModules, [&](const auto& entry) { return entry.second.get() == &module; });
    return found == mModules.end() ? nullptr : found->first;
}

ModuleManager::ModulePointer ModuleManager::GetModuleInstance(Definition definition) const {
    const auto found = mModules.find(definition);
    return found == mModules.end() ? nullptr : found->second;
}

// While the previous main module closes, mMainDefinition is null and so is its instance, so no
// module counts as the main one then.
bool ModuleManager::IsMain(const AbstractModule& module) const {
    return GetModuleInstance(mMainDefinition).get() == &module;
}

void ModuleManager::LoadModule(Definition definition, bool isStandAlone) {
    const auto& reporting = definition->Reporting();
    // Noted before the module is made, so that the reported time includes its creation. Both the
    // event type and the configuration's switch must be set.
    if (reporting && reporting->moduleLoading != ReportingSetting::NONE &&
        ManagerA::Util->GetVar("moduleManager", definition->Name()) == "true")
        mReportingTime[definition] = Runtime::Current().clock.Now();
    // An instance that is open or still closing is used again, so there is at most one per
    // definition.
    ModulePointer module = GetModuleInstance(definition);
    if (!module) {
        const auto found = mClasses.find(definition->ClassPath());
        if (found == mClasses.end()) {
            // Told in a later frame, as for a module whose file can't be loaded.
            Runtime::Current().loop.CallLater(0, {this, [this, definition] { OnModuleMissing(definition); }});
            return;
        }
        module = mModules[definition] = found->second();
    }
    module->SetStandAlone(isStandAlone);
    StartModule(definition, module);
}

// No instance was put into mModules, so there is none to shut down; only the place among the
// widgets has to be cleared.
void ModuleManager::OnModuleMissing(Definition definition) {
    Report(__func__, "Module " + definition->Path() + " failed to load...", Log::CRITICAL);
    std::erase(mWidgets, definition);
    if (definition == mMainDefinition) Fallback(definition);
}

void ModuleManager::StartModule(Definition definition, const ModulePointer& module) {
    module->AddEventListener(ModuleEvent::EVENT_MODULE_STATE_UPDATE, {this, &ModuleManager::OnModuleState});
    module->AddEventListener(ModuleEvent::EVENT_CLOSE_MODULE, {this, &ModuleManager::OnModuleWantsToClose});
    // The data is taken out of the map, so it reaches this start only and isn't handed over again
    // at the next one.
    const auto data = mModuleData.extract(definition);
    if (!data.empty()) module->SetData(data.mapped());
    // A module that is asked for again while it closes is turned round: it changes lists and goes
    // up again from whichever state it has reached.
    std::erase(mClosingModules, module);
    if (std::ranges::find(mStartingModules, module) == mStartingModules.end())
        mStartingModules.push_back(module);
}

// The module leaves the display right away, while its actual shutdown is left to Update.
void ModuleManager::CloseModule(const ModulePointer& module) {
    if (!module) return Report(__func__, "aModule is null...");
    std::erase(mStartingModules, module);
    if (std::ranges::find(mClosingModules, module) == mClosingModules.end())
        mClosingModules.push_back(module);
    module->RemoveFromParent();
}

// Passes a module's state on as the manager's own event. A stand-alone module is reported ready
// when it is initialised, since the manager goes no further with it; EVENT_MODULE_READY waits for
// activation.
void ModuleManager::OnModuleState(ModuleEvent& event) {
    Log::Report("ModuleManager::OnModuleState",
                tovra::ClassName(*event.module) + " --> " + NameOf(event.state), Log::INFO);
    const auto tell = [&](platform::EventType type) {
        DispatchEvent(ModuleEvent(type, event.module, event.state, event.data));
    };
    tell(ModuleEvent::EVENT_MODULE_STATE_UPDATE);
    if (event.state == MODULE_STATE_ACTIVATED) tell(ModuleEvent::EVENT_MODULE_READY);
    if (event.state == MODULE_STATE_INITIALIZED && event.module->IsStandAlone())
        tell(ModuleEvent::EVENT_STAND_ALONE_MODULE_READY);
}

// Closes nothing itself: the wish is only passed on, and a listener has to act on it, for example
// with CloseAsWidget.
void ModuleManager::OnModuleWantsToClose(ModuleEvent& event) {
    DispatchEvent(ModuleEvent(event.Type(), event.module, event.state, event.data));
}

// --- Every frame ---

void ModuleManager::Update(std::uint32_t frames) {
    // What is closed may make room for what starts after it.
    TakeStep(mClosingModules, &ModuleManager::ModuleShutDown);
    TakeStep(mStartingModules, &ModuleManager::ModuleStartUp);
    // A copy, since a module's Update may open or close others; its pointers also keep the modules
    // alive for this round. The state is read at each module's turn, so one that was deactivated a
    // moment ago is passed over.
    const auto modules = mModules;
    for (const auto& [definition, module] : modules)
        if (module->State() == MODULE_STATE_ACTIVATED) module->Update(frames);
}

void ModuleManager::TakeStep(const ModuleList& modules, void (ModuleManager::*step)(const ModulePointer&)) {
    // The list is copied, as each step may change it.
    const ModuleList copy = modules;
    // The newest comes first. A step may also take other modules off the list, so each is looked
    // up again before its turn. The reference points into the copy and so outlasts the module's
    // removal from the list.
    for (const ModulePointer& module : copy | std::views::reverse)
        if (std::ranges::find(modules, module) != modules.end()) (this->*step)(module);
}

// A module that does everything at once needs three frames: Init in the first, Activate in the
// second, StartUpCompleted in the third. A slower one is simply asked for its state again in the
// next frame.
void ModuleManager::ModuleStartUp(const ModulePointer& module) {
    switch (module->State()) {
        case MODULE_STATE_CONSTRUCTED:
            return module->Init();
        case MODULE_STATE_INITIALIZED:
            if (!module->IsStandAlone()) return module->Activate();
            std::erase(mStartingModules, module);
            return;
        case MODULE_STATE_ACTIVATED:
            return StartUpCompleted(module);
        case MODULE_STATE_INITIALIZATION_FAILED:
        case MODULE_STATE_ACTIVATION_FAILED:
            // Only the main module gets a replacement; a failed widget is just closed.
            return IsMain(*module) ? Fallback(mMainDefinition) : CloseModule(module);
        default:
            return;  // the module needs more time
    }
}

void ModuleManager::StartUpCompleted(const ModulePointer& module) {
    std::erase(mStartingModules, module);
    auto& layer = tovra::LayerManager::GetInstance().GetLayer(tovra::ELayer::HUD);
    (module->Container() ? *module->Container() : layer).AddChild(module);
    ReportLoadingTime(GetModuleDefinition(*module));
    if (!IsMain(*module)) return;
    // The new module runs, so the one before is no longer needed as a fallback. The transition
    // ends only after the module was added to its layer, so that the stage isn't uncovered empty.
    mPreviousDefinition = nullptr;
    if (mTransitionManager) mTransitionManager->EndTransition();
}

void ModuleManager::ReportLoadingTime(Definition definition) {
    // Taken out even if there is no reporting manager, so that no old start is left behind.
    // LoadModule notes a start only for a definition with reporting settings, so Reporting() holds
    // a value wherever a start is found.
    const auto start = mReportingTime.extract(definition);
    auto* const reporting = common::FindManager<ReportingManager>();
    if (reporting && !start.empty())
        ReportTime(*reporting, definition->Reporting()->moduleLoading, start.mapped());
}

// Reverses ModuleStartUp, again one step per frame: activated, initialised, constructed, gone. A
// failed activation still gets its Deactivate, and a failed initialisation its Dispose.
void ModuleManager::ModuleShutDown(const ModulePointer& module) {
    switch (module->State()) {
        case MODULE_STATE_ACTIVATED:
        case MODULE_STATE_ACTIVATION_FAILED:
            return module->Deactivate();
        case MODULE_STATE_INITIALIZED:
        case MODULE_STATE_INITIALIZATION_FAILED:
            return module->Dispose();
        case MODULE_STATE_CONSTRUCTED:
            return ShutDownCompleted(module);
        default:
            return;  // the module needs more time
    }
}

void ModuleManager::ShutDownCompleted(const ModulePointer& module) {
    DispatchEvent(ModuleEvent(ModuleEvent::EVENT_MODULE_CLOSED, module.get(), module->State()));
    // Whoever was told that the module has closed may have opened it again.
    const bool isClosed = std::erase(mClosingModules, module) > 0;
    // If a listener reopened the module, StartModule has taken it off the closing list, and the
    // instance must stay. Otherwise the entry has to go before LoadModule below: a main module
    // replaced by itself would else get its ended instance back instead of a new one.
    if (isClosed) mModules.erase(GetModuleDefinition(*module));
    // Only the end of the previous main module lets the next one in; widgets may still be closing
    // at that time.
    if (module != mPreviousModule) return;
    mPreviousModule.reset();
    if (!mDelayedDefinition) return;
    mMainDefinition = std::exchange(mDelayedDefinition, nullptr);
    LoadModule(mMainDefinition);
}

}  // namespace framework

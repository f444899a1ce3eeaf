/*
 * Drives a module through its states by two rows of steps. `Init` and `Activate` each check the
 * state, fill a new queue and start it; from then on each step hands over by calling
 * `ProcessNextStep`, and the call that finds the queue empty moves the module to the state it was
 * heading for. Loading steps may wait for an answer, so their callbacks look at `mState` before
 * going on. `Deactivate` leads back to the initialised state and `Dispose` to the constructed one,
 * so the rows can be run again.
 */
#include "framework/module/AbstractModule.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/localization/ILocalizerManager.hpp"
#include "common/core/localization/LocalizerManagerEvent.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/reporting/ReportingManager.hpp"
#include "framework/module/ModuleManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace framework {

using common::ILocalizerManager;
using common::LocalizerManagerEvent;
using common::ManagerA;
using platform::Runtime;
using tovra::ClassName;
using tovra::Log;
using enum EModuleState;

void AbstractModule::Report(const char* operation, const std::string& message, std::uint32_t level) const {
    Log::Report(ClassName(*this) + " :: " + operation, message, level);
}

void AbstractModule::ChangeState(EModuleState state) {
    // Set before the event goes out, so that a listener who asks `State` gets the new one.
    mState = state;
    DispatchEvent(ModuleEvent(ModuleEvent::EVENT_MODULE_STATE_UPDATE, this, state));
}

void AbstractModule::CloseModule() {
    DispatchEvent(ModuleEvent(ModuleEvent::EVENT_CLOSE_MODULE, this, mState));
}

void AbstractModule::Init() {
    if (mState != MODULE_STATE_CONSTRUCTED)
        return Report(__func__, "Can't Init Module... mState = " + NameOf(mState), Log::WARNING);
    ChangeState(MODULE_STATE_INITIALIZING);
    mSteps = util::CommandQueue(ClassName(*this) + "::Init");
    InitStepList();
    ProcessNextStep();
}

void AbstractModule::InitStepList() {
    AddStep([this] { PrepModule(); }, NameOf(mState) + "::Prepare module for initialization.");
}

void AbstractModule::Activate() {
    if (mState != MODULE_STATE_INITIALIZED)
        return Report(__func__, "Can't Activate Module... mState = " + NameOf(mState), Log::WARNING);
    ChangeState(MODULE_STATE_ACTIVATING);
    mSteps = util::CommandQueue(ClassName(*this) + "::Activate");
    ActivateStepList();
    ProcessNextStep();
}

void AbstractModule::ActivateStepList() {
    const std::string& section = mSettings.stringSection;
    // Movie and texts come before `CreateContent`, which may need both.
    AddStep([this] { LoadResource(); }, "Load module visual resource library.");
    AddStep([this] { LoadString(); }, "Load module string section.");
    AddStep([this] { CreateContent(); }, "Create Module's visual content.");
    AddStep([this] { RegisterUIEvent(); }, "Registering Event whit Module's UI.");
    AddStep([this] { GetModuleReporting(); },
            "Enable or disable reporting for the " + (section.empty() ? "null" : section) + " module.");
}

void AbstractModule::AddStep(std::function<void()> step, std::string description, std::int32_t priority) {
    mSteps.AddCommand(std::move(step), std::move(description), priority);
}

void AbstractModule::ProcessNextStep() {
    if (!mSteps.IsEmpty()) return mSteps.ExecuteQueue();
    if (mState == MODULE_STATE_INITIALIZING) return ChangeState(MODULE_STATE_INITIALIZED);
    if (mState == MODULE_STATE_ACTIVATING) return ChangeState(MODULE_STATE_ACTIVATED);
    // Reached with an empty queue in any other state, such as by a second call after the last
    // step; nothing changes.
    Report(__func__, "Unhandled state: " + NameOf(mState) + ", check your code...", Log::NORMAL);
}

void AbstractModule::LoadResource() {
    // A movie that has come once isn't loaded again, so a second activation goes straight on.
    if (mSettings.resourcePath.empty() || mIsResourceLoaded) {
        Report(__func__,
               mIsResourceLoaded ? "Resource has already been loaded."
                                 : "No visual resource specified for " + ClassName(*this),
               Log::INFO);
        return ProcessNextStep();
    }
    ManagerA::LoaderManager->LoadQmv(mSettings.resourcePath, {this, &AbstractModule::OnResourceLoaded},
                                     {.isForeground = mSettings.isForeground}, mLibrary);
}

void AbstractModule::OnResourceLoaded(const tovra::Movie& movie) {
    // Noted before the state is checked: a movie that comes after the module was closed spares the
    // next activation the loading.
    mIsResourceLoaded = movie != nullptr;
    if (mState != MODULE_STATE_ACTIVATING) return;  // the module was closed meanwhile
    if (mIsResourceLoaded) return ProcessNextStep();
    Report(__func__, "aSuccess = false", Log::NORMAL);
    // Without a call to `ProcessNextStep` the steps that are left don't run.
    ActivationFailed();
}

void AbstractModule::LoadString() {
    auto* const localizer =
        dynamic_cast<ILocalizerManager*>(ManagerA::GetManager(ILocalizerManager::DEFINITION));
    if (mSettings.stringSection.empty() || !localizer || mIsStringLoaded) {
        Report(__func__,
               mIsStringLoaded ? "String section has already been loaded."
                               : "No string section specified for " + ClassName(*this),
               Log::INFO);
        return ProcessNextStep();
    }
    // Listening starts before the request, so that an answer given within `LoadSection` isn't
    // missed.
    for (const platform::EventType type :
         {LocalizerManagerEvent::SECTION_READY, LocalizerManagerEvent::LOAD_SECTION_FAILED})
        localizer->AddEventListener(type, {this, &AbstractModule::OnStringSectionLoaded});
    localizer->LoadSection(mSettings.stringSection);
}

void AbstractModule::OnStringSectionLoaded(LocalizerManagerEvent& event) {
    // Events of other sections are passed over, and the listeners stay. Case doesn't count: "Yard"
    // matches "yard".
    if (platform::ToLower(event.SectionName()) != platform::ToLower(mSettings.stringSection)) return;
    // Removed before the state is checked, or a module closed meanwhile would go on listening.
    for (const platform::EventType type :
         {LocalizerManagerEvent::SECTION_READY, LocalizerManagerEvent::LOAD_SECTION_FAILED})
        event.Target()->RemoveEventListener(type, {this, &AbstractModule::OnStringSectionLoaded});
    if (mState != MODULE_STATE_ACTIVATING) return;
    if (event.Type() != LocalizerManagerEvent::SECTION_READY)
        Report(__func__, "Success = false, default, non localised text will be used.", Log::WARNING);
    // Set after a failure too: the module goes on with its default texts, and doesn't ask again
    // until `Dispose` clears this.
    mIsStringLoaded = true;
    ProcessNextStep();
}

void AbstractModule::GetModuleReporting() {
    if (mSettings.configSection.empty() || mSettings.reportingName.empty()) {
        Report(__func__, "Unable to retrieve module configuration " + ClassName(*this), Log::INFO);
    } else {
        const bool isEnabled =
            ManagerA::Util->GetVar(mSettings.configSection, mSettings.reportingName) == "true";
        Report(__func__, std::string("mIsModuleReportingEnable = \"") + (isEnabled ? "true" : "false") + '"',
               Log::INFO);
        // The start time doubles as the sign that a report is due; without one `SendReporting`
        // ends early.
        if (isEnabled) mModuleStartTime = Runtime::Current().clock.Now();
    }
    ProcessNextStep();
}

void AbstractModule::Deactivate() {
    ChangeState(MODULE_STATE_DEACTIVATING);
    // The events are unhooked while the content they belong to is still there.
    UnregisterUIEvent();
    FlushContent();
    SendReporting();
    ChangeState(MODULE_STATE_INITIALIZED);
}

void AbstractModule::SendReporting() {
    // Cleared before the checks, so that one activation is never reported twice, even if a manager
    // is lacking now.
    const auto start = std::exchange(mModuleStartTime, std::nullopt);
    auto* const reporting = common::FindManager<driftpeak::core::ReportingManager>();
    auto* const modules = common::FindManager<ModuleManager>();
    if (!start || !reporting || !modules) return;
    const EModuleDefinition* const definition = modules->GetModuleDefinition(*this);
    const auto setting = definition ? definition->Reporting() : std::nullopt;
    if (!setting || setting->moduleDisplay == ReportingSetting::NONE)
        return Report(__func__, "Reporting setting not found for module " + ClassName(*this), Log::INFO);
    Report(__func__, "Send reporting.", Log::INFO);
    ReportTime(*reporting, setting->moduleDisplay, *start);
}

void AbstractModule::Dispose() {
    // A listener may let go of the last reference when the state changes; this holds the module
    // until the end. `lock` gives null, and doesn't throw, if no shared pointer owns the module.
    const auto keepAlive = weak_from_this().lock();
    ChangeState(MODULE_STATE_DISPOSING);
    mIsStringLoaded = false;
    mSteps.Dispose();
    // From here `Init` is accepted again.
    ChangeState(MODULE_STATE_CONSTRUCTED);
    DisplayContainer::Dispose();
}

}  // namespace framework

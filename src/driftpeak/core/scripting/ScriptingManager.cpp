/*
 * Reads the scripts from their file once and then starts a separate run for each call of
 * ExecuteScript, so the same script can run several times at once. A run stays in mActiveScripts,
 * where it gets its frames, until it tells its completion. The events of all runs are passed on to
 * the manager's own listeners.
 */
#include "driftpeak/core/scripting/ScriptingManager.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using common::ManagerA;
using tovra::Log;
using Event = ScriptingManagerEvent;

namespace {

constexpr platform::EventType SCRIPT_EVENTS[] = {Event::SCRIPT_STARTED,      Event::SCRIPT_ERROR,
                                                 Event::SCRIPT_COMPLETED,    Event::SCRIPT_ACTION_STARTED,
                                                 Event::SCRIPT_ACTION_ERROR, Event::SCRIPT_ACTION_COMPLETED};

}  // namespace

void ScriptingManager::LoadScripts() {
    const std::string path = ManagerA::Util->GetVar("scripting", "scripting_path").value_or("");
    // If the load is refused, the null content takes the same way as a failed load, so that the
    // initialisation still gets its answer.
    if (!ManagerA::LoaderManager->LoadByte(path, {this, &ScriptingManager::OnScriptsLoaded}))
        OnScriptsLoaded(nullptr);
}

void ScriptingManager::OnScriptsLoaded(const tovra::FileContent& content) {
    constexpr const char* OWNER = "ScriptingManager :: OnScriptDefinitionLoaded";
    const auto scripts = common::ReadRecords<Script>(content);
    if (!content)
        Log::Report(OWNER, "Error while loading scripting.ace", Log::CRITICAL);
    else if (!scripts || scripts->empty())
        Log::Report(OWNER, "There are no scripts in scripting.ace", Log::WARNING);
    // A missing file and one without scripts both fail the initialisation; only the log tells them
    // apart.
    if (!scripts || scripts->empty()) return InitFailed();
    for (const auto& script : *scripts) mScripts.Put(script);
    InitComplete();
}

void ScriptingManager::ExecuteScript(std::int32_t id) {
    if (const auto script = mScripts.GetById(id)) return Run(script);
    Log::Report("ScriptingManager :: ExecuteScript", "There is no script " + std::to_string(id),
                Log::WARNING);
}

void ScriptingManager::Run(std::shared_ptr<const Script> script) {
    const auto run = platform::Make<ScriptObject>(std::move(script), mBehaviours);
    // Listening and storing come before Activate, because a script can run to its end within that
    // call. Stored afterwards, a finished run would stay in the list.
    for (const platform::EventType type : SCRIPT_EVENTS)
        run->AddEventListener(type, {this, &ScriptingManager::OnScriptEvent});
    mActiveScripts.push_back(run);
    run->Activate();
}

void ScriptingManager::OnScriptEvent(Event& event) {
    // The listeners come first, as Remove disposes the run and its script can't be read after
    // that.
    DispatchEvent(event);
    if (event.Type() == Event::SCRIPT_COMPLETED) Remove(event.scriptObjectInstance);
}

void ScriptingManager::Remove(const std::shared_ptr<ScriptObject>& run) {
    // The run outlives its place in the list, since the event that led here still holds it.
    if (std::erase(mActiveScripts, run) == 0) return;
    for (const platform::EventType type : SCRIPT_EVENTS)
        run->RemoveEventListener(type, {this, &ScriptingManager::OnScriptEvent});
    run->Dispose();
}

void ScriptingManager::Update(std::uint32_t frames) {
    const auto runs = mActiveScripts;  // some scripts may end now, and others begin
    // A run that was removed during this loop is still in the copy, but ignores the call as it is
    // no longer active. A new one gets its first frames with the next update.
    for (const auto& run : runs) run->Update(frames);
}

}  // namespace driftpeak::core

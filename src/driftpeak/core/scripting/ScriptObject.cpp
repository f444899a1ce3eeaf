/*
 * Runs the actions of a script one at a time. Start makes a behaviour, listens to it and executes
 * it; its completion comes back through OnActionEvent to NextAction, which starts the next one or
 * ends the script. Actions that complete at once do all this in nested calls. The object must be
 * held by a shared pointer, since its events carry one to it.
 */
#include "driftpeak/core/scripting/ScriptObject.hpp"

#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using Event = ScriptingManagerEvent;

namespace {

constexpr platform::EventType ACTION_EVENTS[] = {Event::SCRIPT_ACTION_STARTED, Event::SCRIPT_ACTION_COMPLETED,
                                                 Event::SCRIPT_ACTION_ERROR};

}  // namespace

void ScriptObject::Activate() {
    const std::size_t count = mScript ? mScript->actions.size() : 0;
    if (mIsActive || count == 0)
        return tovra::Log::Report("ScriptObject :: Activate",
                                  std::string("Impossible to start the script because it is already started "
                                              "or the number of action is lower than 1 [mIsActive = ") +
                                      (mIsActive ? "true" : "false") +
                                      ", mNumberOfAction = " + std::to_string(count) + "]",
                                  tovra::Log::WARNING);
    // Must be set before Start: an action that completes at once leads to NextAction, which does
    // nothing while the run is inactive.
    mIsActive = true;
    Start(0);
    Tell(Event::SCRIPT_STARTED);
}

void ScriptObject::Start(std::size_t action) {
    ReleaseCurrentAction();
    mCurrentActionIndex = action;
    mCurrentAction = mBehaviours.Make(mScript->actions[action]);
    for (const platform::EventType type : ACTION_EVENTS)
        mCurrentAction->AddEventListener(type, {this, &ScriptObject::OnActionEvent});
    const auto keepAlive = mCurrentAction;  // the action may end at once
    keepAlive->Execute();
}

void ScriptObject::ReleaseCurrentAction() {
    // The member is emptied first, so a further call during the clean-up finds nothing to release.
    const auto action = std::exchange(mCurrentAction, nullptr);
    if (!action) return;
    for (const platform::EventType type : ACTION_EVENTS)
        action->RemoveEventListener(type, {this, &ScriptObject::OnActionEvent});
    action->Dispose();
}

void ScriptObject::OnActionEvent(Event& event) {
    event.scriptObjectInstance = std::static_pointer_cast<ScriptObject>(shared_from_this());
    // Passed on before the next action starts, so listeners hear of the events in their order. An
    // error is only passed on.
    DispatchEvent(event);
    if (event.Type() == Event::SCRIPT_ACTION_COMPLETED) NextAction();
}

void ScriptObject::NextAction() {
    if (!mIsActive) return;
    // With three actions, indexes 0 and 1 lead to the next one; at 2 the test 3 < 3 fails and the
    // script ends.
    if (mCurrentActionIndex + 1 < mScript->actions.size()) return Start(mCurrentActionIndex + 1);
    ReleaseCurrentAction();
    Tell(Event::SCRIPT_COMPLETED);
    // Cleared only after the event, so a listener that calls Activate during it is refused.
    mIsActive = false;
}

void ScriptObject::Update(std::uint32_t frames) {
    const auto action = mCurrentAction;  // the action may end now
    if (mIsActive && action) action->Update(frames);
}

void ScriptObject::Dispose() {
    ReleaseCurrentAction();
    mScript.reset();
    mIsActive = false;
}

void ScriptObject::Tell(platform::EventType type) {
    Event event(type);
    event.scriptObjectInstance = std::static_pointer_cast<ScriptObject>(shared_from_this());
    DispatchEvent(event);
}

}  // namespace driftpeak::core

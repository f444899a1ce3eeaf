// One run of a script: its actions, one after the other. Whoever holds it hears of the actions' events, too.
#pragma once

#include "driftpeak/core/scripting/ScriptBehaviours.hpp"

namespace driftpeak::core {

class ScriptObject : public platform::EventDispatcher, public platform::IDisposable {
public:
    // The behaviours must stay there for as long as the run.
    ScriptObject(std::shared_ptr<const Script> script, const ScriptBehaviours& behaviours)
        : mScript(std::move(script)), mBehaviours(behaviours) {}

    // Starts the first action. That is told before the start of the script; if all its actions end at once,
    // so is its end.
    void Activate();
    // Goes on to the next action, whatever the current one does. After the last one the script has ended.
    void NextAction();
    void Update(std::uint32_t frames);
    void Dispose() override;

    // Null once the run is over.
    const std::shared_ptr<const Script>& ScriptAMF() const { return mScript; }

private:
    void Start(std::size_t action);
    void ReleaseCurrentAction();
    void OnActionEvent(ScriptingManagerEvent& event);
    void Tell(platform::EventType type);

    std::shared_ptr<const Script> mScript;
    const ScriptBehaviours& mBehaviours;
    std::shared_ptr<ScriptActionAbstract> mCurrentAction;
    std::size_t mCurrentActionIndex = 0;
    bool mIsActive = false;
};

}  // namespace driftpeak::core

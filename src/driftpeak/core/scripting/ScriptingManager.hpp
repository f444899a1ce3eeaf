// Runs scripts by their ids, as often as they are asked for, also at the same time. They come with the file
// of the setting `scripting/scripting_path`; without it the game doesn't start.
//
//     scripts.Behaviours().Add<TeleportAction, Teleport>();
//     scripts.ExecuteScript(3);
//
// The events of all runs are told here. A run whose action fails stays where it is, as does a script without
// actions.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/scripting/ScriptObject.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace driftpeak::core {

class ScriptingManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.scripting::ScriptingManager";

    void Init() override { LoadScripts(); }
    void Dispose() override {
        Deactivate();
        mScripts.Clear();
    }

    // What the actions do. Whoever brings a world along adds it.
    ScriptBehaviours& Behaviours() { return mBehaviours; }

    // An id without a script is logged.
    virtual void ExecuteScript(std::int32_t id);
    // Hands the logic frames that have passed to the actions. Whoever needs that calls it.
    void Update(std::uint32_t frames);

    std::size_t NumberOfActiveScript() const { return mActiveScripts.size(); }

protected:
    // Ends with `InitComplete` or `InitFailed`.
    virtual void LoadScripts();
    void Run(std::shared_ptr<const Script> script);

private:
    void OnScriptsLoaded(const tovra::FileContent& content);
    void OnScriptEvent(ScriptingManagerEvent& event);
    void Remove(const std::shared_ptr<ScriptObject>& run);

    common::RecordStore<Script> mScripts;
    ScriptBehaviours mBehaviours;
    std::vector<std::shared_ptr<ScriptObject>> mActiveScripts;
};

}  // namespace driftpeak::core

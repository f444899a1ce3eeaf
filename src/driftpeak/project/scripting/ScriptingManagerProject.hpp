// Scripting without a file: whatever script is asked for, the avatar is taken to one place. The engine
// creates the framework's manager; a game that has no scripts yet can take this one.
#pragma once

#include "driftpeak/core/scripting/ScriptingManager.hpp"

namespace driftpeak::project {

class ScriptingManagerProject : public core::ScriptingManager {
public:
    void ExecuteScript(std::int32_t) override {
        constexpr std::int32_t ACTION_ZONE = -2;
        const auto teleport = std::make_shared<core::TeleportAction>();
        teleport->actionZoneId = ACTION_ZONE;
        const auto script = std::make_shared<core::Script>();
        script->actions = {teleport};
        Run(script);
    }

protected:
    void LoadScripts() override { InitComplete(); }
};

}  // namespace driftpeak::project

// Takes the player into another action zone of the area.
#pragma once

#include "driftpeak/core/scripting/ScriptActionAbstract.hpp"

namespace framework {

class TeleportBehaviour : public driftpeak::core::ScriptActionAbstract {
public:
    void Execute() override;
};

}  // namespace framework

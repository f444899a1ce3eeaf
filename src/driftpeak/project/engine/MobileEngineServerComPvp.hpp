// The server channel of live duels, for games whose live duels have a server of their own. The engine makes
// it when it is asked to: see `Engine::InitPvpServerCom`.
#pragma once

#include "driftpeak/project/engine/MobileEngineServerCom.hpp"

namespace driftpeak::project {

class MobileEngineServerComPvp : public MobileEngineServerCom {
public:
    // Also logs in and connects, to the address that the configuration has for live duels.
    bool Init(const std::string& technology) override;

protected:
    std::string ProbedUrl() const override;
};

}  // namespace driftpeak::project

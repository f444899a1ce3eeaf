// The engine of this game.
#pragma once

#include "common/core/engine/Engine.hpp"

namespace driftpeak::project {

class MobileEngine : public common::Engine {
public:
    // Writes the player's state first, if it is still to be saved.
    void Dispose() override;

protected:
    void RegisterDefinition() override;
    std::shared_ptr<common::IEngineServerCom> CreateServerCom() override;
    std::shared_ptr<common::ILocalizerManager> CreateLocalizer() override;
    void LoadProject() override;
};

}  // namespace driftpeak::project

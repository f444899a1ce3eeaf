// The engine of this game.
#pragma once

#include <span>

#include "common/core/engine/Engine.hpp"
#include "common/core/manager/ManagerDefinition.hpp"

namespace driftpeak::project {

class MobileEngine : public common::Engine {
public:
    // Managers that draw stand above this layer. So whoever starts the engine gives their rows, which take
    // the places of those without a class in `EManagerDefinitionProject`.
    explicit MobileEngine(std::span<const common::ManagerDefinition> drawingManagers = {})
        : mDrawingManagers(drawingManagers) {}

    // Writes the player's state first, if it is still to be saved.
    void Dispose() override;

protected:
    void RegisterDefinition() override;
    std::shared_ptr<common::IEngineServerCom> CreateServerCom() override;
    std::shared_ptr<common::IEngineServerCom> CreatePvpServerCom() override;
    std::shared_ptr<common::ILocalizerManager> CreateLocalizer() override;
    void LoadProject() override;

private:
    const std::span<const common::ManagerDefinition> mDrawingManagers;
};

}  // namespace driftpeak::project

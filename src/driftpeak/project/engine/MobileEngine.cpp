#include "driftpeak/project/engine/MobileEngine.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/core/resource/LocalizerManager.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "driftpeak/project/engine/EManagerDefinitionProject.hpp"
#include "driftpeak/project/engine/MobileEngineServerCom.hpp"
#include "driftpeak/project/engine/MobileEngineServerComPvp.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"

namespace driftpeak::project {

void MobileEngine::RegisterDefinition() {
    core::RegisterGeneratedCode();
    project::RegisterGeneratedCode();
}

std::shared_ptr<common::IEngineServerCom> MobileEngine::CreateServerCom() {
    return platform::Make<MobileEngineServerCom>();
}

std::shared_ptr<common::IEngineServerCom> MobileEngine::CreatePvpServerCom() {
    return platform::Make<MobileEngineServerComPvp>();
}

std::shared_ptr<common::ILocalizerManager> MobileEngine::CreateLocalizer() {
    return platform::Make<core::LocalizerManager>();
}

void MobileEngine::Dispose() {
    // Saved now, while the managers that hold the player's state are still there.
    if (auto* const store = common::FindManager<VEXMDataImpl>()) store->FinishSaving();
    Engine::Dispose();
}

void MobileEngine::LoadProject() {
    const auto known = EManagerDefinitionProject::GetList();
    std::vector<common::ManagerDefinition> definitions(known.begin(), known.end());
    for (common::ManagerDefinition& definition : definitions) {
        const auto drawing =
            std::ranges::find(mDrawingManagers, definition.name, &common::ManagerDefinition::name);
        if (drawing != mDrawingManagers.end()) definition = *drawing;
    }
    common::ManagerA::Define(definitions);
}

}  // namespace driftpeak::project

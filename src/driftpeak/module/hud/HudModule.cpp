#include "driftpeak/module/hud/HudModule.hpp"

namespace driftpeak::screen {

void HudModule::SetData(const project::ModuleData& data) {
    if (const auto* const opener = Read<project::EGlintModuleDefinition>(data)) mOpeningModule = *opener;
}

void HudModule::CreateContent() {
    mPlayerBar = AddChild(platform::Make<PlayerInfoBar>());
    mActionBar = AddChild(platform::Make<MapActionBar>(mOpeningModule));
}

}  // namespace driftpeak::screen

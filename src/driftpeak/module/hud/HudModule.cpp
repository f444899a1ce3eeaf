/*
 * Creates the two bars in init steps of their own, after those of the base class.
 */
#include "driftpeak/module/hud/HudModule.hpp"

namespace driftpeak::screen {

void HudModule::SetData(const project::ModuleData& data) {
    // Data of another type leaves the map as opener. The action bar's step reads the field when it
    // runs, so later calls don't reach that bar.
    if (const auto* const opener = Read<project::EGlintModuleDefinition>(data)) mOpeningModule = *opener;
}

void HudModule::InitQueue() {
    GlintModule::InitQueue();
    AddInitStep("Create the player info bar",
                [this] { mPlayerBar = AddChild(platform::Make<PlayerInfoBar>()); });
    AddInitStep("Create the map action bar",
                [this] { mActionBar = AddChild(platform::Make<MapActionBar>(mOpeningModule)); });
}

}  // namespace driftpeak::screen

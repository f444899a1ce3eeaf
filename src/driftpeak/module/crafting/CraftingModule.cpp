/*
 * Names the crafting and HUD asset lists for the screen and puts a single CraftingView on it as
 * its content.
 */
#include "driftpeak/module/crafting/CraftingModule.hpp"

#include "driftpeak/module/crafting/CraftingView.hpp"

namespace driftpeak::screen::crafting {

mobile::GlintModule::AssetLists CraftingModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {CRAFTING, HUD};
}

void CraftingModule::CreateContent() { AddChild(platform::Make<CraftingView>()); }

}  // namespace driftpeak::screen::crafting

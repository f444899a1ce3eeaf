// The screen on which players make new cards out of those that they can spare.
#pragma once

#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen::crafting {

class CraftingModule : public mobile::GlintModule {
public:
    CraftingModule() : GlintModule(project::ELocalizationName::CRAFTING) {}

    void Back() override { project::IScreens::Current().ChangeToPreviousModule(); }

private:
    AssetLists CreateAssetList() const override;
    void CreateContent() override;
};

}  // namespace driftpeak::screen::crafting

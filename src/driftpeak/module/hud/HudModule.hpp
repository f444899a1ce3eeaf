// The bars over the maps, the arena and the guild: who the player is, what they have, and where they can go.
//
// It stays open when the screen below it changes. Whoever leaves closes it.
#pragma once

#include "driftpeak/module/hud/IHudModule.hpp"
#include "driftpeak/module/hud/MapActionBar.hpp"
#include "driftpeak/module/hud/PlayerInfoBar.hpp"
#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen {

class HudModule : public mobile::GlintModule, public IHudModule {
public:
    HudModule() : GlintModule(project::ELocalizationName::HUD, project::EElementLayerList::HUD) {}

    // The screen over which it opens, an `EGlintModuleDefinition`; none counts as the map.
    void SetData(const project::ModuleData& data) override;
    void Back() override {
        if (mPlayerBar) mPlayerBar->Back();
    }

    void SetBackButtonVisibility(bool isVisible) override {
        if (mPlayerBar) mPlayerBar->SetBackButtonVisibility(isVisible);
    }
    void AddNewStoryContent(std::int32_t nodeId, std::int32_t mapId, const HudStoryData& story) override {
        if (mActionBar) mActionBar->AddNewStoryContent(nodeId, mapId, story);
    }
    void DisplayStoryPopup() override {
        if (mActionBar) mActionBar->DisplayStoryPopup();
    }
    void RefreshHud() override {
        if (mPlayerBar) mPlayerBar->RefreshHud();
    }

private:
    AssetLists CreateAssetList() const override { return {mobile::EAssetListDefinition::HUD}; }
    void InitQueue() override;
    void CreateContent() override {}  // the bars have steps of their own

    project::EGlintModuleDefinition mOpeningModule = project::EGlintModuleDefinition::MAP;
    // Null if a manager that the bars need is switched off.
    std::shared_ptr<PlayerInfoBar> mPlayerBar;
    std::shared_ptr<MapActionBar> mActionBar;
};

}  // namespace driftpeak::screen

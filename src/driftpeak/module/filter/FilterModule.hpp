// The filter screen, over the screen whose list is filtered. The player's choice is kept in `FilterChoice`.
//
//     IScreens::Current().OpenSubModule(EGlintModuleDefinition::FILTER, FilterModuleData{…});
//
// `SelectedFilterDisplay` shows the choice on the screen below, and tells when it has changed.
#pragma once

#include "driftpeak/project/cardfilter/FilterChoice.hpp"
#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen {

class FilterModule : public mobile::GlintModule {
public:
    FilterModule() : GlintModule(project::ELocalizationName::FILTER_MODULE) {}

    void SetData(const project::ModuleData& data) override;
    void Back() override { CloseModule(); }

private:
    AssetLists CreateAssetList() const override { return {mobile::EAssetListDefinition::FILTERS}; }
    void InitQueue() override;
    void CreateContent() override;
    void FlushContent() override;
    void InitComplete() override { HideLoading(); }

    // Hides the bars of the screen below, which would lie over this one, and shows them again.
    static void SetHudVisible(bool isVisible);

    project::FilterModuleData mData;
};

}  // namespace driftpeak::screen

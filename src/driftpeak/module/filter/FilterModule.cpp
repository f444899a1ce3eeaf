/*
 * Runs the filter screen as a module: it takes the caller's data, shows the loading display,
 * builds the FilterView and keeps the HUD layer hidden until its content is flushed.
 */
#include "driftpeak/module/filter/FilterModule.hpp"

#include "driftpeak/module/filter/FilterView.hpp"
#include "mobile/adaptativeui/LayerElementManager.hpp"
#include "mobile/display/OnTap.hpp"

namespace driftpeak::screen {

// If Read finds no FilterModuleData, mData keeps the values it had.
void FilterModule::SetData(const project::ModuleData& data) {
    if (const auto* const given = Read<project::FilterModuleData>(data)) mData = *given;
}

void FilterModule::InitQueue() {
    // Added before the base class's steps so that the loading display is requested first.
    // InitComplete hides it again.
    AddInitStep("Initiate variables", [this] { DisplayLoading(); });
    GlintModule::InitQueue();
}

void FilterModule::CreateContent() {
    SetHudVisible(false);
    // Without its pictures, nobody could find their way on this screen.
    if (!mobile::Assets().IsListLoaded(mobile::EAssetListDefinition::FILTERS)) return CloseModule();
    const auto view = AddChild(platform::Make<FilterView>(mData));
    mobile::OnTap(view->BtnDone(), {this, &FilterModule::Back});
}

void FilterModule::FlushContent() { SetHudVisible(true); }

void FilterModule::SetHudVisible(bool isVisible) {
    mobile::LayerElementManager::GetLayer(project::EElementLayerList::HUD).SetVisible(isVisible);
}

}  // namespace driftpeak::screen

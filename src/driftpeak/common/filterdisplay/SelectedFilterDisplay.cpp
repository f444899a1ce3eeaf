/*
 * Shows the chosen filters as icons in a fixed row of slots and keeps the list of those switched
 * on. A tap or the closing of the filter module changes the isOff marks, and Update then rebuilds
 * icons and list from FilterChoice. FILTERS_CHANGED goes out only after that, so listeners read
 * the new list.
 */
#include "driftpeak/common/filterdisplay/SelectedFilterDisplay.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "mobile/module/GlintModuleManager.hpp"

namespace driftpeak::shared {

using mobile::Assets;
using mobile::GlintModuleManager;
using mobile::GlintModuleManagerEvent;

void SelectedFilterDisplay::OnCreated() {
    Element::OnCreated();
    for (Slot& slot : mSlots) {
        slot.place = AddChild(platform::Make<platform::DisplayContainer>());
        slot.place->AddChild(Assets().GetImage("common_filter_bg"));
        // The reference to the slot stays valid because the elements of the array mSlots never
        // move.
        mobile::OnTap(*slot.place, {this, [this, &slot] { OnTapped(slot); }});
    }
    GlintModuleManager::GetInstance().AddEventListener(
        GlintModuleManagerEvent::SUB_MODULE_CLOSED,
        {this, [this](const GlintModuleManagerEvent& event) {
             if (event.Definition() == project::EGlintModuleDefinition::FILTER) OnChoiceMade();
         }});
    Update();
}

void SelectedFilterDisplay::OnTapped(Slot& slot) {
    // A slot without a filter ignores taps.
    if (!slot.icon) return;
    slot.isOff = !slot.isOff;
    Update();
    DispatchEvent(platform::Event(FILTERS_CHANGED));
}

void SelectedFilterDisplay::OnChoiceMade() {
    // The marks belong to places and not to filters, so an old mark would switch off whichever
    // filter now stands there.
    for (Slot& slot : mSlots) slot.isOff = false;
    Update();
    DispatchEvent(platform::Event(FILTERS_CHANGED));
}

void SelectedFilterDisplay::Update() {
    constexpr double OFF_ALPHA = 0.3;
    const auto& chosen = project::FilterChoice::GetInstance().currentFilterList;
    mActiveFilterList.clear();
    for (std::size_t i = 0; i < mSlots.size(); ++i) {
        Slot& slot = mSlots[i];
        // Comes before the check of the range, so slots past the end of the choice lose their old
        // icon.
        if (slot.icon) std::exchange(slot.icon, nullptr)->Discard();
        if (i >= chosen.size()) continue;
        const auto& category = project::EContextMenu::GetEContextMenuFromSubMenuItem(*chosen[i]);
        slot.icon = Assets().GetImage("common_filters_icon", category.iconFrame);
        slot.icon->SetPosition((slot.place->Width() - slot.icon->Width()) / 2,
                               (slot.place->Height() - slot.icon->Height()) / 2);
        slot.place->AddChild(slot.icon)->SetAlpha(slot.isOff ? OFF_ALPHA : 1);
        if (!slot.isOff) mActiveFilterList.push_back(chosen[i]->associatedFilter);
    }
}

}  // namespace driftpeak::shared

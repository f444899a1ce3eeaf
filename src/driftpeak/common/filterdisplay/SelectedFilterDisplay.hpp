// The filters that the player has chosen, beside a list. A tap on one switches it off for a while, and on
// again.
//
//     mFilters = AddChild(Make<SelectedFilterDisplay>());
//     mFilters->AddEventListener(SelectedFilterDisplay::FILTERS_CHANGED, {this, &ShopList::UpdateList});
#pragma once

#include <array>

#include "driftpeak/project/cardfilter/FilterChoice.hpp"
#include "mobile/adaptativeui/Element.hpp"

namespace driftpeak::shared {

class SelectedFilterDisplay : public mobile::Element {
public:
    static constexpr platform::EventType FILTERS_CHANGED = "filters_changed";

    explicit SelectedFilterDisplay(double gap = 15)
        : Element({.align = mobile::EElementAlign::HORIZONTAL_CENTER, .gap = gap}) {}

    // The filters that are switched on.
    const std::vector<project::Filter>& ActiveFilterList() const { return mActiveFilterList; }

protected:
    void OnCreated() override;

private:
    struct Slot {
        std::shared_ptr<platform::DisplayContainer> place;
        platform::DisplayPointer icon;
        bool isOff = false;
    };

    void OnTapped(Slot& slot);
    void OnChoiceMade();
    void Update();

    std::array<Slot, project::FilterChoice::MAX_FILTERS> mSlots;
    std::vector<project::Filter> mActiveFilterList;
};

}  // namespace driftpeak::shared

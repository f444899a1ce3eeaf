// One of the places that show what the player has chosen, for taking it out again.
#pragma once

#include "driftpeak/project/cardfilter/EContextMenu.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen {

// A plate that stays, and a content layer that is emptied and filled whenever the filter changes.
// The filter is held by a plain pointer and isn't owned, so the item has to outlive its display
// here.
class FilterSelector : public platform::DisplayContainer {
public:
    const project::SubMenuItem* CurrentFilter() const { return mFilter; }
    // Shows a chosen filter, or an empty place for null.
    void SetCurrentFilter(const project::SubMenuItem* filter) {
        mFilter = filter;
        // An empty place takes no taps, so there is nothing to remove from it.
        SetTouchable(filter != nullptr);
        constexpr double EMPTY_ALPHA = 0.4;
        mPlate->SetAlpha(filter ? 1 : EMPTY_ALPHA);
        // Has to happen before the return below, or an emptied place would still show the old icon
        // and text.
        mContent->DiscardChildren();
        if (!filter) return;
        constexpr double ICON = 40;
        const auto& category = project::EContextMenu::GetEContextMenuFromSubMenuItem(*filter);
        const auto icon =
            mContent->AddChild(mobile::Assets().GetImage("common_filters_icon", category.iconFrame));
        icon->SetWidth(ICON);
        icon->SetHeight(ICON);
        icon->SetPosition(8, 8);
        const auto remove = mContent->AddChild(mobile::Assets().GetImage("filters_btn_remove"));
        remove->SetPosition(Width() - remove->Width() - 6, 7);
        // The text fills the room between icon and remove picture: it starts at 54 and ends 4
        // before the picture.
        mContent->AddChild(utils::TextFieldFromFormat(
            {.x = ICON + 14, .width = remove->X() - ICON - 18, .height = 56, .size = 22},
            project::Localize(project::ELocalizationName::CARD_FILTERING, filter->textId)));
    }

protected:
    void OnCreated() override {
        DisplayContainer::OnCreated();
        // The plate goes in first so that the content lies over it.
        AddChild(mPlate);
        AddChild(mContent);
    }

private:
    const project::SubMenuItem* mFilter = nullptr;
    const platform::DisplayPointer mPlate = mobile::Assets().GetImage("filters_filter_selected");
    const std::shared_ptr<platform::DisplayContainer> mContent = platform::Make<platform::DisplayContainer>();
};

}  // namespace driftpeak::screen

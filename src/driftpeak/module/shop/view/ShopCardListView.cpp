/*
 * Builds a filterable list of cards with a footer, and leaves to the derived class which cards are
 * in it and how an entry looks. CreateContent sets up the list and the footer, then calls
 * UpdateList. That method runs again whenever the filter display reports a change: it asks
 * FindCards for the cards, sorts them, and turns them into entries with CreateEntry. The filter
 * choice is shared beyond this view, so Dispose clears it.
 */
#include "driftpeak/module/shop/view/ShopCardListView.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::shop {

using platform::Make;
using shared::SelectedFilterDisplay;

void ShopCardListView::CreateContent() {
    constexpr double HEIGHT = 460;
    // Between the plates one sees more than the gap, as the tags with the quantities stick out of them.
    constexpr double GAP = 12;
    constexpr double START = 18;
    AbstractShopView::CreateContent();
    constexpr double FOOTER_Y = HEADER_HEIGHT + HEIGHT;
    mList = AddChild(Make<utils::CardScroller>(mobile::ElementLayout{.width = Width(),
                                                                     .height = HEIGHT,
                                                                     .top = HEADER_HEIGHT + 8,
                                                                     .align = mobile::EElementAlign::LEFT,
                                                                     .gap = GAP,
                                                                     .contentOffset = START},
                                               AddScrollBar(FOOTER_Y)));
    // The footer must come before UpdateList, which reads the filters from mFilters and writes to
    // mCardCount. Both are null until AddFooter has run.
    AddFooter(FOOTER_Y);
    UpdateList();
}

// The filter choice is a singleton and outlives this view. Without the call to Clear, the player's
// filters would still be set after the view is gone.
void ShopCardListView::Dispose() {
    project::FilterChoice::GetInstance().Clear();
    AbstractShopView::Dispose();
}

void ShopCardListView::AddFooter(double y) {
    constexpr double MARGIN = 40;
    constexpr double SCROLL_BAR = 24;
    constexpr project::ButtonLook BUTTON{
        .kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .width = 160, .height = 50};
    // The middle of the room between the scroll bar's lower edge and the view's bottom. With y at
    // 600 and a view 768 high, that is (600 + 24 + 768) / 2 = 696.
    const double middle = (y + SCROLL_BAR + Height()) / 2;
    const auto filter =
        AddChild(mobile::Assets().GetButton(BUTTON, Localize("shop_filter_button"), {.size = 30}));
    filter->SetPosition(MARGIN, middle - BUTTON.height / 2);
    // FilterData is called at the tap and not when the button is made, so the filter screen gets
    // what holds at that moment.
    mobile::OnTap(*filter, {this, [this] {
                                project::IScreens::Current().OpenSubModule(
                                    project::EGlintModuleDefinition::FILTER, FilterData());
                            }});

    mFilters = AddChild(Make<SelectedFilterDisplay>());
    mFilters->ChangeLayout([middle](auto& layout) {
        // The button spans 40 to 200, so the filters start at 2 * 40 + 160 = 240, one margin to
        // its right.
        layout.left = 2 * MARGIN + BUTTON.width;
        layout.top = middle - 40;
    });
    mFilters->AddEventListener(SelectedFilterDisplay::FILTERS_CHANGED, {this, &ShopCardListView::UpdateList});

    constexpr double COUNT = 260;
    mCardCount = AddChild(utils::TextFieldFromFormat({.x = Width() - MARGIN - COUNT,
                                                      .y = middle - BUTTON.height / 2,
                                                      .width = COUNT,
                                                      .height = BUTTON.height,
                                                      .size = 34,
                                                      .horizontal = platform::HorizontalAlign::RIGHT},
                                                     ""));
}

// Replaces the whole list, so it can be called at any time after CreateContent, also when only the
// quantities have changed.
void ShopCardListView::UpdateList() {
    struct Named {
        std::string name;
        CardPointer card;
    };
    // The names are localized once per card, before the sort, so that comparing needs no lookups.
    // Cards with the same name keep the order in which FindCards gave them.
    std::vector<Named> cards;
    for (const auto& card : FindCards(mFilters->ActiveFilterList()))
        cards.push_back(
            {project::Localize(project::ELocalizationName::INVENTORY, card->resourceNameId), card});
    std::ranges::stable_sort(cards, {}, &Named::name);

    auto& inventory = common::ManagerA::Require<project::InventoryManagerGame>();
    // The quantities below are read from this cache, so it is built anew first.
    inventory.BuildLocalCache();
    mobile::OptimizedScroller::Entries entries;
    for (const auto& [name, card] : cards)
        entries.push_back(CreateEntry(card, inventory.GetCardQuantityFromCache(card->id, false)));
    // Counts the entries and not the copies that the player owns. It has to be read before the
    // entries are moved into the list.
    mCardCount->SetText(std::to_string(entries.size()) + ' ' + Localize("shop_card_title"));
    mList->SetDataProvider(std::move(entries));
}

}  // namespace driftpeak::screen::shop

/*
 * Shows the filter menu in up to three columns and keeps the choice in mChoice. A tap on a
 * category opens its items, and a tap on an item adds it as a filter or, if it has items of its
 * own, opens them as a group. Adding or removing a filter ends in Update, which brings the chosen
 * places, the marks in the menu and the card count in line. Items and categories are compared by
 * address throughout, so the pointers in mChoice have to point at the objects in EContextMenu's
 * own lists.
 */
#include "driftpeak/module/filter/FilterView.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/cardfilter/CardFiltering.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/base/Text.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen {

using mobile::Assets;
using platform::Make;
using project::CardTemplate;
using project::EContextMenu;
using project::ELocalizationName;
using project::InventoryManagerGame;
using project::SubMenuItem;

namespace {

constexpr double MARGIN = 24;
constexpr double TOP = 100;  // the upper edge of the menu
constexpr double SELECTOR_WIDTH = 230;
constexpr double SELECTOR_STEP = 68;
constexpr double CATEGORY_X = MARGIN + SELECTOR_WIDTH + MARGIN;
constexpr double SIDEBAR = 12;
constexpr double REDUCE_ROOM = 54;
constexpr platform::Color BLUE = 0x1B3462;

std::string LabelOf(std::string_view textId) {
    return project::Localize(ELocalizationName::CARD_FILTERING, textId);
}

platform::DisplayPointer MakeState(bool isInUse) {
    return Assets().GetImage("filters_filter_state", isInUse ? 1 : 0);
}

// Adds nothing if no card template is found for the id, so the list may end up shorter than its
// source.
void AddCardTemplate(project::CardTemplateList& cards, std::int32_t itemTemplateId) {
    const auto& items = common::ManagerA::Require<InventoryManagerGame>().CacheLogic();
    if (auto card = items.FindTemplate<CardTemplate>(itemTemplateId)) cards.push_back(std::move(card));
}

}  // namespace

void FilterView::CreateContent() {
    AddChild(Make<mobile::AdaptativeBG>("menubackground_bluebg", BLUE));
    AddChosenFilters();
    AddCategories();
    AddChild(utils::TextFieldFromFormat(
        {.x = (Width() - 500) / 2, .y = MARGIN, .width = 500, .height = 64, .size = 44},
        Localize("filter_module_title")));
    mBtnDone = AddChild(
        Assets().GetButton({.width = 190, .height = 70}, Localize("filter_module_btn_done"), {.size = 32}));
    mBtnDone->SetPosition(Width() - mBtnDone->Width() - MARGIN, MARGIN);
    mCardCount = AddChild(utils::TextFieldFromFormat(
        {.x = (Width() - 500) / 2, .y = Height() - 56 - MARGIN, .width = 500, .height = 56, .size = 34}, ""));
    // Needs the chosen places, the category column and the card count, so it runs after all of
    // them exist.
    Update();
}

void FilterView::AddChosenFilters() {
    double y = TOP;
    for (auto& selector : mSelectors) {
        selector = AddChild(Make<FilterSelector>());
        // The exchange gives the current y and moves it on for the next place: 100, 168, 236 and
        // so on. After the loop, y lies below the last place, where the checkbox goes.
        selector->SetPosition(MARGIN, std::exchange(y, y + SELECTOR_STEP));
        // The filter is looked up at the time of the tap, because the place shows different ones
        // over time. The raw pointer avoids a selector being kept alive by its own listener.
        mobile::OnTap(*selector,
                      {this, [this, place = selector.get()] { RemoveFilter(place->CurrentFilter()); }});
    }
    // Without this option mMyCardOnly stays null, which CountCards checks.
    if (mData.showsMyCardOnly) AddMyCardOnly(y + MARGIN);
}

void FilterView::AddMyCardOnly(double y) {
    mMyCardOnly = AddChild(Make<mobile::CheckBox>(Assets().GetMovieClip("filters_cards_checkbox")));
    mMyCardOnly->SetPosition(MARGIN, y);
    mMyCardOnly->SetChecked(mChoice.myCardOnly);
    const double box = mMyCardOnly->Width();
    mMyCardOnly->AddChild(utils::TextFieldFromFormat({.x = box + 10,
                                                      .width = SELECTOR_WIDTH - box - 10,
                                                      .height = box,
                                                      .size = 24,
                                                      .horizontal = platform::HorizontalAlign::LEFT},
                                                     Localize("filter_module_my_cards_only")));
    // Makes the label react to taps too: the zone is as wide as the places above, not just the
    // box.
    mMyCardOnly->AddHitZone({0, 0, SELECTOR_WIDTH, box});
    mobile::OnTap(*mMyCardOnly, {this, [this] {
                                     mMyCardOnly->Toggle();
                                     mChoice.myCardOnly = mMyCardOnly->IsChecked();
                                     // The filters themselves don't change here, so the menu and
                                     // the chosen places needn't be refreshed.
                                     UpdateCardCount();
                                 }});
}

// Makes a column at the given x and the common upper edge. An empty background name means no
// background, and top is handed on to the column.
std::shared_ptr<MenuColumn> FilterView::AddColumn(std::string_view background, double x, double top,
                                                  MenuColumn::TapHandler onTap) {
    const auto column = AddChild(Make<MenuColumn>(
        background.empty() ? nullptr : Assets().GetImage(background), top, std::move(onTap)));
    // On a narrow screen, the last column covers a part of the one before.
    column->SetPosition(std::min(x, Width() - MenuColumn::WIDTH), TOP);
    return column;
}

void FilterView::AddCategories() {
    // This column stays for the life of the view. Its entries follow the order of GetList, so the
    // index of a tap is also the index of the category.
    mCategoryMenu = AddColumn("", CATEGORY_X, 0, {this, &FilterView::OnCategoryTapped});
    for (const EContextMenu& category : EContextMenu::GetList())
        mCategoryMenu->AddEntry(LabelOf(category.textId),
                                Assets().GetImage("common_filters_icon", category.iconFrame));
}

void FilterView::OnCategoryTapped(std::size_t index) {
    const EContextMenu& category = EContextMenu::GetList()[index];
    // A tap on the category that is already open closes it.
    OpenCategory(mCategory == &category ? nullptr : &category);
    UpdateMenu();
}

void FilterView::OnSubCategoryTapped(std::size_t index) {
    // mCategory isn't null here, since this column exists only while a category is open.
    const SubMenuItem& item = mCategory->subMenuItemList[index];
    if (item.subMenuItemList.empty()) return AddFilter(item);
    OpenGroup(mGroup == &item ? nullptr : &item);
    UpdateMenu();
}

// The first entry stands for the whole group, so the others are shifted by one: a tap on index 3
// gives subMenuItemList[2]. AddFilter sets mGroup to null on its way, but the reference passed to
// it is to the item itself and stays good.
void FilterView::OnInternalSubCategoryTapped(std::size_t index) {
    AddFilter(index == 0 ? *mGroup : mGroup->subMenuItemList[index - 1]);
}

// Sets mCategory and the second column together: either both are there or neither is, and
// UpdateMenu relies on that. Entries are made without marks, so callers follow up with a refresh
// of the menu.
void FilterView::OpenCategory(const EContextMenu* category) {
    // A group belongs to the category that is being left, so its column has to go first.
    OpenGroup(nullptr);
    if (mSubCategoryMenu) std::exchange(mSubCategoryMenu, nullptr)->Discard();
    mCategory = category;
    if (!category) return;
    mSubCategoryMenu = AddColumn("filters_list_category", CATEGORY_X + MenuColumn::WIDTH, 0,
                                 {this, &FilterView::OnSubCategoryTapped});
    for (const SubMenuItem& item : category->subMenuItemList)
        mSubCategoryMenu->AddEntry(LabelOf(item.textId));
}

// Keeps mGroup and the third column in step, just as OpenCategory does for the second. Null closes
// the group.
void FilterView::OpenGroup(const SubMenuItem* group) {
    if (mInternalSubCategoryMenu) std::exchange(mInternalSubCategoryMenu, nullptr)->Discard();
    mGroup = group;
    if (!group) return;
    // Starts 12 to the right of the second column's end, which makes room for the sidebar, and
    // keeps 54 free at the top for the reduce button.
    mInternalSubCategoryMenu =
        AddColumn("filters_list_subcategory", CATEGORY_X + 2 * MenuColumn::WIDTH + SIDEBAR, REDUCE_ROOM,
                  {this, &FilterView::OnInternalSubCategoryTapped});
    mInternalSubCategoryMenu->AddChild(Assets().GetImage("filters_subcategory_sidebar"))->SetX(-SIDEBAR / 2);
    const auto reduce = mInternalSubCategoryMenu->AddChild(Assets().GetBaseButton("filters_btn_reduce"));
    reduce->SetPosition(14, 6);
    mobile::OnTap(*reduce, {this, [this] {
                                OpenGroup(nullptr);
                                UpdateMenu();
                            }});
    // Has to be the first entry: both the tap handler and UpdateMenu take index 0 as the group
    // itself.
    mInternalSubCategoryMenu->AddEntry(Localize("filter_module_all_effects"));
    for (const SubMenuItem& item : group->subMenuItemList)
        mInternalSubCategoryMenu->AddEntry(LabelOf(item.textId));
}

void FilterView::AddFilter(const SubMenuItem& item) {
    // The menu closes whether or not the filter can be added.
    OpenCategory(nullptr);
    auto& filters = mChoice.currentFilterList;
    if (filters.size() >= project::FilterChoice::MAX_FILTERS) {
        // Update isn't reached on this way out, so the marks of the closed menu are refreshed
        // here.
        UpdateMenu();
        project::PopupManagerUtil::ShowWarning(Localize("filter_module_max_filter_title"),
                                               Localize("filter_module_max_filter_desc"));
        return;
    }
    const auto& category = EContextMenu::GetEContextMenuFromSubMenuItem(item);
    // Keeps at most one filter for each category: a new one takes the place of the old. This also
    // removes the item itself if it was chosen before, so it can't be listed twice.
    std::erase_if(filters, [&](const SubMenuItem* other) {
        return &EContextMenu::GetEContextMenuFromSubMenuItem(*other) == &category;
    });
    filters.push_back(&item);
    Update();
}

void FilterView::RemoveFilter(const SubMenuItem* item) {
    // A pointer that isn't in the list, null included, removes nothing and causes no refresh.
    if (std::erase(mChoice.currentFilterList, item) > 0) Update();
}

void FilterView::Update() {
    const auto& filters = mChoice.currentFilterList;
    // Places beyond the last filter get null and turn empty: with two filters, the first two
    // places are filled and the rest cleared.
    for (std::size_t i = 0; i < mSelectors.size(); ++i)
        mSelectors[i]->SetCurrentFilter(i < filters.size() ? filters[i] : nullptr);
    UpdateMenu();
    UpdateCardCount();
}

// Gives all entries of the open columns new backgrounds according to mChoice, mCategory and
// mGroup. It has to follow each change of these three, as the columns don't watch them.
void FilterView::UpdateMenu() {
    const auto isInUse = [this](const SubMenuItem& item) {
        return std::ranges::find(mChoice.currentFilterList, &item) != mChoice.currentFilterList.end();
    };
    // Also looks one level down, so a group is marked when one of its items is chosen. Used on a
    // category's items, it lets the category show a filter that sits deep in a group.
    const auto holdsFilter = [&](const SubMenuItem& item) {
        return isInUse(item) || std::ranges::any_of(item.subMenuItemList, isInUse);
    };
    for (std::size_t i = 0; i < EContextMenu::GetList().size(); ++i) {
        const EContextMenu& category = EContextMenu::GetList()[i];
        std::vector backgrounds = {MakeState(std::ranges::any_of(category.subMenuItemList, holdsFilter))};
        if (&category == mCategory) backgrounds.push_back(Assets().GetImage("filters_selected_list"));
        mCategoryMenu->Entry(i).SetBackgrounds(backgrounds);
    }
    // The test of mCategory within the condition skips the loop while no category is open, when
    // the second column doesn't exist.
    for (std::size_t i = 0; mCategory && i < mCategory->subMenuItemList.size(); ++i) {
        const SubMenuItem& item = mCategory->subMenuItemList[i];
        const bool isGroup = !item.subMenuItemList.empty();
        std::vector<platform::DisplayPointer> backgrounds;
        // The open group shows that it is expanded instead of that it holds a filter. Otherwise, a
        // group in use gets a picture of its own and a plain item the common mark.
        if (&item == mGroup)
            backgrounds.push_back(Assets().GetImage("filters_category_expand"));
        else if (holdsFilter(item))
            backgrounds.push_back(isGroup ? Assets().GetImage("filters_category_selected") : MakeState(true));
        if (isGroup) {
            const auto arrow = Assets().GetImage("filters_btn_expand");
            arrow->SetPosition(MenuEntry::WIDTH - arrow->Width() - 4,
                               (MenuEntry::HEIGHT - arrow->Height()) / 2);
            backgrounds.push_back(arrow);
        }
        mSubCategoryMenu->Entry(i).SetBackgrounds(backgrounds);
    }
    // Runs up to and including the size, because the column has one entry more than the group has
    // items. A group of four has entries 0 to 4.
    for (std::size_t i = 0; mGroup && i <= mGroup->subMenuItemList.size(); ++i) {
        std::vector<platform::DisplayPointer> backgrounds;
        if (isInUse(i == 0 ? *mGroup : mGroup->subMenuItemList[i - 1]))
            backgrounds.push_back(MakeState(true));
        mInternalSubCategoryMenu->Entry(i).SetBackgrounds(backgrounds);
    }
}

void FilterView::UpdateCardCount() {
    const std::size_t count = CountCards();
    std::string text = std::to_string(count) + ' ' + Localize("filter_module_cards_count");
    // Turns the plural into a singular by cutting off the last unit: "1 cards" becomes "1 card".
    // This relies on how the localized word ends.
    if (count == 1) text = platform::CutUnits(text, 0, platform::CountUnits(text) - 1);
    mCardCount->SetText(text);
}

// Counts the cards that pass the chosen filters. The source is picked in a fixed order: the
// player's own cards if the box is checked, else the inventory, the crafting recipes, or all card
// templates.
std::size_t FilterView::CountCards() const {
    const auto& inventory = common::ManagerA::Require<InventoryManagerGame>();
    std::vector<project::Filter> filters;
    for (const SubMenuItem* const item : mChoice.currentFilterList) filters.push_back(item->associatedFilter);
    // The checked box wins over the source set in mData, whose flags aren't read in this case.
    if (mMyCardOnly && mMyCardOnly->IsChecked())
        return project::CardFiltering::FilterCardList(inventory.GetCompleteDifferentFloatingCardList(),
                                                      filters, true)
            .size();

    project::CardTemplateList cards;
    // With both flags set, the inventory is used. Its cards are turned into templates, as the
    // common filter call at the end works on those.
    if (mData.countsInventory) {
        for (const auto& card : inventory.GetCompleteDifferentFloatingCardList())
            AddCardTemplate(cards, card->itemTemplateId);
    } else if (mData.countsCrafting) {
        // Only recipes with exactly one product are counted, so reading products[0] always finds
        // an element. Products that aren't cards drop out in AddCardTemplate.
        for (const auto& recipe :
             common::ManagerA::Require<project::CraftingManagerKX>().CacheLogic().GetRecipeList())
            if (recipe->products.size() == 1) AddCardTemplate(cards, recipe->products[0]->itemTemplateId);
    } else {
        cards = core::PickKind<CardTemplate>(
            inventory.CacheLogic().GetItemTemplateByItemTypeId(core::ItemTypes::CARD));
    }
    return project::CardFiltering::FilterCardTemplateList(cards, filters, mData.ignoresBackorder).size();
}

}  // namespace driftpeak::screen

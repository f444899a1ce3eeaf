/*
 * Shows a scrollable list of craftable cards with a filter, and above it the recipe of the tapped
 * card. UpdateList joins the recipes, their availability and the active filters into the list's
 * entries; it runs once at creation and again when the filters change. A tap goes through
 * OnCardTapped to the recipe display. When the player's cards change, OnCardsChanged refreshes the
 * recipe and the visible list without building the entries anew.
 */
#include "driftpeak/module/crafting/CraftingView.hpp"

#include <algorithm>
#include <numbers>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/cardfilter/CardFiltering.hpp"
#include "driftpeak/project/crafting/CraftingManagerKX.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/display/Quad.hpp"
#include "utils/card/ScrollableSmallCard.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::crafting {

using common::ManagerA;
using platform::Make;
using project::IScreens;
using shared::CardListFooter;
using utils::AnimatedButton;

namespace {

constexpr shared::TradeView::Look LOOK{.background = "menubackground_pinkbg",
                                       .fill = 0x3A1B42,
                                       .topStrip = {"crafting_topbackground", {20, 10, 232, 50}},
                                       .currencyPlate = "crafting_currency_bg"};

constexpr CardListFooter::Look FOOTER_LOOK{.listCap = "crafting_scroller_border",
                                           .listMiddle = "crafting_scroller_middle",
                                           .cursor = "crafting_scroll_cursor",
                                           .fade = "crafting_swipecards_gradiant",
                                           .filterCap = "crafting_scroller_border",
                                           .filterMiddle = "crafting_scroller_middle"};

constexpr double VEIL_ALPHA = 0.75;

// The cards that can be crafted. Those for which the player has all ingredients come first.
project::CardTemplateList FindCraftableCards() {
    // Keeps the availability beside its card, so that it is worked out once for each recipe and
    // not at each comparison of the sort.
    struct Craftable {
        std::shared_ptr<project::CardTemplate> card;
        project::ERecipeAvailability availability;
    };
    const auto& crafting = ManagerA::Require<project::CraftingManagerKX>();
    const auto& items = ManagerA::Require<project::InventoryManagerGame>().CacheLogic();
    std::vector<Craftable> found;
    for (const auto& recipe : crafting.CacheLogic().GetRecipeList()) {
        // A recipe must have exactly one product to be listed. The check also keeps front() below
        // from being called on an empty list.
        if (recipe->products.size() != 1) continue;
        const std::int32_t id = recipe->products.front()->itemTemplateId;
        if (const auto card = items.FindTemplate<project::CardTemplate>(id))
            found.push_back({card, crafting.GetRecipeAvailability(*recipe)});
    }
    // The order is descending, so the numeric order of ERecipeAvailability decides which cards
    // lead. Cards of equal availability stay in the order of the recipe list, because the sort is
    // stable.
    std::ranges::stable_sort(found, std::greater(), &Craftable::availability);
    project::CardTemplateList cards;
    for (const Craftable& craftable : found) cards.push_back(craftable.card);
    return cards;
}

}  // namespace

CraftingView::CraftingView() : TradeView(project::ELocalizationName::CRAFTING, LOOK) {}

// The filter choice is a shared instance that outlives this view. Without Clear, the filters
// chosen here would still be set after the view is gone.
void CraftingView::Dispose() {
    project::FilterChoice::GetInstance().Clear();
    TradeView::Dispose();
}

// CreateContent takes the button's clip from ExternalAssets by SMALL_ANIM_NAME, so the file that
// holds it has to be named here.
mobile::AbstractView::Names CraftingView::ExternalAssetList() const {
    return {std::string(AnimatedButton::ANIM_PATH) + std::string(AnimatedButton::SMALL_ANIM_NAME)};
}

// The order of the steps matters. The veil is added before the recipe and the tutorial, so that it
// darkens the background but not them. AddTutorial reads the position of the recipe, and
// UpdateList writes into the footer, so both come after what they use.
void CraftingView::CreateContent() {
    const platform::Callback<void()> leave{this, [] { IScreens::Current().ChangeToPreviousModule(); }};
    AddFrame({.title = Localize("crafting_title"),
              .back = Localize("crafting_back_btn"),
              .onBack = leave,
              .onClose = leave});
    mVeil = AddChild(Make<platform::Quad>(Width(), Height() - HEADER_HEIGHT, 0x000000));
    mVeil->SetY(HEADER_HEIGHT);
    mVeil->SetAlpha(VEIL_ALPHA);
    // Halfway between the lower edge of the header and the upper edge of the footer. With a header
    // of 60, a height of 768 and a footer of 200, the free area runs from 60 to 568 and its middle
    // is 314.
    const double middle = (HEADER_HEIGHT + Height() - CardListFooter::HEIGHT) / 2;
    mRecipe = AddChild(
        Make<CraftingRecipeDisplay>(ExternalAssets().GetMovieClip(AnimatedButton::SMALL_ANIM_NAME), Width()));
    mRecipe->SetY(middle - CraftingItemDisplay::HEIGHT / 2);
    mRecipe->AddEventListener(CraftingItemDisplay::CARDS_CHANGED, {this, &CraftingView::OnCardsChanged});
    AddTutorial();
    AddFooter();
    UpdateList();
}

void CraftingView::AddFooter() {
    mFooter = AddChild(Make<CardListFooter>(Width(), FOOTER_LOOK, Localize("filter_button_text")));
    mFooter->SetY(Height() - CardListFooter::HEIGHT);
    mFooter->cardScroller->AddEventListener(mobile::ScrollerEvent::CHILD_TAPPED,
                                            {this, &CraftingView::OnCardTapped});
    // The count and the entries both depend on the filters, so a change of filters builds the
    // whole list anew.
    mFooter->filterDisplay->AddEventListener(shared::SelectedFilterDisplay::FILTERS_CHANGED,
                                             {this, &CraftingView::UpdateList});
    mobile::OnTap(*mFooter->filterButton,
                  {this, [] {
                       IScreens::Current().OpenSubModule(
                           project::EGlintModuleDefinition::FILTER,
                           project::FilterModuleData{
                               .showsMyCardOnly = false, .ignoresBackorder = true, .countsCrafting = true});
                   }});
}

void CraftingView::AddTutorial() {
    constexpr double TEXT_WIDTH = 190;
    constexpr double TEXT_HEIGHT = 270;
    constexpr double ARROW_Y = 346;
    const auto tutorial = AddChild(Make<platform::DisplayContainer>());
    mTutorial = tutorial;
    // This is a position within mRecipe. Its x is used as it stands, since CreateContent moves
    // mRecipe only vertically; for y, mRecipe->Y() is added below.
    const platform::Point place = mRecipe->ProductPosition();
    tutorial->AddChild(
        utils::TextFieldFromFormat({.x = place.x + (CraftingItemDisplay::WIDTH - TEXT_WIDTH) / 2,
                                    .y = mRecipe->Y() + 18,
                                    .width = TEXT_WIDTH,
                                    .height = TEXT_HEIGHT,
                                    .size = 27},
                                   Localize("crafting_tutorial_text")));
    const auto arrow = tutorial->AddChild(mobile::Assets().GetImage("crafting_tutorial_arrow"));
    // With the pivot in the middle, the arrow turns around its own centre and SetPosition places
    // that centre. The size is read before the rotation, as a quarter turn swaps width and height
    // on the screen.
    arrow->SetPivot(arrow->Width() / 2, arrow->Height() / 2);
    arrow->SetRotation(std::numbers::pi / 2);  // points down to the list
    arrow->SetPosition(place.x + CraftingItemDisplay::WIDTH / 2, mRecipe->Y() + ARROW_Y);
}

void CraftingView::UpdateList() {
    const auto cards = project::CardFiltering::FilterCardTemplateList(
        FindCraftableCards(), mFooter->filterDisplay->ActiveFilterList(), true);
    mobile::OptimizedScroller::Entries entries;
    for (const auto& card : cards)
        entries.push_back(std::make_shared<utils::CardScrollerData>(
            mobile::VisualOf<utils::CraftingScrollableSmallCard>, CardListFooter::CARD_STEP, card));
    // The number counts the cards that pass the filters. It has to be read before the entries are
    // moved into the scroller.
    mFooter->cardAmount->SetText(std::to_string(entries.size()) + Localize("quantity_crafting_suffix"));
    mFooter->cardScroller->SetDataProvider(std::move(entries));
}

void CraftingView::OnCardTapped(const mobile::ScrollerEvent& event) {
    for (platform::DisplayPointer* const hint : {&mVeil, &mTutorial})
        if (*hint) std::exchange(*hint, nullptr)->Discard();
    // The id comes from the card that the tapped visual shows. The cast is to a reference, so a
    // child of another type would throw std::bad_cast rather than give null.
    mRecipe->Show(dynamic_cast<const utils::ScrollableCard&>(*event.activeChild).CardData().cardTemplate->id);
}

// The list keeps its order, so that the player still finds the card where they have tapped it.
void CraftingView::OnCardsChanged() {
    mRecipe->Refresh();
    mFooter->cardScroller->SoftRefresh();
}

}  // namespace driftpeak::screen::crafting

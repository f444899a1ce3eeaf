/*
 * Lays out the view: the table in the middle, a header above it and the list of cards below.
 * CreateContent fills the public members, so the screen can use them only once the view has been
 * created. The text fields of the header start empty and get their text from the screen.
 */
#include "driftpeak/module/deckbuilder/EditDeckScreenUI.hpp"

#include "driftpeak/module/deckbuilder/DeckTable.hpp"

namespace driftpeak::screen::deckbuilder {

using mobile::Assets;
using platform::Make;
using shared::CardListFooter;

namespace {

constexpr double HEADER_HEIGHT = 64;
constexpr CardListFooter::Look FOOTER_LOOK{.listCap = "deckbuilder_scroller_border",
                                           .listMiddle = "deckbuilder_scroller_middle",
                                           .cursor = "deckbuilder_card_scroller_slider",
                                           .fade = "deckbuilder_edit_deck_card_slider_gradient",
                                           .filterCap = "deckbuilder_filter_border",
                                           .filterMiddle = "deckbuilder_filter_middle"};

}  // namespace

void EditDeckScreenUI::CreateContent() {
    AddChild(CreateBackground());
    const auto table = AddChild(Make<DeckTable>());
    // Centres the table between header and footer. If the view were 640 high, the footer 200 and
    // the table 336, 40 would be left over, and the table would begin at 64 + 20 = 84.
    table->SetPosition(
        (Width() - table->Width()) / 2,
        HEADER_HEIGHT + (Height() - HEADER_HEIGHT - CardListFooter::HEIGHT - table->Height()) / 2);
    deckDisplay = table->deckDisplay;
    AddHeader();
    footer = AddChild(Make<CardListFooter>(Width(), FOOTER_LOOK, Localize("filter_button")));
    footer->SetY(Height() - CardListFooter::HEIGHT);
    mDeckToInventory = AddChild(Assets().GetMovieClip("deckbuilder_anim_back_inventory"));
    mDeckToInventory->SetPosition((Width() - mDeckToInventory->Width()) / 2,
                                  Height() - CardListFooter::HEIGHT);
    // The animation lies over the footer and would otherwise catch the touches meant for the list.
    mDeckToInventory->SetTouchable(false);
    // Without a loop the animation comes to an end, and the listener below then hides it.
    mDeckToInventory->SetLoop(false);
    mDeckToInventory->SetVisible(false);
    mDeckToInventory->AddEventListener(platform::DisplayEvent::COMPLETE,
                                       {this, [this] { mDeckToInventory->SetVisible(false); }});
}

void EditDeckScreenUI::PlayDeckToInventoryAnim() {
    mDeckToInventory->SetVisible(true);
    // Stopped first, in case the last card's animation is still running when the next one goes
    // back.
    mDeckToInventory->Stop();
    mDeckToInventory->Play();
}

void EditDeckScreenUI::AddHeader() {
    constexpr double MARGIN = 15;
    constexpr double NAME_WIDTH = 400;
    const auto icon = AddChild(Assets().GetImage("deckbuilder_life_icon"));
    icon->SetPosition(MARGIN, (HEADER_HEIGHT - icon->Height()) / 2);
    // The text begins 8 to the right of the icon: with an icon 40 wide, at 15 + 40 + 8 = 63. Its y
    // is (64 - 38) / 2 = 13.
    lifePoints = AddChild(utils::TextFieldFromFormat({.x = MARGIN + icon->Width() + 8,
                                                      .y = (HEADER_HEIGHT - 38) / 2,
                                                      .width = 220,
                                                      .height = 38,
                                                      .size = 28,
                                                      .horizontal = platform::HorizontalAlign::LEFT},
                                                     ""));
    deckName = AddChild(utils::TextFieldFromFormat({.x = (Width() - NAME_WIDTH) / 2,
                                                    .y = (HEADER_HEIGHT - 40) / 2,
                                                    .width = NAME_WIDTH,
                                                    .height = 40,
                                                    .size = 32},
                                                   ""));
    continueButton =
        AddChild(Assets().GetButton({.width = 130, .height = 50}, Localize("continue_button"), {.size = 24}));
    // Keeps the margin at the right edge: a button 130 wide in a view of 960 begins at 815. The 7
    // centres its height of 50 in the header of 64.
    continueButton->SetPosition(Width() - continueButton->Width() - MARGIN, 7);
}

}  // namespace driftpeak::screen::deckbuilder

/*
 * Builds and places the controls for choosing a deck, but holds no logic of its own. The public
 * members are filled while CreateContent runs, so the screen that owns this view can attach its
 * handlers and write values only after that. The parts are centred by Width(), and the bottom bar
 * is aligned with the edges of the deck display.
 */
#include "driftpeak/module/deckbuilder/ChooseDeckScreenUI.hpp"

#include "driftpeak/module/deckbuilder/DeckTable.hpp"
#include "mobile/display/TopBar.hpp"

namespace driftpeak::screen::deckbuilder {

using mobile::Assets;
using platform::Make;
using project::ECommonButton;

namespace {

constexpr double COMBO_BOX_WIDTH = 565;
constexpr double COMBO_BOX_Y = 92;
constexpr double TABLE_Y = 184;
constexpr double BOTTOM_Y = 624;  // the middle of the bottom bar

}  // namespace

void ChooseDeckScreenUI::CreateContent() {
    // Children added later are drawn over earlier ones, so the background has to come first.
    AddChild(CreateBackground());
    const auto table = AddChild(Make<DeckTable>());
    table->SetPosition((Width() - table->Width()) / 2, TABLE_Y);
    // The display belongs to the table. It is kept here as well, so that the screen can fill it
    // with the cards of the selected deck.
    deckDisplay = table->deckDisplay;
    // The top bar's background is a little lower here than on other screens.
    AddChild(Make<mobile::TopBar>(mobile::TopBarContent{
                 .title = Localize("edit_deck_title"), .onBack = mOnLeave, .onClose = mOnLeave}))
        ->SetY(-12);
    AddComboBox();
    AddBottomBar();
}

void ChooseDeckScreenUI::AddComboBox() {
    const auto plate = AddChild(Assets().GetImage("deckbuilder_checkbox_bg"));
    plate->SetPosition((Width() - plate->Width()) / 2, COMBO_BOX_Y - 2);
    // The main text has to be editable, because the deck is renamed right in the combo box.
    mobile::ComboBoxSettings settings{.width = COMBO_BOX_WIDTH,
                                      .button = "deckbuilder_combobox_button",
                                      .buttonPosition = {499, 0},
                                      .list = "deckbuilder_combobox_skin",
                                      .slider = "deckbuilder_combobox_slider",
                                      .gradient = "deckbuilder_combobox_gradient",
                                      .mainTextIsEditable = true};
    settings.mainText.color = project::ETextColor::WHITE;
    selectDeckComboBox = AddChild(Make<mobile::ComboBox>(settings));
    selectDeckComboBox->SetPosition((Width() - COMBO_BOX_WIDTH) / 2, COMBO_BOX_Y);
}

void ChooseDeckScreenUI::AddBottomBar() {
    constexpr double LIFE_WIDTH = 250;
    // The bar is as wide as the deck display, not the screen. With a width of 1024 and a display
    // of 900, it runs from 62 to 962.
    const double left = (Width() - shared::FullDeckDisplay::DECK_DISPLAY_WIDTH) / 2;
    const double right = left + shared::FullDeckDisplay::DECK_DISPLAY_WIDTH;
    const auto icon = AddChild(Assets().GetImage("deckbuilder_life_icon"));
    icon->SetPosition(left, BOTTOM_Y - icon->Height() / 2);
    // Empty until a deck is selected. The field is 40 high and begins 20 above BOTTOM_Y, so its
    // middle lies on the line of the bar.
    lifePoints = AddChild(utils::TextFieldFromFormat({.x = left + icon->Width() + 8,
                                                      .y = BOTTOM_Y - 20,
                                                      .width = LIFE_WIDTH,
                                                      .height = 40,
                                                      .size = 28,
                                                      .horizontal = platform::HorizontalAlign::LEFT},
                                                     ""));

    editButton =
        AddChild(Assets().GetButton({.kind = ECommonButton::LIGHT_BLUE_BUTTON, .width = 200, .height = 70},
                                    Localize("edit_button"), {.size = 36}));
    editButton->SetPosition((Width() - editButton->Width()) / 2, BOTTOM_Y - editButton->Height() / 2);

    const auto plate = AddChild(Assets().GetImage("deckbuilder_play_deck_bg"));
    plate->SetPosition(right - plate->Width(), BOTTOM_Y - plate->Height() / 2);
    selectedDeckCheckBox =
        AddChild(Make<mobile::CheckBox>(Assets().GetMovieClip("deckbuilder_choose_deck_checkbox")));
    // Placed before the label is added, so that the height used for centring is that of the box
    // without its text.
    selectedDeckCheckBox->SetPosition(plate->X() + 14, BOTTOM_Y - selectedDeckCheckBox->Height() / 2);
    selectedDeckCheckBox->AddChild(utils::TextFieldFromFormat({.x = 76,
                                                               .y = 16,
                                                               .width = 210,
                                                               .height = 34,
                                                               .size = 26,
                                                               .horizontal = platform::HorizontalAlign::LEFT},
                                                              Localize("play_deck_text")));
    // The zone is relative to the check box, which stands 14 to the right of the plate's edge.
    // With the plate at 700, the box is at 714 and the zone begins at 700 again, so a tap counts
    // across the plate's whole width.
    selectedDeckCheckBox->AddHitZone({-14, -14, plate->Width(), plate->Height()});
}

}  // namespace driftpeak::screen::deckbuilder

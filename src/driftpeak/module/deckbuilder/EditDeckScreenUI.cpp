#include "driftpeak/module/deckbuilder/EditDeckScreenUI.hpp"

#include "driftpeak/module/deckbuilder/DeckTable.hpp"
#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/adaptativeui/ScalableBackground.hpp"

namespace driftpeak::screen::deckbuilder {

using mobile::Assets;
using platform::Make;
using project::ECommonButton;

namespace {

constexpr double HEADER_HEIGHT = 64;
constexpr double FOOTER_HEIGHT = 180;
constexpr double FOOTER_RIGHT_PART_WIDTH = 290;
constexpr double GRADIENT_OFFSET = 4;
constexpr platform::Color BACKGROUND = 0x000107;
constexpr project::Scale9 TOP_STRIP{"deckbuilder_topbackground", {123, 12, 26, 20}};

}  // namespace

void EditDeckScreenUI::CreateContent() {
    AddChild(Make<mobile::AdaptativeBG>("menubackground_bluebg", BACKGROUND, TOP_STRIP));
    const auto table = AddChild(Make<DeckTable>());
    table->SetPosition((Width() - table->Width()) / 2,
                       HEADER_HEIGHT + (Height() - HEADER_HEIGHT - FOOTER_HEIGHT - table->Height()) / 2);
    deckDisplay = table->deckDisplay;
    AddHeader();
    AddCardList();
    AddFilters();
    mDeckToInventory = AddChild(Assets().GetMovieClip("deckbuilder_anim_back_inventory"));
    mDeckToInventory->SetPosition((Width() - mDeckToInventory->Width()) / 2, Height() - FOOTER_HEIGHT);
    mDeckToInventory->SetTouchable(false);
    mDeckToInventory->SetLoop(false);
    mDeckToInventory->SetVisible(false);
    mDeckToInventory->AddEventListener(platform::DisplayEvent::COMPLETE,
                                       {this, [this] { mDeckToInventory->SetVisible(false); }});
}

void EditDeckScreenUI::PlayDeckToInventoryAnim() {
    mDeckToInventory->SetVisible(true);
    mDeckToInventory->Stop();
    mDeckToInventory->Play();
}

void EditDeckScreenUI::AddHeader() {
    constexpr double MARGIN = 15;
    constexpr double NAME_WIDTH = 400;
    const auto icon = AddChild(Assets().GetImage("deckbuilder_life_icon"));
    icon->SetPosition(MARGIN, (HEADER_HEIGHT - icon->Height()) / 2);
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
    continueButton->SetPosition(Width() - continueButton->Width() - MARGIN, 7);
}

void EditDeckScreenUI::AddCardList() {
    constexpr double TOP = 10;
    const double width = Width() - FOOTER_RIGHT_PART_WIDTH;
    const double y = Height() - FOOTER_HEIGHT;
    const auto background = AddChild(
        Make<mobile::ScalableBackground>("deckbuilder_scroller_border", "deckbuilder_scroller_middle"));
    background->SetWidth(width);
    background->SetY(y);

    const auto slider = Assets().GetImage("deckbuilder_card_scroller_slider");
    slider->SetY(Height() - slider->Height() - 2);
    cardScroller =
        AddChild(Make<utils::CardScroller>(mobile::ElementLayout{.width = width - 2 * GRADIENT_OFFSET,
                                                                 .height = FOOTER_HEIGHT - TOP,
                                                                 .align = mobile::EElementAlign::LEFT,
                                                                 .gap = 15},
                                           mobile::ScrollBar{slider, 7, width - slider->Width() - 7}));
    cardScroller->SetPosition(GRADIENT_OFFSET, y + TOP);

    constexpr std::string_view GRADIENT = "deckbuilder_edit_deck_card_slider_gradient";
    constexpr double GRADIENT_WIDTH = 30;
    const auto left = AddChild(Assets().GetImage(GRADIENT));
    left->SetWidth(GRADIENT_WIDTH);
    left->SetPosition(GRADIENT_OFFSET, y + 6);
    left->SetTouchable(false);
    const auto right = AddChild(Assets().GetImage(GRADIENT));
    right->SetWidth(GRADIENT_WIDTH);
    right->SetScaleX(-right->ScaleX());
    right->SetPosition(width - GRADIENT_OFFSET, y + 6);
    right->SetTouchable(false);
    AddChild(slider);
}

void EditDeckScreenUI::AddFilters() {
    constexpr double WIDTH = FOOTER_RIGHT_PART_WIDTH;
    const double x = Width() - WIDTH;
    const double y = Height() - FOOTER_HEIGHT;
    const auto background =
        AddChild(Make<mobile::ScalableBackground>("deckbuilder_filter_border", "deckbuilder_filter_middle"));
    background->SetWidth(WIDTH);
    background->SetPosition(x, y);
    cardAmount = AddChild(
        utils::TextFieldFromFormat({.x = x, .y = y + 6, .width = WIDTH, .height = 36, .size = 28}, ""));
    filterButton =
        AddChild(Assets().GetButton({.kind = ECommonButton::LIGHT_BLUE_BUTTON, .width = 160, .height = 50},
                                    Localize("filter_button"), {.size = 24}));
    filterButton->SetPosition(x + (WIDTH - filterButton->Width()) / 2, y + 44);
    filterDisplay = AddChild(Make<shared::SelectedFilterDisplay>());
    filterDisplay->ChangeLayout([](auto& layout) { layout.width = WIDTH; });
    filterDisplay->SetPosition(x, y + 104);
}

}  // namespace driftpeak::screen::deckbuilder

#include "driftpeak/common/cardlist/CardListFooter.hpp"

#include "mobile/adaptativeui/ScalableBackground.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::shared {

using mobile::Assets;
using platform::Make;

void CardListFooter::OnCreated() {
    DisplayContainer::OnCreated();
    AddCardList();
    AddFilters();
}

void CardListFooter::AddCardList() {
    constexpr double TOP = 10;
    constexpr double RIM = 4;
    constexpr double CURSOR_RIM = 7;
    const double width = mWidth - RIGHT_PART_WIDTH;
    AddChild(Make<mobile::ScalableBackground>(mLook.listCap, mLook.listMiddle))->SetWidth(width);

    const auto cursor = Assets().GetImage(mLook.cursor);
    cursor->SetY(HEIGHT - cursor->Height() - 2);
    cardScroller = AddChild(Make<utils::CardScroller>(
        mobile::ElementLayout{.width = width - 2 * RIM,
                              .height = HEIGHT - TOP,
                              .align = mobile::EElementAlign::LEFT,
                              .gap = 15},
        mobile::ScrollBar{cursor, CURSOR_RIM, width - cursor->Width() - CURSOR_RIM}));
    cardScroller->SetPosition(RIM, TOP);
    AddFade(RIM, false);
    AddFade(width - RIM, true);
    AddChild(cursor);
}

void CardListFooter::AddFade(double x, bool isMirrored) {
    constexpr double WIDTH = 30;
    const auto fade = AddChild(Assets().GetImage(mLook.fade));
    fade->SetWidth(WIDTH);
    if (isMirrored) fade->SetScaleX(-fade->ScaleX());
    fade->SetPosition(x, 6);
    fade->SetTouchable(false);
}

void CardListFooter::AddFilters() {
    constexpr double WIDTH = RIGHT_PART_WIDTH;
    const double x = mWidth - WIDTH;
    const auto background = AddChild(Make<mobile::ScalableBackground>(mLook.filterCap, mLook.filterMiddle));
    background->SetWidth(WIDTH);
    background->SetX(x);
    cardAmount =
        AddChild(utils::TextFieldFromFormat({.x = x, .y = 6, .width = WIDTH, .height = 36, .size = 28}, ""));
    filterButton = AddChild(
        Assets().GetButton({.kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .width = 160, .height = 50},
                           mFilterText, {.size = 24}));
    filterButton->SetPosition(x + (WIDTH - filterButton->Width()) / 2, 44);
    filterDisplay = AddChild(Make<SelectedFilterDisplay>());
    filterDisplay->ChangeLayout([](auto& layout) { layout.width = WIDTH; });
    filterDisplay->SetPosition(x, 104);
}

}  // namespace driftpeak::shared

/*
 * Lays the bar out once, when it is created. A callback decides whether a button is there, a text
 * whether the title is. The title takes the middle, with a strip of equal width kept free on both
 * sides: the way back belongs in the left one, and the close button stands at the right edge.
 */
#include "mobile/display/TopBar.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace mobile {

namespace {

constexpr double SIDE = 300;  // the room on each side of the title

double StageWidth() { return platform::Runtime::Current().stage.StageWidth(); }

}  // namespace

void TopBar::OnCreated() {
    DisplayContainer::OnCreated();
    if (mContent.onBack) AddWayBack();
    if (!mContent.title.empty()) AddTitle();
    if (mContent.onClose) AddWayOut();
}

void TopBar::AddWayBack() {
    const auto button = AddChild(Assets().GetBaseButton("common_back_btn"));
    button->SetPosition(MARGIN, MARGIN);
    OnTap(*button, mContent.onBack);
    if (mContent.back.empty()) return;
    // The label ends where the title begins: after a button 70 wide, x is 16 + 70 + 16 = 102,
    // which leaves 300 - 102 = 198.
    const double x = button->X() + button->Width() + MARGIN;
    const auto label = AddChild(utils::TextFieldFromFormat({.x = x,
                                                            .y = MARGIN,
                                                            .width = SIDE - x,
                                                            .height = button->Height(),
                                                            .size = 34,
                                                            .horizontal = platform::HorizontalAlign::LEFT},
                                                           mContent.back));
    label->SetTouchable(true);
    OnTap(*label, mContent.onBack);
}

void TopBar::AddTitle() {
    // On a stage 1280 wide, the title is 680 wide and ends at 980.
    AddChild(utils::TextFieldFromFormat(
        {.x = SIDE, .y = MARGIN, .width = StageWidth() - 2 * SIDE, .height = 64, .size = 52},
        mContent.title));
}

void TopBar::AddWayOut() {
    const auto button = AddChild(Assets().GetBaseButton("common_close_btn"));
    button->SetPosition(StageWidth() - button->Width() - MARGIN, MARGIN);
    OnTap(*button, mContent.onClose);
}

}  // namespace mobile

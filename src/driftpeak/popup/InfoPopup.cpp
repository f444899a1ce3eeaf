/*
 * Draw runs the steps in a fixed order: background, title, text, buttons. Derived popups can
 * override single steps, and the steps read their content from InfoPopupData.
 */
#include "driftpeak/popup/InfoPopup.hpp"

#include "driftpeak/project/popup/CommonPopupData.hpp"

namespace driftpeak::popup {

namespace {

constexpr double HEADER = 74;
constexpr double MARGIN = 10;
constexpr double TEXT_MARGIN = 40;
constexpr double BUTTONS = 140;  // the height at the popup's bottom that is kept for buttons

}  // namespace

void InfoPopup::Draw() {
    const auto& data = GetData<project::InfoPopupData>();
    DisplayBackground();
    AddTitle(data.titleText);
    // The text is optional; without one, no field is added.
    if (data.contentText) DisplayContentText(*data.contentText);
    AddButtons();
}

void InfoPopup::DisplayBackground() {
    // Tells the background whether there is a title, judged by the same text that Draw passes to
    // AddTitle.
    AddSmallBackground(!GetData<project::InfoPopupData>().titleText.empty());
}

// The field fills what header and buttons leave. On a background 500 high it starts at 84 and is
// 500 - 74 - 140 - 10 = 276 high, so it ends at 360, right where the buttons' share begins.
void InfoPopup::DisplayContentText(std::string text) {
    AddText({.x = TEXT_MARGIN,
             .y = HEADER + MARGIN,
             .width = BackgroundWidth() - 2 * TEXT_MARGIN,
             .height = BackgroundHeight() - HEADER - BUTTONS - MARGIN,
             .size = 40,
             .color = project::ETextColor::BROWN},
            std::move(text));
}

void InfoPopup::AddButtons() {
    AddCloseButton();
    AddBottomButton(GetData<project::InfoPopupData>().button,
                    project::Localize(project::ELocalizationName::POPUP, "popup_ok_button"),
                    {this, [this] { Close(); }});
}

}  // namespace driftpeak::popup

/*
 * Draws two popups that introduce the second series, each in a single pass with fixed coordinates.
 * Both add the background and pictures before the texts that lie on them, so that the texts end up
 * on top. They differ in how they end: Series2UnlockedPopup can report LETS_SEE to whoever opened
 * it, while the button of Series2StarterDeckPopup closes without an answer.
 */
#include "driftpeak/popup/Series2Popups.hpp"

namespace driftpeak::popup {

using platform::HorizontalAlign;
using project::ETextColor;

namespace {

constexpr project::ButtonLook BUTTON{.width = 261, .height = 78};

}  // namespace

void Series2UnlockedPopup::Draw() {
    AddBigBackground();
    const auto panel = AddPicture("series2unlockedpopup_contentbg_small", 80, 270);
    AddTitle(Localize("SERIES_2_UNLOCKED_POPUP_TITLE"));
    AddText({.x = panel->X() + 30,
             .y = panel->Y() + 15,
             .width = panel->Width() - 60,
             .height = panel->Height() - 30,
             .size = 36,
             .color = ETextColor::BROWN},
            Localize("SERIES_2_UNLOCKED_POPUP_CONTENT"));
    constexpr double SIGN = 120;  // the width of the sign at each end of the plate
    const auto plate = AddPicture("series2unlockedpopup_localizedwelcome", 170, 106);
    // The text gets only the space between the two signs, 240 less than the plate's width. Its key
    // is also the title of Series2StarterDeckPopup, so a change to that translation shows in both
    // popups.
    AddText({.x = plate->X() + SIGN,
             .y = plate->Y(),
             .width = plate->Width() - 2 * SIGN,
             .height = plate->Height(),
             .size = 44},
            Localize("SERIES_2_WELCOME_POPUP_TITLE"));
    // Only this button answers LETS_SEE.
    AddBottomButton(BUTTON, Localize("SERIES_2_UNLOCKED_POPUP_LETSSEE_BUTTON"),
                    {this, [this] { Close(EPopupCloseData::LETS_SEE); }});
    AddCloseButton();
    AddCornerIcon("series2unlockedpopup_seriesicon");
}

void Series2StarterDeckPopup::Draw() {
    struct Place {
        std::string_view key;
        platform::Rectangle area;
        double size;
        HorizontalAlign align;
        platform::Color color = ETextColor::BROWN;
    };
    // The areas are given in the popup's coordinates, not relative to the pictures beneath, so
    // moving a picture means moving its rows too. Rows that name no colour are brown.
    constexpr Place PLACES[] = {
        {"SUBTITLE_1", {230, 96, 320, 40}, 28, HorizontalAlign::LEFT},
        {"SUBTITLE_2", {220, 140, 340, 70}, 46, HorizontalAlign::CENTER},
        {"DESCRIPTION", {220, 214, 340, 84}, 26, HorizontalAlign::CENTER},
        {"SPECIAL_RULE_1", {184, 318, 286, 50}, 26, HorizontalAlign::LEFT, ETextColor::WHITE},
        {"SPECIAL_RULE_2", {184, 368, 286, 50}, 26, HorizontalAlign::LEFT, ETextColor::WHITE},
        {"SMALL_INFO", {60, 446, 780, 40}, 22, HorizontalAlign::CENTER},
    };
    AddBigBackground();
    AddPicture("series2unlockedpopup_contentbg_big", 30, 80);
    AddPicture("series2unlockedpopup_localizedcardsample", 562, 92);
    AddPicture("series2unlockedpopup_localizedstarterdeck", 46, 92);
    AddPicture("series2unlockedpopup_specialrule", 60, 304);
    AddTitle(Localize("SERIES_2_WELCOME_POPUP_TITLE"));
    // Each key is only the end of the full one: SUBTITLE_1 is looked up as
    // SERIES_2_WELCOME_POPUP_SUBTITLE_1.
    for (const Place& line : PLACES)
        AddText({.x = line.area.x,
                 .y = line.area.y,
                 .width = line.area.width,
                 .height = line.area.height,
                 .size = line.size,
                 .color = line.color,
                 .horizontal = line.align},
                Localize("SERIES_2_WELCOME_POPUP_" + std::string(line.key)));
    AddBottomButton(BUTTON, Localize("SERIES_2_WELCOME_POPUP_OK_BUTTON"), {this, [this] { Close(); }});
    AddCloseButton();
    AddCornerIcon("series2unlockedpopup_seriesicon");
}

}  // namespace driftpeak::popup

/*
 * Draws two popups about the card series in a deck, one that shows which series are enabled and
 * one that lists the series a deck must not contain. Both put boxes behind their texts, build one
 * row per series from signs and labels, and close with EDIT_DECK when the player wants to change
 * the deck. The small functions at the top make the parts of the rows, and IndexOf gives the place
 * of a series in the label tables and among the icon frames.
 */
#include "driftpeak/popup/DeckPopups.hpp"

#include <algorithm>

#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/popup/DeckPopupData.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/CheckBox.hpp"
#include "mobile/display/OnTap.hpp"

namespace driftpeak::popup {

using mobile::Assets;
using platform::DisplayContainer;
using platform::DisplayPointer;
using project::ECommonButton;
using project::EScale9Definition;
using project::InventoryManagerGame;

namespace {

constexpr double ROW_HEIGHT = 64;

// The keys of the labels by the number of the series, which counts from 1.
constexpr const char* VALIDATION_LABELS[] = {"DECK_VALIDATION_POPUP_ALBA_LITORA",
                                             "DECK_VALIDATION_POPUP_TROPICA_CITY",
                                             "DECK_VALIDATION_POPUP_ARENA_FRIENDS"};
constexpr const char* FORBIDDEN_LABELS[] = {"STORY_DECK_VALIDATION_POPUP_SERIES_1",
                                            "STORY_DECK_VALIDATION_POPUP_SERIES_2",
                                            "STORY_DECK_VALIDATION_POPUP_SIDE_SERIES"};

// Numbers outside the tables are moved to the nearest end: 0 gives index 0, 3 gives 2 and 7 also
// gives 2. The limit comes from VALIDATION_LABELS but is used for FORBIDDEN_LABELS too, so both
// need the same length.
std::size_t IndexOf(std::int32_t series) {
    return static_cast<std::size_t>(std::clamp<std::int32_t>(series, 1, std::size(VALIDATION_LABELS)) - 1);
}

DisplayPointer MakeSign(std::string_view clip, std::size_t frame) {
    const auto sign = Assets().GetMovieClip(clip);
    sign->SetCurrentFrame(frame);
    return sign;
}

// A label that is as wide as its text.
DisplayPointer MakeLabel(std::string text) {
    // The field starts out 500 wide so that the text can be measured, and is then cut down to the
    // text's width plus 2. A row can thus set the next part close beside it.
    const auto label = utils::TextFieldFromFormat(
        {.width = 500, .height = ROW_HEIGHT, .size = 32, .horizontal = platform::HorizontalAlign::LEFT},
        std::move(text));
    label->SetWidth(label->TextBounds().width + 2);
    return label;
}

void AddBox(DisplayContainer& popup, const project::Scale9& look, const platform::Rectangle& area) {
    popup.AddChild(Assets().GetScale9Image(look, area.width, area.height))->SetPosition(area.x, area.y);
}

}  // namespace

void DeckValidationPopup::Draw() {
    constexpr platform::Rectangle PANEL{40, 90, 820, 324};
    AddBigBackground();
    AddBox(UI(), EScale9Definition::POPUP_BG_BLUE_BOX, PANEL);
    // The red box lies 12 inside the blue one at the left, right and bottom. The 84 above it hold
    // the description.
    AddBox(UI(), EScale9Definition::POPUP_BG_RED_BOX,
           {PANEL.x + 12, PANEL.y + 84, PANEL.width - 24, PANEL.height - 96});
    AddTitle(Localize("DECK_VALIDATION_POPUP_TITLE"));
    AddText({.x = PANEL.x + 20, .y = PANEL.y + 10, .width = PANEL.width - 40, .height = 68, .size = 36},
            Localize("DECK_VALIDATION_POPUP_DESCRIPTION"));
    DrawSeries(PANEL.y + 98);
    DrawCheckBox();
    AddBottomButton({}, Localize("LAUNCHER_DECK_BUTTON"),
                    {this, [this] { Close(EPopupCloseData::EDIT_DECK); }}, 0, 2);
    // Closes without an answer, unlike the button beside it, which reports EDIT_DECK.
    AddBottomButton({.kind = ECommonButton::LIGHT_BLUE_BUTTON}, Localize("POPUP_CONTINUE_BUTTON"),
                    {this, [this] { Close(); }}, 1, 2);
    AddCloseButton();
    AddCornerIcon("popup_editdeck_icon");
}

void DeckValidationPopup::DrawSeries(double y) {
    const auto& deck = GetData<project::DeckValidationPopupData>().deck;
    for (const std::int32_t series : {1, 2, 3}) {
        const bool isEnabled = project::DeckUtil::IsSeriesEnabledForDeck(series, deck);
        // AddRow is given the middle of the row, hence the half height. Frame 0 of the first sign
        // stands for an enabled series, frame 1 for one that is not.
        AddRow(y + ROW_HEIGHT / 2, {MakeSign("popup_checkmark_icon", isEnabled ? 0 : 1),
                                    MakeSign("popup_series_icon", IndexOf(series)),
                                    MakeLabel(Localize(VALIDATION_LABELS[IndexOf(series)]))});
        // The rows start at 188 and follow every 70, so the third ends at 392, still inside the
        // red box, which ends at 402.
        y += ROW_HEIGHT + 6;
    }
}

// Lets players choose not to see this popup again.
void DeckValidationPopup::DrawCheckBox() {
    // Relative to the check box: the zone begins 310 to its left and ends 48 to the right of its
    // edge, so that a tap on the label counts as well.
    constexpr platform::Rectangle HIT_ZONE{-310, 0, 358, 48};
    const auto box =
        UI().AddChild(platform::Make<mobile::CheckBox>(Assets().GetMovieClip("popup_checkbox_btn")));
    box->SetPosition(812, 420);
    box->AddHitZone(HIT_ZONE);
    AddText({.x = box->X() + HIT_ZONE.x,
             .y = box->Y(),
             .width = -HIT_ZONE.x - 12,
             .height = HIT_ZONE.height,
             .color = project::ETextColor::BROWN,
             .horizontal = platform::HorizontalAlign::RIGHT},
            Localize("DECK_VALIDATION_POPUP_CHECKBOX"));
    mobile::OnTap(*box, {this, [box = box.get()] {
                             box->Toggle();
                             // The setting is the reverse of the tick, as a ticked box means that
                             // the popup is no longer wanted. It is set on each tap, whichever
                             // button closes the popup later.
                             project::GameSettings::GetInstance().Set(
                                 project::EGameSettings::DECK_VALIDATION_POPUP_ENABLED, !box->IsChecked());
                         }});
}

void DeckForbiddenPopup::Draw() {
    constexpr project::ButtonLook BUTTON{.width = 261, .height = 78};
    constexpr platform::Rectangle PANEL{30, 84, 740, 352};
    constexpr double RED_TOP = 202;
    const auto& data = GetData<project::DeckForbiddenPopupData>();
    AddSmallBackground();
    AddBox(UI(), EScale9Definition::POPUP_BG_BLUE_BOX, PANEL);
    AddBox(UI(), EScale9Definition::POPUP_BG_RED_BOX, {PANEL.x + 12, RED_TOP, PANEL.width - 24, 186});
    AddTitle(Localize("STORY_DECK_VALIDATION_POPUP_TITLE"));
    // The heights of the three lines come to 94, 210 and 392: one above the red box, one at its
    // top and one below it.
    constexpr struct {
        double y;
        const char* key;
    } LINES[] = {{PANEL.y + 10, "STORY_DECK_VALIDATION_POPUP_DESCRIPTION"},
                 {RED_TOP + 8, "STORY_DECK_VALIDATION_POPUP_MUST_REPLACE"},
                 {PANEL.y + PANEL.height - 44, "STORY_DECK_VALIDATION_POPUP_MODIFY_DECK"}};
    for (const auto& [y, key] : LINES)
        AddText({.x = PANEL.x + 20, .y = y, .width = PANEL.width - 40, .height = 40, .size = 30},
                Localize(key));
    // A required series is optional. Its row shows the full deck size, since the whole deck has to
    // come from it.
    if (data.requiredSeries) DrawSeries(PANEL.y + 50, *data.requiredSeries, InventoryManagerGame::DECK_SIZE);
    const auto deck = project::DeckUtil::GetSelectedDeck();
    double y = RED_TOP + 50;
    // The counts come from the deck that is selected when the popup is drawn. Rows start at 252
    // and are 64 high, so two of them end at 380, within the red box, which ends at 388.
    for (const std::int32_t series : data.forbiddenSeriesList) {
        const auto ofSeries = project::CardSeriesFilter(static_cast<project::CardSeries>(series));
        DrawSeries(y, series, project::DeckUtil::GetFilteredCardAmount(ofSeries, deck));
        y += ROW_HEIGHT;
    }
    AddBottomButton(BUTTON, Localize("LAUNCHER_DECK_BUTTON"),
                    {this, [this] { Close(EPopupCloseData::EDIT_DECK); }});
    AddCloseButton();
    AddCornerIcon("popup_editdeck_icon");
}

// Used for the required series and the forbidden ones alike; the number is how many cards are
// needed in the first case and how many were found in the second.
void DeckForbiddenPopup::DrawSeries(double y, std::int32_t series, std::int32_t cards) {
    AddRow(y + ROW_HEIGHT / 2,
           {MakeSign("popup_series_icon", IndexOf(series)), MakeLabel("x" + std::to_string(cards)),
            MakeLabel(Localize(FORBIDDEN_LABELS[IndexOf(series)]))});
}

}  // namespace driftpeak::popup

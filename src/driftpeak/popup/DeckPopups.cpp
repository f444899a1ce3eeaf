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

// By the numbers of the series, which begin at 1.
constexpr const char* VALIDATION_LABELS[] = {"DECK_VALIDATION_POPUP_ALBA_LITORA",
                                             "DECK_VALIDATION_POPUP_TROPICA_CITY",
                                             "DECK_VALIDATION_POPUP_ARENA_FRIENDS"};
constexpr const char* FORBIDDEN_LABELS[] = {"STORY_DECK_VALIDATION_POPUP_SERIES_1",
                                            "STORY_DECK_VALIDATION_POPUP_SERIES_2",
                                            "STORY_DECK_VALIDATION_POPUP_SIDE_SERIES"};

std::size_t IndexOf(std::int32_t series) {
    return static_cast<std::size_t>(std::clamp<std::int32_t>(series, 1, std::size(VALIDATION_LABELS)) - 1);
}

DisplayPointer MakeSign(std::string_view clip, std::size_t frame) {
    const auto sign = Assets().GetMovieClip(clip);
    sign->SetCurrentFrame(frame);
    return sign;
}

// As wide as its text.
DisplayPointer MakeLabel(std::string text) {
    const auto label = utils::TextFieldFromFormat(
        {.width = 500, .height = ROW_HEIGHT, .size = 32, .horizontal = platform::HorizontalAlign::LEFT},
        std::move(text));
    label->SetWidth(label->TextBounds().width + 2);
    return label;
}

// Beside one another, around the middle of the popup.
void AddRow(DisplayContainer& popup, double popupWidth, double y, const std::vector<DisplayPointer>& parts) {
    constexpr double GAP = 20;
    double width = GAP * static_cast<double>(parts.size() - 1);
    for (const DisplayPointer& part : parts) width += part->Width();
    double x = (popupWidth - width) / 2;
    for (const DisplayPointer& part : parts) {
        popup.AddChild(part)->SetPosition(x, y + (ROW_HEIGHT - part->Height()) / 2);
        part->SetTouchable(false);
        x += part->Width() + GAP;
    }
}

void AddBox(DisplayContainer& popup, const project::Scale9& look, const platform::Rectangle& area) {
    popup.AddChild(Assets().GetScale9Image(look, area.width, area.height))->SetPosition(area.x, area.y);
}

}  // namespace

void DeckValidationPopup::Draw() {
    constexpr platform::Rectangle PANEL{40, 90, 820, 324};
    constexpr double BUTTON_Y = 476;
    AddBigBackground();
    AddBox(UI(), EScale9Definition::POPUP_BG_BLUE_BOX, PANEL);
    AddBox(UI(), EScale9Definition::POPUP_BG_RED_BOX,
           {PANEL.x + 12, PANEL.y + 84, PANEL.width - 24, PANEL.height - 96});
    AddTitle(Localize("DECK_VALIDATION_POPUP_TITLE"));
    AddText({.x = PANEL.x + 20, .y = PANEL.y + 10, .width = PANEL.width - 40, .height = 68, .size = 36},
            Localize("DECK_VALIDATION_POPUP_DESCRIPTION"));
    DrawSeries(PANEL.y + 98);
    DrawCheckBox();
    AddButton({}, 130, BUTTON_Y, Localize("LAUNCHER_DECK_BUTTON"),
              {this, [this] { Close(EPopupCloseData::EDIT_DECK); }});
    AddButton({.kind = ECommonButton::LIGHT_BLUE_BUTTON}, 500, BUTTON_Y, Localize("POPUP_CONTINUE_BUTTON"),
              {this, [this] { Close(); }});
    AddCloseButton();
    AddCornerIcon("popup_editdeck_icon");
}

void DeckValidationPopup::DrawSeries(double y) {
    const auto& deck = GetData<project::DeckValidationPopupData>().deck;
    for (const std::int32_t series : {1, 2, 3}) {
        const bool isEnabled = project::DeckUtil::IsSeriesEnabledForDeck(series, deck);
        AddRow(UI(), BackgroundWidth(), y,
               {MakeSign("popup_checkmark_icon", isEnabled ? 0 : 1),
                MakeSign("popup_series_icon", IndexOf(series)),
                MakeLabel(Localize(VALIDATION_LABELS[IndexOf(series)]))});
        y += ROW_HEIGHT + 6;
    }
}

// To be spared this popup from now on.
void DeckValidationPopup::DrawCheckBox() {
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
    const auto addLine = [&](double y, std::string_view key) {
        AddText({.x = PANEL.x + 20, .y = y, .width = PANEL.width - 40, .height = 40, .size = 30},
                Localize(key));
    };
    addLine(PANEL.y + 10, "STORY_DECK_VALIDATION_POPUP_DESCRIPTION");
    addLine(RED_TOP + 8, "STORY_DECK_VALIDATION_POPUP_MUST_REPLACE");
    addLine(PANEL.y + PANEL.height - 44, "STORY_DECK_VALIDATION_POPUP_MODIFY_DECK");
    if (data.requiredSeries) DrawSeries(PANEL.y + 50, *data.requiredSeries, InventoryManagerGame::DECK_SIZE);
    const auto deck = project::DeckUtil::GetSelectedDeck();
    double y = RED_TOP + 50;
    for (const std::int32_t series : data.forbiddenSeriesList) {
        const auto ofSeries = project::CardSeriesFilter(static_cast<project::CardSeries>(series));
        DrawSeries(y, series, project::DeckUtil::GetFilteredCardAmount(ofSeries, deck));
        y += ROW_HEIGHT;
    }
    AddButton(BUTTON, (BackgroundWidth() - BUTTON.width) / 2, 446, Localize("LAUNCHER_DECK_BUTTON"),
              {this, [this] { Close(EPopupCloseData::EDIT_DECK); }});
    AddCloseButton();
    AddCornerIcon("popup_editdeck_icon");
}

void DeckForbiddenPopup::DrawSeries(double y, std::int32_t series, std::int32_t cards) {
    AddRow(UI(), BackgroundWidth(), y,
           {MakeSign("popup_series_icon", IndexOf(series)), MakeLabel("x" + std::to_string(cards)),
            MakeLabel(Localize(FORBIDDEN_LABELS[IndexOf(series)]))});
}

}  // namespace driftpeak::popup

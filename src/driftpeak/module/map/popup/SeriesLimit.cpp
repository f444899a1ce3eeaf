/*
 * Draws the notice of a card series limit for other popups and decides whether the player's deck
 * meets it. Both notices are put together from the same sign and the same text, and differ only in
 * size and arrangement. The drawing functions don't test for a limit of 0, so their callers do
 * that first. The check also opens a warning when it refuses, which can lead the player on to the
 * deck builder.
 */
#include "driftpeak/module/map/popup/SeriesLimit.hpp"

#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/popup/DeckPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace driftpeak::screen::map {

using project::EGlintModuleDefinition;
using project::ELocalizationName;
using project::EPopupCloseData;
using project::IScreens;
using project::Localize;

namespace {

// The sign lets touches through, so it doesn't block what lies beneath it.
platform::DisplayPointer AddSign(platform::DisplayContainer& popup) {
    const auto sign = popup.AddChild(mobile::Assets().GetImage("mappopup_restriction_icon"));
    sign->SetTouchable(false);
    return sign;
}

// The caller's format gives the place and alignment, while size and colour are overwritten here.
// The text is looked up under MAP whatever localization the popup itself uses. Series 2 reads the
// key "TOOLTIP_CARD_SERIES_LIMITATION_2".
void AddText(platform::DisplayContainer& popup, std::int32_t series, utils::GlintTextFormat format) {
    constexpr platform::Color PAPER = 0xF8ECD2;
    format.size = 25;
    format.color = project::ETextColor::RED;
    const auto text = popup.AddChild(utils::TextFieldFromFormat(
        format,
        Localize(ELocalizationName::MAP, "TOOLTIP_CARD_SERIES_LIMITATION_" + std::to_string(series))));
    // A pale outline, as the text may stand on dark enamel.
    text->SetOutline(platform::TextOutline{PAPER, 2});
}

// Shared, as the small notice also needs it to centre the text beside its sign.
constexpr double TEXT_HEIGHT = 60;

}  // namespace

// `middle` is the centre of both parts: with 150, the text runs from 60 to 240.
void AddSeriesLimit(platform::DisplayContainer& popup, std::int32_t series, double middle, double y) {
    constexpr double WIDTH = 180;
    const auto sign = AddSign(popup);
    sign->SetPosition(middle - sign->Width() / 2, y);
    AddText(popup, series,
            {.x = middle - WIDTH / 2, .y = y + sign->Height(), .width = WIDTH, .height = TEXT_HEIGHT});
}

void AddSmallSeriesLimit(platform::DisplayContainer& popup, std::int32_t series, double x, double y) {
    constexpr double WIDTH = 150;
    constexpr double GAP = 8;
    const auto sign = AddSign(popup);
    // The scale must be set before the width and height are read below, since the text is placed
    // by the reduced sign. If that is 44 high, the text starts (44 - 60) / 2 = -8 from `y`, and
    // both share one middle line.
    sign->SetScale(0.735);
    sign->SetPosition(x, y);
    AddText(popup, series,
            {.x = x + sign->Width() + GAP,
             .y = y + (sign->Height() - TEXT_HEIGHT) / 2,
             .width = WIDTH,
             .height = TEXT_HEIGHT,
             .horizontal = platform::HorizontalAlign::LEFT});
}

// More than a plain question: each refusal shows a popup, so ask once for a tap. The result comes
// back at once, without waiting for what the player does with the warning.
bool IsDeckAllowed(std::int32_t series) {
    if (series == 0 || project::DeckUtil::IsSeriesEnabledForDeck(series)) return true;
    const auto warning = std::make_shared<project::DeckForbiddenPopupData>();
    warning->requiredSeries = 2;
    warning->forbiddenSeriesList = {1, 3};
    // This popup appears behind the one that has asked, which closes now.
    IScreens::Current().ShowPopup(warning,
                                  {platform::UNOWNED, [](const project::PopupAnswer& answer) {
                                       if (answer.choice == EPopupCloseData::EDIT_DECK)
                                           IScreens::Current().LeaveFor(EGlintModuleDefinition::DECK_BUILDER);
                                   }});
    return false;
}

}  // namespace driftpeak::screen::map

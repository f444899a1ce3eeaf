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

void AddSeriesLimit(platform::DisplayContainer& popup, std::int32_t series, double middle, double y) {
    constexpr double WIDTH = 180;
    constexpr platform::Color PAPER = 0xF8ECD2;
    const auto icon = popup.AddChild(mobile::Assets().GetImage("mappopup_restriction_icon"));
    icon->SetTouchable(false);
    icon->SetPosition(middle - icon->Width() / 2, y);
    const auto text = popup.AddChild(utils::TextFieldFromFormat(
        {.x = middle - WIDTH / 2,
         .y = y + icon->Height(),
         .width = WIDTH,
         .height = 60,
         .size = 25,
         .color = project::ETextColor::RED},
        Localize(ELocalizationName::MAP, "TOOLTIP_CARD_SERIES_LIMITATION_" + std::to_string(series))));
    // A pale outline, as the text may stand on dark enamel.
    text->SetOutline(platform::TextOutline{PAPER, 2});
}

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

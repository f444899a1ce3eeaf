/*
 * Lines up badge, amount and icon in a row on a golden plate, all measured from the badge's size.
 * The icon is made by the caller and must not be null.
 */
#include "driftpeak/module/guild/RewardDisplay.hpp"

#include "driftpeak/module/guild/GuildParts.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::guild {

using mobile::Assets;

void RewardDisplay::OnCreated() {
    constexpr double AMOUNT_WIDTH = 140;
    constexpr double GAP = 5;
    DisplayContainer::OnCreated();
    SetTouchable(false);
    const auto badge = CreateRankBadge("popup_teamfeedback_Ico_positions_team", mRank);
    // The plate starts under the badge's middle: a badge of 90 by 90 puts it at 45, 14, and it
    // ends at 336.
    const platform::Rectangle plate{badge->Width() / 2, (badge->Height() - 62) / 2, 291, 62};
    AddChild(Assets().GetScale9Image(project::EScale9Definition::POPUP_TEAMFEEDBACK_BG_TEAM_INFO_GOLD01,
                                     plate.width, plate.height))
        ->SetPosition(plate.x, plate.y);
    AddBacklight(*this, "popup_teamfeedback_backlight", plate);
    AddSparkles(*this, "popup_teamfeedback_StarSparkleGold", plate);
    // Added after the plate and its shine, so that it covers the plate's left end.
    AddChild(badge);
    const double amountX = badge->Width() + GAP;
    AddChild(utils::TextFieldFromFormat({.x = amountX,
                                         .y = plate.y,
                                         .width = AMOUNT_WIDTH,
                                         .height = plate.height,
                                         .size = 36,
                                         .color = project::ETextColor::BROWN,
                                         .horizontal = platform::HorizontalAlign::RIGHT},
                                        std::to_string(mAmount)));
    // With that badge the amount ends at 235 and the icon starts at 240.
    AddChild(mIcon)->SetPosition(amountX + AMOUNT_WIDTH + GAP, (badge->Height() - mIcon->Height()) / 2);
}

}  // namespace driftpeak::screen::guild

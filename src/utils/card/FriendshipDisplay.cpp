#include "utils/card/FriendshipDisplay.hpp"

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/text/TextLayout.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace utils {

using driftpeak::project::EFonts;
using driftpeak::project::ETextColor;
using enum platform::HorizontalAlign;

void FriendshipDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    AddChild(mobile::Assets().GetImage("common_friendship_background"));
    AddChild(
        TextFieldFromFormat({.x = 12,
                             .y = 4,
                             .width = 200,
                             .height = 32,
                             .size = 23,
                             .color = ETextColor::FREINDS_YELLOW,
                             .font = EFonts::FUJI_WIDE_REGULAR,
                             .horizontal = LEFT},
                            driftpeak::project::Localize(driftpeak::project::ELocalizationName::INVENTORY,
                                                         "FRIENSHIP_CARDS_TITLE")));
    AddChild(TextFieldFromFormat({.x = 228,
                                  .y = 4,
                                  .width = 100,
                                  .height = 32,
                                  .size = 23,
                                  .color = ETextColor::FREINDS_YELLOW,
                                  .font = EFonts::FUJI_WIDE_BOLD,
                                  .horizontal = RIGHT},
                                 std::to_string(mShown) + "/" + std::to_string(mMaxFriends)));
    // A bar without a maximum is empty.
    const double ratio = mMaxFriends > 0 ? static_cast<double>(mShown) / mMaxFriends : 0;
    const auto bar = AddChild(mobile::Assets().GetImage("common_friendship_bar_filler"));
    bar->SetPosition(12, 38);
    bar->SetWidth(MAX_PROGRESS_BAR_WIDTH * ratio);
    bar->SetVisible(ratio > 0);
    const auto title = AddChild(TextFieldFromFormat({.x = 12,
                                                     .y = 68,
                                                     .width = MAX_PROGRESS_BAR_WIDTH,
                                                     .height = 36,
                                                     .size = 24,
                                                     .color = ETextColor::WHITE,
                                                     .font = EFonts::FUJI_WIDE_REGULAR,
                                                     .horizontal = LEFT,
                                                     .vertical = platform::VerticalAlign::TOP},
                                                    mTitle + std::to_string(mBonus)));
    const std::size_t titleLength = platform::ToCharacters(mTitle).size();
    title->SetRangeColor(titleLength, platform::ToCharacters(title->Text()).size(), ETextColor::FF_GREEN);
}

}  // namespace utils

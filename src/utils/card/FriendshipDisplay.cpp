/*
 * Draws a friends panel: a background, a label, a count such as "3/10", a bar filled in proportion
 * to that count, and a line of text that ends in the bonus. The look picks one of two constant
 * layouts, which hold the places and text formats of both variants. All parts are added once, in
 * OnCreated, from values fixed in the constructor, so other numbers need a new display. Later
 * children lie over earlier ones, so the background comes first and the filled bar follows the
 * empty one.
 */
#include "utils/card/FriendshipDisplay.hpp"

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "mobile/adaptativeui/ScalableBackground.hpp"
#include "platform/text/TextLayout.hpp"
#include "utils/text/GlintTextFormat.hpp"

namespace utils {

using driftpeak::project::EFonts;
using driftpeak::project::ETextColor;
using platform::Make;
using enum platform::HorizontalAlign;

namespace {

// The margin of 14, taken on all four sides of the inner rectangle, gives 340 by 112, the size of
// TALL_LAYOUT. The flat look draws the same picture at 342 by 60.
constexpr driftpeak::project::Scale9 BACKGROUND{"common_friendship_background", {14, 14, 312, 84}};

struct Layout {
    double width;
    double height;
    platform::Rectangle bar;  // the area of the bar when it is full
    GlintTextFormat label;
    GlintTextFormat count;
    GlintTextFormat title;
};

constexpr Layout TALL_LAYOUT{
    .width = 340,
    .height = 112,
    .bar = {12, 38, 316, 24},
    .label = {.x = 12,
              .y = 4,
              .width = 200,
              .height = 32,
              .size = 23,
              .color = ETextColor::FREINDS_YELLOW,
              .font = EFonts::FUJI_WIDE_REGULAR,
              .horizontal = LEFT},
    .count = {.x = 228,
              .y = 4,
              .width = 100,
              .height = 32,
              .size = 23,
              .color = ETextColor::FREINDS_YELLOW,
              .font = EFonts::FUJI_WIDE_BOLD,
              .horizontal = RIGHT},
    .title = {.x = 12,
              .y = 68,
              .width = 316,
              .height = 36,
              .size = 24,
              .font = EFonts::FUJI_WIDE_REGULAR,
              .horizontal = LEFT,
              .vertical = platform::VerticalAlign::TOP},
};

// Label, bar and count share one line here without touching: the label ends at 90, the bar runs
// from 94 to 262, and the count starts at 266.
constexpr Layout FLAT_LAYOUT{
    .width = 342,
    .height = 60,
    .bar = {94, 34, 168, 18},
    .label = {.x = 12,
              .y = 30,
              .width = 78,
              .height = 26,
              .size = 20,
              .color = ETextColor::FREINDS_YELLOW,
              .font = EFonts::FUJI_WIDE_REGULAR,
              .horizontal = LEFT},
    .count = {.x = 266,
              .y = 30,
              .width = 64,
              .height = 26,
              .size = 20,
              .color = ETextColor::FREINDS_YELLOW,
              .font = EFonts::FUJI_WIDE_BOLD,
              .horizontal = RIGHT},
    .title = {.x = 12,
              .y = 3,
              .width = 318,
              .height = 28,
              .size = 22,
              .font = EFonts::FUJI_WIDE_REGULAR,
              .horizontal = LEFT},
};

}  // namespace

void FriendshipDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    const Layout& layout = mLook == EFriendshipLook::FLAT ? FLAT_LAYOUT : TALL_LAYOUT;
    AddChild(mobile::Assets().GetScale9Image(BACKGROUND, layout.width, layout.height));
    AddChild(TextFieldFromFormat(
        layout.label, driftpeak::project::Localize(driftpeak::project::ELocalizationName::INVENTORY,
                                                   "FRIENSHIP_CARDS_TITLE")));
    // The count is capped in the constructor, so 12 friends where 10 count are shown as "10/10".
    AddChild(TextFieldFromFormat(layout.count, std::to_string(mShown) + "/" + std::to_string(mMaxFriends)));
    const auto room = AddChild(mobile::Assets().GetImage("common_friendship_bar_room"));
    room->SetPosition(layout.bar.x, layout.bar.y);
    room->SetWidth(layout.bar.width);
    room->SetHeight(layout.bar.height);
    // With no friends the filled bar is left out, as the least width below would show a piece of
    // it even for zero. This also keeps a maximum of zero away from the division, as mShown is
    // never above the maximum.
    if (mShown > 0) {
        const auto bar = AddChild(
            Make<mobile::ScalableBackground>("common_friendship_bar_border", "common_friendship_bar_filler"));
        const double shortest = bar->Width();
        const double scale = layout.bar.height / bar->Height();
        // The width is set in the bar's own units, before scaling, so the target is divided by the
        // scale first. If the bar were created 36 high, the flat look would scale it by 0.5: 168
        // becomes 336, 5 of 10 friends give 168, and 84 are seen. The width the bar was created
        // with is the lower limit.
        bar->SetWidth(std::max(layout.bar.width / scale * mShown / mMaxFriends, shortest));
        bar->SetScale(scale);
        bar->SetPosition(layout.bar.x, layout.bar.y);
    }
    // Nothing is put between title and bonus, so a space must come with the title. A multiplier of
    // -50 and 3 friends read as 150, as the bonus drops its sign.
    const auto title = AddChild(TextFieldFromFormat(layout.title, mTitle + std::to_string(mBonus)));
    // Counted in characters instead of bytes, so that the green starts right at the bonus even if
    // the title has accented letters.
    const std::size_t titleLength = platform::ToCharacters(mTitle).size();
    title->SetRangeColor(titleLength, platform::ToCharacters(title->Text()).size(), ETextColor::FF_GREEN);
}

}  // namespace utils

/*
 * Draws the player's total score and, below it, two columns of wins and losses, one for the
 * player's own duels and one for their deck. Draw takes the numbers from the record in
 * StatisticsPopupData and calls DrawColumn for each side, so the columns share one layout and
 * differ in place, icon, title and figures.
 */
#include "driftpeak/module/arena/StatisticsPopup.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"
#include "util/number/NumberStringUtil.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::arena {

using mobile::Assets;
using project::ETextColor;
using util::NumberStringUtil::AddCommaSeperator;

namespace {

constexpr double MARGIN = 30;
constexpr double COLUMN_WIDTH = 355;
constexpr double COLUMN_Y = 220;
constexpr double COLUMN_HEIGHT = 290;
// A band across the panel, below its round corners.
constexpr double BAND_Y = COLUMN_Y + 14;
constexpr double BAND_HEIGHT = 58;

}  // namespace

void StatisticsPopup::Draw() {
    AddSmallBackground();
    AddCornerIcon("arenapopup_stats_icon");
    AddTitle(Localize("statistics_popup_title"));
    // The window must be opened with a StatisticsPopupData that holds a record, as it is read here
    // at once.
    const project::PlayerRegistry& record = *GetData<StatisticsPopupData>().playerInfo;
    const double width = BackgroundWidth();
    AddText({.y = 82, .width = width, .height = 36, .size = 28, .color = ETextColor::BROWN},
            Localize("statistics_all_time_title"));
    const auto score = AddPicture("arenapopup_stats_score", 0, 122);
    // The plate can be centred only once it exists, as its width comes from the picture. On a
    // background 800 wide, a plate of 300 would stand at 250. The score's text then takes the
    // plate's own bounds, so it follows the picture.
    score->SetX((width - score->Width()) / 2);
    AddText(
        {.x = score->X(), .y = score->Y(), .width = score->Width(), .height = score->Height(), .size = 44},
        AddCommaSeperator(record.score));
    DrawColumn(MARGIN,
               utils::FacebookPictureDisplay::GenerateOwnProfilePicture(
                   utils::FacebookPictureDisplay::STATS_POPUP_SIZE),
               "statistics_your_performance", record.victories, record.defeat);
    // Mirrors the left column, with the same margin to the right edge. On a background 800 wide it
    // would start at 800 - 30 - 355 = 415, while the left one ends at 385.
    DrawColumn(width - MARGIN - COLUMN_WIDTH, Assets().GetImage("arenapopup_stats_icon"),
               "statistics_deck_performance", record.aiVictories, record.aiDefeat);
    AddCloseButton();
}

void StatisticsPopup::DrawColumn(double x, const platform::DisplayPointer& icon, std::string_view title,
                                 std::int32_t wins, std::int32_t losses) {
    using project::EScale9Definition;
    UI().AddChild(Assets().GetScale9Image(EScale9Definition::ARENAPOPUP_STATS_BACKGROUND, COLUMN_WIDTH,
                                          COLUMN_HEIGHT))
        ->SetPosition(x, COLUMN_Y);
    // The band is 2 units narrower than the panel and starts 1 further in, so the panel's edge
    // shows on both sides.
    UI().AddChild(
            Assets().GetScale9Image(EScale9Definition::ARENAPOPUP_STATS_TITLE, COLUMN_WIDTH - 2, BAND_HEIGHT))
        ->SetPosition(x + 1, BAND_Y);
    // The title starts 20 units after the icon's width and ends 10 before the column's right edge,
    // whatever the size of the icon.
    constexpr double ICON = utils::FacebookPictureDisplay::STATS_POPUP_SIZE.x;
    AddText({.x = x + ICON + 20,
             .y = BAND_Y,
             .width = COLUMN_WIDTH - ICON - 30,
             .height = BAND_HEIGHT,
             .size = 28},
            Localize(title));
    // Scaling by width gives both columns an icon of the same width, whatever the picture's own
    // size. The line below also takes that width as the height when it centres the icon in the
    // band, which holds for square pictures.
    icon->SetScale(ICON / icon->Width());
    UI().AddChild(icon)->SetPosition(x + 12, BAND_Y + (BAND_HEIGHT - ICON) / 2);

    // Label and number share one box, the label at its left and the number, larger, at its right.
    // The y counts from the top of the column.
    const auto addFigure = [&](double y, std::string_view label, std::int32_t number, platform::Color color) {
        utils::GlintTextFormat format{.x = x + 30,
                                      .y = COLUMN_Y + y,
                                      .width = COLUMN_WIDTH - 60,
                                      .height = 70,
                                      .size = 32,
                                      .color = color,
                                      .horizontal = platform::HorizontalAlign::LEFT};
        AddText(format, Localize(label));
        format.size = 48;
        format.horizontal = platform::HorizontalAlign::RIGHT;
        AddText(format, AddCommaSeperator(number));
    };
    // The first box runs from 326 to 396 and the second from 410 to 480, which leaves 30 units
    // above the column's lower edge at 510.
    addFigure(106, "statistics_performance_wins", wins, ETextColor::FRIENDSHIP_GREEN);
    addFigure(190, "statistics_performance_losses", losses, ETextColor::LIGHT_BROWN);
}

}  // namespace driftpeak::screen::arena

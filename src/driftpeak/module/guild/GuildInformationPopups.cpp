/*
 * Draws the two popups that explain teams, one with numbered sections and one with a table of
 * rewards. Both add the background and the title first, then walk down the popup with a running y,
 * handing it to AddSection or AddRow for each part. Those helpers add the plates before the
 * pictures and texts, because later children cover earlier ones. Both popups end with a close
 * button that does nothing but close them.
 */
#include "driftpeak/module/guild/GuildInformationPopups.hpp"

#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::screen::guild {

using mobile::Assets;
using project::EScale9Definition;
using project::ETextColor;

// --- How teams work ---

void GuildInformation::Draw() {
    constexpr int SECTIONS = 3;
    constexpr double SECTION_HEIGHT = 138;
    constexpr double SECTION_SPACING = 12;
    AddBigBackground();
    AddTitle(Localize("TEAM_INFO_TITLE"));
    double y = 112;
    // The number picks both the picture and the text of a section, so one more section needs one
    // of each with the next number. The sections start at 112, 262 and 412, and the last one ends
    // at 550.
    for (int number = 1; number <= SECTIONS; ++number) {
        AddSection(number, y);
        y += SECTION_HEIGHT + SECTION_SPACING;
    }
    AddCloseButton({this, [this] { Close(popup::EPopupCloseData::CLOSE); }});
}

void GuildInformation::AddSection(int number, double y) {
    constexpr double X = 24;
    // The heights of the box and the paper repeat SECTION_HEIGHT in Draw. Change them together, or
    // the sections overlap or drift apart.
    constexpr platform::Point BOX{416, 138};
    constexpr platform::Rectangle PAPER{X + 273, 0, 575, 138};
    const std::string digit = std::to_string(number);
    UI().AddChild(Assets().GetScale9Image(EScale9Definition::POPUP_TEAMINFO_KORVO_BTN_CONTAINER_BLUE1, BOX.x,
                                          BOX.y))
        ->SetPosition(X, y);
    // The paper starts at 297, while the box reaches to 24 + 416 = 440. Added second, the paper
    // covers the box's right part and leaves 273 of it visible.
    UI().AddChild(Assets().GetScale9Image(EScale9Definition::POPUP_TEAMINFO_32, PAPER.width, PAPER.height))
        ->SetPosition(PAPER.x, y);
    const auto picture = AddPicture("popup_teaminfo_info_team_" + digit, 0, 0);
    // Centres the picture in the visible part of the box, not in the whole box. A picture 200 wide
    // starts at 24 + 36.5 = 60.5.
    picture->SetPosition(X + (PAPER.x - X - picture->Width()) / 2, y + (BOX.y - picture->Height()) / 2);
    AddText({.x = PAPER.x + 24,
             .y = y + 8,
             .width = 530,
             .height = 122,
             .size = 28,
             .color = ETextColor::BROWN,
             .horizontal = platform::HorizontalAlign::LEFT},
            Localize("TEAM_INFO_DESC_" + digit));
}

// --- What they can win ---

namespace {

constexpr platform::Point RANK_BOX{141, 50};

}  // namespace

void GuildRewardInformation::Draw() {
    constexpr double SPACING = 3;
    AddBigBackground();
    AddTitle(Localize("RWD_INFO_POPUP_TITLE"));
    utils::GlintTextFormat line{
        .y = 100, .width = BackgroundWidth(), .height = 50, .size = 28, .color = ETextColor::BROWN};
    AddText(line, Localize("RWD_INFO_POPUP_DESC_1"));
    // Only the y changes, so the closing line has the same look and width as the opening one.
    line.y = 510;
    AddText(line, Localize("RWD_INFO_POPUP_DESC_2"));
    constexpr double PICTURES_Y = 230;
    constexpr double PICTURES_MARGIN = 40;
    // The trophy and the chest come before the rows, so a row that reaches them lies on top. The
    // chest's x needs its width, so it is set afterwards.
    AddPicture("popup_teamreward_trophy", PICTURES_MARGIN, PICTURES_Y);
    const auto chest = AddPicture("popup_teamreward_chest", 0, PICTURES_Y);
    chest->SetX(BackgroundWidth() - chest->Width() - PICTURES_MARGIN);
    double y = 168;
    for (const TeamReward& reward : TEAM_REWARDS) {
        AddRow(reward, y);
        // Rows are 53 apart. Six of them end at 483, above the closing line at 510, while a
        // seventh would reach 536 and run into it.
        y += RANK_BOX.y + SPACING;
    }
    AddCornerIcon("popup_teamreward_PicNew");
    AddCloseButton({this, [this] { Close(popup::EPopupCloseData::CLOSE); }});
}

void GuildRewardInformation::AddRow(const TeamReward& reward, double y) {
    constexpr platform::Rectangle BAR{84, 5, 272, 44};
    constexpr double AMOUNT = 159;
    constexpr double GAP = 5;
    // A row reaches from the rank box's left edge to the bar's right edge, 84 + 272 = 356, and is
    // centred as a whole.
    const double x = (BackgroundWidth() - BAR.Right()) / 2;
    UI().AddChild(Assets().GetScale9Image(EScale9Definition::POPUP_TEAMREWARD_VEX_ZARADURO_REWARD, BAR.width,
                                          BAR.height))
        ->SetPosition(x + BAR.x, y + BAR.y);
    // Added after the bar, whose left end, from 84 to 141, disappears beneath this box.
    UI().AddChild(Assets().GetScale9Image(EScale9Definition::POPUP_TEAMREWARD_VEX_ZARADURO_RANK, RANK_BOX.x,
                                          RANK_BOX.y))
        ->SetPosition(x, y);
    // The places are a localization key, not the text itself.
    AddText({.x = x, .y = y, .width = RANK_BOX.x, .height = RANK_BOX.y, .size = 26}, Localize(reward.places));
    AddText({.x = x + RANK_BOX.x,
             .y = y + BAR.y,
             .width = AMOUNT,
             .height = BAR.height,
             .size = 26,
             .horizontal = platform::HorizontalAlign::RIGHT},
            std::to_string(reward.amount));
    // The amount ends at 141 + 159 = 300 and the icon starts at 305, which leaves it 51 up to the
    // end of the bar.
    const auto picture =
        AddPicture(reward.isEnergy ? "popup_teamreward_EnergyIcon" : "popup_teamreward_CashIcon",
                   x + RANK_BOX.x + AMOUNT + GAP, 0);
    // Centred on the bar, which is 44 high and starts 5 lower than the rank box.
    picture->SetY(y + BAR.y + (BAR.height - picture->Height()) / 2);
}

}  // namespace driftpeak::screen::guild

/*
 * Shows the player's level on the left, as a shield with a caption, and three lines about it on a
 * golden panel on the right. The level is looked up in the league data when the popup is drawn,
 * not taken from the popup's data.
 */
#include "driftpeak/popup/LevelUpPopup.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"

namespace driftpeak::popup {

using project::ETextColor;

namespace {

// The level as it is now: while the popup waited, the player may have reached another one. 1 if the server
// has given them a league that this game doesn't know.
std::int32_t CurrentLevel() {
    const auto& leagues = common::ManagerA::Require<project::LeagueManagerVEX>().CacheLogic();
    const auto league = leagues.GetLeagueByAvatarId(core::SelectedAvatarId());
    // Either lookup can come back empty: the player may have no league, or its template may be
    // missing. Both cases end in a null row and so in level 1.
    const auto row = league ? leagues.GetLeagueTemplateById(league->leagueTemplateId) : nullptr;
    return row ? row->leagueNumber : 1;
}

}  // namespace

void LevelUpPopup::Draw() {
    constexpr platform::Rectangle LEFT{40, 100, 300, 380};
    constexpr platform::Rectangle PANEL{370, 110, 490, 360};
    // A third of the panel for each line of text: 120, so the lines start at 110, 230 and 350.
    constexpr double LINE = PANEL.height / 3;
    constexpr project::ButtonLook BUTTON{.kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .height = 80};
    AddBigBackground(BackgroundColor::GOLD);
    AddTitle(Localize("popup_levelup_title"));

    const auto shield = UI().AddChild(mobile::Assets().GetMovieClip("leveluppopup_shield"));
    // Frames count from 0 and levels from 1, so level 5 shows frame 4. A league number of 0 would
    // give -1, which max turns into the first frame.
    shield->SetCurrentFrame(std::max(CurrentLevel() - 1, 0));
    shield->SetPosition(LEFT.x + (LEFT.width - shield->Width()) / 2, LEFT.y);
    // The caption gets whatever height the shield leaves in the LEFT area.
    AddText({.x = LEFT.x,
             .y = LEFT.y + shield->Height(),
             .width = LEFT.width,
             .height = LEFT.height - shield->Height(),
             .size = 56,
             .color = ETextColor::BROWN},
            Localize("popup_levelup_level") + std::to_string(CurrentLevel()));

    UI().AddChild(mobile::Assets().GetScale9Image(project::EScale9Definition::LEVELUPPOPUP_32_GOLD,
                                                  PANEL.width, PANEL.height))
        ->SetPosition(PANEL.x, PANEL.y);
    // One format serves all three lines; only y moves on between them, and the last line is also
    // made narrower.
    utils::GlintTextFormat line{.x = PANEL.x + 24,
                                .y = PANEL.y,
                                .width = PANEL.width - 48,
                                .height = LINE,
                                .size = 34,
                                .color = ETextColor::BROWN};
    AddText(line, Localize("popup_levelup_desc1"));
    line.y += LINE;
    AddText(line, Localize("popup_levelup_desc2"));
    line.y += LINE;
    // Added before its line because its width is needed there. Its place depends on the finished
    // text, so it is set at the end.
    const auto energy = AddPicture("leveluppopup_energy_icon", 0, 0);
    // Keeps room for the icon, so that a long text doesn't push it out of the panel.
    line.width -= energy->Width();
    const auto field = UI().AddChild(utils::TextFieldFromFormat(line, Localize("popup_levelup_desc3")));
    // The extent of the text within its field. The icon follows the words themselves, 8 further
    // on, and not the edge of a field that may be much wider.
    const platform::Rectangle text = field->TextBounds();
    energy->SetPosition(field->X() + text.x + text.width + 8, field->Y() + (LINE - energy->Height()) / 2);

    AddBottomButton(BUTTON, Localize("popup_levelup_okbtn"), {this, [this] { Close(); }});
    AddCloseButton();
}

}  // namespace driftpeak::popup

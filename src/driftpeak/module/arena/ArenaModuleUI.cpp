/*
 * Lays out the arena's panel with the player's score, the duels, the win streak meter and three
 * buttons. CreateContent makes the parts first and then fills them through UpdateDisplayedData and
 * ShowScore; PassData runs the same two when a new set arrives. After a victory the score starts
 * at its former value and CountOn raises it frame by frame. The meter is left alone until
 * OnTransitionCompleted, which the module calls when the screen change is over.
 */
#include "driftpeak/module/arena/ArenaModuleUI.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/module/hud/TitleSign.hpp"
#include "driftpeak/project/arena/EArenaConst.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/leaderboardvex/LeaderboardManagerVEX.hpp"
#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "utils/button/ButtonIcon.hpp"
#include "utils/facebook/FacebookPictureDisplay.hpp"

namespace driftpeak::screen::arena {

using mobile::Assets;
using platform::DisplayEvent;
using platform::HorizontalAlign;
using platform::Make;
using project::ETextColor;
using project::MatchResultTypes;

namespace {

constexpr platform::Color FIRE_SKY = 0x43102B;
constexpr double CONTENT_START_Y = 122;

// These places count from the panel's corner.
constexpr double DUELS_X = 44;
// One display is made for each entry, so the length of this list sets how many duels can be shown.
constexpr double DUEL_DISPLAY_Y_POSITION[] = {93, 174, 259, 344, 429};
constexpr double BLOCKER_MARGIN = 12;
constexpr platform::Point PICTURE_SIZE{70, 70};
constexpr platform::Point METER{552, 62};

// How many points are added in each frame: a win is counted in a hundred frames at most.
constexpr std::int32_t GetScoreStep(std::int32_t points) {
    // The step doubles with the range: 100 points at 1, 200 at 2 and 400 at 4 each take 100
    // frames, and 150 at 2 take 75. A step of 8 keeps to that limit up to 800 points.
    return points <= 100 ? 1 : points <= 200 ? 2 : points <= 400 ? 4 : 8;
}

}  // namespace

void ArenaModuleUI::CreateContent() {
    AddChild(Make<mobile::AdaptativeBG>("menubackground_orangebg", FIRE_SKY));
    const platform::Stage& stage = platform::Runtime::Current().stage;
    const auto panel = AddChild(Make<platform::DisplayContainer>());
    const auto paper = panel->AddChild(Assets().GetImage("arena_silver_background"));
    // Centres the panel in the height left below the start line. On a stage 768 high with paper of
    // 500, 146 are free, so the panel starts at 122 + 73 = 195. On a lower stage the free height
    // is negative and counts as 0, which keeps the panel from sliding up under the title.
    const double freeHeight = stage.StageHeight() - CONTENT_START_Y - paper->Height();
    panel->SetPosition((stage.StageWidth() - paper->Width()) / 2,
                       CONTENT_START_Y + std::max(freeHeight, 0.0) / 2);
    AddPlayerInfo(*panel);
    AddDuels(*panel);
    AddMeter(*panel);
    AddTitleSign(*this, "arena_header_bg", Localize("arena_module_title"));
    AddButtons(panel->Y() + 20);
    // The parts have to exist by now: both calls write to the blocker, the displays or the score
    // field made above.
    UpdateDisplayedData();
    ShowScore();
}

void ArenaModuleUI::AddPlayerInfo(platform::DisplayContainer& panel) {
    const auto picture =
        panel.AddChild(utils::FacebookPictureDisplay::GenerateOwnProfilePicture(PICTURE_SIZE));
    picture->SetPosition(DUELS_X, 10);
    const double x = DUELS_X + PICTURE_SIZE.x + 14;
    const auto addText = [&](double left, double y, double width, double size, std::string text) {
        return panel.AddChild(utils::TextFieldFromFormat({.x = left,
                                                          .y = y,
                                                          .width = width,
                                                          .height = 36,
                                                          .size = size,
                                                          .color = ETextColor::BROWN,
                                                          .horizontal = HorizontalAlign::LEFT},
                                                         std::move(text)));
    };
    // Without a known user the name stays blank, but the field is still there.
    const auto* const user = project::IFacebookManagerMobile::FindOwnUser();
    addText(x, 9, 330, 28, user ? user->first_name : "");
    addText(x, 44, 100, 24, Localize("weekly_score_text"));
    // Left empty here; ShowScore writes the number or the notice that a connection is required.
    mScore = addText(x + 102, 42, 230, 31, "");
}

void ArenaModuleUI::AddDuels(platform::DisplayContainer& panel) {
    for (const double y : DUEL_DISPLAY_Y_POSITION) {
        const auto& duel = duels.emplace_back(panel.AddChild(Make<DuelDisplay>()));
        duel->SetPosition(DUELS_X, y);
    }
    // Added after the displays so that it lies over them. The margin moves its corner out to 32,
    // 81, a little beyond the first display.
    blocker = panel.AddChild(Make<CompletedDuelBlocker>());
    blocker->SetPosition(DUELS_X - BLOCKER_MARGIN, DUEL_DISPLAY_Y_POSITION[0] - BLOCKER_MARGIN);
}

void ArenaModuleUI::AddMeter(platform::DisplayContainer& panel) {
    panel.AddChild(utils::TextFieldFromFormat({.x = 500, .y = 18, .width = 222, .height = 42, .size = 26},
                                              Localize("arena_nextwin")));
    mWinStreak = panel.AddChild(Make<WinStreakDisplay>());
    mWinStreak->SetPosition(METER.x, METER.y);
}

void ArenaModuleUI::AddButtons(double y) {
    constexpr double GAP = 16;
    leaderboardButton = AddChild(Assets().GetBaseButton("arena_leaberboard_button"));
    // The first button's size serves for the row: the second is built to it, and the three are
    // placed by it. With a height of 60, each button starts 76 below the one before.
    const double width = leaderboardButton->Width();
    const double height = leaderboardButton->Height();
    rewardButton = AddChild(Assets().GetButton(
        {.kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .width = width, .height = height}));
    utils::AddIcon(*rewardButton, Assets().GetImage("arena_reward_button_ico"), width);
    rewardButton->SetName("arena_reward_button");
    statisticsButton = AddChild(Assets().GetBaseButton("arena_stats_button"));
    for (const auto& button : {leaderboardButton, rewardButton, statisticsButton}) {
        button->SetPosition(platform::Runtime::Current().stage.StageWidth() - width - 8, y);
        y += height + GAP;
    }
}

void ArenaModuleUI::PassData(std::shared_ptr<project::Matches> matches) {
    mMatches = std::move(matches);
    // The last duel belongs to the former set. If it stayed, ShowScore would count the same win
    // again.
    mLastDuel.reset();
    UpdateDisplayedData();
    ShowScore();
}

void ArenaModuleUI::UpdateDisplayedData() {
    blocker->PassMatches(mMatches);
    // Without an opponent, there is nobody to fight.
    for (std::size_t i = 0; i < duels.size(); ++i) {
        // A set may hold fewer duels than there are displays: with 3, the last two are hidden.
        // With no set, all are.
        const bool hasDuel = mMatches && i < mMatches->duels.size();
        duels[i]->SetVisible(hasDuel);
        if (hasDuel) duels[i]->DisplayDuel(mMatches->duels[i]);
    }
    // Surplus duels are reported but not shown: a sixth one would have no display.
    if (mMatches && mMatches->duels.size() > duels.size())
        tovra::Log::Report("ArenaModuleUI/UpdateDisplayedData",
                           "Trying to display more duels than there are available displays. Check your code.",
                           tovra::Log::ERROR);
}

void ArenaModuleUI::ShowScore() {
    // Stops a count that may still be running, so that it can't go on changing the score set
    // below.
    RemoveEventListener(DisplayEvent::ENTER_FRAME, {this, &ArenaModuleUI::CountOn});
    const auto* const boards = common::FindManager<project::LeaderboardManagerVEX>();
    const auto row = boards ? boards->PlayerHighScoreWeekly() : nullptr;
    // No leaderboard manager or no row for the player: a text takes the place of the number.
    if (!row) return mScore->SetText(Localize("connection_required_score"));
    mShownScore = mFinalScore = platform::ToInt32(row->score);
    // The server's score already includes the win, so the points are taken off again for the
    // start. With 1250 and a win of 150, the count begins at 1100, goes up by 2 and ends after 75
    // frames.
    if (mLastDuel && mLastDuel->matchResultId == MatchResultTypes::VICTORY) {
        const std::int32_t points = project::EArenaConst::GetScoreByBonusTypeId(mLastDuel->bonusId);
        mShownScore -= points;
        mScoreStep = GetScoreStep(points);
        AddEventListener(DisplayEvent::ENTER_FRAME, {this, &ArenaModuleUI::CountOn});
    }
    mScore->SetText(std::to_string(mShownScore));
}

void ArenaModuleUI::CountOn() {
    // The last step is cut to fit: from 1249 a step of 2 gives 1250, not 1251. The test for
    // equality below relies on this, or the count would run on.
    mShownScore = std::min(mShownScore + mScoreStep, mFinalScore);
    mScore->SetText(std::to_string(mShownScore));
    if (mShownScore == mFinalScore)
        RemoveEventListener(DisplayEvent::ENTER_FRAME, {this, &ArenaModuleUI::CountOn});
}

void ArenaModuleUI::OnTransitionCompleted() {
    // Without a set the bonus type is 0. The second value tells of a defeat, and the third is the
    // bonus that the last duel was fought with, or NO_STAGE if the player doesn't come from one.
    mWinStreak->SetToBonusType(mMatches ? mMatches->bonusTypeId : 0,
                               mLastDuel && mLastDuel->matchResultId == MatchResultTypes::DEFEAT,
                               mLastDuel ? mLastDuel->bonusId : WinStreakDisplay::NO_STAGE);
}

}  // namespace driftpeak::screen::arena

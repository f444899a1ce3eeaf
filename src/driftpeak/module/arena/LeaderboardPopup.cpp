/*
 * Builds the leaderboard window: two tabs, a friends-only box, a refresh button and a scrolling
 * list. A tap on a tab or the box and an answer from the server end in ShowBoard, which picks one
 * of four boards from mTab and the box, sorts its rows and hands them to the list. FetchBoards
 * asks the server and keeps a blocker over the list until the answer comes. The list and the box
 * must be made before the first SelectTab, because ShowBoard uses both.
 */
#include "driftpeak/module/arena/LeaderboardPopup.hpp"

#include <tuple>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/arena/LeaderboardEntryDisplay.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/leaderboardvex/LeaderboardManagerVEX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/collection/StableSort.hpp"
#include "utils/blocker/Blocker.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen::arena {

using common::ManagerA;
using mobile::Assets;
using platform::Make;
using project::ETextColor;
using project::LeaderboardTypes;

namespace {

// The list's area runs from x 34 to 626 and from y 172 to 549, which leaves 22 units before the
// side column at 648.
constexpr platform::Rectangle LIST{34, 172, 592, 377};
constexpr double TABS_Y = 92;
constexpr double SIDE_X = 648;
constexpr double SIDE_WIDTH = 230;

project::LeaderboardManagerVEX& Leaderboards() { return ManagerA::Require<project::LeaderboardManagerVEX>(); }

}  // namespace

void LeaderboardPopup::Draw() {
    AddBigBackground();
    AddCornerIcon("arenapopup_leaderboard_icon");
    AddTitle(Localize("leaderboard_popup_title"));
    AddPicture("arenapopup_leaderboard_champion", SIDE_X, 324);
    AddList();
    AddFriendsOnlyBox();
    // The position in mTabs must equal the tab's enum value, as SelectTab compares the two to find
    // the open tab.
    mTabs = {AddTab(ELeaderboardTab::WEEKLY_TAB, 100, "arenapopup_weekly_tab_btn",
                    "leaderboard_weekly_tab_button_text"),
             AddTab(ELeaderboardTab::HALL_OF_FAME_TAB, 346, "arenapopup_hall_of_frame_tab_btn",
                    "leaderboard_hall_of_fame_tab_button_text")};
    const auto refresh = AddButton(
        {.kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .width = SIDE_WIDTH, .height = 64}, SIDE_X, 240,
        Localize("leaderboard_refresh_button_text"), {this, &LeaderboardPopup::FetchBoards});
    utils::AddIcon(*refresh, Assets().GetImage("arenapopup_refresh_button_ico"), 64);
    AddCloseButton();
    // Shows the rows the manager holds already, so that the list need not wait for the request
    // made next.
    SelectTab(ELeaderboardTab::WEEKLY_TAB);
    FetchBoards();
}

std::shared_ptr<platform::MovieClip> LeaderboardPopup::AddTab(ELeaderboardTab tab, double x,
                                                              std::string_view picture,
                                                              std::string_view text) {
    const auto plate = UI().AddChild(Assets().GetMovieClip(picture));
    plate->SetPosition(x, TABS_Y);
    AddText({.x = x, .y = TABS_Y, .width = plate->Width(), .height = plate->Height(), .size = 30},
            Localize(text));
    // A tap on the tab that is open does nothing; otherwise ShowBoard would scroll the list back
    // to the player's own row.
    mobile::OnTap(*plate, {this, [this, tab] {
                               if (tab != mTab) SelectTab(tab);
                           }});
    return plate;
}

void LeaderboardPopup::AddList() {
    // The frame reaches 4 units past the list on the left, above and below, and 12 on the right:
    // 34 - 4 + 592 + 16 = 638 against 626.
    UI().AddChild(Assets().GetScale9Image(project::EScale9Definition::ARENAPOPUP_LEADERBOARD_SCROLLER_BG,
                                          LIST.width + 16, LIST.height + 8))
        ->SetPosition(LIST.x - 4, LIST.y - 4);
    const auto thumb = UI().AddChild(Assets().GetImage("arenapopup_leaderboard_slider"));
    thumb->SetPosition(LIST.Right() - 8, LIST.y);
    // The rows are 16 units narrower than the area, which leaves room for the thumb. Its travel
    // ends at the bottom less its own height, so that its lower edge stops at 549 rather than its
    // upper one.
    mList = UI().AddChild(Make<mobile::OptimizedScroller>(
        mobile::ElementLayout{
            .width = LIST.width - 16, .height = LIST.height, .align = mobile::EElementAlign::TOP},
        mobile::ScrollBar{thumb, LIST.y, LIST.Bottom() - thumb->Height()}));
    mList->SetPosition(LIST.x, LIST.y);
    // One picture serves both ends: at the bottom it is mirrored, so that it reaches up into the
    // list. It lies above the rows and so must not take touches, or drags that begin there would
    // miss the list.
    for (const double end : {LIST.y, LIST.Bottom()}) {
        const auto shade = UI().AddChild(Assets().GetImage("arenapopup_leaderboard_scroller_masks"));
        shade->SetPosition(LIST.x, end);
        shade->SetScaleY(end == LIST.y ? 1 : -1);
        shade->SetTouchable(false);
    }
    // Added last, so it covers the rows, the thumb and the shades. Its visibility is also the only
    // record that a request is running.
    mWaiting = UI().AddChild(Make<utils::Blocker>(LIST.width + 8, LIST.height, 0, 0.5,
                                                  Localize("leaderboard_retreiving_from_server")));
    mWaiting->SetPosition(LIST.x, LIST.y);
    mWaiting->SetVisible(false);
}

void LeaderboardPopup::AddFriendsOnlyBox() {
    constexpr double Y = 170;
    mFriendsOnly = UI().AddChild(Make<mobile::CheckBox>(Assets().GetMovieClip("arenapopup_check_mark")));
    mFriendsOnly->SetName("leaderboard_friends_only");
    mFriendsOnly->SetPosition(SIDE_X, Y);
    mFriendsOnly->AddHitZone({0, -4, SIDE_WIDTH, 55});
    // Checked from the start, so the first board shown is WEEKLY_FRIEND.
    mFriendsOnly->SetChecked(true);
    // The box must change before ShowBoard reads it, or the list would show the board for the
    // former choice.
    mobile::OnTap(*mFriendsOnly, {this, [this] {
                                      mFriendsOnly->Toggle();
                                      ShowBoard();
                                  }});
    AddText({.x = SIDE_X + 58,
             .y = Y,
             .width = SIDE_WIDTH - 58,
             .height = 48,
             .size = 28,
             .color = ETextColor::BROWN,
             .horizontal = platform::HorizontalAlign::LEFT},
            Localize("leaderboard_friends_only_text"));
}

void LeaderboardPopup::FetchBoards() {
    if (mWaiting->Visible()) return;  // the server is being asked
    // Set before the request, so that an answer given at once, within the call, still leaves the
    // blocker hidden.
    mWaiting->SetVisible(true);
    Leaderboards().GetHighScores(false, {this, [this] {
                                             mWaiting->SetVisible(false);
                                             ShowBoard();
                                         }});
}

void LeaderboardPopup::SelectTab(ELeaderboardTab tab) {
    mTab = tab;
    // Frame 0 is the look of the open tab, frame 1 that of the other.
    for (std::size_t i = 0; i < mTabs.size(); ++i)
        mTabs[i]->SetCurrentFrame(i == static_cast<std::size_t>(tab) ? 0 : 1);
    ShowBoard();
}

void LeaderboardPopup::ShowBoard() {
    const bool isWeekly = mTab == ELeaderboardTab::WEEKLY_TAB;
    using enum LeaderboardTypes;
    // The tab gives the period and the box the circle of players: the hall of fame with the box
    // checked gives ALLTIME_FRIEND.
    const LeaderboardTypes type = mFriendsOnly->IsChecked() ? (isWeekly ? WEEKLY_FRIEND : ALLTIME_FRIEND)
                                                            : (isWeekly ? WEEKLY : ALLTIME);
    auto rows = Leaderboards().GetBoard(type).GetList();
    // A score from the server may be no number, which has no place in any order.
    tovra::StableSort(rows, {}, [](const auto& row) {
        // The score is negated so that the ascending sort puts the highest first, and equal scores
        // go by date, the earlier first. Scores of 500, 900 at time 20 and 900 at time 10 come out
        // as 900 at 10, 900 at 20, then 500.
        return std::tuple(-row->score, row->dateAdded.value_or(platform::Date()).time);
    });
    const auto* const user = project::IFacebookManagerMobile::FindOwnUser();
    std::size_t own = 0;
    mobile::OptimizedScroller::Entries entries;
    for (const auto& row : rows) {
        // Read before the row is added, the size of entries is this row's index, and one more is
        // its rank: the third row has index 2 and rank 3. Without a user, or when the user is not
        // on the board, own stays 0 and the list opens at its top.
        if (user && platform::NumberToText(row->externalId) == user->uid) own = entries.size();
        entries.push_back(
            std::make_shared<LeaderboardScrollerData>(row, static_cast<std::int32_t>(entries.size()) + 1));
    }
    mList->SetDataProvider(std::move(entries));
    // The index counts within the new rows, so they must be in the list first.
    mList->ShowEntry(own);
}

}  // namespace driftpeak::screen::arena

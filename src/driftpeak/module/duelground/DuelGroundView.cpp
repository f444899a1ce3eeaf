/*
 * Draws the duel ground in layers, from back to front: background and title, the list of friends
 * who play, then the panel with the day's progress and the invite button. The list and the panel
 * each ask the Facebook manager for the friends on their own, so they share positions but no data.
 * The fight handler given to the view goes into every list entry. The invite button gets no
 * listener here and is reachable through its public pointer.
 */
#include "driftpeak/module/duelground/DuelGroundView.hpp"

#include <algorithm>

#include "driftpeak/module/hud/TitleSign.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/adaptativeui/scroller/ListShades.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/ProgressionSprite.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen::duelground {

using mobile::Assets;
using platform::Make;
using project::EScale9Definition;

namespace {

constexpr platform::Color DARK_SKY = 0x170F33;
constexpr double PANEL_Y = 150;
constexpr double PANEL_WIDTH = 640;
constexpr double PANEL_HEIGHT = 132;
// The panel ends at 150 + 132 = 282 and the list's background starts at 304 - 14 = 290, which
// leaves 8 between them. Changing one of these values means checking the others.
constexpr double LIST_Y = 304;
constexpr double LIST_MARGIN = 14;

// Left edge that centres the panel and the list's background. The stage width is read at each
// call, so nothing is kept from an earlier size.
double PanelX() { return (platform::Runtime::Current().stage.StageWidth() - PANEL_WIDTH) / 2; }

}  // namespace

void DuelGroundView::CreateContent() {
    AddChild(Make<mobile::AdaptativeBG>("menubackground_purplebg", DARK_SKY));
    AddTitleSign(*this, "duelground_title_frame", Localize("duelground_module_title"));
    AddFriends();
    AddPanel();
}

void DuelGroundView::AddFriends() {
    // Leaves a margin under the list and one under its background. On a stage 960 high, the list
    // gets 960 - 304 - 28 = 628, and its background reaches from 290 to 946.
    const double height = platform::Runtime::Current().stage.StageHeight() - LIST_Y - 2 * LIST_MARGIN;
    AddChild(Assets().GetScale9Image(EScale9Definition::DUELGROUND_PANEL_BG, PANEL_WIDTH,
                                     height + 2 * LIST_MARGIN))
        ->SetPosition(PanelX(), LIST_Y - LIST_MARGIN);
    const auto thumb = AddChild(Assets().GetImage("duelground_scroller_slider"));
    thumb->SetPosition(PanelX() + PANEL_WIDTH - thumb->Width() - 3, LIST_Y);
    // The bar's range is that of the slider's upper edge, so the slider's height is taken off the
    // end and its lower edge stops level with the list.
    friends = AddChild(Make<mobile::OptimizedScroller>(
        mobile::ElementLayout{
            .width = DuelFriendData::WIDTH, .height = height, .align = mobile::EElementAlign::TOP},
        mobile::ScrollBar{thumb, LIST_Y, LIST_Y + height - thumb->Height()}));
    friends->SetPosition(PanelX() + (PANEL_WIDTH - DuelFriendData::WIDTH) / 2, LIST_Y);

    project::FriendList players = project::IFacebookManagerMobile::FindFriendsWhoPlay();
    // Friends with the highest DueledCount come first. The sort is stable, so friends with equal
    // counts stay in the order in which the manager gave them.
    std::ranges::stable_sort(players, std::ranges::greater(), &project::FriendData::DueledCount);
    mobile::OptimizedScroller::Entries entries;
    for (const auto& player : players) entries.push_back(std::make_shared<DuelFriendData>(player, mOnFight));
    // Shades are added just when the entries are taller than the list. They come after the
    // scroller so that they lie over it. The entries have to be counted before they are moved into
    // the scroller below.
    if (static_cast<double>(entries.size()) * DuelFriendData::HEIGHT > height)
        mobile::AddListShades(*this, EScale9Definition::DUELGROUND_SLOT_MASK,
                              {friends->X(), LIST_Y, DuelFriendData::WIDTH, height});
    friends->SetDataProvider(std::move(entries));
}

void DuelGroundView::AddPanel() {
    constexpr double BUTTON = 84;
    constexpr double TEXT_X = 116;
    constexpr double HEADER_HEIGHT = 72;
    const double x = PanelX();
    AddChild(Assets().GetScale9Image(EScale9Definition::DUELGROUND_PANEL, PANEL_WIDTH, PANEL_HEIGHT))
        ->SetPosition(x, PANEL_Y);
    const auto icon = AddChild(Assets().GetImage("duelground_panel_icon"));
    icon->SetPosition(x + 10, PANEL_Y + (PANEL_HEIGHT - icon->Height()) / 2);

    const auto players = project::IFacebookManagerMobile::FindFriendsWhoPlay();
    // A friend who can't be fought counts as already fought today, so this number grows as the
    // player works through the list.
    const auto fought =
        std::ranges::count_if(players, [](const auto& player) { return !CanBeFought(*player); });
    const auto meter = AddChild(Assets().GetImage("duelground_panel_meter"));
    // The meter is placed before the header because the header takes its width and its left edge
    // from it.
    meter->SetPosition(x + TEXT_X, PANEL_Y + 85);
    const auto header = AddChild(
        Assets().GetScale9Image(EScale9Definition::DUELGROUND_PANEL_HEADER, meter->Width(), HEADER_HEIGHT));
    header->SetPosition(meter->X(), PANEL_Y + 9);
    // Besides leaving out an empty fill, this keeps the division below from dividing by zero:
    // without friends, the count is 0 too.
    if (fought > 0) {
        const auto fill =
            AddChild(Make<mobile::ProgressionSprite>(Assets().GetImage("duelground_progress_fill")));
        fill->SetPosition(meter->X() + 8, meter->Y() + 8);
        // Both numbers are cast, since a division of integers would give 0 until all friends were
        // fought. With 3 of 12 fought, the fill shows 0.25.
        fill->SetDisplayPercent(static_cast<double>(fought) / static_cast<double>(players.size()));
    }
    AddChild(utils::TextFieldFromFormat(
        {.x = header->X(), .y = header->Y(), .width = header->Width(), .height = HEADER_HEIGHT, .size = 30},
        std::to_string(fought) + "/" + std::to_string(players.size()) + " " +
            Localize("duelground_friends_dueled_count")));

    inviteButton = AddChild(Assets().GetButton({.width = BUTTON, .height = BUTTON}));
    utils::AddIcon(*inviteButton, Assets().GetImage("duelground_addfriend_btn_ico"), BUTTON);
    inviteButton->SetName("duelground_addfriend");
    inviteButton->SetPosition(x + PANEL_WIDTH - BUTTON - 12, PANEL_Y + 10);
    // The caption starts at PANEL_Y + 94, where the button ends (10 + 84). It is 6 wider than the
    // button on each side, which keeps it centred below.
    AddChild(utils::TextFieldFromFormat({.x = inviteButton->X() - 6,
                                         .y = PANEL_Y + BUTTON + 10,
                                         .width = BUTTON + 12,
                                         .height = 28,
                                         .size = 22},
                                        Localize("duelground_addfriend_button")));
}

}  // namespace driftpeak::screen::duelground

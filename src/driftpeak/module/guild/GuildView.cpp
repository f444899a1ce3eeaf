/*
 * Lays out the guild's screen in two stages. CreateContent draws what needs no server data:
 * background, title, an empty panel and the buttons. UpdateData later adds the team's header and
 * the list of members to that panel, so it can't run before mPanel exists. The panel is centred on
 * the stage, and what lies inside it is placed from its corner; the buttons are children of the
 * view and take only their height from the panel.
 */
#include "driftpeak/module/guild/GuildView.hpp"

#include <algorithm>

#include "driftpeak/module/guild/GuildMemberDisplay.hpp"
#include "driftpeak/module/hud/TitleSign.hpp"
#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/adaptativeui/scroller/ListShades.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/display/Stage.hpp"
#include "tovraToolKit/math/Random.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen::guild {

using mobile::Assets;
using platform::Make;
using project::EScale9Definition;

namespace {

constexpr platform::Color PINK_SKY = 0x280F42;
constexpr double CONTENT_START_Y = 146;

// The panel's size. The places below count from its corner.
constexpr platform::Point PANEL{705, 568};
// The header keeps 14 free on both sides, which makes it 677 wide.
constexpr platform::Rectangle HEADER{14, 14, PANEL.x - 28, 92};
constexpr double MARGIN = 14;
constexpr double LIST_MARGIN = 8;
// The list runs from 22 to 661 across and from 200 to 544 down, within a panel 568 high.
constexpr platform::Rectangle LIST{MARGIN + LIST_MARGIN, 200, GuildMemberDisplayData::WIDTH, 344};

double StageWidth() { return platform::Runtime::Current().stage.StageWidth(); }

}  // namespace

void GuildView::CreateContent() {
    AddChild(Make<mobile::AdaptativeBG>("menubackground_pinkbg", PINK_SKY))->SetTouchable(false);
    AddTitleSign(*this, "guild_title_frame", Localize("TEAM_MENU_TITLE"));
    AddPanel();
    AddButtons();
}

void GuildView::AddPanel() {
    // A stage 768 high leaves 54 free, so the panel starts at 146 + 27 = 173. On a lower stage the
    // value is negative and counts as 0, which keeps the panel from moving up into the title.
    const double freeHeight = platform::Runtime::Current().stage.StageHeight() - CONTENT_START_Y - PANEL.y;
    mPanel = AddChild(Make<platform::DisplayContainer>());
    mPanel->SetPosition((StageWidth() - PANEL.x) / 2, CONTENT_START_Y + std::max(freeHeight, 0.0) / 2);
    mPanel->AddChild(Assets().GetScale9Image(EScale9Definition::GUILD_PANEL_BACKGROUND, PANEL.x, PANEL.y));
    mPanel
        ->AddChild(
            Assets().GetScale9Image(EScale9Definition::GUILD_PANEL_HEADER, HEADER.width, HEADER.height))
        ->SetPosition(HEADER.x, HEADER.y);
}

void GuildView::AddButtons() {
    constexpr double GAP = 16;
    constexpr project::ButtonLook LOOK{
        .kind = project::ECommonButton::LIGHT_BLUE_BUTTON, .width = 112, .height = 94};
    // Needs the panel's final position, so AddPanel has to come first.
    double y = mPanel->Y() + 20;
    // Moves y on by 110 with each call, so the order of the calls is the order from top to bottom.
    const auto addButton = [&](std::string_view icon) {
        const auto button = AddChild(Assets().GetButton(LOOK));
        utils::AddIcon(*button, Assets().GetImage(icon), LOOK.width);
        button->SetName(std::string(icon));
        button->SetPosition(StageWidth() - LOOK.width - 8, y);
        y += LOOK.height + GAP;
        return button;
    };
    rewardButton = addButton("guild_reward_button_ico");
    infoButton = addButton("guild_btn_Info_ico");
}

// Each call adds another header and another list on top of the earlier ones.
void GuildView::UpdateData(const GuildData& guild) {
    mPanel->AddChild(Make<GuildHeaderInformation>(guild))->SetPosition(HEADER.x + 10, HEADER.y + 9);

    // No server tells yet what each member wins, so the amounts are made up.
    constexpr double MAX_REWARD = 1000;
    using enum GuildMemberDisplayData::Reward;
    tovra::Random random;
    mobile::OptimizedScroller::Entries entries;
    for (const auto& member : guild.topFiftyGuildMember) {
        const auto quantity = static_cast<std::int32_t>(platform::RoundHalfUp(random.Rnd() * MAX_REWARD));
        // The row data takes its values from the member, which is dereferenced unchecked: the list
        // must hold no null entries.
        entries.push_back(std::make_shared<GuildMemberDisplayData>(*member, quantity,
                                                                   random.Rnd() < 0.5 ? CURRENCY : ENERGY));
    }
    AddMemberList()->SetDataProvider(std::move(entries));
}

std::shared_ptr<mobile::OptimizedScroller> GuildView::AddMemberList() {
    constexpr double BAR_X = LIST.x + LIST.width + LIST_MARGIN;
    const auto track = Assets().GetImage("guild_scrollbarlongbg");
    const auto thumb = Assets().GetImage("guild_scrollbarthumb");
    // Three margins across: left of the list, between list and track, and right of the track.
    mPanel
        ->AddChild(Assets().GetScale9Image(EScale9Definition::GUILD_PANEL_BG,
                                           LIST.width + track->Width() + 3 * LIST_MARGIN,
                                           LIST.height + 2 * LIST_MARGIN))
        ->SetPosition(LIST.x - LIST_MARGIN, LIST.y - LIST_MARGIN);
    mPanel->AddChild(track)->SetPosition(BAR_X, LIST.y);
    track->SetHeight(LIST.height);
    mPanel->AddChild(thumb)->SetPosition(BAR_X + (track->Width() - thumb->Width()) / 2, LIST.y);
    // The bar's limits are for the thumb's top edge, in the panel's coordinates. A thumb 60 high
    // moves from 200 to 544 - 60 = 484, where its lower edge meets the list's end.
    auto members = mPanel->AddChild(Make<mobile::OptimizedScroller>(
        mobile::ElementLayout{
            .width = LIST.width, .height = LIST.height, .align = mobile::EElementAlign::TOP},
        mobile::ScrollBar{thumb, LIST.y, LIST.Bottom() - thumb->Height(), track}));
    members->SetPosition(LIST.x, LIST.y);
    // Added after the scroller so that the shades lie over the rows.
    mobile::AddListShades(*mPanel, EScale9Definition::GUILD_SLOT_MASK, LIST);
    return members;
}

}  // namespace driftpeak::screen::guild

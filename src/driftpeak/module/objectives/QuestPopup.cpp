/*
 * Lays out the popup and fills its list with the open quests of the selected avatar. Drawing first
 * builds the fixed parts and the empty scroller, then filters and sorts the quests into a queue. A
 * frame listener moves one quest at a time from that queue into a row and removes itself once the
 * queue is empty. The scroller has to exist before the first row is added. In developer
 * environments a tap on a row also completes its quest.
 */
#include "driftpeak/module/objectives/QuestPopup.hpp"

#include <algorithm>

#include "common/core/engine/EGameEnvironments.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/module/objectives/QuestDisplay.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Quad.hpp"

namespace driftpeak::screen {

using common::ManagerA;
using mobile::Assets;
using platform::DisplayEvent;
using platform::Make;
using project::Quest;
using project::QuestManagerVEX;

namespace {

constexpr double LIST_Y = 118;
constexpr double LIST_X = 18;
constexpr double SCROLL_BAR_WIDTH = 10;
constexpr double HEADER_Y = 67;
constexpr double HEADER_HEIGHT = 48;
constexpr std::int32_t TOP_LEAGUE = 15;

QuestManagerVEX& Quests() { return ManagerA::Require<QuestManagerVEX>(); }

// The template is checked before its type is read. This also keeps quests without a template away
// from QuestDisplay, which relies on having one.
bool IsObjective(const Quest& quest) {
    const auto questTemplate = Quests().CacheLogic().GetQuestTemplateById(quest.questTemplateId);
    return !quest.completed && questTemplate && questTemplate->questTypeId == project::QuestTypes::UNIQUE;
}

}  // namespace

void QuestPopup::Draw() {
    AddBigBackground();
    const auto icon = UI().AddChild(Assets().GetImage("popup_objectives_icon"));
    icon->SetScale(0.805);
    icon->SetPosition(-20, -20);
    AddTitle(Localize("QUEST_POPUP_TITLE"));
    AddCloseButton();
    DrawHeader();
    AddList();

    // This is a list of its own, so erasing and sorting leave the cached one as it was. The quests
    // in it are still shared.
    project::QuestList quests = Quests().CacheLogic().GetQuestByAvatarId(core::SelectedAvatarId());
    std::erase_if(quests, [](const auto& quest) { return !IsObjective(*quest); });
    // Quests with the same template id keep the order in which they came.
    std::ranges::stable_sort(quests, {}, &Quest::questTemplateId);
    mQuestsToDraw.assign(quests.begin(), quests.end());
    // With three quests, the direct call below adds the first row at once, the next two frames add
    // the others, and the frame after that removes the listener.
    UI().AddEventListener(DisplayEvent::ENTER_FRAME, {this, &QuestPopup::AddNextRow});
    AddNextRow();
}

void QuestPopup::DrawHeader() {
    const auto& leagues = ManagerA::Require<project::LeagueManagerVEX>().CacheLogic();
    const auto league = leagues.GetLeagueByAvatarId(core::SelectedAvatarId());
    const auto current = league ? leagues.GetLeagueTemplateById(league->leagueTemplateId) : nullptr;
    // Without a league or its template there is nothing to write, and the popup simply has no
    // header.
    if (!current) return;
    const auto next = leagues.GetLeagueTemplateById(current->nextLeagueTemplateId);
    // A missing next league counts as the top as well. The header then shows the current league
    // and leaves out the text about what is still needed.
    const bool isTop = current->leagueNumber >= TOP_LEAGUE || !next;
    const std::int32_t number = isTop ? current->leagueNumber : next->leagueNumber;

    const double middle = BackgroundWidth() / 2;
    // League numbers start at 1 and pictures at 0, so league 15 takes picture 14. The clamp keeps
    // numbers outside 1 to 15 on an existing picture.
    const auto icon = Assets().GetImage("common_leagueicon", std::clamp(number, 1, TOP_LEAGUE) - 1);
    icon->SetScale(HEADER_HEIGHT / icon->Height());
    const double iconX = isTop ? middle - icon->Width() : middle + 30;
    UI().AddChild(icon)->SetPosition(iconX, HEADER_Y);
    // The field starts at 100 and is iconX - 110 wide, so its right-aligned text ends 10 before
    // the icon. The second text starts 10 behind it.
    utils::GlintTextFormat format{.x = 100,
                                  .y = HEADER_Y,
                                  .width = iconX - 110,
                                  .height = HEADER_HEIGHT,
                                  .size = 30,
                                  .color = project::ETextColor::BROWN,
                                  .horizontal = platform::HorizontalAlign::RIGHT};
    if (!isTop)
        AddText(format, std::to_string(next->experienceToReachLeague - league->totalExperience) +
                            Localize("QUEST_TO_LEVEL_FIRST_PART"));
    format.x = iconX + icon->Width() + 10;
    format.width = 250;
    format.horizontal = platform::HorizontalAlign::LEFT;
    AddText(format, Localize("QUEST_TO_LEVEL_SECOND_PART") + std::to_string(number));
}

void QuestPopup::AddList() {
    const double height = BackgroundHeight() - LIST_Y - 18;
    // The middle line of the scroll bar; track and thumb are both centred on it.
    const double barX = BackgroundWidth() - 22;
    const auto track = UI().AddChild(Make<platform::Quad>(SCROLL_BAR_WIDTH, height, 0x24173A));
    track->SetAlpha(0.35);
    track->SetPosition(barX - SCROLL_BAR_WIDTH / 2, LIST_Y);
    const auto thumb = UI().AddChild(Assets().GetImage("popup_objective_slider"));
    thumb->SetPosition(barX - thumb->Width() / 2, LIST_Y);
    // The thumb's own height is taken off its lowest position, so its lower edge stops at the end
    // of the track. With a height of 500 and a thumb of 60 it moves from 118 to 558.
    mList = UI().AddChild(Make<mobile::ElementScroller>(
        mobile::ElementLayout{
            .width = QuestDisplay::WIDTH, .height = height, .align = mobile::EElementAlign::TOP},
        mobile::ScrollBar{thumb, LIST_Y, LIST_Y + height - thumb->Height(), track}));
    mList->SetPosition(LIST_X, LIST_Y);
    if (common::IsForDevelopers())
        mList->AddEventListener(mobile::ScrollerEvent::CHILD_TAPPED, {this, &QuestPopup::OnTapped});
}

void QuestPopup::AddNextRow() {
    if (mQuestsToDraw.empty())
        return UI().RemoveEventListener(DisplayEvent::ENTER_FRAME, {this, &QuestPopup::AddNextRow});
    mList->AddChild(Make<QuestDisplay>(mQuestsToDraw.front()));
    mQuestsToDraw.pop_front();
}

void QuestPopup::OnTapped(const mobile::ScrollerEvent& event) {
    const auto row = std::dynamic_pointer_cast<QuestDisplay>(event.activeChild);
    // The cast gives null when the tapped child is not a quest row. A quest that is already
    // completed is not reported twice.
    if (!row || Quests().IsQuestCompleted(row->DisplayedQuest()->questTemplateId)) return;
    row->DisplayedQuest()->completed = true;
    row->DisplayedQuest()->timestampCompleted = platform::Runtime::Current().clock.CalendarNow();
    Quests().OnLocalQuestComplete(*row->DisplayedQuest());
}

}  // namespace driftpeak::screen

/*
 * Draws a popup with two boxes of rewards: the daily duels above, the week's score goals below.
 * Draw builds both in one pass from quests found by template id. The weekly meter starts empty,
 * and FillMeter raises it when the leaderboard answers. DrawWeeklyGoals must therefore run before
 * the scores are asked for, as it creates the meter that the answer changes.
 */
#include "driftpeak/module/arena/ArenaRewardPopup.hpp"

#include <algorithm>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/arena/EArenaConst.hpp"
#include "driftpeak/project/leaderboardvex/LeaderboardManagerVEX.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "mobile/asset/AssetCreationUtil.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "util/number/NumberStringUtil.hpp"

namespace driftpeak::screen::arena {

using common::ManagerA;
using mobile::Assets;
using project::ETextColor;
using project::EArenaConst::WEEKLY_GOALS;
using tovra::Log;

namespace {

constexpr double PART_X = 30;
constexpr double DAILY_Y = 74;
constexpr double WEEKLY_Y = 248;
constexpr double TEXT_WIDTH = 250;
constexpr double RIGHT_X = 310;  // where the rewards begin, to the right of the texts

// One goal's share of the height, used for the goal's row and for the meter. The two line up only
// as long as both use this same number.
constexpr double GOAL_HEIGHT = 50;
// At 440. The goals' scores are right-aligned between RIGHT_X and 16 short of this, which leaves
// them 440 - 310 - 16 = 114.
constexpr double METER_X = RIGHT_X + 130;

project::QuestManagerVEX& Quests() { return ManagerA::Require<project::QuestManagerVEX>(); }
project::LeaderboardManagerVEX& Leaderboards() { return ManagerA::Require<project::LeaderboardManagerVEX>(); }

// Takes the first quest with this template id. If there is none, it reports an error and returns
// null, and both callers then leave out what depends on the quest.
std::shared_ptr<project::Quest> FindQuest(std::int32_t templateId) {
    const auto quests = Quests().CacheLogic().GetQuestByQuestTemplateId(templateId);
    if (!quests.empty()) return quests.front();
    Log::Report("ArenaRewardPopup/FindQuest",
                templateId == project::EArenaConst::DAILY_QUEST_ID
                    ? "Unable to find Duel Arena Daily quest. Check your code."
                    : "Unable to retreive quest id " + std::to_string(templateId) + ". Check your code.",
                Log::ERROR);
    return nullptr;
}

}  // namespace

void ArenaRewardPopup::Draw() {
    AddSmallBackground();
    AddPicture("arenapopup_reward_container", PART_X, DAILY_Y);
    AddPicture("arenapopup_goal_container", PART_X, WEEKLY_Y);
    AddCornerIcon("arenapopup_reward_icon");
    AddTitle(Localize("reward_popup_title"));
    DrawDailyReward();
    DrawWeeklyGoals();
    AddCloseButton();
    Leaderboards().GetHighScores(false, {this, &ArenaRewardPopup::FillMeter});
}

// The title takes 42 from `y`, and the text starts right below it: in the daily part the title is
// at 120 and the text runs from 162 to 236.
void ArenaRewardPopup::AddHeading(double y, std::string_view title, std::string_view text) {
    utils::GlintTextFormat format{.x = PART_X + 20,
                                  .y = y,
                                  .width = TEXT_WIDTH,
                                  .height = 42,
                                  .size = 34,
                                  .color = ETextColor::BROWN,
                                  .horizontal = platform::HorizontalAlign::LEFT};
    AddText(format, Localize(title));
    format.y += format.height;
    format.height = 74;
    format.size = 24;
    format.vertical = platform::VerticalAlign::TOP;
    AddText(format, Localize(text));
}

void ArenaRewardPopup::DrawDailyReward() {
    constexpr double NODE_GAP = 4;
    AddHeading(DAILY_Y + 46, "reward_popup_daily_title", "reward_popup_daily_desc");
    const auto quest = FindQuest(project::EArenaConst::DAILY_QUEST_ID);
    if (!quest) return;
    // The duels are counted in the first target of the quest's first step. Either list may be
    // empty, and then the progress is 0.
    const bool isCounted = !quest->steps.empty() && !quest->steps.front()->targets.empty();
    const std::int32_t progress = isCounted ? quest->steps.front()->targets.front()->currentValue : 0;
    double x = RIGHT_X;
    for (std::int32_t i = 0; i < project::EArenaConst::NBR_DUELS; ++i) {
        // With a progress of 3, nodes 0, 1 and 2 are complete. A completed quest marks all of
        // them, whatever its counter says.
        const bool isComplete = quest->completed || i < progress;
        const std::string name = i == 0 ? "arenapopup_first_node_duel_" : "arenapopup_duel_";
        const auto node = AddPicture(
            name + (isComplete ? (i == 0 ? "completed_icon" : "complete_icon") : "incomplete_icon"), x, 0);
        node->SetY(DAILY_Y + 62 - node->Height() / 2);
        x += node->Width() + NODE_GAP;
    }
    if (!quest->completed)
        return AddReward(quest->questTemplateId, RIGHT_X + 150, DAILY_Y + 112, 44, ETextColor::BROWN);
    const auto banner = AddPicture("arenapopup_reward_earned_banner", RIGHT_X + 10, DAILY_Y + 106);
    constexpr double EARNED_WIDTH = 250;
    AddText({.x = banner->X() + 10,
             .y = banner->Y(),
             .width = EARNED_WIDTH,
             .height = banner->Height(),
             .size = 34},
            Localize("reward_popup_reward_earned"));
    AddReward(quest->questTemplateId, banner->X() + EARNED_WIDTH + 24, banner->Y(), banner->Height(),
              ETextColor::WHITE);
}

void ArenaRewardPopup::DrawWeeklyGoals() {
    AddHeading(WEEKLY_Y + 40, "reward_popup_weekly_title", "reward_popup_weekly_desc");
    // The foot of the meter and of the first goal's row. With three goals it would be 248 + 150 +
    // 10 = 408, and the rows would go up from there to 258.
    const double bottom = WEEKLY_Y + GOAL_HEIGHT * static_cast<double>(std::size(WEEKLY_GOALS)) + 10;
    const auto gold = Assets().GetImage("arenapopup_weekly_grade_rating");
    const auto track = AddPicture("arenapopup_weekly_track", 0, 0);
    track->SetPosition(METER_X - (track->Width() - gold->Width()) / 2,
                       bottom - gold->Height() - (track->Height() - gold->Height()) / 2);
    // A window of height 0, so no gold shows until FillMeter opens it.
    mMeter = UI().AddChild(platform::Make<mobile::ClippedSprite>(gold->Width(), 0));
    mMeter->AddChild(gold);
    mMeter->SetPosition(METER_X, bottom);
    double y = bottom;
    for (const auto& goal : WEEKLY_GOALS) {
        // Goes up one row before the quest is looked up, so that a missing quest leaves a gap
        // beside its score and doesn't shift the later goals.
        y -= GOAL_HEIGHT;
        AddText({.x = RIGHT_X,
                 .y = y,
                 .width = METER_X - RIGHT_X - 16,
                 .height = GOAL_HEIGHT,
                 .size = 28,
                 .color = ETextColor::BROWN,
                 .horizontal = platform::HorizontalAlign::RIGHT},
                std::to_string(goal.score));
        const auto quest = FindQuest(goal.questTemplateId);
        if (!quest) continue;
        const double x = METER_X + gold->Width() + 30;
        if (!quest->completed) {
            AddReward(goal.questTemplateId, x, y, GOAL_HEIGHT, ETextColor::BROWN);
            continue;
        }
        const auto mark = AddPicture("popup_checkmark_icon", x, 0);
        // Leaves 4 free above and below: the mark becomes 42 high, so a picture of 84 is scaled by
        // 0.5.
        mark->SetScale((GOAL_HEIGHT - 8) / mark->Height());
        mark->SetY(y + 4);
    }
}

// Shows the first product that is a currency and ignores the rest. A quest without one draws
// nothing and reports an error.
void ArenaRewardPopup::AddReward(std::int32_t questTemplateId, double x, double y, double height,
                                 platform::Color color) {
    for (const auto& product : Quests().GetRewardProductListForQuestTemplateId(questTemplateId)) {
        const auto* const currency =
            dynamic_cast<const core::ProductTemplateCurrencyTemplate*>(product.get());
        if (!currency) continue;
        const auto icon = UI().AddChild(mobile::CreateCurrencyVisual(currency->currencyTypeId));
        icon->SetPosition(x, y + (height - icon->Height()) / 2);
        return AddText({.x = x + icon->Width() + 8,
                        .y = y,
                        .width = 120,
                        .height = height,
                        .size = 30,
                        .color = color,
                        .horizontal = platform::HorizontalAlign::LEFT},
                       util::NumberStringUtil::AddCommaSeperator(currency->quantity));
    }
    Log::Report("ArenaRewardPopup/AddReward", "Unable to find arena reward.", Log::ERROR);
}

void ArenaRewardPopup::FillMeter() {
    const auto& row = Leaderboards().PlayerHighScoreWeekly();
    if (!row) return;
    // The count stands for a height only if the scores rise along the list, since the rows are
    // drawn in that order from the bottom.
    const auto reached =
        std::ranges::count_if(WEEKLY_GOALS, [&](const auto& goal) { return row->score >= goal.score; });
    const double height = GOAL_HEIGHT * static_cast<double>(reached);
    const auto gold = mMeter->GetChildAt(0);
    // Moves the top by the change in height, so that the foot stays in place: from 0 to 100 it
    // goes up by 100, and a later call with 150 adds 50 more. This needs the old clip height, so
    // that is changed only afterwards.
    mMeter->SetY(mMeter->Y() + mMeter->ClipHeight() - height);
    mMeter->SetClipHeight(height);
    // Keeps the gold's foot at the window's foot. A picture 200 high in a window of 100 sits at
    // -100 and shows its lower half.
    gold->SetY(height - gold->Height());
}

}  // namespace driftpeak::screen::arena

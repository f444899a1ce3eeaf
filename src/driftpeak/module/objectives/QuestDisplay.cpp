/*
 * Builds one row of the objectives list, once, when the row is created. That step looks up the
 * quest's template and lays the name, description, reward and progress over the frame. Progress
 * has two sources: how far the player has come is in the quest, and what is asked for is in the
 * template. Nothing here listens for changes, so a count that moves later shows only in a newly
 * made row.
 */
#include "driftpeak/module/objectives/QuestDisplay.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/common/quest/QuestIcon.hpp"
#include "driftpeak/module/objectives/QuestRewardDisplay.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/ProgressionSprite.hpp"
#include "util/number/NumberStringUtil.hpp"

namespace driftpeak::screen {

using mobile::Assets;
using platform::HorizontalAlign;
using platform::Make;
using project::ELocalizationName;
using project::Localize;
using util::NumberStringUtil::AddCommaSeperator;

namespace {

constexpr double HEIGHT = 236;
constexpr double TEXT_X = 130;
constexpr double TEXT_WIDTH = QuestDisplay::WIDTH - TEXT_X - 20;
constexpr double REWARD_Y = 134;
constexpr double PROGRESS_X = 590;
constexpr double PROGRESS_WIDTH = 240;
constexpr double PROGRESS_Y = 148;

// A total of 0 stands for nothing to count; the row then gets no bar.
struct Progress {
    std::int32_t current = 0;
    std::int32_t total = 0;
};

// Only the first target of the first step is shown. One that asks for a certain thing, rather than for many,
// is reached or not.
Progress ProgressOf(const project::Quest& quest, const project::QuestTemplate& questTemplate) {
    if (questTemplate.steps.empty() || questTemplate.steps.front()->targets.empty()) return {};
    const project::TargetTemplate& target = *questTemplate.steps.front()->targets.front();
    // The stored value is not read here. The popup lists only uncompleted quests, so such a goal
    // shows as 0/1.
    if (target.operationTypeId == project::OperationTypes::REPLACEMENT &&
        target.targetTypeId != project::QuestTargetTypes::AMOUNT &&
        target.targetTypeId != project::QuestTargetTypes::QUANTITY)
        return {0, 1};
    // The player's quest can lack the step or target that the template has. It then counts as not
    // begun: a target value of 20 gives 0/20.
    const bool isCounted = !quest.steps.empty() && !quest.steps.front()->targets.empty();
    return {isCounted ? quest.steps.front()->targets.front()->currentValue : 0, target.value};
}

}  // namespace

void QuestDisplay::OnCreated() {
    DisplayContainer::OnCreated();
    AddChild(Assets().GetScale9Image(project::EScale9Definition::POPUP_OBJECTIVE_FRAME_QUEST, WIDTH, HEIGHT));
    // The template is used below without a check, so a row needs a quest whose template exists.
    // QuestPopup sees to that when it filters its quests.
    const auto questTemplate =
        common::ManagerA::Require<project::QuestManagerVEX>().CacheLogic().GetQuestTemplateById(
            mQuest->questTemplateId);
    // The icon is centred in the column left of the texts: one 90 wide stands at 20.
    if (const auto icon = shared::CreateQuestIconVisual(mQuest->questTemplateId))
        AddChild(icon)->SetPosition((TEXT_X - icon->Width()) / 2, 14);
    AddText({.x = TEXT_X, .y = 14, .width = TEXT_WIDTH, .height = 40, .size = 34},
            Localize(ELocalizationName::QUEST, questTemplate->resourceNameId));
    AddText({.x = TEXT_X, .y = 56, .width = TEXT_WIDTH, .height = 72, .size = 28},
            Localize(ELocalizationName::QUEST, questTemplate->resourceDescriptionId));
    AddText({.x = 22, .y = REWARD_Y + 24, .width = TEXT_X - 30, .height = 36, .size = 28},
            Localize(ELocalizationName::QUEST, "QUEST_REWARD"));
    AddChild(Make<QuestRewardDisplay>(mQuest->questTemplateId))->SetPosition(TEXT_X, REWARD_Y);
    AddProgress(*questTemplate);
}

void QuestDisplay::AddText(const utils::GlintTextFormat& format, std::string text) {
    // The alignment is set after the field is made, so it overrides whatever the given format asks
    // for.
    AddChild(utils::TextFieldFromFormat(format, std::move(text)))->ChangeFormat([](auto& changed) {
        changed.horizontal = HorizontalAlign::LEFT;
        changed.vertical = platform::VerticalAlign::TOP;
    });
}

void QuestDisplay::AddProgress(const project::QuestTemplate& questTemplate) {
    const Progress progress = ProgressOf(*mQuest, questTemplate);
    const auto gauge = AddChild(Make<DisplayContainer>());
    const auto background = gauge->AddChild(Assets().GetImage("popup_objective_progess_bar_background"));
    // A total of 0 must not reach the division below, and without progress there is no bar at all.
    if (progress.current > 0 && progress.total > 0) {
        const auto picture = Assets().GetImage("popup_objective_progess_bar");
        const auto bar = gauge->AddChild(Make<mobile::ProgressionSprite>(picture));
        bar->SetPosition((background->Width() - picture->Width()) / 2,
                         (background->Height() - picture->Height()) / 2);
        // The cast keeps the fraction: 3 of 20 gives 0.15, where whole numbers would give 0.
        bar->SetDisplayPercent(static_cast<double>(progress.current) / progress.total);
    }
    // Scaling the container stretches background and bar together, so the bar stays aligned.
    gauge->SetScaleX(PROGRESS_WIDTH / background->Width());
    gauge->SetPosition(PROGRESS_X, PROGRESS_Y);
    AddChild(utils::TextFieldFromFormat(
        {.x = PROGRESS_X, .y = PROGRESS_Y + 30, .width = PROGRESS_WIDTH, .height = 30},
        AddCommaSeperator(progress.current) + '/' + AddCommaSeperator(progress.total)));
}

}  // namespace driftpeak::screen

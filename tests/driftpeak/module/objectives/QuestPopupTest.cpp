/*
 * Checks what the quest popup tells a player about the way to the next level, the progress of
 * quests and their rewards. The campaign supplies quests and rewards, and the screen runs on the
 * campaign's runtime. Quests are changed after OpenQuests and before Open, so the popup is drawn
 * from the changed state.
 */
#include "driftpeak/module/objectives/QuestPopup.hpp"

#include <gtest/gtest.h>

#include <algorithm>

#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "mobile/module/Screens.hpp"
#include "support/Campaign.hpp"
#include "support/Screen.hpp"

namespace driftpeak::screen {
namespace {

using core::CurrencyTypes;
using project::ActionTypes;
using project::QuestTargetTypes;

// The quest's id also goes into questTemplateId, the field that ties a reward to its quest.
std::shared_ptr<core::BundleTemplate> Reward(std::int32_t questId,
                                             std::vector<std::shared_ptr<core::ProductTemplate>> products) {
    return test::Bundle(questId, core::BundleTypes::QUEST_REWARD,
                        &project::BundleQuestTemplate::questTemplateId, questId, std::move(products));
}

class QuestPopupTest : public testing::Test {
protected:
    QuestPopupTest() {
        common::ManagerA::SetManager(core::RepresentationManager::DEFINITION,
                                     platform::Make<core::RepresentationManager>());
    }
    void Open() {
        project::IScreens::Current().ShowPopup(std::make_shared<QuestPopupData>());
        screen.Step(100);
    }
    project::Quest& FindQuest(std::int32_t templateId) {
        const auto quests = campaign.quests->CacheLogic().GetQuestByAvatarId(test::Inventory::AVATAR);
        // The result is dereferenced unchecked, so the id must be that of a quest that has been
        // opened.
        return **std::ranges::find(quests, templateId, &project::Quest::questTemplateId);
    }

    test::Campaign campaign{{.bundles = {
                                 Reward(1, {test::Product(CurrencyTypes::INGAME, 999)}),
                                 Reward(2, {test::Product(CurrencyTypes::INGAME, 2500)}),
                             }}};
    test::Screen screen{campaign.economy.inventory.runtime};
    mobile::Screens screens{{}, PopupTable()};
};

TEST_F(QuestPopupTest, TellsHowFarThePlayerIs) {
    campaign.AddLeagues({0, 5, 12});
    campaign.AddQuest(1, ActionTypes::WIN_AMBUSH, QuestTargetTypes::AMOUNT, 1000);
    campaign.AddQuest(2, ActionTypes::HAVE_STARS, QuestTargetTypes::AMOUNT, 7);
    campaign.AddQuest(3, ActionTypes::HAVE_STARS, QuestTargetTypes::FRONTEND_VALUE, 30);
    campaign.AddQuest(4, ActionTypes::WIN_AMBUSH, QuestTargetTypes::AMOUNT, 4);
    campaign.OpenQuests();
    FindQuest(1).steps[0]->targets[0]->currentValue = 1500;
    // The flag alone takes the quest out of the list; its count is still 0 of 4.
    FindQuest(4).completed = true;
    Open();
    // Leagues begin at 0, 5 and 12. From 0 the player lacks 5 to reach level 2.
    EXPECT_TRUE(screen.Shows("5QUEST_TO_LEVEL_FIRST_PART"));
    EXPECT_TRUE(screen.Shows("QUEST_TO_LEVEL_SECOND_PART2"));
    EXPECT_TRUE(screen.Shows("1,500/1,000"));
    EXPECT_TRUE(screen.Shows("0/7"));
    EXPECT_TRUE(screen.Shows("0/1")) << "there is no half way to one certain thing";
    EXPECT_FALSE(screen.Shows("0/4")) << "it has been reached";
    EXPECT_TRUE(screen.Shows("999"));
    // 2500 is cut to 2 thousands, not rounded to 3, while 999 is written in full.
    EXPECT_TRUE(screen.Shows("2CURRENCY_THOUSANT_TEXT"));
}

}  // namespace
}  // namespace driftpeak::screen

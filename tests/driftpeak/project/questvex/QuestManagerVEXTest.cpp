/*
 * Checks how actions move quests forward and what a completed quest sets off: rewards, quests that
 * follow, experience, level-ups and popups. The first group calls CountAction on a bare cache,
 * without a manager. The others play on a Campaign, where LocalQuestActionListener passes actions
 * to the quest manager and its rewards feed coins and experience back into the same managers.
 * Because of this loop, a single action may complete several quests within one call. Server
 * notifications, the loading of templates and the cache's bookkeeping follow.
 */
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"

#include <gmock/gmock.h>

#include "driftpeak/project/league/LevelUpPopupData.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/questvex/QuestProgress.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "support/Campaign.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::project {
namespace {

using core::BundleTypes;
using core::CurrencyTypes;
using test::Campaign;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;
using enum QuestTargetTypes;

// A quest whose steps each have one target for every definition given.
class QuestProgressTest : public testing::Test {
protected:
    using Targets = std::vector<TargetTemplate>;

    // Adds one step to the template. It must be called before the first Count, which creates the
    // quest from the template as it is then.
    void Add(
        ActionTypes action,
        std::initializer_list<std::tuple<QuestTargetTypes, OperationTypes, ComparisonTypes, std::int32_t>>
            targets) {
        const auto step = std::make_shared<StepTemplate>();
        // The step isn't in the list yet, so its id is the old size plus one, and ids start at 1.
        step->id = static_cast<std::int32_t>(mTemplate->steps.size()) + 1;
        step->actionTypeId = action;
        for (const auto& [type, operation, comparison, value] : targets) {
            const auto& target = step->targets.emplace_back(std::make_shared<TargetTemplate>());
            // The target is already in the list here, so the first target of step 2 gets 2 * 10 +
            // 1 = 21. Ids stay unique while a step has at most ten targets.
            target->id = step->id * 10 + static_cast<std::int32_t>(step->targets.size());
            target->targetTypeId = type;
            target->operationTypeId = operation;
            target->comparisonTypeId = comparison;
            target->value = value;
        }
        mTemplate->steps.push_back(step);
    }
    // Whether the action completes the quest.
    bool Count(ActionTypes action, QuestTargetTypes target, std::int32_t value) {
        // The quest is created with the first action, after all steps have been added, and belongs
        // to avatar 7, the same one whose actions are counted.
        if (!mQuest) {
            mCache.PutQuestTemplate(mTemplate);
            mQuest = CreateQuest(*mTemplate, 7);
            mCache.PutQuest(mQuest);
        }
        // The time rises by one with each call, so the quest's timestamps give the number of the
        // action that set them.
        return !CountAction(mCache, 7, {action, target, value, ++mTime}).empty();
    }
    // Reads the first step only, and only after a Count, as there is no quest before that.
    std::int32_t Value(std::size_t target) const { return mQuest->steps[0]->targets[target]->currentValue; }

    test::Inventory mInventory;
    QuestManagerVEXCacheLogic mCache;
    std::shared_ptr<QuestTemplate> mTemplate = std::make_shared<QuestTemplate>();
    std::shared_ptr<Quest> mQuest;
    double mTime = 0;
};

// The first action is of another type and leaves the quest unstarted. The second has the right
// type but the wrong target: it starts the quest at time 2 and adds nothing. Then 2 + 1 reaches 3
// at time 4, and the fifth action no longer counts, as the value stays at 3.
TEST_F(QuestProgressTest, CountsOnlyItsOwnActions) {
    Add(ActionTypes::DUEL, {{REPETITION, OperationTypes::ADDITION, ComparisonTypes::GREATER_EQUAL, 3}});
    EXPECT_FALSE(Count(ActionTypes::WIN_AMBUSH, REPETITION, 1));
    EXPECT_FALSE(platform::IsSet(mQuest->timestampStarted));
    EXPECT_FALSE(Count(ActionTypes::DUEL, AMOUNT, 5));
    EXPECT_EQ(mQuest->timestampStarted, 2);
    EXPECT_EQ(Value(0), 0);
    EXPECT_FALSE(Count(ActionTypes::DUEL, REPETITION, 2));
    EXPECT_TRUE(Count(ActionTypes::DUEL, REPETITION, 1));
    EXPECT_EQ(mQuest->timestampCompleted, 4);
    EXPECT_FALSE(Count(ActionTypes::DUEL, REPETITION, 1));
    EXPECT_EQ(Value(0), 3);
}

// A target that is reached keeps its value: after 12, the 13 is ignored, where replacing it would
// break the EQUAL comparison again. The second step can be done while the first is still open. The
// subtraction runs from 0 to -2, which meets SMALLER_EQUAL -2 and completes the quest.
TEST_F(QuestProgressTest, KeepsWhatIsReachedWhileTheRestIsOpen) {
    Add(ActionTypes::MAKE_CRAFT,
        {{AMOUNT, OperationTypes::REPLACEMENT, ComparisonTypes::EQUAL, 12},
         {REPETITION, OperationTypes::SUBSTRACTION, ComparisonTypes::SMALLER_EQUAL, -2}});
    Add(ActionTypes::DUEL, {{REPETITION, OperationTypes::ADDITION, ComparisonTypes::GREATER_EQUAL, 1}});
    EXPECT_FALSE(Count(ActionTypes::MAKE_CRAFT, AMOUNT, 11));
    EXPECT_FALSE(Count(ActionTypes::MAKE_CRAFT, AMOUNT, 12));
    EXPECT_FALSE(Count(ActionTypes::MAKE_CRAFT, AMOUNT, 13));
    EXPECT_EQ(Value(0), 12);
    EXPECT_FALSE(Count(ActionTypes::DUEL, REPETITION, 1));
    EXPECT_TRUE(Count(ActionTypes::MAKE_CRAFT, REPETITION, 2));
}

// INT32_MAX + 1 has to give INT32_MIN, which is the target. Plain signed addition would be
// undefined in C++ here, so the sum must wrap explicitly.
TEST_F(QuestProgressTest, WrapsBeyond32Bits) {
    Add(ActionTypes::EARN_VEX_COINS, {{AMOUNT, OperationTypes::ADDITION, ComparisonTypes::EQUAL, INT32_MIN}});
    EXPECT_FALSE(Count(ActionTypes::EARN_VEX_COINS, AMOUNT, INT32_MAX));
    EXPECT_TRUE(Count(ActionTypes::EARN_VEX_COINS, AMOUNT, 1));
}

// Each reward brings coins, energy or a level. That may complete the next quest before the first one is done
// with.
TEST(NestedRewards, AddUpExactly) {
    constexpr std::int32_t LEVEL_UP_BOOST = 233;
    test::EconomyData data;
    // Each bundle is tied to its cause: the story node, one of the quests 10 to 12, or shop item
    // 90. Quest 13 has no bundle and so pays nothing.
    data.bundles = {
        test::Bundle(1, BundleTypes::NODE_REWARD, &BundleWorldMapTemplate::storyNodeTemplateId, 1,
                     {test::Product(CurrencyTypes::INGAME, 100), test::Product(test::FIRST_CARD, 1)}),
        test::Bundle(2, BundleTypes::QUEST_REWARD, &BundleQuestTemplate::questTemplateId, 10,
                     {test::Product(CurrencyTypes::INGAME, 50)}),
        test::Bundle(3, BundleTypes::QUEST_REWARD, &BundleQuestTemplate::questTemplateId, 11,
                     {test::Product(CurrencyTypes::INGAME, 20)}),
        test::Bundle(4, BundleTypes::QUEST_REWARD, &BundleQuestTemplate::questTemplateId, 12,
                     {test::Product(CurrencyTypes::INGAME, 7)}),
        test::Bundle(5, BundleTypes::SHOP_BUNDLE, &BundleShopItemTemplate::shopItemId, 90,
                     {test::Product(LEVEL_UP_BOOST, 1), test::Product(CurrencyTypes::INGAME, 1)}),
    };
    // Links the energy boost to the shop: the entry has id 90, which bundle 5 refers to. The
    // level-up grants this bundle, and so its one coin is part of the final sum.
    const auto energyEntry = std::make_shared<ShopItem>();
    energyEntry->id = 90;
    energyEntry->itemTemplateId = LEVEL_UP_BOOST;
    const auto group = std::make_shared<core::ShopItemGroup>();
    group->id = static_cast<std::int32_t>(ShopItemGroupEnum::ENERGY);
    group->shopItem = {energyEntry};
    data.shops[0]->shopItemGroups = {group};

    Campaign campaign(data);
    const auto network = platform::Make<test::FakeSocialNetwork>();
    // Replaces the social network with a fake that records its posts, so the test can count how
    // often each success was announced.
    common::ManagerA::SetManager(IFacebookManagerMobile::DEFINITION, network);
    const auto boost = std::make_shared<ConsumableTemplate>();
    boost->id = LEVEL_UP_BOOST;
    boost->itemTypeId = core::ItemTypes::CONSUMABLE;
    boost->consumableTypeId = core::ConsumableTypes::ENERGY_BOOST;
    boost->maxChargeCount = 30;
    campaign.economy.inventory.Manager().CacheLogic().PutItemTemplate(boost);
    campaign.AddChapter({NodeTypes::DUEL});
    // The numbers are the experience at which each level begins: level 2 at 2 and level 3 at 1000.
    // The run ends with 4 experience, so exactly one level is gained.
    campaign.AddLeagues({0, 2, 1000});
    campaign.AddQuest(10, ActionTypes::DUEL, REPETITION, 1);
    campaign.AddQuest(11, ActionTypes::HAVE_STARS, AMOUNT, 1, 10);    // completed as soon as it is there
    // Needs three rewards. The node's 100 and the 50 of quest 10 make 150, too few even with the
    // coin from the level-up; only the 20 of quest 11 takes the sum past 160.
    campaign.AddQuest(12, ActionTypes::EARN_VEX_COINS, AMOUNT, 160);  // completed by the others' rewards
    campaign.AddQuest(13, ActionTypes::HAVE_STARS, AMOUNT, 1, 11);
    campaign.OpenQuests();
    std::int32_t highestLevelSeen = 0;
    // Reads the level from inside the nested calls and keeps the highest, as a level that was too
    // high for a moment would not show in the final state.
    campaign.leagues->AddEventListener(LeagueManagerVEXEvent::ON_EXPERIENCE_NOTIFICATION, [&] {
        highestLevelSeen = std::max(highestLevelSeen, campaign.Level());
    });

    // This one call sets off the whole chain: the node's reward, all four quests, the level-up and
    // its bundle. Everything is done when it returns.
    campaign.worldmap->CompleteStoryNode(101, Campaign::STORY_MAP_ID, EDuelResult::WIN_RESULT, 201,
                                         StarCompletionTypes::FULLY_COMPLETED);

    for (const std::int32_t quest : {10, 11, 12, 13})
        EXPECT_TRUE(campaign.quests->IsQuestCompleted(quest)) << quest;
    // Four entries for four quests, so none was opened twice by the nested completions.
    EXPECT_EQ(campaign.quests->CacheLogic().GetQuestList().size(), 4);
    // Each reward is in the sum once, 178 in all. A bundle paid twice, or coins overwritten by an
    // outer call that still held an older amount, would change it.
    EXPECT_EQ(campaign.economy.Count(test::COINS), 100 + 50 + 20 + 7 + 1);
    EXPECT_EQ(campaign.economy.Count(test::FIRST_CARD), 1);
    const auto league = campaign.leagues->CacheLogic().GetLeagueByAvatarId(test::Inventory::AVATAR);
    EXPECT_EQ(league->totalExperience, 4);
    EXPECT_EQ(league->leagueTemplateId, 2);
    EXPECT_EQ(highestLevelSeen, 2);
    // The energy is twice the boost's charge of 30, although the level was gained only once.
    EXPECT_EQ(campaign.economy.energy->CurrentEnergy()->energy, 2 * 30);
    EXPECT_TRUE(campaign.economy.screens.Find<LevelUpPopupData>());
    // The order isn't compared, since completions are nested in one another. The count is: four
    // objectives, but a single level and a single purchase.
    EXPECT_THAT(network->posts,
                UnorderedElementsAre("complete objective", "complete objective", "complete objective",
                                     "complete objective", "reach level", "buy currency"));
}

// mManager refers into mCampaign, so mCampaign has to be declared first. Notify is static and
// reaches the campaign's manager without being handed it. Its result lists the quests that the
// action completed.
class QuestManagerVEXTest : public testing::Test {
protected:
    QuestList Report(ActionTypes action, std::int32_t value = 1) {
        return LocalQuestActionListener::Notify(action, REPETITION, value);
    }

    Campaign mCampaign;
    QuestManagerVEX& mManager = *mCampaign.quests;
};

TEST_F(QuestManagerVEXTest, OpensWhatFollows) {
    // The last argument of AddQuest names the quest that must be done first: 11 and 13 follow 10,
    // and 12 follows 11. Quest 13 is marked as never offered before the quests are opened, so it
    // stays closed although 10 is done.
    mCampaign.AddQuest(10, ActionTypes::DUEL, REPETITION, 1);
    mCampaign.AddQuest(11, ActionTypes::DUEL, REPETITION, 2, 10);
    mCampaign.AddQuest(12, ActionTypes::DUEL, REPETITION, 1, 11);
    mCampaign.AddQuest(13, ActionTypes::DUEL, REPETITION, 1, 10);
    mManager.CacheLogic().GetQuestTemplateById(13)->unlockLevel = QuestTemplate::NEVER_OFFERED;
    mCampaign.OpenQuests();
    mManager.SetAllDialogDisplayed();
    EXPECT_FALSE(mManager.CheckQuestNotDialogDisplayed());

    EXPECT_EQ(Report(ActionTypes::DUEL).size(), 1);
    EXPECT_TRUE(mManager.IsQuestCompleted(10));
    EXPECT_TRUE(mManager.IsQuestActive(11));
    EXPECT_FALSE(mManager.IsQuestActive(12));
    EXPECT_FALSE(mManager.IsQuestActive(13));
    // All dialogs had been marked as displayed, so this can only be the newly opened quest 11.
    EXPECT_TRUE(mManager.CheckQuestNotDialogDisplayed());

    // The duel that completed quest 10 did not count for quest 11, which it opened. Hence this one
    // gives 1 of 2, where counting the first as well would complete the quest.
    Report(ActionTypes::DUEL);
    const auto values =
        mManager.GetQuestCompletionValues(*mManager.CacheLogic().GetQuestByQuestTemplateId(11).front());
    EXPECT_EQ(values.completed, 1);
    EXPECT_EQ(values.total, 2);
    EXPECT_THAT(Report(ActionTypes::WIN_FRIEND), IsEmpty());
}

TEST_F(QuestManagerVEXTest, TellsListenersOfActionsBeforeTheyCount) {
    mCampaign.AddQuest(10, ActionTypes::MAKE_CRAFT, REPETITION, 2);
    mCampaign.OpenQuests();
    std::vector<std::string> told;
    mManager.AddEventListener(QuestActionEvent::ACTION_DONE, [&](const QuestActionEvent& event) {
        // Asks at the moment of the event whether the quest is done. If listeners were told after
        // the counting, "too late" would appear in the list.
        told.push_back("done " + std::to_string(event.action.value) +
                       (mManager.IsQuestCompleted(10) ? ", too late" : ""));
    });
    // The name is captured by value, as the loop variable is gone when the listener runs. Both
    // listeners must hear of the change, in the order in which they were added.
    for (const std::string name : {"first", "second"})
        mManager.AddEventListener(
            QuestManagerVEXEvent::ON_QUEST_CHANGED_RESPONSE, [&, name](const QuestManagerVEXEvent& event) {
                told.push_back(name + " hears of " + std::to_string(event.questTemplateId));
            });
    // No open quest asks for a duel, so this adds nothing to told. The list begins with the craft
    // of value 2.
    Report(ActionTypes::DUEL);
    LocalQuestActionListener::Notify(ActionTypes::MAKE_CRAFT, REPETITION, 2, true);
    EXPECT_THAT(told, ElementsAre("done 2", "first hears of 10", "second hears of 10"));
}

TEST_F(QuestManagerVEXTest, TakesWhatTheServerSends) {
    mCampaign.AddChapter({NodeTypes::DUEL});
    // The three stars are there before the quest arrives. The quest must therefore be completed on
    // arrival, without waiting for another action.
    mCampaign.worldmap->CacheLogic().GetPlayerWorldMap()->totalStarCompleted = 3;
    mCampaign.worldmap->CacheLogic().PutWorldMap(mCampaign.worldmap->CacheLogic().GetPlayerWorldMap());
    mCampaign.AddQuest(10, ActionTypes::HAVE_STARS, AMOUNT, 3);
    QuestChangedNotification notification;
    notification.addedQuests = {
        CreateQuest(*mManager.CacheLogic().GetQuestTemplateById(10), test::Inventory::AVATAR)};
    auto& channel = *mCampaign.economy.inventory.registry.channel;
    // A copy is handed over, so the test can go on filling the same notification for the next
    // messages.
    channel.Answer(QuestChangedNotification(notification));
    EXPECT_TRUE(mManager.IsQuestCompleted(10));

    // If the server completes a quest, it also pays for it, so the device doesn't.
    mCampaign.AddQuest(83, ActionTypes::DUEL, REPETITION, 1);
    const auto open = CreateQuest(*mManager.CacheLogic().GetQuestTemplateById(83), test::Inventory::AVATAR);
    // Completes a clone, so that the quest already sent stays open and the update is seen as a
    // change.
    const auto completed = platform::CloneRecord(*open);
    completed->completed = true;
    const test::TraceLines log;
    notification.addedQuests = {open};
    channel.Answer(QuestChangedNotification(notification));
    notification.addedQuests.clear();
    // The null entry must be skipped without stopping the work on the entry after it.
    notification.updatedQuests = {nullptr, completed};
    channel.Answer(QuestChangedNotification(notification));
    const std::string warning = "WARNING - QuestManagerVEX/OnQuestChangedNotification --> ";
    // Other lines may be logged as well, so only the presence of these two is required.
    EXPECT_THAT(log.lines, testing::IsSupersetOf({warning + "ShowDeckBuilderAvailablePopup",
                                                  warning + "Dispatch completed quest popup"}));
    EXPECT_TRUE(mManager.IsQuestCompleted(83));

    std::vector<std::string> events;
    for (const auto type :
         {QuestManagerVEXEvent::ON_SERVER_CONFIGURATION_LOADED, QuestManagerVEXEvent::ON_NOTIFY_ACTION_DONE})
        mManager.AddEventListener(type, [&](QuestManagerVEXEvent& event) {
            events.emplace_back(event.Type().Text().substr(event.Type().Text().rfind(':') + 1));
        });
    mManager.GetServerConfiguration();
    EXPECT_EQ(mManager.Configuration().dailyQuestCycle, 5000);
    // No quest here asks for a craft, yet the action is still announced to the listeners.
    LocalQuestActionListener::Notify(ActionTypes::MAKE_CRAFT, REPETITION, 1, true);
    EXPECT_THAT(events, ElementsAre("ON_SERVER_CONFIGURATION_LOADED", "ON_NOTIFY_ACTION_DONE"));
}

TEST(QuestManagerVEXStart, TakesAFileWithoutAListForAGameWithoutQuests) {
    test::Inventory inventory;
    pugi::xml_document config;
    // The path has to be in the configuration before Init, which uses it to find the file.
    config.load_string("<config><quest><var name='template_ace_path' value='quests.ace'/></quest></config>");
    inventory.registry.util->ReadConfig(config);
    // The file is intact, compressed and valid AMF, but it holds a text where a list belongs.
    // Loading must still finish, with no templates, or the game would never get past its start.
    const auto file = platform::Compress(platform::WriteAmf(platform::Value("none")));
    inventory.runtime.WriteApplicationFile("quests.ace", platform::AsText(file));

    const auto manager = platform::Make<QuestManagerVEX>();
    manager->Init();
    // Init only starts the loading, so IsInit becomes true while the runtime goes on running.
    EXPECT_TRUE(inventory.runtime.RunUntil([&] { return manager->IsInit(); }));
    EXPECT_THAT(manager->CacheLogic().GetQuestTemplateList(), IsEmpty());
    manager->Dispose();
}

TEST(LeagueManagerVEX, RisesByOneLevelACall) {
    Campaign campaign;
    campaign.AddLeagues({0, 5, 8, 1000});
    // The card game is open as the main module, which holds back the popups until the duel is
    // over.
    campaign.economy.screens.mainModule = EGlintModuleDefinition::CARD_GAME;
    campaign.leagues->AddExperience(4);
    EXPECT_EQ(campaign.Level(), 1);
    // 4 + 6 = 10 passes both 5 and 8, but a call raises the level by one at most. The next call,
    // even with 0 experience, makes up the second level.
    campaign.leagues->AddExperience(6);
    EXPECT_EQ(campaign.Level(), 2);
    campaign.leagues->AddExperience(0);
    EXPECT_EQ(campaign.Level(), 3);

    // No popup covers a duel. After the duel, the player is told once of the new level.
    EXPECT_FALSE(campaign.economy.screens.IsPopupDisplayed());
    // Two levels were gained, but they make one popup, and the second call finds nothing left to
    // show.
    campaign.leagues->ShowPendingLevelUp();
    campaign.leagues->ShowPendingLevelUp();
    EXPECT_EQ(campaign.economy.screens.OpenPopups().size(), 1);

    // Avatar 8 has no league yet and gets the first one. The player's own level must not change
    // through this.
    campaign.leagues->GetLeagueByAvatarIdList({test::Inventory::AVATAR, 8});
    EXPECT_EQ(campaign.leagues->CacheLogic().GetLeagueByAvatarId(8)->leagueTemplateId,
              LeagueTemplate::FIRST_ID);
    EXPECT_EQ(campaign.Level(), 3);
}

// Putting the template also lists its steps and targets. Removing it has to clear all three lists,
// or steps and targets of a removed quest would still be found.
TEST(QuestManagerVEXCacheLogic, RemovesATemplateWithAllThatIsInIt) {
    const auto quest = std::make_shared<QuestTemplate>();
    quest->steps = {std::make_shared<StepTemplate>()};
    quest->steps[0]->targets = {std::make_shared<TargetTemplate>()};
    QuestManagerVEXCacheLogic cache;
    cache.PutQuestTemplate(quest);
    EXPECT_EQ(cache.GetTargetTemplateList().size(), 1);
    cache.RemoveQuestTemplate(*quest);
    EXPECT_THAT(cache.GetQuestTemplateList(), IsEmpty());
    EXPECT_THAT(cache.GetStepTemplateList(), IsEmpty());
    EXPECT_THAT(cache.GetTargetTemplateList(), IsEmpty());
}

// A quest that offers no deck gives 0, so 0 can't be the id of a starter pack.
TEST(QuestVocabulary, KnowsTheDecksThatQuestsOffer) {
    EXPECT_EQ(GetStarterPackIdByQuestTemplateId(101), 1);
    EXPECT_EQ(GetStarterPackIdByQuestTemplateId(189), 7);
    EXPECT_EQ(GetStarterPackIdByQuestTemplateId(52), 0);
}

}  // namespace
}  // namespace driftpeak::project

/*
 * Follows rewards from a bundle's definition to what the player owns, what the popups show and
 * which actions the quests hear of. The catalogue built here ties each bundle to a quest, a map
 * node, a shop entry or a gift. The tests then ask the bundle manager for one of these and look at
 * the counts, events and popups of the shared economy. Quests are played by a receiver that grants
 * the next reward while the first is still being given, so the manager is entered again from
 * within its own call.
 */
#include "driftpeak/project/bundle/BundleManagerProject.hpp"

#include <gmock/gmock.h>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/resource/LocalizerManager.hpp"
#include "driftpeak/project/bundle/RewardPopupData.hpp"
#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "support/Campaign.hpp"

namespace driftpeak::project {
namespace {

using core::BundleTypes;
using core::CurrencyTypes;
using test::Bundle;
using test::Product;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr std::int32_t CARD = test::FIRST_CARD;
constexpr std::int32_t COINS = test::COINS;
constexpr std::int32_t STARTER_DECK = 775;  // the id of the shop's entry
constexpr std::int32_t ENERGY_PACK = 10;
constexpr std::int32_t DEAL = 11;
constexpr std::int32_t LAST_NODE = 99;

// Fifteen cards of five kinds, three of each: i / 3 is 0 for the first three and 4 for the last
// three.
std::vector<std::shared_ptr<core::ProductTemplate>> StarterDeck() {
    std::vector<std::shared_ptr<core::ProductTemplate>> cards;
    for (std::int32_t i = 0; i < 15; ++i) cards.push_back(Product(CARD + i / 3, 1));
    return cards;
}

test::EconomyData MakeData() {
    // These member pointers name the field by which a bundle is found. The number after them in
    // each entry is the value of that field.
    constexpr auto QUEST = &BundleQuestTemplate::questTemplateId;
    constexpr auto NODE = &BundleWorldMapTemplate::storyNodeTemplateId;
    constexpr auto SHOP = &BundleShopItemTemplate::shopItemId;
    test::EconomyData data;
    // Some entries are there for their edge cases. Bundles 1 and 9 both belong to quest 1, and the
    // first must win, so 9999 coins must never turn up. Bundle 3 gives the same currency twice, 5
    // + 7 = 12. Node 5 has a reward of its own for the first time and another for each repetition.
    data.bundles = {
        Bundle(1, BundleTypes::QUEST_REWARD, QUEST, 1, {Product(CurrencyTypes::INGAME, 100)}),
        Bundle(2, BundleTypes::QUEST_REWARD, QUEST, 2,
               {Product(CurrencyTypes::INGAME, 1000), Product(CARD, 2)}),
        Bundle(3, BundleTypes::QUEST_REWARD, QUEST, 3,
               {Product(CurrencyTypes::INGAME, 5), Product(CurrencyTypes::INGAME, 7)}),
        Bundle(9, BundleTypes::QUEST_REWARD, QUEST, 1, {Product(CurrencyTypes::INGAME, 9999)}),
        Bundle(20, BundleTypes::NODE_REWARD, NODE, 5,
               {Product(CARD, 1), Product(CurrencyTypes::INGAME, 50), Product(test::ENERGY_BOOST, 2)}),
        Bundle(21, BundleTypes::NODE_COMPLETION, NODE, 5, {Product(CurrencyTypes::INGAME, 10)}),
        Bundle(1801, BundleTypes::NODE_REWARD, NODE, LAST_NODE, StarterDeck()),
        Bundle(30, BundleTypes::SHOP_BUNDLE, SHOP, STARTER_DECK, StarterDeck()),
        Bundle(31, BundleTypes::SHOP_BUNDLE, SHOP, ENERGY_PACK, {Product(test::ENERGY_BOOST, 3)}),
        Bundle(32, BundleTypes::SHOP_BUNDLE, SHOP, DEAL, {Product(CARD, 3), Product(test::POWER_UP, 2)}),
        Bundle(40, BundleTypes::GIFTING, &BundleGiftTemplate::giftTemplateId, 1,
               {Product(CurrencyTypes::INGAME, 1), Product(CARD, 1)}),
    };
    return data;
}

class BundleManagerProjectTest : public testing::Test {
protected:
    // A quest that is completed when so many actions of a kind were counted. Its reward is then given.
    struct OpenQuest {
        ActionTypes action;
        std::int32_t value;
        std::int32_t questTemplateId;
    };
    // Replaces the open quests and the receiver. An empty list is useful too, as the actions are
    // recorded in any case.
    void Open(std::vector<OpenQuest> quests) {
        mQuests = std::move(quests);
        LocalQuestActionListener::SetReceiver([this](ActionTypes action, QuestTargetTypes, std::int32_t value,
                                                     bool) {
            mActions.emplace_back(action, value);
            // One report completes at most one quest, the first in the list that fits. Others of
            // the same kind wait for a later report. The value needs only to reach the quest's, so
            // 100 coins also complete a quest for 50.
            const auto quest = std::ranges::find_if(
                mQuests, [&](const OpenQuest& open) { return open.action == action && open.value <= value; });
            if (quest == mQuests.end()) return QuestList();
            // The id is copied because erasing the quest ends the iterator's validity. The quest
            // must be gone before its reward is given: the reward reports actions to this same
            // receiver, which would otherwise complete the quest again.
            const std::int32_t completed = quest->questTemplateId;
            mQuests.erase(quest);
            mEconomy.bundles->CreateQuestBundle(completed);
            return QuestList();
        });
    }
    // Counts reports and not their values, so three cards reported together count as one.
    int CountActions(ActionTypes action) const {
        return static_cast<int>(std::ranges::count(mActions, action, &Action::first));
    }

    using Action = std::pair<ActionTypes, std::int32_t>;
    test::Economy mEconomy{MakeData()};
    std::vector<OpenQuest> mQuests;
    std::vector<Action> mActions;
};

// A reward completes quests whose rewards complete others. Nothing may be lost or given twice on the way.
TEST_F(BundleManagerProjectTest, GrantsNestedRewardsToTheLastCoin) {
    struct Case {
        const char* name;
        std::vector<OpenQuest> quests;
        std::int32_t coins;
        std::int32_t cards;
    };
    // Node 5 itself gives 50 coins and one card. In "one after the other" these 50 complete quest
    // 1 for 100, those complete quest 2 for 1000 and two cards, and those quest 3 for 12, which
    // makes 1162 coins and three cards. In "all at once" quest 1 is open twice, so another 100
    // come on top.
    const Case cases[] = {
        {"no quest", {}, 50, 1},
        {"for coins earned", {{ActionTypes::EARN_VEX_COINS, 50, 1}}, 150, 1},
        {"for coins owned", {{ActionTypes::HAVE_CURRENCY, 50, 2}}, 1050, 3},
        {"for a card earned", {{ActionTypes::EARN_CARD, 1, 2}}, 1050, 3},
        {"one after the other",
         {{ActionTypes::EARN_VEX_COINS, 50, 1},
          {ActionTypes::EARN_VEX_COINS, 100, 2},
          {ActionTypes::EARN_VEX_COINS, 1000, 3}},
         50 + 100 + 1000 + 12,
         3},
        {"all at once",
         {{ActionTypes::EARN_VEX_COINS, 1, 1},
          {ActionTypes::HAVE_CURRENCY, 1, 2},
          {ActionTypes::OWN_CARD, 1, 3},
          {ActionTypes::EARN_CARD, 1, 1}},
         50 + 100 + 1000 + 12 + 100,
         3},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        // All cases share one economy, which keeps what the earlier ones gave. Only the
        // differences can be compared.
        const std::int32_t coins = mEconomy.Count(COINS);
        const std::int32_t cards = mEconomy.Count(CARD);
        const std::int32_t energy = mEconomy.CountEnergy();
        Open(test.quests);
        mEconomy.bundles->CreateNodeCompleteBundle(5, true);
        EXPECT_EQ(mEconomy.Count(COINS) - coins, test.coins);
        EXPECT_EQ(mEconomy.Count(CARD) - cards, test.cards);
        // Two energy boosts of 5 each.
        EXPECT_EQ(mEconomy.CountEnergy() - energy, 10);
        EXPECT_THAT(mQuests, IsEmpty());
    }
}

TEST_F(BundleManagerProjectTest, TellsWhatANodeGaveAlsoWhenThatIsNothing) {
    std::vector<std::size_t> products;
    mEconomy.bundles->AddEventListener(core::BundleEvent::BUNDLE_CONSUMED, [&](core::BundleEvent& event) {
        products.push_back(event.productsData.size());
    });
    mEconomy.bundles->CreateNodeCompleteBundle(5, true);
    mEconomy.bundles->CreateNodeCompleteBundle(5, false);
    mEconomy.bundles->CreateNodeCompleteBundle(6, true);
    mEconomy.bundles->CreateQuestBundle(77);  // this quest has no reward
    // The first time node 5 gives three products, afterwards the one of bundle 21. Node 6 has no
    // bundle and still reports an empty list, so that whoever waits for the event can go on. The
    // quest without a reward reports nothing.
    EXPECT_THAT(products, ElementsAre(3, 1, 0));
    EXPECT_EQ(mEconomy.Count(COINS), 60);
}

TEST_F(BundleManagerProjectTest, ShowsRewardsOneAfterTheOther) {
    int closed = 0;
    mEconomy.bundles->AddEventListener(BundleManagerEvent::REWARD_POPUP_CLOSED, [&] { ++closed; });
    mEconomy.bundles->CreateShopBundle(ENERGY_PACK);
    // Bought energy is added without a popup: three boosts of 5 make 15.
    EXPECT_FALSE(mEconomy.screens.IsPopupDisplayed());
    EXPECT_EQ(mEconomy.CountEnergy(), 15);

    mEconomy.bundles->CreateShopBundle(DEAL);
    const auto popup = mEconomy.screens.Find<RewardPopupData>();
    ASSERT_TRUE(popup);
    EXPECT_EQ(popup->bundleTemplate->id, 32);
    EXPECT_EQ(popup->productList.size(), 2);
    // Answering the popup closes it, and only then is the closing reported.
    mEconomy.screens.Answer<RewardPopupData>();
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(mEconomy.Count(test::POWER_UP), 2);

    mEconomy.bundles->ConsumeBundleByBundleTemplate(mEconomy.bundles->GetBundleTemplate(40));
    EXPECT_FALSE(mEconomy.screens.IsPopupDisplayed());
    EXPECT_EQ(mEconomy.Count(COINS), 1);
    // The three cards are those of the deal before. The card in bundle 40 isn't added.
    EXPECT_EQ(mEconomy.Count(CARD), 3);  // only the currencies of this bundle are given
}

TEST(NodeReward, TellsHowTheStoryGoesOnWhenTheNodeIsFirstCompleted) {
    test::Campaign campaign(MakeData());
    campaign.AddChapter(std::vector(5, NodeTypes::DUEL));
    const auto localizer = platform::Make<core::LocalizerManager>();
    common::ManagerA::SetManager(core::LocalizerManager::DEFINITION, localizer);
    // The key ends in the number of the node, 5, and the section belongs to the first map.
    localizer->AddSection(
        core::LocalizationSection::Pack("map_001", "en", {{"STORY_5", "They fell asleep."}}));
    for (const bool isFirstTime : {true, false}) {
        campaign.economy.bundles->CreateNodeCompleteBundle(5, isFirstTime);
        EXPECT_EQ(campaign.economy.screens.Find<RewardPopupData>()->contentText,
                  isFirstTime ? "They fell asleep." : "");
        // Each popup has to be answered, or the next round would find the old one.
        campaign.economy.screens.Answer<RewardPopupData>();
    }
}

TEST_F(BundleManagerProjectTest, ReportsBoughtAndEarnedCards) {
    // No quest is open. This only installs the receiver that records the actions.
    Open({});
    mEconomy.bundles->CreateShopBundle(DEAL);
    EXPECT_EQ(CountActions(ActionTypes::BUY_CARD), 1);
    // The deal's three copies are reported once, as bought and also as earned. Cards from a node
    // are only earned, so the next step raises just this count.
    EXPECT_EQ(CountActions(ActionTypes::EARN_CARD), 1);
    mEconomy.bundles->CreateNodeCompleteBundle(5, true);
    EXPECT_EQ(CountActions(ActionTypes::BUY_CARD), 1);
    EXPECT_EQ(CountActions(ActionTypes::EARN_CARD), 2);
}

TEST_F(BundleManagerProjectTest, PassesOverEmptyPlacesInTheServersLists) {
    auto& manager = *mEconomy.bundles;
    core::BundleList received;
    manager.AddEventListener(core::BundleEvent::BUNDLE_RECEIVED,
                             [&](core::BundleEvent& event) { received = event.bundleList; });
    const auto bundle = std::make_shared<core::Bundle>();
    core::GetUnconsumedBundleResponse all;
    // A list of nothing but null must be survived as well as one that mixes null with a real
    // bundle.
    all.bundles = {nullptr};
    manager.OnGetUnconsumedBundleResponse(all);
    core::GetUnconsumedBundleByTypeResponse ofType;
    ofType.bundles = {nullptr, bundle};
    manager.OnGetUnconsumedBundleByTypeResponse(ofType);
    EXPECT_THAT(received, ElementsAre(bundle));

    core::ConsumeBundleResponse consumed;
    consumed.productsData = {nullptr};
    manager.OnConsumeBundleResponse(consumed);
    core::RaiseBundleConsumedNotification notification;
    notification.productsData = {nullptr};
    manager.OnRaiseBundleConsumedNotification(notification);
    // Products that are all null leave nothing to show, so no popup may open.
    EXPECT_FALSE(mEconomy.screens.IsPopupDisplayed());
}

TEST_F(BundleManagerProjectTest, BuildsStarterDecks) {
    auto& inventory = mEconomy.inventory.Manager();
    bool isSaved = false;
    // The save is completed later, while the runtime is running, so the test has to wait for it
    // below.
    VEXMData::Store().AddEventListener(VEXMDataEvent::SAVE_COMPLETE, [&] { isSaved = true; });
    mEconomy.bundles->CreateShopBundle(STARTER_DECK);
    const auto bought = inventory.GetCompleteDeckList().at(0);
    EXPECT_EQ(bought->deckName, "shop_starterdeck_01_name");
    EXPECT_EQ(inventory.CacheLogic().GetItemListByContainerId(bought->id)->size(), 15);
    // The fifteen cards lie in the deck's container and aren't counted among the loose ones.
    EXPECT_EQ(mEconomy.Count(CARD), 0);
    EXPECT_FALSE(mEconomy.screens.IsPopupDisplayed());
    EXPECT_TRUE(mEconomy.inventory.runtime.RunUntil([&] { return isSaved; }));

    // However many decks are marked, only the new one is afterwards.
    mEconomy.bundles->CreateShopBundle(STARTER_DECK);
    // Marks every deck by hand, a state that the reward has to tidy up: it must clear all the old
    // marks and not just one.
    for (const auto& deck : inventory.GetCompleteDeckList()) deck->isDefaultDeck = true;
    mEconomy.bundles->CreateNodeCompleteBundle(LAST_NODE, true);
    EXPECT_EQ(std::ranges::count(inventory.GetCompleteDeckList(), true, &Deck::isDefaultDeck), 1);
    EXPECT_FALSE(inventory.GetDeckById(bought->id)->isDefaultDeck);
    EXPECT_TRUE(inventory.PlayerHasValidDefaultDeck());
    // A starter deck from a node has its own popup, which takes the place of the usual one for
    // rewards.
    EXPECT_TRUE(mEconomy.screens.Find<Series2StarterDeckPopupData>());
    EXPECT_FALSE(mEconomy.screens.Find<RewardPopupData>());
}

}  // namespace
}  // namespace driftpeak::project

/*
 * Plays through a small campaign and checks what completing, unlocking and loading do to the save,
 * the rewards and the quests. The fixture writes events, rewards and reported actions into one
 * trace, so a test can compare their order as well as their presence. State is read back through
 * the manager's cache, which AddChapter fills and ClearCache empties. Server answers are sent
 * through the registry's channel, the way the game would receive them.
 */
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"

#include <gmock/gmock.h>

#include "driftpeak/project/questvex/LocalQuestActionListener.hpp"
#include "driftpeak/project/relation/RelationManagerProject.hpp"
#include "support/Campaign.hpp"

namespace driftpeak::project {
namespace {

using core::BundleTypes;
using core::CurrencyTypes;
using test::Campaign;
using testing::ElementsAre;
using testing::IsEmpty;
using Event = WorldmapManagerEvent;
using enum NodeTypes;

// Every node pays 100 coins the first time, and 10 later.
test::EconomyData MakeRewards() {
    test::EconomyData data;
    for (std::int32_t node = 1; node <= 5; ++node) {
        // Both bundles of a node point to the same node template, and only their type tells the
        // first reward from the later one. The added 100 keeps the bundle ids apart.
        data.bundles.push_back(test::Bundle(node, BundleTypes::NODE_REWARD,
                                            &BundleWorldMapTemplate::storyNodeTemplateId, node,
                                            {test::Product(CurrencyTypes::INGAME, 100)}));
        data.bundles.push_back(test::Bundle(node + 100, BundleTypes::NODE_COMPLETION,
                                            &BundleWorldMapTemplate::storyNodeTemplateId, node,
                                            {test::Product(CurrencyTypes::INGAME, 10)}));
    }
    return data;
}

// Joins the campaign with the trace. mMapIds keeps the map ids of the latest event, and is
// overwritten by the next one.
class WorldmapManagerVEXTest : public testing::Test {
protected:
    WorldmapManagerVEXTest() {
        for (const auto type : {Event::WORLDNODE_COMPLETED_RESPONSE, Event::COMPETE_STORYNODE_RESPONSE,
                                Event::UNLOCK_WORLDNODE_RESPONSE})
            mCampaign.worldmap->AddEventListener(type, [this](Event& event) {
                // Keeps what follows the last colon of the event's name. Without a colon, rfind
                // gives npos, and adding 1 wraps to 0, so the whole name is kept.
                mTrace.emplace_back(event.Type().Text().substr(event.Type().Text().rfind(':') + 1));
                mMapIds = event.mapIdList;
            });
        mCampaign.economy.bundles->AddEventListener(core::BundleEvent::BUNDLE_CONSUMED,
                                                    [this] { mTrace.emplace_back("reward"); });
        // Takes the place of the quests, and writes down the reported actions.
        LocalQuestActionListener::SetReceiver(
            [this](ActionTypes action, QuestTargetTypes, std::int32_t value, bool) {
                // Leaves out the actions about what the player owns or earns, so that the trace
                // doesn't change with the rewards.
                if (action != ActionTypes::OWN_CARD && action != ActionTypes::EARN_VEX_COINS &&
                    action != ActionTypes::HAVE_CURRENCY)
                    mTrace.push_back(std::string(common::GetById(action)->enumName) + " " +
                                     std::to_string(value));
                return QuestList();
            });
    }

    // Clears the trace first, so that it holds just what this try causes. A starId of 0 means that
    // no star is earned; any other id is sent as fully completed.
    void Complete(std::int32_t nodeId, EDuelResult result = EDuelResult::LOSE_RESULT,
                  std::int32_t starId = 0) {
        mTrace.clear();
        mCampaign.worldmap->CompleteStoryNode(
            nodeId, Campaign::STORY_MAP_ID, result, starId,
            starId ? StarCompletionTypes::FULLY_COMPLETED : StarCompletionTypes::NOT_COMPLETED);
    }
    WorldmapCacheLogic& Cache() { return mCampaign.worldmap->CacheLogic(); }

    Campaign mCampaign{MakeRewards()};
    std::vector<std::string> mTrace;
    std::vector<std::int32_t> mMapIds;
};

TEST_F(WorldmapManagerVEXTest, CompletesAndPaysByTheKindOfNode) {
    // One kind of node with one result. The reports are expected on both tries.
    struct Case {
        NodeTypes type;
        EDuelResult result;
        bool isCompleted;
        std::vector<std::int32_t> coins;  // the coins that this try brings, and those that another one would
        std::vector<std::string> reports;
    };
    using enum EDuelResult;
    // A duel needs a win or a skip, while the treasure and the end are completed even with a loss.
    // These two also pay 100 again on the second try, where the others pay 10. A failed try pays
    // nothing but is still reported as NODE_COMPLETED.
    const Case cases[] = {
        {DUEL, WIN_RESULT, true, {100, 10}, {"DUEL 1", "NODE_COMPLETED 1"}},
        {DUEL, SKIP_RESULT, true, {100, 10}, {"DUEL 1", "NODE_COMPLETED 1"}},
        {DUEL, LOSE_RESULT, false, {0, 0}, {"NODE_COMPLETED 1"}},
        {BOSS, FORFEIT_RESULT, false, {0, 0}, {"NODE_COMPLETED 1"}},
        {TRAVEL, WIN_RESULT, true, {100, 10}, {"WIN_AMBUSH 1", "NODE_COMPLETED 1"}},
        {TUTORIAL, WIN_RESULT, true, {100, 10}, {"TUTORIAL 1", "NODE_COMPLETED 1"}},
        {TREASURE, LOSE_RESULT, true, {100, 100}, {"COLLECT_TREASURE 1", "NODE_COMPLETED 1"}},
        {END, LOSE_RESULT, true, {100, 100}, {"NODE_COMPLETED 1"}},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(common::GetById(test.type)->enumName);
        // Each case uses the same ids again, so the chapter before it must go.
        Cache().ClearCache();
        // The second duel is never played. It keeps the world node open, so no event about that
        // gets into the trace.
        mCampaign.AddChapter({test.type, DUEL});
        for (const std::int32_t coins : test.coins) {
            const std::int32_t before = mCampaign.economy.Count(test::COINS);
            Complete(101, test.result);
            EXPECT_EQ(mCampaign.economy.Count(test::COINS) - before, coins);
            EXPECT_EQ(Cache().GetStoryNodeById(101)->completed, test.isCompleted);
            // Whether a reward comes depends on the case and is already checked by the coins, so
            // only the reported actions are compared.
            std::erase_if(mTrace, [](const std::string& line) {
                return line == "reward" || line == "COMPETE_STORYNODE_RESPONSE";
            });
            EXPECT_EQ(mTrace, test.reports);
        }
    }
}

TEST_F(WorldmapManagerVEXTest, CompletesTheWorldNodeWithTheLastNodeThatCounts) {
    // The nodes get the ids 101 to 104. The first two are never completed, and yet the world node
    // is completed with the duel, so they don't count for it.
    mCampaign.AddChapter({START, TRAVEL, TREASURE, DUEL});
    EXPECT_TRUE(mCampaign.worldmap->IsNewStoryMap(Campaign::STORY_MAP_ID));
    Complete(103);
    EXPECT_FALSE(mCampaign.worldmap->IsNewStoryMap(Campaign::STORY_MAP_ID));
    EXPECT_FALSE(Cache().GetWorldNodeByStoryMapTemplateId(2)->completed);
    EXPECT_TRUE(Cache().HudStoryNeedToOpen());

    Complete(104, EDuelResult::WIN_RESULT, 204);
    EXPECT_TRUE(Cache().GetWorldNodeByStoryMapTemplateId(2)->completed);
    // The order matters: the reward and the world node come before the response for the story
    // node, and the quests hear of it last, with the stars first.
    EXPECT_THAT(mTrace, ElementsAre("reward", "WORLDNODE_COMPLETED_RESPONSE", "COMPETE_STORYNODE_RESPONSE",
                                    "HAVE_STARS 1", "DUEL 1", "NODE_COMPLETED 4"));
    // The save's map holds the completed node in the place of its former record.
    EXPECT_EQ(Cache().GetStoryMapById(Campaign::STORY_MAP_ID)->storyNodes[3], Cache().GetStoryNodeById(104));
    EXPECT_EQ(Cache().GetPlayerNumberStarCompleted(), 1);
    EXPECT_EQ(Cache().GetPlayerWorldMap()->totalStarCompleted, 1);
    EXPECT_EQ(Cache().GetWorldNodeByStoryMapTemplateId(2)->fullyCompletedTotal, 1);

    // A star is earned only once. A star of another node isn't earned at all.
    Complete(104, EDuelResult::WIN_RESULT, 204);
    // Star 203 belongs to node 103, so the count stays at 1.
    Complete(104, EDuelResult::WIN_RESULT, 203);
    EXPECT_EQ(Cache().GetPlayerNumberStarCompleted(), 1);
    EXPECT_FALSE(Cache().HudStoryNeedToOpen());
}

TEST_F(WorldmapManagerVEXTest, UnlocksWorldNodesOnce) {
    mCampaign.AddChapter({DUEL});
    const auto node = Cache().GetWorldNodeByXmlNodeName(Campaign::WORLD_MAP_ID, 1);
    // The record is shared with the cache, so the lock set here is the one that the manager sees
    // and later removes.
    node->locked = true;
    EXPECT_TRUE(Cache().GetWorldNodeLockByTemplateId(1));
    // An unknown id and a double one. Only node 1 is unlocked, and it is listed once.
    mCampaign.worldmap->UnlockWorldNode({7, 1, 1});
    EXPECT_FALSE(node->locked);
    EXPECT_THAT(mMapIds, ElementsAre(1));
    mTrace.clear();
    // The node is open already, so not even an event is sent.
    mCampaign.worldmap->UnlockWorldNode({1});
    EXPECT_THAT(mTrace, IsEmpty());
}

TEST_F(WorldmapManagerVEXTest, FindsThePlaceOnTheMapsInTheSave) {
    const auto place = std::make_shared<MapProgression>();
    place->worldMapNodeId = 3;
    mCampaign.worldmap->SaveTravelProgression(place);
    // Empties the cache, so that the place can only come from the save. The comparison is of
    // pointers: the save returns the very record that it was given.
    Cache().ClearCache();
    mCampaign.worldmap->GetMapProgression();
    EXPECT_EQ(Cache().GetMapProgression(), place);
}

TEST_F(WorldmapManagerVEXTest, RemembersWhenAFriendWasFought) {
    const auto relations = platform::Make<RelationManagerProject>();
    common::ManagerA::SetManager(RelationManagerProject::DEFINITION, relations);
    relations->Init();
    const auto relation = std::make_shared<Relation>();
    relation->id = 7;
    GetRelationsProjectResponse known;
    known.relations = {relation};
    relations->OnGetRelationsProjectResponse(known);
    // Only relation 7 is known. The answer for 8 must neither fail nor write its 8000 over the
    // 7000 of the other.
    for (const std::int32_t id : {7, 8}) {
        CompleteDuelFriendResponse response;
        response.relationId = id;
        response.lastDuelDate = platform::Date{1000.0 * id};
        mCampaign.economy.inventory.registry.channel->Answer(std::move(response));
    }
    EXPECT_EQ(relation->lastDuelDate->time, 7000);
}

TEST_F(WorldmapManagerVEXTest, CopesWithWhatIsNotThere) {
    // There is no chapter yet, so none of these calls finds its map or node. They return without
    // an event, a reward or a report.
    Complete(101, EDuelResult::WIN_RESULT);
    mCampaign.worldmap->UnlockWorldNode({1});
    mCampaign.worldmap->GetStoryMap(5);
    mCampaign.worldmap->GetWorldMap(1);
    EXPECT_THAT(mTrace, IsEmpty());
    EXPECT_FALSE(Cache().GetUnlockByLinkedNodeTemplateId(1));
    EXPECT_TRUE(mCampaign.worldmap->IsNewStoryMap(5));

    // The player has the world map, but not the story map.
    mCampaign.AddChapter({DUEL});
    // Map 5 isn't in the save. The node is completed all the same, but its world node stays open,
    // although this is the chapter's only duel.
    mCampaign.worldmap->CompleteStoryNode(101, 5, EDuelResult::WIN_RESULT);
    EXPECT_TRUE(Cache().GetStoryNodeById(101)->completed);
    EXPECT_FALSE(Cache().GetWorldNodeByStoryMapTemplateId(2)->completed);

    // Lists from the server may have empty entries.
    const auto node = platform::CloneRecord(*Cache().GetStoryNodeById(101));
    // Each holds for an empty list too, so without a star here the last check would prove nothing.
    ASSERT_THAT(node->storyStars, testing::Not(IsEmpty()));
    node->storyStars.insert(node->storyStars.begin(), nullptr);
    CompleteStoryNodeResponse response;
    response.completedNode = node;
    mCampaign.economy.inventory.registry.channel->Answer(std::move(response));
    EXPECT_THAT(Cache().GetStoryNodeById(101)->storyStars, testing::Each(testing::NotNull()));
}

}  // namespace
}  // namespace driftpeak::project

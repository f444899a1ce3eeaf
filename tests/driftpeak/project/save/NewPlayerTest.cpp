// The save of a new player of the game, as it is built: from the first start to the second.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "driftpeak/project/save/VEXMProgressData.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "support/Folders.hpp"
#include "support/OfflineEngine.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::project {
namespace {

using common::ManagerA;

// Runs an offline engine over the game's own content, with a runtime whose folders last as long as
// one test. Start() and Stop() can be called in turn, so that a second Start() finds what the
// first run has saved.
class NewPlayerTest : public testing::Test {
protected:
    NewPlayerTest() {
        // Links every entry into the runtime's application folder, so the content is found there
        // without being copied.
        for (const auto& entry : std::filesystem::directory_iterator(test::ApplicationFolder()))
            std::filesystem::create_directory_symlink(entry.path(),
                                                      mRuntime.ApplicationFolder() / entry.path().filename());
    }
    ~NewPlayerTest() override { Stop(); }

    // Init() doesn't report success by returning: the event does, so the loop runs until it has
    // come. The save is loaded only after that. A failed ASSERT_TRUE leaves Start(), not the test
    // that called it.
    void Start() {
        bool isStarted = false;
        mEngine = platform::Make<test::OfflineEngine>();
        mEngine->AddEventListener(common::EngineEvent::INITIALIZATION_SUCCESS, [&] { isStarted = true; });
        mEngine->Init(common::ZephyrVarData());
        ASSERT_TRUE(mRuntime.RunUntil([&] { return isStarted; }));
        VEXMData::Store().Load();
    }
    // May be called twice: the pointer is empty after the first call, so the destructor does
    // nothing more after a Stop() in the test.
    void Stop() {
        if (mEngine) mEngine->Dispose();
        mEngine.reset();
    }

    test::TestRuntime mRuntime;
    std::shared_ptr<test::OfflineEngine> mEngine;
};

TEST_F(NewPlayerTest, PlaysOnWithTheGamesContent) {
    Start();
    const VEXMJSONSave& save = VEXMData::CurrentSave();
    const auto& items = ManagerA::Require<InventoryManagerGame>();
    EXPECT_EQ(InventoryManagerGame::GetCardCount(items.GetCompleteCardList()), 15);
    EXPECT_EQ(save.energyAvatar->energy, 200);
    EXPECT_EQ(save.league->leagueTemplateId, 1);
    EXPECT_FALSE(save.quests.empty());
    ASSERT_EQ(save.worldMapArray.size(), 1u);
    const auto& worldNodes = save.worldMapArray[0]->worldNodes;
    ASSERT_FALSE(worldNodes.empty());
    // Counts the nodes whose `locked` is false: a new player can enter exactly one.
    EXPECT_EQ(std::ranges::count(worldNodes, false, &WorldNode::locked), 1);
    EXPECT_GT(worldNodes[0]->starTotal, 0);
    const std::size_t storyMaps = save.storyMapArray.size();
    EXPECT_GT(storyMaps, 0u);
    const std::size_t quests = save.quests.size();
    VEXMData::Store().ValidateBackupCard();
    // The repeated call must not pile up cards: after both, the count has to be 30, up from 15.
    VEXMData::Store().ValidateBackupCard();
    EXPECT_EQ(InventoryManagerGame::GetCardCount(items.GetCompleteCardList()), 30);

    const std::int32_t storyMap = save.storyMapArray[0]->storyMapTemplateId;
    save.storyMapArray[0]->storyNodes[0]->completed = true;
    VEXMData::Save();
    // Read after saving, so that ids given out by the save itself are included.
    const std::int32_t nextId = save.currentIndex;
    Stop();  // ends the game before the next frame

    Start();
    // A reference, so the checks further down also see what is removed and restored through
    // CurrentSave().
    const VEXMJSONSave& loaded = VEXMData::CurrentSave();
    EXPECT_EQ(loaded.currentIndex, nextId) << "Nothing may be added to what is complete";
    EXPECT_EQ(loaded.storyMapArray.size(), storyMaps);
    EXPECT_EQ(loaded.quests.size(), quests);
    auto& campaign = ManagerA::Require<WorldmapManagerVEX>().CacheLogic();
    EXPECT_TRUE(campaign.GetStoryMapByTemplateId(storyMap)->storyNodes[0]->completed);
    EXPECT_EQ(campaign.GetMapProgression()->worldMapId, loaded.worldMapArray[0]->id);
    EXPECT_EQ(VEXMProgressData::FromJSONSave(loaded).CardsOwned, 30);

    // A newer version brings a quest, a map, and on a known map a node and a star that this save doesn't
    // have.
    VEXMData::CurrentSave().quests.pop_back();
    VEXMData::CurrentSave().storyMapArray.pop_back();
    auto& knownNodes = VEXMData::CurrentSave().storyMapArray[0]->storyNodes;
    knownNodes[0]->completed = true;
    // Copies the node before it is taken out, to compare its template, id and stars with the node
    // that replaces it.
    const StoryNode removed = *knownNodes.back();
    knownNodes.pop_back();
    const auto duel =
        *std::ranges::find_if(knownNodes, [](const auto& node) { return !node->storyStars.empty(); });
    // The search came after the last node was removed, so this is another node, one that stays in
    // the save and lacks just a star.
    const std::size_t stars = duel->storyStars.size();
    duel->storyStars.pop_back();
    VEXMDefaultDataUtil::ValidateJSONSave();
    EXPECT_EQ(loaded.storyMapArray.size(), storyMaps);
    EXPECT_EQ(knownNodes.back()->storyNodeTemplateId, removed.storyNodeTemplateId);
    // The template is the same but the id is not: the node was made anew. The completed first node
    // must keep its state all the same.
    EXPECT_NE(knownNodes.back()->id, removed.id);
    EXPECT_EQ(knownNodes.back()->storyStars.size(), removed.storyStars.size());
    EXPECT_TRUE(knownNodes[0]->completed);
    EXPECT_EQ(duel->storyStars.size(), stars);
    EXPECT_EQ(loaded.quests.size(), quests);
    // Ids count down, so the objects just added leave the next id below the earlier one.
    EXPECT_LT(loaded.currentIndex, nextId);

    // A save from elsewhere may lack the player's place, or all of the maps.
    const std::size_t nodes = loaded.worldMapArray[0]->worldNodes.size();
    // With the maps and the progression gone, validation has to build both, and the new
    // progression must point to the id of the new map.
    VEXMData::CurrentSave().worldMapArray.clear();
    VEXMData::CurrentSave().mapProgression.reset();
    VEXMDefaultDataUtil::ValidateJSONSave();
    ASSERT_EQ(loaded.worldMapArray.size(), 1u);
    EXPECT_EQ(loaded.worldMapArray[0]->worldNodes.size(), nodes);
    EXPECT_GT(loaded.worldMapArray[0]->worldNodes[0]->starTotal, 0);
    EXPECT_EQ(loaded.mapProgression->worldMapId, loaded.worldMapArray[0]->id);
}

}  // namespace
}  // namespace driftpeak::project

/*
 * Plays the map from taps on the stage to the screen or popup they lead to. One table, CHAPTER,
 * feeds both the campaign's records and the scene file, so a node has the same number in either. A
 * test marks nodes as completed, opens the map with the marker on a node, taps, and then looks at
 * the saved place, the energy and what has opened. Duels are not played: a recorder opens in their
 * place and keeps the data handed over. Time moves only when a test steps the screen or waits, so
 * a walk can be caught halfway.
 */
#include "driftpeak/module/map/MapModule.hpp"

#include <gmock/gmock.h>

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/module/map/pointer/StoryMapPointer.hpp"
#include "driftpeak/module/map/popup/DeckSelectorPopup.hpp"
#include "driftpeak/module/map/popup/DuelPopups.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/popup/EnergyPopupData.hpp"
#include "mobile/module/Screens.hpp"
#include "support/Campaign.hpp"
#include "support/FakeArena.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/Folders.hpp"
#include "support/Screen.hpp"

namespace driftpeak::screen::map {
namespace {

using project::EGlintModuleDefinition;
using project::IScreens;
using project::MapProgression;
using testing::ElementsAre;

// A screen that opens in place of a duel, and keeps what the duel is made from.
class DuelRecorder : public mobile::GlintModule {
public:
    DuelRecorder() : GlintModule("") {}
    // The pointer form of any_cast gives null for other data, so a screen opened without a duel
    // leaves the last one as it was.
    void SetData(const project::ModuleData& data) override {
        if (const auto* const given = std::any_cast<DuelData>(&data)) duel = *given;
    }
    void CreateContent() override {}

    // Modules are created through the table, so a test has no instance to ask; hence the static
    // member. It outlives the screen and the test, so check that the card game is open before
    // reading it.
    static inline std::optional<DuelData> duel;
};

// The bars over the map, which lead away.
class BarsWithBack : public mobile::GlintModule {
public:
    BarsWithBack() : GlintModule("", project::EElementLayerList::HUD) {}
    // Gives the Back key an effect that can be seen: unless something holds the player, it leads
    // to LOGIN.
    void Back() override { IScreens::Current().LeaveFor(EGlintModuleDefinition::LOGIN); }
    void CreateContent() override {}
};

// A node as the scene file needs it. The links are the numbers of the nodes one can walk to from
// here, counted from 1, and a way back has to be listed at the other node. The properties are
// pasted into the file as they are.
struct TestNode {
    NodeTypes type;
    std::string className;
    std::string links;
    std::string properties = {};
};

// A chapter in one row, each node 150 points from the one before.
const std::vector<TestNode> CHAPTER = {
    {NodeTypes::START, "StartNode", "2"},
    {NodeTypes::DUEL, "DuelNode", "1,3", R"(
        <property name="nodelocked" value="3"/><property name="energycost" value="5"/>
        <property name="Rules" value="0,4,6,12"/><property name="deckid" value="10,11"/>
        <property name="characterid" value="7"/>)"},
    {NodeTypes::TRAVEL, "TravelNode", "2,4,5"},
    {NodeTypes::TREASURE, "TreasureNode", "3", R"(<property name="energycost" value="2"/>)"},
    {NodeTypes::TELEPORT, "TeleportNode", "6,3"},
    {NodeTypes::TELEPORT, "TeleportNode", "5,7"},
    {NodeTypes::TRAVEL, "TravelNode", "6,8", R"(<property name="ambush" value="1"/>)"},
    {NodeTypes::END, "EndNode", "7", R"(<property name="worldId" value="0"/>)"},
    {NodeTypes::DUEL, "DuelFriendNode", "8", R"(<property name="characterid" value="7"/>)"},
};

class MapModuleTest : public testing::Test {
protected:
    MapModuleTest() {
        // The content is the game's own pictures, and a chapter made for the test.
        const std::filesystem::path content = test::ApplicationFolder();
        // The world folder is a real one, as the chapter is written into it. The pictures are
        // reached through links, so nothing is copied.
        std::filesystem::create_directories(runtime.ApplicationFolder() / "installed/asset/world");
        for (const char* const folder : {"asset", "installed/asset/misc"})
            std::filesystem::create_directory_symlink(content / folder, runtime.ApplicationFolder() / folder);
        // The records get their types from the same table as the scene, in the same order.
        std::vector<NodeTypes> types;
        for (const TestNode& node : CHAPTER) types.push_back(node.type);
        campaign.AddChapter(types);
        campaign.worldmap->CacheLogic().PutMapProgression(progression);
        progression->worldMapId = test::Campaign::WORLD_MAP_ID;
        progression->storyMapId = test::Campaign::STORY_MAP_ID;
        // Enough for one duel at 5 or a treasure at 2; tests that depend on the amount set or
        // compare it.
        campaign.economy.energy->CurrentEnergy()->energy = 10;
        WriteScene();
        // The update manager has no clock of its own here, so it is driven by the frames of the
        // loop.
        runtime.loop.AddFrameCallback([] { common::UpdateManager::GetInstance().Update(1); });
    }
    // The singleton outlives the fixture and must not carry this map's listeners into the next
    // test.
    ~MapModuleTest() override { common::UpdateManager::GetInstance().Dispose(); }

    void WriteScene() const {
        std::string scene = R"(<map library="l.xml"><layers>
            <layer name="Background"><o name="background" classname="chapter1"/></layer><layer name="Node">)";
        for (std::size_t i = 0; i < CHAPTER.size(); ++i) {
            const TestNode& node = CHAPTER[i];
            // Names start at 1 while the index starts at 0. In the file the nodes lie 100 apart:
            // node 1 at x 60, node 2 at 160 and node 9 at 860.
            scene +=
                "<o name=\"" + std::to_string(i + 1) + "\" classname=\"travelnode\" y=\"300\" x=\"" +
                std::to_string(60 + 100 * i) + "\"><property name=\"nodelink\" value=\"" + node.links +
                "\"/><property name=\"baseclassname\" value=\"com.ziruvurizor.driftpeak.module.map.node." +
                node.className + "\"/>" + node.properties + "</o>";
        }
        scene += R"(</layer><layer name="pointer"/></layers></map>)";
        runtime.WriteApplicationFile("installed/asset/world/map1_level1.xml", scene);
        runtime.WriteApplicationFile("installed/asset/world/l.xml", "<library/>");
    }

    void Complete(std::initializer_list<int> nodes) const {
        for (const int node : nodes) Record(node).completed = true;
    }
    // Records have the node's number plus 100 as their id, so node 2 is record 102. The reference
    // leads into the cache, so a change counts for the map at once.
    project::StoryNode& Record(int node) const {
        return *campaign.worldmap->CacheLogic().GetStoryNodeById(100 + node);
    }

    // Opens the map with the marker on a node.
    void Open(int node) {
        // Both ids are set each time, as an earlier walk may have ended on the world map. They
        // have to be in place before the module opens, since it starts from them.
        progression->storyMapId = test::Campaign::STORY_MAP_ID;
        progression->storyNodeId = 100 + node;
        IScreens::Current().ChangeModule(EGlintModuleDefinition::MAP);
        ASSERT_TRUE(runtime.RunUntil([this] { return screen.Shows("node 1"); }));
        screen.Step(200);
    }
    // Gives the marker time for two steps and an animation.
    void Tap(int node) {
        screen.TapOn("node " + std::to_string(node));
        screen.Step(1600);
    }
    // Waits for a button, as the popup's portrait is loaded first, and taps it.
    void TapOn(const std::string& name) {
        ASSERT_TRUE(runtime.RunUntil([&] { return screen.Shows(name); })) << name;
        screen.TapOn(name);
        screen.Step(1600);
    }
    // What the player has come to by now.
    enum class Encounter { NOTHING, CLOSED_WAY, DUEL, STARS, TREASURE, EMPTY_TREASURE, AMBUSH, END };
    // The order of the questions matters. The end of the chapter and an ambush are known from the
    // place and the screen, whatever popups are open. A treasure counts as found only if it was
    // closed before the tap, so the caller must read that first. A popup that fits no other case
    // is taken for the empty treasure.
    Encounter Met(bool wasTreasureOpen) const {
        using enum Encounter;
        if (progression->storyNodeId == MapProgression::ON_WORLD_MAP) return END;
        if (Screen() == EGlintModuleDefinition::CARD_GAME) return AMBUSH;
        if (Record(4).completed && !wasTreasureOpen) return TREASURE;
        const auto popups = IScreens::Current().OpenPopups();
        if (popups.empty()) return NOTHING;
        if (dynamic_cast<const DuelInfoPopupData*>(popups.back().data.get())) return DUEL;
        if (dynamic_cast<const DuelStarPopupData*>(popups.back().data.get())) return STARS;
        return screen.Shows("map_clear_a_path") ? CLOSED_WAY : EMPTY_TREASURE;
    }
    std::optional<EGlintModuleDefinition> Screen() const { return IScreens::Current().MainModule(); }
    // The reference lets a test set the energy as well as read it.
    std::int32_t& Energy() const { return campaign.economy.energy->CurrentEnergy()->energy; }
    // The number of the node where the marker stood when the map was left, or when it last stopped.
    int Place() const { return progression->storyNodeId - 100; }

    const std::vector<mobile::ModuleRow> modules = {
        {EGlintModuleDefinition::MAP, mobile::CreateModule<MapModule>},
        {EGlintModuleDefinition::CARD_GAME, mobile::CreateModule<DuelRecorder>},
        {EGlintModuleDefinition::LOGIN, mobile::CreateModule<DuelRecorder>},
        {EGlintModuleDefinition::HUD, mobile::CreateModule<BarsWithBack>},
    };
    // The order of the members counts: the runtime belongs to the campaign, and the screen is
    // built on it.
    test::Campaign campaign;
    test::TestRuntime& runtime = campaign.economy.inventory.runtime;
    test::Screen screen{runtime};
    mobile::Screens screens{modules, PopupTable()};
    const std::shared_ptr<MapProgression> progression = std::make_shared<MapProgression>();
};

TEST_F(MapModuleTest, LeadsTheMarkerWhereTheWayEnds) {
    using enum Encounter;
    // What Place returns once the chapter has been left, so that the end fits into the same column
    // as the nodes.
    constexpr int WORLD = MapProgression::ON_WORLD_MAP - 100;
    // Each row gives the completed nodes, the start, the tapped node, where the marker must end,
    // and what is met there. For example, from 3 a tap on 5 ends at 6, as the teleport at 5 leads
    // there, while from 6 a tap on 8 ends at 7, where the ambush waits.
    struct {
        const char* what;
        std::initializer_list<int> completed;
        int from;
        int tapped;
        int to;
        Encounter encounter;
    } const CASES[] = {
        {"a duel that is not won", {}, 1, 2, 2, DUEL},
        {"behind it, all is closed", {}, 1, 3, 1, CLOSED_WAY},
        {"also far behind", {}, 1, 8, 1, CLOSED_WAY},
        {"also for who stands there", {}, 2, 3, 2, CLOSED_WAY},
        {"they can turn back", {}, 2, 1, 1, NOTHING},
        {"or fight", {}, 2, 2, 2, DUEL},
        {"won, it is passed", {2}, 1, 3, 3, NOTHING},
        {"or fought again", {2}, 1, 2, 2, STARS},
        {"a treasure is opened", {2}, 1, 4, 4, TREASURE},
        {"but once", {2, 4}, 3, 4, 4, EMPTY_TREASURE},
        {"from there they go on", {2}, 4, 3, 3, NOTHING},
        {"a teleport takes the marker along", {2}, 3, 5, 6, NOTHING},
        {"also when it stands there", {2}, 6, 6, 5, NOTHING},
        {"but not back when it came from there", {2}, 3, 6, 6, NOTHING},
        {"nor when it walks away", {2}, 5, 3, 3, NOTHING},
        {"an ambush ends every way", {2}, 6, 8, 7, AMBUSH},
        {"also where one was beaten", {2, 7}, 6, 7, 7, AMBUSH},
        {"a way can lead in one direction only", {2}, 8, 9, 8, CLOSED_WAY},
        {"an ambush spares who sets out there", {2}, 7, 8, WORLD, END},
        {"and back", {2}, 9, 8, WORLD, END},
    };
    for (const auto& [what, completed, from, tapped, to, encounter] : CASES) {
        SCOPED_TRACE(what);
        // The cases share one campaign, so what an earlier one completed has to be taken back.
        for (int node = 1; node <= std::ssize(CHAPTER); ++node) Record(node).completed = false;
        Complete(completed);
        Open(from);
        // Read before the tap: afterwards, a treasure opened just now and one opened long ago look
        // the same.
        const bool isOpenTreasure = Record(4).completed;
        Tap(tapped);
        EXPECT_EQ(Place(), to);
        EXPECT_EQ(Met(isOpenTreasure), encounter);
        // Leaving the map ends whatever the case has left running, before the next one opens it
        // anew.
        IScreens::Current().ChangeModule(EGlintModuleDefinition::LOGIN);
        screen.Step(100);
        // The last popup says that there is no world map here. It may come late.
        IScreens::Current().CloseAllPopups();
    }
}

TEST_F(MapModuleTest, StopsTheMarkerByATap) {
    Complete({2});
    Open(1);
    screen.TapOn("node 4");
    // The way from 1 to 4 has three steps, so after two and a half delays the walk is still under
    // way. The tap on node 1 must only stop it: the marker ends at 3, not at the goal and not back
    // at 1.
    screen.Step(2.5 * StoryMapPointer::MOVE_POINTER_DELAY);
    Tap(1);
    EXPECT_EQ(Place(), 3);
    EXPECT_EQ(Met(false), Encounter::NOTHING);
}

TEST_F(MapModuleTest, TellsTwoFingersOnceThatTheWayIsClosed) {
    Open(1);
    // The operation is a pointer to a member of the stage, so the same code puts both fingers down
    // and lifts them. The screen moves on only after both, which places the two taps in one frame.
    const auto touch = [this](auto operation) {
        for (const int finger : {0, 1}) {
            const auto node = MapModule::CurrentMap()->GetNodeByName(finger == 0 ? "3" : "4");
            ((*runtime.stage).*operation)(finger, node->Visual()->Visual()->LocalToGlobal({20, 20}));
        }
        screen.Step(test::TestRuntime::FRAME);
    };
    touch(&platform::Stage::OnTouchBegan);
    touch(&platform::Stage::OnTouchEnded);
    // Nodes 3 and 4 both lie behind the duel that is not won, so two handled taps would open two
    // popups.
    EXPECT_EQ(IScreens::Current().OpenPopups().size(), 1u);
}

TEST_F(MapModuleTest, KeepsTheMarkerAtADuelThatIsOffered) {
    Open(2);
    const platform::Point other =
        MapModule::CurrentMap()->GetNodeByName("1")->Visual()->Visual()->LocalToGlobal({20, 20});
    // One finger rests on node 1 while another taps the duel, and is lifted when the offer is
    // already open. If that still counted as a tap, the marker would walk to 1 during the wait and
    // the duel would be started from the wrong node.
    runtime.stage->OnTouchBegan(1, other);
    screen.TapOn("node 2");
    runtime.stage->OnTouchEnded(1, other);
    screen.Step(3 * StoryMapPointer::MOVE_POINTER_DELAY);
    TapOn("DUEL");
    ASSERT_EQ(Screen(), EGlintModuleDefinition::CARD_GAME);
    EXPECT_EQ(DuelRecorder::duel->bdStoryNode->id, 102);
}

TEST_F(MapModuleTest, ForgetsAWalkWhenThePlayerLeaves) {
    Open(1);
    screen.TapOn("node 2");
    progression->storyNodeId = MapProgression::ON_WORLD_MAP;  // this is what the back button does
    screen.TapOn("node 3");                                   // another finger stops the walk
    screen.Step(3 * StoryMapPointer::MOVE_POINTER_DELAY);
    // Neither the stopped walk nor its arrival may write a node back into the progression, or the
    // player would be returned to the chapter.
    EXPECT_EQ(progression->storyNodeId, MapProgression::ON_WORLD_MAP);
    EXPECT_FALSE(IScreens::Current().IsPopupDisplayed());
}

TEST_F(MapModuleTest, HoldsThePlayerInAnAmbush) {
    Complete({2});
    Open(6);
    screen.TapOn("node 8");
    // By now the marker has reached node 7 and the place is saved, but the duel has not opened
    // yet. Back is pressed in this gap. BarsWithBack would answer it by leaving for LOGIN, so the
    // card game shows that the ambush holds.
    screen.Step(2 * StoryMapPointer::MOVE_POINTER_DELAY);
    ASSERT_EQ(Place(), 7);
    ASSERT_EQ(Screen(), EGlintModuleDefinition::MAP);
    IScreens::Current().Back();
    screen.Step(1600);
    EXPECT_EQ(Screen(), EGlintModuleDefinition::CARD_GAME);
}

TEST_F(MapModuleTest, AmbushesNobodyBehindAPopup) {
    Complete({2});
    Open(6);
    screen.TapOn("node 8");
    // The popup opens while the marker is walking. The ambush has to wait for it to close, however
    // much time passes, and must not be lost: after closing, the duel does come.
    IScreens::Current().ShowPopup(std::make_shared<DeckSelectorPopupData>());
    screen.Step(3000);
    EXPECT_EQ(Screen(), EGlintModuleDefinition::MAP);
    IScreens::Current().CloseAllPopups();
    screen.Step(3000);
    EXPECT_EQ(Screen(), EGlintModuleDefinition::CARD_GAME);
}

TEST_F(MapModuleTest, StartsADuelForItsEnergy) {
    // One less than the 5 that node 2 costs, so the button must bring the energy popup and no
    // duel. With exactly 5, the duel starts.
    Energy() = 4;
    Open(1);
    Tap(2);
    TapOn("DUEL");
    EXPECT_EQ(Screen(), EGlintModuleDefinition::MAP);
    const auto popups = IScreens::Current().OpenPopups();
    ASSERT_FALSE(popups.empty());
    EXPECT_TRUE(dynamic_cast<const project::EnergyPopupData*>(popups.back().data.get()));
    IScreens::Current().CloseAllPopups();

    Energy() = 5;
    Tap(2);
    TapOn("DUEL");
    ASSERT_EQ(Screen(), EGlintModuleDefinition::CARD_GAME);
    // The deck comes from the deckid property that CHAPTER gives node 2.
    EXPECT_THAT(DuelRecorder::duel->deckId, ElementsAre(10, 11));
    EXPECT_EQ(DuelRecorder::duel->bdStoryNode->id, 102);
    EXPECT_EQ(DuelRecorder::duel->cardGameContext, duel::ECardGameContext::DUEL_CONTEXT);
    EXPECT_EQ(Energy(), 5);  // the duel itself takes the energy
}

TEST_F(MapModuleTest, OffersStarsForADuelThatWasWon) {
    Complete({2});
    // With one of the three stars completed, the popup reads 1/3 and the duel is told of one
    // completed star.
    Record(2).storyStars.front()->completionType = project::StarCompletionTypes::FULLY_COMPLETED;
    Open(2);
    Tap(2);
    EXPECT_TRUE(screen.Shows("1/3"));
    screen.TakePicture("map-stars");
    TapOn("Try 1");
    ASSERT_EQ(Screen(), EGlintModuleDefinition::CARD_GAME);
    EXPECT_EQ(DuelRecorder::duel->activedStar, 1);
    EXPECT_EQ(DuelRecorder::duel->starCompletion, 1);

    // The chosen star is forgotten after the duel, even if no duel came of it.
    Energy() = 4;
    Open(2);
    Tap(2);
    // Star 2 is chosen, but the energy is one short and no duel starts. The later choice of 0 has
    // to reach the duel instead of this one.
    TapOn("Try 2");
    EXPECT_EQ(Screen(), EGlintModuleDefinition::MAP);
    IScreens::Current().CloseAllPopups();
    Energy() = 5;
    Tap(2);
    TapOn("Try 0");
    EXPECT_EQ(DuelRecorder::duel->activedStar, 0);
}

TEST_F(MapModuleTest, WaitsForAFriendsDeckButNotForEver) {
    const auto network = platform::Make<test::FakeSocialNetwork>();
    // With a single friend there is only one opponent to choose, so the test can name the one it
    // expects.
    network->friends = {std::make_shared<project::FriendData>()};
    const auto arena = platform::Make<test::FakeArena>();
    // Both managers are registered before the map opens, so that the friend's node finds these and
    // no others.
    common::ManagerA::SetManager(project::IFacebookManagerMobile::DEFINITION, network);
    common::ManagerA::SetManager(project::ArenaManagerVEX::DEFINITION, arena);
    network->Login();
    // Takes up the friend's duel and stops where the map waits for the deck. The popup still names
    // the node's own character, 7.
    const auto accept = [this] {
        Open(9);
        Tap(9);
        EXPECT_EQ(
            dynamic_cast<const DuelInfoPopupData&>(*IScreens::Current().OpenPopups().back().data).characterId,
            7);
        TapOn("DUEL");
        EXPECT_EQ(Screen(), EGlintModuleDefinition::MAP);
        EXPECT_FALSE(screen.CanTap("node 8"));  // meanwhile, the player can't walk on
    };
    accept();
    // The answer is held back until here, so that accept could see the map wait. Card 99 is left
    // out of the deck, and the duel names character 23 rather than the node's 7.
    arena->answerWithDeck("10,12,99");
    screen.Step(100);
    ASSERT_EQ(Screen(), EGlintModuleDefinition::CARD_GAME);
    EXPECT_THAT(DuelRecorder::duel->deckId, ElementsAre(10, 12));
    EXPECT_EQ(DuelRecorder::duel->friendInfo, network->friends.front());
    EXPECT_THAT(DuelRecorder::duel->characterId, ElementsAre(23));

    // This time no answer comes. After the wait the duel starts all the same, with a full deck of
    // 15 cards in place of the friend's.
    accept();
    screen.Step(8000);
    ASSERT_EQ(Screen(), EGlintModuleDefinition::CARD_GAME);
    EXPECT_EQ(DuelRecorder::duel->deckId.size(), 15u);
}

TEST_F(MapModuleTest, OpensATreasureOnce) {
    Complete({2});
    // Templates go by the bare number of the node, 4, while its record is 104.
    campaign.worldmap->CacheLogic().GetStoryNodeTemplateById(4)->energyCost = 2;
    Open(3);
    Tap(4);
    screen.Step(1000);
    EXPECT_TRUE(Record(4).completed);
    // The 10 from the fixture less the cost of 2. The second tap must leave the 8 alone.
    EXPECT_EQ(Energy(), 8);
    Tap(4);
    EXPECT_EQ(Energy(), 8);
    EXPECT_TRUE(screen.Shows("map_already_claimed_treasure"));
}

TEST_F(MapModuleTest, ClosesNoWayWithNodesThatAreNewerThanTheSave) {
    auto& known = campaign.worldmap->CacheLogic().GetStoryMapById(test::Campaign::STORY_MAP_ID)->storyNodes;
    // Takes the records of the duel and the treasure out of the save, while the scene keeps both
    // nodes. A duel without a record must not bar the way, and a treasure without one counts as
    // already claimed.
    std::erase_if(known, [](const auto& node) { return node->id == 102 || node->id == 104; });
    Open(1);
    Tap(4);
    EXPECT_EQ(Place(), 1);  // there is no other place that could be saved
    EXPECT_TRUE(screen.Shows("map_already_claimed_treasure"));
}

TEST_F(MapModuleTest, LeadsBackToTheWorldAtTheEndOfAChapter) {
    Complete({2});
    Open(8);
    Tap(8);
    EXPECT_TRUE(Record(8).completed);
    EXPECT_EQ(progression->storyNodeId, MapProgression::ON_WORLD_MAP);
}

TEST_F(MapModuleTest, OpensTheWorldWithTheNextChapterInView) {
    Complete({2});
    auto& cache = campaign.worldmap->CacheLogic();
    const auto chapter = std::make_shared<project::WorldNodeTemplate>();
    // The number is also the node's name in the scene written below; that is how the two are
    // matched.
    chapter->id = chapter->xmlNodeName = 2;
    chapter->worldMapTemplateId = project::WorldMap::CAMPAIGN_TEMPLATE_ID;
    // This number ties the chapter together: the template, the story map and the scene's maptoload
    // all carry 3. The world node in turn points at template 2.
    chapter->storyMapTemplateId = 3;
    cache.PutWorldNodeTemplate(chapter);
    const auto storyMap = std::make_shared<project::StoryMap>();
    storyMap->id = 2000;
    storyMap->storyMapTemplateId = 3;
    cache.PutStoryMap(storyMap);
    const auto worldNode = std::make_shared<project::WorldNode>();
    worldNode->id = 2001;
    worldNode->worldMapId = test::Campaign::WORLD_MAP_ID;
    worldNode->worldNodeTemplateId = 2;
    cache.GetWorldMapById(test::Campaign::WORLD_MAP_ID)->worldNodes.push_back(worldNode);
    // The map to load is the name plus one, so node 1 leads to 2 and node 2 to 3, the new chapter.
    const auto node = [](const std::string& name, const std::string& place) {
        return "<o name='" + name + "' classname='worldnode' " + place +
               "><property name='maptoload' value='" + std::to_string(std::stoi(name) + 1) +
               "'/><property name='baseclassname' "
               "value='com.ziruvurizor.driftpeak.module.map.node.WorldNode'/></o>";
    };
    runtime.WriteApplicationFile(
        "installed/asset/world/worldmap.xml",
        "<map library='l.xml'><layers><layer name='background'><o name='background' classname='world'/>"
        "</layer><layer name='node'>" +
            node("1", "x='900' y='500'") + node("2", "x='1200' y='810'") +
            "</layer><layer name='pointer'/></layers></map>");
    // The marker stands on world node 1 and in no chapter, so the module opens the world instead
    // of a story map.
    progression->storyNodeId = MapProgression::ON_WORLD_MAP;
    progression->worldMapNodeId = 1;
    IScreens::Current().ChangeModule(EGlintModuleDefinition::MAP);
    ASSERT_TRUE(runtime.RunUntil([this] { return screen.Shows("node 2"); }));
    screen.Step(200);

    const auto place = [](const char* name) {
        return MapModule::CurrentMap()->GetNodeByName(name)->Visual()->Visual()->LocalToGlobal({});
    };
    // Both the marker's node and the next chapter must be in view at the start, with 50 points to
    // spare at the lower edge, although they lie 310 apart in the file.
    for (const char* const name : {"1", "2"}) {
        EXPECT_GT(place(name).y, 0) << name;
        EXPECT_LT(place(name).y, runtime.stage->StageHeight() - 50) << name;
    }
    // From now on, the view follows the marker.
    Tap(2);
    EXPECT_NEAR(place("2").x, runtime.stage->StageWidth() / 2, 15);
}

TEST_F(MapModuleTest, TellsADragFromATap) {
    Open(1);
    screen.Drag({700, 380}, {705, 384});
    // Asked anew each time, as the node moves with the scene.
    const auto node = [] {
        return MapModule::CurrentMap()->GetNodeByName("2")->Visual()->Visual()->LocalToGlobal({20, 20});
    };
    const platform::Point place = node();
    // This drag starts on node 2, yet with 100 points it moves the scene and must not send the
    // marker there.
    screen.Drag(place, {place.x - 100, place.y});
    screen.Step(1000);
    EXPECT_NEAR(node().x, place.x - 100, 1);  // the scene stays where the finger has left it
    EXPECT_EQ(Place(), 1);
    // A finger that slips by 5 and 4 points, about 6.4 in all, still counts as a tap, so the
    // marker walks.
    screen.Drag(node(), {node().x + 5, node().y + 4});
    screen.Step(1000);
    EXPECT_EQ(Place(), 2);
}

TEST_F(MapModuleTest, TellsOfTheNodeUnderTheMouse) {
    Complete({2});
    Open(1);
    const std::string opponent = "AI_NAME_7";
    screen.PointAt("node 2");
    // The tooltip waits for the mouse to rest: after 400 it must not be there yet, and after 600
    // it may be loading.
    screen.Step(400);
    EXPECT_FALSE(screen.Shows(opponent));
    screen.Step(200);
    // The tooltip shows the opponent's portrait.
    EXPECT_TRUE(runtime.RunUntil([&] { return screen.Shows(opponent); }));
    EXPECT_TRUE(screen.Shows("0/1"));
    screen.PointAt("node 4");
    screen.Step(600);
    EXPECT_FALSE(screen.Shows(opponent));
    EXPECT_TRUE(screen.Shows("TREASURE"));
    // A tap takes the tooltip away, even one on another node.
    Tap(2);
    EXPECT_FALSE(screen.Shows("TREASURE"));
}

TEST_F(MapModuleTest, LetsPlayersChooseTheirDeck) {
    auto& inventory = campaign.economy.inventory;
    // 30 copies are just what the three decks below use: 15, 14 and 1.
    inventory.Give(500, test::FIRST_CARD, 30);
    for (const std::int32_t count : {15, 14, 1}) {
        const auto deck = std::make_shared<project::FullDeck>();
        deck->deckName = "Deck of " + std::to_string(count);
        const auto card = std::make_shared<project::Card>();
        card->id = 500;
        card->itemTemplateId = test::FIRST_CARD;
        card->quantity = count;
        deck->amfCards = {card};
        inventory.Manager().BuildDeck(deck);
    }
    using project::EInstantDeckTypes;
    using project::DeckUtil::GetSelectedType;
    IScreens::Current().ShowPopup(std::make_shared<DeckSelectorPopupData>());
    screen.Step(50);
    screen.TakePicture("deck-selector");
    TapOn("Deck of 14");
    // A deck that is one card short is refused with a message, and the type chosen before stays.
    EXPECT_EQ(GetSelectedType(), EInstantDeckTypes::ATTACK);
    EXPECT_TRUE(screen.Shows("incorrect_selected_deck"));
    // The refusal lies on top of the selector, so just that popup is dismissed and the selector
    // can be tapped again.
    IScreens::Current().DismissPopup(IScreens::Current().OpenPopups().back().id);
    TapOn("Deck of 15");
    EXPECT_EQ(GetSelectedType(), EInstantDeckTypes::CUSTOM_DECK);
    EXPECT_EQ(project::DeckUtil::GetSelectedDeck().size(), 15u);
    // An automatic deck replaces the player's own choice, so no valid default deck is left,
    // although the deck of 15 still exists.
    TapOn("AUTO_DECK_DEFENSE");
    EXPECT_EQ(GetSelectedType(), EInstantDeckTypes::DEFENSE);
    EXPECT_FALSE(inventory.Manager().PlayerHasValidDefaultDeck());
}

TEST_F(MapModuleTest, TellsOnceThatTheSecondSeriesIsOpen) {
    using project::WorldmapManagerEvent;
    Open(1);
    // Plays the server's answer to an unlocked chapter and returns whether a popup told of it. The
    // popup is closed each time, so the next call can't mistake an old one for its own.
    const auto unlock = [this](std::int32_t chapter) {
        campaign.worldmap->DispatchEvent(
            WorldmapManagerEvent(WorldmapManagerEvent::UNLOCK_WORLDNODE_RESPONSE, {chapter}));
        const bool isTold = IScreens::Current().IsPopupDisplayed();
        IScreens::Current().CloseAllPopups();
        return isTold;
    };
    // Chapter 32 is not yet worth a message; 33 is, but the second answer for it must stay silent.
    EXPECT_FALSE(unlock(32));
    EXPECT_TRUE(unlock(33));
    EXPECT_FALSE(unlock(33));
}

TEST_F(MapModuleTest, LeavesAMapThatIsBroken) {
    runtime.WriteApplicationFile("installed/asset/world/map1_level1.xml", "<map");
    // Open is not used here, as it waits for node 1, which a broken scene never shows.
    progression->storyNodeId = 101;
    IScreens::Current().ChangeModule(EGlintModuleDefinition::MAP);
    // The world map is missing, too, so the player gets to the first screen.
    ASSERT_TRUE(runtime.RunUntil([this] { return Screen() == EGlintModuleDefinition::LOGIN; }));
    EXPECT_TRUE(screen.Shows("map_missing"));
    // The saved place has to leave the chapter, or the next visit would lead into the same broken
    // map.
    EXPECT_EQ(progression->storyNodeId, MapProgression::ON_WORLD_MAP);
}

}  // namespace
}  // namespace driftpeak::screen::map

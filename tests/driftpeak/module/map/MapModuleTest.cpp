#include "driftpeak/module/map/MapModule.hpp"

#include <gmock/gmock.h>

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/module/map/popup/DuelPopups.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/popup/EndGamePopupData.hpp"
#include "mobile/module/Screens.hpp"
#include "support/Campaign.hpp"
#include "support/Folders.hpp"
#include "support/Screen.hpp"

namespace driftpeak::screen::map {
namespace {

using project::EGlintModuleDefinition;
using project::IScreens;
using project::MapProgression;
using testing::ElementsAre;

// What the map opens in place of a duel.
class DuelRecorder : public mobile::GlintModule {
public:
    DuelRecorder() : GlintModule("") {}
    void SetData(const project::ModuleData& data) override { duel = std::any_cast<DuelData>(data); }
    void CreateContent() override {}

    static inline std::optional<DuelData> duel;
};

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
};

class MapModuleTest : public testing::Test {
protected:
    MapModuleTest() {
        const auto content = test::ApplicationFolder() / "installed/asset/misc";
        const auto folder = runtime.ApplicationFolder() / "installed/asset/misc";
        std::filesystem::create_directories(folder / "mapbackground");
        std::filesystem::copy(content / "maplibrary", folder / "maplibrary");
        for (const char* const extension : {".png", ".xml"})
            std::filesystem::copy(content / "mapbackground/mapbackground_chapter1" += extension,
                                  folder / "mapbackground");
        std::vector<NodeTypes> types;
        for (const TestNode& node : CHAPTER) types.push_back(node.type);
        campaign.AddChapter(types);
        campaign.worldmap->CacheLogic().PutMapProgression(progression);
        progression->worldMapId = test::Campaign::WORLD_MAP_ID;
        progression->storyMapId = test::Campaign::STORY_MAP_ID;
        campaign.economy.energy->CurrentEnergy()->energy = 10;
        WriteScene();
        runtime.loop.AddFrameCallback([] { common::UpdateManager::GetInstance().Update(1); });
    }
    ~MapModuleTest() override { common::UpdateManager::GetInstance().Dispose(); }

    void WriteScene() const {
        std::string scene = R"(<map library="l.xml"><layers>
            <layer name="Background"><o name="background" classname="chapter1"/></layer><layer name="Node">)";
        for (std::size_t i = 0; i < CHAPTER.size(); ++i) {
            const TestNode& node = CHAPTER[i];
            scene += "<o name=\"" + std::to_string(i + 1) + "\" classname=\"travelnode\" y=\"300\" x=\"" +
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
    project::StoryNode& Record(int node) const {
        return *campaign.worldmap->CacheLogic().GetStoryNodeById(100 + node);
    }

    // With the marker on a node.
    void Open(int node) {
        progression->storyNodeId = 100 + node;
        IScreens::Current().ChangeModule(EGlintModuleDefinition::MAP);
        ASSERT_TRUE(runtime.RunUntil([this] { return screen.Shows("node 1"); }));
        screen.Step(200);
    }
    void Tap(int node) {
        screen.TapOn("node " + std::to_string(node));
        screen.Step(3000);
    }
    // Where the marker was when the map was left, or last stood still.
    int Place() const { return progression->storyNodeId - 100; }

    template <class Data>
    const Data* Popup() const {
        const auto popups = IScreens::Current().OpenPopups();
        return popups.empty() ? nullptr : dynamic_cast<const Data*>(popups.front().data.get());
    }

    const std::vector<mobile::ModuleRow> modules = {
        {EGlintModuleDefinition::MAP, mobile::CreateModule<MapModule>},
        {EGlintModuleDefinition::CARD_GAME, mobile::CreateModule<DuelRecorder>},
        {EGlintModuleDefinition::LOGIN, mobile::CreateModule<DuelRecorder>},
    };
    test::Campaign campaign;
    test::TestRuntime& runtime = campaign.economy.inventory.runtime;
    test::Screen screen{runtime};
    mobile::Screens screens{modules, PopupTable()};
    const std::shared_ptr<MapProgression> progression = std::make_shared<MapProgression>();
};

TEST_F(MapModuleTest, LeadsTheMarkerWhereTheWayEnds) {
    struct {
        const char* what;
        std::initializer_list<int> completed;
        int from;
        int tapped;
        int to;
    } const CASES[] = {
        {"a duel that is not won", {}, 1, 2, 2},
        {"behind it, all is closed", {}, 1, 3, 1},
        {"won, it is passed", {2}, 1, 3, 3},
        {"a treasure stops the marker", {2}, 1, 4, 4},
        {"a teleport takes it along", {2}, 3, 5, 6},
        {"also when it stands there", {2}, 6, 6, 5},
        {"an ambush ends every way", {2}, 6, 8, 7},
    };
    for (const auto& [what, completed, from, tapped, to] : CASES) {
        SCOPED_TRACE(what);
        for (int node = 1; node <= std::ssize(CHAPTER); ++node) Record(node).completed = false;
        Complete(completed);
        IScreens::Current().CloseAllPopups();
        Open(from);
        Tap(tapped);
        EXPECT_EQ(Place(), to);
        IScreens::Current().ChangeModule(EGlintModuleDefinition::LOGIN, DuelData());
        screen.Step(100);
    }
}

}  // namespace
}  // namespace driftpeak::screen::map

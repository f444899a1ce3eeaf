/*
 * Loads small map files that each test writes itself, and checks what becomes of them: the objects
 * on the layers, the camera's limit and focus, and which background textures stay in memory. The
 * fixture builds a map as text, writes it into the runtime's own application folder, and runs the
 * stage until the scene says that it is ready or has failed. Every test goes through that one
 * path, so a scene is either fully loaded or null when the checks begin.
 */
#include <gmock/gmock.h>

#include <regex>

#include "mobile/module/Screens.hpp"
#include "platform/display/MovieClip.hpp"
#include "scrollingengine2d/main/ScrollingEngine2D.hpp"
#include "scrollingengine2d/resource/ScrollingAssetManager.hpp"
#include "support/Folders.hpp"
#include "support/RegistryScope.hpp"
#include "support/Screen.hpp"

namespace scrolling {
namespace {

using platform::Make;
using platform::Point;

// Adds nothing to its base. Its type alone lets a cast show that the map's "com.Tower" was looked
// up in CLASSES.
class Tower : public WorldObject {
public:
    using WorldObject::WorldObject;
};
constexpr WorldObjectClass CLASSES[] = {{"com.Tower", CreateWorldObject<Tower>}};

class SceneTest : public testing::Test {
protected:
    // Only the misc assets come from the real application folder, through a link. The library and
    // the maps are the test's own.
    SceneTest() {
        std::filesystem::create_directories(runtime.ApplicationFolder() / "installed/asset/world");
        std::filesystem::create_directory_symlink(test::ApplicationFolder() / "installed/asset/misc",
                                                  runtime.ApplicationFolder() / "installed/asset/misc");
        runtime.WriteApplicationFile("installed/asset/library.xml", "<library/>");
    }
    // Null when it can't be loaded.
    std::shared_ptr<ScrollingEngine2D> Load(const std::string& name, const std::string& content,
                                            ScrollingEngine2D::Extent extent = {}) {
        runtime.WriteApplicationFile("installed/asset/world/" + name, content);
        const auto scene = runtime.stage->AddChild(Make<ScrollingEngine2D>(1365, 768, CLASSES));
        std::string_view outcome;
        // Listens before the load starts, so that an outcome told at once isn't missed.
        scene->AwaitEvent({ScrollingEngineEvent::READY, ScrollingEngineEvent::FAILED},
                          [&](const platform::Event& event) { outcome = event.Type().Text(); });
        // The case differs from the path written above ("Asset/World" against "asset/world"), as
        // it does for "../Library.XML", so each load also needs names to be found whatever their
        // case.
        scene->LoadMapXML("Asset/World/" + name, extent);
        EXPECT_TRUE(runtime.RunUntil([&] { return !outcome.empty(); }));
        return outcome == "READY" ? scene : nullptr;
    }
    // The background goes into the attribute as it is, so a caller can close the quote and add
    // objects of their own. The limit "2 or so" must be read as 2.
    static std::string Scene(const std::string& objects, const std::string& background = "chapter1") {
        return "<map library='../Library.XML'><layers><layer name='BACKGROUND'><o name='background' "
               "classname='" +
               background + "'/></layer><layer name='Node'>" + objects +
               "</layer></layers><properties><property name='cardSerieLimit' value='2 or "
               "so'/></properties></map>";
    }

    test::TestRuntime runtime{nullptr, {1365, 768}};
    test::RegistryScope registry;
    mobile::Screens screens{{}, {}};
};

TEST_F(SceneTest, PlacesWhatTheFileSays) {
    const std::string objects = R"(
        <o name="1" classname="TravelNode" x="100" y="200"><p><property name="baseclassname" value="com.Tower"/></p></o>
        <o name="WorldMap" classname="travelnode"/>
        <o name="1" classname="travelnode"><property name="height" value="3"/></o>)";
    auto scene = Load("map1.xml", Scene(objects));
    ASSERT_TRUE(scene);
    EXPECT_EQ(scene->CardSeriesLimit(), 2);
    EXPECT_EQ(scene->GetProperty("elsewhere"), "");
    EXPECT_EQ(scene->GetLayerIndexByName("NODE"), 1);
    EXPECT_EQ(scene->GetLayerIndexByName("nowhere"), -1);
    // The list has the newest object first: [0] is the third of the file, with the height, and [1]
    // is the tower. "WorldMap" isn't in it.
    const auto nodes = scene->GetChildListByLayerName("node");
    ASSERT_EQ(nodes.size(), 2u);
    EXPECT_EQ(scene->GetChildByName("1"), nodes[0]);  // of two objects with this name, the newest
    EXPECT_EQ(nodes[0]->GetProperty("height"), "3");
    EXPECT_EQ(nodes[0]->Visual()->Depth(), 2u);
    EXPECT_TRUE(std::dynamic_pointer_cast<Tower>(nodes[1]));
    // Places grow with the screen and lose their fraction: 100 * 1365 / 1024 = 133.3 gives 133,
    // and 200 gives 266. Then 90 is taken off.
    EXPECT_DOUBLE_EQ(nodes[1]->X(), 133 - 90);
    EXPECT_DOUBLE_EQ(nodes[1]->Y(), 266 - 90);
    // On a wide screen, the whole scene is larger.
    EXPECT_NEAR(scene->ScrollingCamera().Limit().width, 2048 * 1365 / 1024.0, 0.01);

    // The same objects in the world map keep the x of the file, neither scaled nor moved by 90.
    scene = Load("worldmap.xml", Scene(objects));
    EXPECT_EQ(scene->GetChildListByLayerName("node")[1]->X(), 100);
}

TEST_F(SceneTest, EndsWithItsFirstBackgroundWhileTheOthersAreClosed) {
    const std::string content = Scene("", "chapter1'/><o name='background2' x='500' classname='chapter1");
    const auto width = [&](ScrollingEngine2D::Extent extent) {
        // Takes the scaling for the wide screen out again, so the widths below are in the map's
        // own units.
        return Load("map1.xml", content, extent)->ScrollingCamera().Limit().width * 1024 / 1365;
    };
    // The second background begins at 500 and is 2048 wide, which makes 2548.
    EXPECT_NEAR(width(ScrollingEngine2D::Extent::ALL), 2548, 0.01);
    EXPECT_NEAR(width(ScrollingEngine2D::Extent::FIRST_BACKGROUND), 2048, 0.01);
}

TEST_F(SceneTest, KeepsItsFocusInTheMiddleOfWideScreens) {
    const auto scene = Load("map1.xml", Scene(R"(<o name="1" classname="travelnode" x="800" y="400"/>)"));
    scene->Update();
    const auto node = scene->GetChildByName("1");
    scene->ScrollingCamera().InitFocus(node);
    scene->Update();
    const auto& view = scene->ScrollingCamera().ViewPort();
    // Moves the scene against the view port, as a point at the view's corner belongs at the
    // screen's corner.
    scene->SetPosition(-view.x, -view.y);
    const Point place = node->Visual()->Visual()->LocalToGlobal({});
    EXPECT_NEAR(place.x, 1365 / 2.0, 1);
    EXPECT_NEAR(place.y, 768 / 2.0, 1);
}

TEST_F(SceneTest, KeepsTheBackgroundsOfTheLastTwoScenes) {
    const auto isKept = [](const std::string& background) {
        return !ScrollingAssetManager::GetInstance().GetTextures("mapbackground_" + background).empty();
    };
    // Going back and forth between two scenes must drop neither. Only the third scene pushes out
    // the older one, chapter1.
    for (int visit = 0; visit < 2; ++visit) {
        ASSERT_TRUE(Load("map1.xml", Scene("", "chapter1")));
        ASSERT_TRUE(Load("worldmap.xml", Scene("", "world")));
    }
    EXPECT_TRUE(isKept("chapter1"));
    ASSERT_TRUE(Load("map2.xml", Scene("", "chapter2")));
    EXPECT_FALSE(isKept("chapter1"));
    EXPECT_TRUE(isKept("world"));
    EXPECT_TRUE(isKept("chapter2"));
    ScrollingAssetManager::GetInstance().KeepLastScene();
    EXPECT_FALSE(isKept("world"));
    EXPECT_TRUE(isKept("chapter2"));
    // A background that was dropped can be loaded again.
    EXPECT_TRUE(Load("map1.xml", Scene("", "chapter1")));
}

TEST_F(SceneTest, SaysWhenItCantBeLoaded) {
    EXPECT_FALSE(Load("map1.xml", "<map"));
    EXPECT_FALSE(Load("map1.xml", "<map library='missing.xml'/>"));
    runtime.WriteApplicationFile("outside.xml", "<library/>");
    // Three folders up from the world folder is the application folder, where the file does exist.
    // It holds the same empty library that loads elsewhere, so its place is what makes this fail.
    EXPECT_FALSE(Load("map1.xml",
                      std::regex_replace(Scene(""), std::regex("../Library.XML"), "../../../outside.xml")));
    EXPECT_FALSE(Load("map1.xml", "<map library='../library.xml'><layers/></map>"));
    EXPECT_FALSE(Load("map1.xml", Scene("", "nowhere")));
}

}  // namespace
}  // namespace scrolling

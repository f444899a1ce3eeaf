/*
 * Plays the bar that lies over other screens: the stories it tells, where its back button leads,
 * how a login or a lost connection affects it, and how it fits a narrow stage. The fixture
 * registers the real bar among empty screens, and Open puts it over one of them. Open has to run
 * before the hud pointer is used, since it is looked up there once the bar shows. The player's
 * place is kept in one progression object, which the tests change and save before they tap.
 */
#include "driftpeak/module/hud/HudModule.hpp"

#include <gmock/gmock.h>

#include "common/core/client/UpdateManager.hpp"
#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/module/map/popup/StoryPopup.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "mobile/module/Screens.hpp"
#include "support/Campaign.hpp"
#include "support/Screen.hpp"

namespace driftpeak::screen {
namespace {

using project::EGlintModuleDefinition;
using project::IScreens;
using project::MapProgression;
using testing::ElementsAre;

// A screen with nothing on it, so that whatever a test sees or taps belongs to the bar or to a
// popup.
class EmptyModule : public mobile::GlintModule {
public:
    EmptyModule() : GlintModule("") {}
    void CreateContent() override {}
};

class HudModuleTest : public testing::Test {
protected:
    HudModuleTest() {
        project::GameSettings::GetInstance().LoadFromSharedObject();
        campaign.worldmap->CacheLogic().PutMapProgression(progression);
        // This place on the world map is the one that leading back has to keep; the tests set the
        // place inside a chapter themselves.
        progression->worldMapId = 1;
        progression->worldMapNodeId = 4;
    }
    // The update manager is a singleton and outlives the fixture, so it is disposed of here and
    // not left to the next test.
    ~HudModuleTest() override { common::UpdateManager::GetInstance().Dispose(); }

    // The screen below comes first, then the bar as its submodule. The bar's content takes time to
    // appear, so the pointer is fetched after the wait.
    void Open(EGlintModuleDefinition over) {
        IScreens::Current().ChangeModule(over);
        IScreens::Current().OpenSubModule(EGlintModuleDefinition::HUD, over);
        ASSERT_TRUE(runtime.RunUntil([this] { return screen.Shows("hud_menubutton"); }));
        hud = IHudModule::Find();
    }
    // Reads the stories from the data of the popup on top. The entry is copied before the popup is
    // dismissed, so its data can still be read afterwards. Popup data of another type would make
    // the cast throw.
    std::vector<std::string> ReadStories() const {
        hud->DisplayStoryPopup();
        const auto popup = IScreens::Current().OpenPopups().back();
        IScreens::Current().DismissPopup(popup.id);
        return dynamic_cast<const map::StoryPopupData&>(*popup.data).stories;
    }

    const std::vector<mobile::ModuleRow> modules = {
        {EGlintModuleDefinition::MAP, mobile::CreateModule<EmptyModule>},
        {EGlintModuleDefinition::ARENA, mobile::CreateModule<EmptyModule>},
        {EGlintModuleDefinition::MAIN_MENU, mobile::CreateModule<EmptyModule>},
        {EGlintModuleDefinition::CARD_GAME, mobile::CreateModule<EmptyModule>},
        {EGlintModuleDefinition::HUD, mobile::CreateModule<HudModule>},
    };
    // Members are built in this order: the campaign owns the runtime that the next line refers to,
    // and the screen is built on that runtime.
    test::Campaign campaign;
    test::TestRuntime& runtime = campaign.economy.inventory.runtime;
    test::Screen screen{runtime};
    mobile::Screens screens{modules, PopupTable()};
    const std::shared_ptr<MapProgression> progression = std::make_shared<MapProgression>();
    IHudModule* hud = nullptr;
};

TEST_F(HudModuleTest, TellsEachMapsStoriesFromTheNewestOn) {
    Open(EGlintModuleDefinition::MAP);
    hud->AddNewStoryContent(12, 1, {"", "first"});
    hud->AddNewStoryContent(13, 1, {"", "second"});
    hud->AddNewStoryContent(12, 1, {"", "told again"});
    hud->AddNewStoryContent(2, 11, {"", "elsewhere"});
    // Story 12 comes twice but keeps its first text, and the one added with 11 belongs to another
    // map. That leaves 13 and 12, the newer first.
    EXPECT_THAT(ReadStories(), ElementsAre("second", "first"));

    // The stories that the player has read are remembered in later runs, too.
    HudStory later;
    EXPECT_FALSE(later.AddNewStory(12, 1, {}));
    EXPECT_TRUE(later.AddNewStory(2, 11, {}));
    EXPECT_TRUE(later.AddNewStory(11, 1, {}));
    EXPECT_TRUE(later.AddNewStory(13, 1, {})) << "The one before is still unread.";
}

TEST_F(HudModuleTest, LeadsBackFromWhereItIs) {
    using enum EGlintModuleDefinition;
    // The screen visited before decides where the arena leads: to the menu if the player came from
    // there, to the map if a duel came before.
    struct {
        const char* what;
        EGlintModuleDefinition before;
        EGlintModuleDefinition from;
        EGlintModuleDefinition to;
        bool keepsHud;
    } const CASES[] = {
        {"a chapter leads to the world map", CARD_GAME, MAP, MAP, true},
        {"the arena to the menu", MAIN_MENU, ARENA, MAIN_MENU, false},
        {"after a duel, the arena to the map, which opens a bar of its own", CARD_GAME, ARENA, MAP, false},
    };
    for (const auto& [what, before, from, to, keepsHud] : CASES) {
        SCOPED_TRACE(what);
        // This visit puts the earlier screen into the history before the bar is opened over the
        // next one.
        IScreens::Current().LeaveFor(before);
        screen.Step(100);
        Open(from);
        // The player is put inside a chapter, at 7 and 9, so that the values expected below can
        // only come from the back button. The world node, 4, must survive it.
        progression->storyMapId = 7;
        progression->storyNodeId = 9;
        campaign.worldmap->SaveTravelProgression(progression);
        screen.TapOn("hud_back");
        screen.Step(100);
        EXPECT_EQ(IScreens::Current().MainModule(), to);
        EXPECT_EQ(screen.Shows("hud_menubutton"), keepsHud);
        const MapProgression& place = *campaign.worldmap->CacheLogic().GetMapProgression();
        EXPECT_EQ(place.storyNodeId, MapProgression::ON_WORLD_MAP);
        EXPECT_EQ(place.storyMapId, 0);
        EXPECT_EQ(place.worldMapNodeId, 4);
    }
}

TEST_F(HudModuleTest, IsCoveredOnceDuringALogin) {
    using project::LoginEvent;
    Open(EGlintModuleDefinition::MAP);
    // The events are sent by hand, so no server takes part. The exact count would show a second
    // cover, and the failure has to take the only one away.
    project::VEXMLogin::Flow().DispatchEvent(platform::Event(LoginEvent::LOGIN_STARTED));
    EXPECT_EQ(IScreens::Current().OpenPopups().size(), 1u);
    project::VEXMLogin::Flow().DispatchEvent(platform::Event(LoginEvent::LOGIN_FAILED));
    EXPECT_FALSE(IScreens::Current().IsPopupDisplayed());
}

TEST_F(HudModuleTest, LeavesTheArenaWithItWhenTheConnectionIsLost) {
    Open(EGlintModuleDefinition::ARENA);
    project::PopupManagerUtil::ShowConnectionWarningPopup();
    screen.Step(50);
    screen.TapOn("login_playoffline_button");
    screen.Step(100);
    EXPECT_EQ(IScreens::Current().MainModule(), EGlintModuleDefinition::MAIN_MENU);
    EXPECT_FALSE(screen.Shows("hud_menubutton"));
}

TEST_F(HudModuleTest, ShrinksOnceOnNarrowScreens) {
    constexpr double WIDTH = 600;
    const auto stage = platform::Make<platform::Stage>(WIDTH, 400);
    const platform::Runtime& wide = platform::Runtime::Current();
    // The new runtime borrows everything from the current one except the stage, which is 600 wide.
    // The scope makes it current before the bar is built, so the bar measures itself against this
    // stage.
    platform::Runtime narrow{wide.clock,   wide.loop,   wide.workers,     wide.files,
                             wide.network, wide.random, wide.tweens,      wide.sounds,
                             wide.fonts,   *stage,      wide.installation};
    const platform::RuntimeScope scope(narrow);
    const auto bar = stage->AddChild(platform::Make<PlayerInfoBar>());
    // The second round measures after a refresh. If that shrank the bar again, its right edge
    // would fall short of 600.
    for (int i = 0; i < 2; ++i) {
        EXPECT_NEAR(bar->GetBounds(nullptr).Right(), WIDTH, 0.01);
        bar->RefreshHud();
    }
    // The bar is disposed of while the narrow runtime is still current, as the scope ends after
    // this line.
    bar->Dispose();
}

}  // namespace
}  // namespace driftpeak::screen

/*
 * Walks a player from the first screen to the map: past the advantages and the news to the choice
 * between story and arena, and out of the game by the Back key. Taps and keys enter through the
 * stage, and the tests read the outcome from the texts on the screen and the list of open popups.
 * The settings decide which popups still come, so a test sets them before the tap that depends on
 * them.
 */
#include "driftpeak/module/login/LoginModule.hpp"

#include <gmock/gmock.h>

#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/project/input/InputManager.hpp"
#include "driftpeak/project/news/NewsController.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "mobile/module/Screens.hpp"
#include "support/RegistryScope.hpp"
#include "support/Screen.hpp"

namespace driftpeak::screen {
namespace {

using project::EGlintModuleDefinition;
using project::IScreens;

// An empty screen that serves as both map and arena, as the tests only ask which one is open.
class MapModule : public mobile::GlintModule {
public:
    MapModule() : GlintModule("map") {}

private:
    void CreateContent() override {}
};

class LoginModuleTest : public testing::Test {
protected:
    LoginModuleTest() {
        // Without this, key events on the stage would not reach the input manager, and PressBack
        // would do nothing.
        project::InputManager::GetInstance().Listen(*runtime.stage);
        project::GameSettings::GetInstance().LoadFromSharedObject();
    }
    // The wait stands here and not in the constructor, since googletest's ASSERT macros can't be
    // used in constructors.
    void SetUp() override {
        IScreens::Current().ChangeModule(EGlintModuleDefinition::LOGIN);
        ASSERT_TRUE(runtime.RunUntil([this] { return screen.Shows("login_playoffline_button"); }));
    }
    // Back is played as the release of the Escape key; no press goes before it.
    void PressBack() { runtime.stage->OnKey(platform::KeyEvent::KEY_UP, SDLK_ESCAPE); }

    const std::vector<mobile::ModuleRow> modules = {
        {EGlintModuleDefinition::LOGIN, mobile::CreateModule<LoginModule>},
        {EGlintModuleDefinition::MAP, mobile::CreateModule<MapModule>},
        {EGlintModuleDefinition::ARENA, mobile::CreateModule<MapModule>},
    };
    test::TestRuntime runtime;
    test::RegistryScope registry;
    test::Screen screen{runtime};
    mobile::Screens screens{modules, PopupTable()};
};

TEST_F(LoginModuleTest, LeadsToTheMapByTaps) {
    screen.TapOn("login_playoffline_button");
    EXPECT_TRUE(screen.Shows("login_advantage_title"));
    screen.TapOn("popup_close_btn");
    // Closing the advantages is not enough to reach the choice, as the news have not been answered
    // yet.
    EXPECT_FALSE(screen.Shows("login_story_button"));

    // A player who has answered the news goes on at once.
    project::NewsController::RememberAsSeen();
    screen.TapOn("login_playoffline_button");
    ASSERT_TRUE(screen.Shows("login_story_button"));
    EXPECT_TRUE(IScreens::Current().OpenPopups().empty());
    screen.Step(2100);
    screen.TapOn("login_arena");
    EXPECT_TRUE(screen.Shows("login_loginrequired_title"));
    // Declining the login closes the popup and leaves the choice in place, so the story can still
    // be tapped.
    screen.TapOn("login_playoffline_button");
    EXPECT_FALSE(screen.Shows("login_loginrequired_title"));
    screen.TapOn("login_story");
    screen.Step(50);
    EXPECT_EQ(IScreens::Current().MainModule(), EGlintModuleDefinition::MAP);
    EXPECT_FALSE(screen.Shows("login_story_button"));
}

// There are no pictures in this test. That must keep nobody from playing.
TEST_F(LoginModuleTest, OffersTheNewsUntilTheyAreAnswered) {
    const auto sees = [this](const char* text) {
        return runtime.RunUntil([this, text] { return screen.Shows(text); });
    };
    // With the advantages marked as shown, the tap leads straight to the news.
    project::GameSettings::GetInstance().Set(project::EGameSettings::ADVANTAGE_POPUP_ALREADY_DISPLAYED, true);
    screen.TapOn("login_playoffline_button");
    ASSERT_TRUE(sees("NEWS_TITLE_BASIC"));
    // Back closes the news without answering them, so DisplayNews shows them again. The button
    // does answer: it leads to the map, and the last DisplayNews opens nothing.
    PressBack();
    EXPECT_TRUE(IScreens::Current().OpenPopups().empty());
    project::NewsController::DisplayNews();
    ASSERT_TRUE(sees("NEWS_BTN"));
    screen.TapOn("NEWS_BTN");
    screen.Step(50);
    EXPECT_EQ(IScreens::Current().MainModule(), EGlintModuleDefinition::MAP);
    project::NewsController::DisplayNews();
    EXPECT_TRUE(IScreens::Current().OpenPopups().empty());
}

TEST_F(LoginModuleTest, AsksBeforeTheGameIsLeft) {
    PressBack();
    EXPECT_TRUE(screen.Shows("popup_quit_confirmation_desc"));
    // A second Back closes the question; it doesn't count as a yes.
    PressBack();
    EXPECT_TRUE(IScreens::Current().OpenPopups().empty());

    // A popup gets the Back key first, even if the screen below it is newer.
    IScreens::Current().ShowPopup(std::make_shared<project::InfoPopupData>("Winter", "It snows."));
    // The login screen is opened anew over the waiting popup. If it got the key first, it would
    // ask about quitting and the list of popups would not be empty.
    IScreens::Current().ChangeModule(EGlintModuleDefinition::LOGIN);
    screen.Step(100);
    PressBack();
    EXPECT_TRUE(IScreens::Current().OpenPopups().empty());
}

}  // namespace
}  // namespace driftpeak::screen

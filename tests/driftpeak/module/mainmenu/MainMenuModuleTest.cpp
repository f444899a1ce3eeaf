/*
 * Checks that the main menu asks for a login before it leads to other players, and where the
 * player ends up after declining or accepting. The fixture logs in once, saves the player on the
 * server that is played on the device, and logs out, so the tests start offline with a save that
 * the server knows. Each case then declines first and accepts second, and logs out again to leave
 * the same state to the next one.
 */
#include "driftpeak/module/mainmenu/MainMenuModule.hpp"

#include <gtest/gtest.h>

#include <algorithm>

#include "driftpeak/module/ScreenTable.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "mobile/module/Screens.hpp"
#include "support/SavedPlayer.hpp"
#include "support/Screen.hpp"

namespace driftpeak::screen {
namespace {

using project::EGlintModuleDefinition;
using project::IScreens;

// An empty screen for the places the menu leads to; only its identity is checked.
class EmptyModule : public mobile::GlintModule {
public:
    EmptyModule() : GlintModule("") {}
    void CreateContent() override {}
};

class MainMenuModuleTest : public testing::Test {
protected:
    MainMenuModuleTest() {
        // The quest manager is registered before the player is started, so it is in place for
        // whatever the start sets off.
        common::ManagerA::SetManager(project::QuestManagerVEX::DEFINITION,
                                     platform::Make<project::QuestManagerVEX>());
        project::GameSettings::GetInstance().LoadFromSharedObject();
        player.Start();
        // From now on, the server has a save of the player.
        project::VEXMLogin::Flow().Login();
        player.Runtime().RunUntil([] { return project::VEXMLogin::IsConnected(); });
        player.Store().Save(true);
        // Saving only starts the request. The wait ends when the server has received it, so that
        // the logout doesn't come first.
        player.Runtime().RunUntil(
            [this] { return std::ranges::count(server.Posts(), "SendPlayerSaveRequest") > 0; });
        LogOut();
    }
    // Closes the popup that tells of the lost connection.
    void LogOut() {
        project::VEXMLogin::Flow().Logout();
        screens.CloseAllPopups();
    }
    void OpenMenu() {
        IScreens::Current().ChangeModule(EGlintModuleDefinition::MAIN_MENU);
        ASSERT_TRUE(player.Runtime().RunUntil([this] { return screen.Shows("mainmenu_storymode"); }));
    }

    // The server is declared before the player, who is given its address, and so it is also
    // destroyed after the player.
    test::GameServer server;
    test::SavedPlayer player{&server};
    const std::vector<mobile::ModuleRow> modules = {
        {EGlintModuleDefinition::MAIN_MENU, mobile::CreateModule<MainMenuModule>},
        {EGlintModuleDefinition::ARENA, mobile::CreateModule<EmptyModule>},
        {EGlintModuleDefinition::DUEL_GROUND, mobile::CreateModule<EmptyModule>},
    };
    test::Screen screen{player.Runtime()};
    mobile::Screens screens{modules, PopupTable()};
};

TEST_F(MainMenuModuleTest, AsksForALoginOnTheWayToOthers) {
    struct {
        const char* button;
        // The screen that is open after the login; from the main menu, a second tap goes on.
        EGlintModuleDefinition loggedIn;
    } const CASES[] = {
        {"mainmenu_friends", EGlintModuleDefinition::DUEL_GROUND},
        {"mainmenu_arena", EGlintModuleDefinition::MAIN_MENU},
    };
    for (const auto& [button, loggedIn] : CASES) {
        SCOPED_TRACE(button);
        OpenMenu();
        EXPECT_TRUE(screen.Shows("login_login_button"));
        screen.TapOn(button);
        ASSERT_TRUE(screen.Shows("login_loginrequired_title"));
        // Declining closes the popup and keeps the menu open, so the same button can be tapped
        // again below.
        screen.TapOn("login_playoffline_button");
        screen.Step(50);
        EXPECT_EQ(IScreens::Current().MainModule(), EGlintModuleDefinition::MAIN_MENU);

        screen.TapOn(button);
        screen.TapOn("login_login_button");
        // The login takes its time, and the popup goes away when it is through. The short step
        // after it lets a change of screen happen.
        player.Runtime().RunUntil([] { return !IScreens::Current().IsPopupDisplayed(); });
        screen.Step(50);
        EXPECT_EQ(IScreens::Current().MainModule(), loggedIn);
        EXPECT_FALSE(screen.Shows("login_login_button"));
        LogOut();
        // The login button returns after the logout, but only on the menu. In the friends case the
        // duel ground is open, so the button must not show; in the arena case the wait ends when
        // it is back.
        const bool isOnMenu = loggedIn == EGlintModuleDefinition::MAIN_MENU;
        EXPECT_TRUE(
            player.Runtime().RunUntil([&] { return screen.Shows("login_login_button") == isOnMenu; }));
    }
}

}  // namespace
}  // namespace driftpeak::screen

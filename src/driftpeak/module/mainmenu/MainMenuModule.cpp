/*
 * Hosts the main menu and handles a login that starts from its corner buttons. The view gets Login
 * as its callback, and LogIn reports back to OnLoggedIn; the loading display is up between the
 * two.
 */
#include "driftpeak/module/mainmenu/MainMenuModule.hpp"

#include "driftpeak/module/mainmenu/MainMenuView.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"

namespace driftpeak::screen {

mobile::GlintModule::AssetLists MainMenuModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {MAIN_MENU, GUILD_JOINTEAM_POPUP, GUILD_TEAMFEEDBACK_POPUP};
}

void MainMenuModule::CreateContent() {
    AddChild(platform::Make<MainMenuView>(platform::Callback<void()>{this, &MainMenuModule::Login}));
}

void MainMenuModule::Login() {
    DisplayLoading();
    LogIn("MainMenuModule", {this, &MainMenuModule::OnLoggedIn});
}

void MainMenuModule::OnLoggedIn(LoginResult result) {
    HideLoading();
    // After WITHOUT_SAVE no save has been loaded, so the player isn't asked to choose one.
    if (result == LoginResult::COMPLETE && project::VEXMData::Store().CheckIfShouldDoSync())
        project::VEXMLogin::DisplaySyncPopup(nullptr);
}

}  // namespace driftpeak::screen

// The main menu, from which the player gets to all other screens.
#pragma once

#include "driftpeak/module/login/AskToQuit.hpp"
#include "driftpeak/module/login/LogIn.hpp"
#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen {

class MainMenuModule : public mobile::GlintModule {
public:
    MainMenuModule() : GlintModule(project::ELocalizationName::MAIN_MENU) {}
    void Back() override { AskToQuit(); }

private:
    AssetLists CreateAssetList() const override;
    void CreateContent() override;
    void Login();
    void OnLoggedIn(LoginResult result);
};

}  // namespace driftpeak::screen

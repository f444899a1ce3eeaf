// From here the player gets everywhere.
#pragma once

#include "driftpeak/module/login/AskToQuit.hpp"
#include "driftpeak/module/login/LogIn.hpp"
#include "driftpeak/module/mainmenu/MainMenuView.hpp"
#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen {

class MainMenuModule : public mobile::GlintModule {
public:
    MainMenuModule() : GlintModule(project::ELocalizationName::MAIN_MENU) {}

private:
    AssetLists CreateAssetList() const override;
    void CreateContent() override;

    void Back() override { AskToQuit(); }
    void OnTap(const MainMenuView::ButtonPointer& button, std::function<void()> action);
    void ShowObjectives();
    void RefreshObjectivesMark();
    void OpenArena();
    void OpenDuelGround();

    void Login();
    void OnLoggedIn(LoginResult result);
    void UpdateLoginButton() { mView->UpdateFacebookDisplay(); }

    std::shared_ptr<MainMenuView> mView;
};

}  // namespace driftpeak::screen

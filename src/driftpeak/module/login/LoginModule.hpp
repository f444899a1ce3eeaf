// The first screen: the player logs in or plays offline, then goes on to the map, the arena or their friends.
#pragma once

#include "driftpeak/module/login/AskToQuit.hpp"
#include "driftpeak/module/login/LogIn.hpp"
#include "driftpeak/module/login/LoginView.hpp"
#include "mobile/module/GlintModule.hpp"

namespace driftpeak::screen {

class LoginModule : public mobile::GlintModule {
public:
    LoginModule() : GlintModule(project::ELocalizationName::LOGIN) {}

private:
    AssetLists CreateAssetList() const override;
    void CreateContent() override;

    void Login();
    void OnLoggedIn(LoginResult result);
    void PlayOffline();
    void OnAdvantagePopupClosed(const project::PopupAnswer& answer);

    // Shows the menu that leads into the game. With `checksSave`, the player may first have to choose between
    // two saves.
    void ShowLoginMenu(bool checksSave);
    void Back() override { AskToQuit(); }

    std::shared_ptr<LoginView> mView;
};

}  // namespace driftpeak::screen

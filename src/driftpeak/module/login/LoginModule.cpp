#include "driftpeak/module/login/LoginModule.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/input/InputManager.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/news/NewsController.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/module/GlintModuleManager.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen {

using platform::DisplayEvent;
using project::EGlintModuleDefinition;
using project::ELoginCloseData;
using project::IFacebookManagerMobile;
using project::InputManager;
using project::IScreens;
using project::LoginEvent;
using project::PopupAnswer;
using project::PopupManagerUtil;
using project::VEXMData;
using project::VEXMLogin;
using tovra::Log;

namespace {

bool IsLoggedIn() {
    const auto* const network = common::FindManager<IFacebookManagerMobile>();
    return network && network->IsLoggedIn();
}

}  // namespace

mobile::GlintModule::AssetLists LoginModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {LOGIN, NEWS, GUILD_JOINTEAM_POPUP, GUILD_TEAMFEEDBACK_POPUP};
}

void LoginModule::CreateContent() {
    InputManager::GetInstance().RegisterBackable({this, &LoginModule::Back});
    mView = AddChild(platform::Make<LoginView>());
    VEXMLogin::Flow().AddEventListener(LoginEvent::LOGOUT_COMPLETE, {this, &LoginModule::UpdateLoginButton});
    if (IsLoggedIn()) return ShowLoginMenu(true);
    mView->DisplayLoginScreen();
    mView->btnLogin->AddEventListener(DisplayEvent::TRIGGERED, {this, &LoginModule::Login});
    mView->btnOffline->AddEventListener(DisplayEvent::TRIGGERED, {this, &LoginModule::PlayOffline});
}

void LoginModule::FlushContent() {
    InputManager::GetInstance().UnregisterBackable({this, &LoginModule::Back});
}

void LoginModule::Login() {
    DisplayLoading();
    LogIn("LoginModule", {this, &LoginModule::OnLoggedIn});
}

void LoginModule::OnLoggedIn(LoginResult result) {
    HideLoading();
    if (result != LoginResult::FAILED) ShowLoginMenu(true);
}

void LoginModule::PlayOffline() {
    if (!PopupManagerUtil::ShowAdvantageLoginPopup({this, &LoginModule::OnAdvantagePopupClosed}, false))
        ShowLoginMenu(false);
}

void LoginModule::OnAdvantagePopupClosed(const PopupAnswer& answer) {
    const auto choice = answer.Get<ELoginCloseData>();
    if (choice == ELoginCloseData::LOGIN || choice == ELoginCloseData::PLAY_OFFLINE)
        ShowLoginMenu(false);
    else if (!choice)
        Log::Report("LoginModule/OnPopupClose", "Unhandled popup closed type :: null", Log::WARNING);
}

void LoginModule::ShowLoginMenu(bool checksSave) {
    if (!mView->IsMenuDisplayed()) {
        mView->DisplayLoginMenu();
        const auto onTap = [this](const LoginView::ButtonPointer& button, auto action) {
            if (button) button->AddEventListener(DisplayEvent::TRIGGERED, {this, action});
        };
        onTap(mView->btnStory, [] { IScreens::Current().ChangeModule(EGlintModuleDefinition::MAP); });
        const auto leadTo = [&](const LoginView::ButtonPointer& button, EGlintModuleDefinition definition) {
            if (!mobile::GlintModuleManager::GetInstance().HasModule(definition))
                utils::DisableSolidly(*button, mobile::Assets().GetImage("login_button"));
            onTap(button, [this, definition] { OpenForPlayersOnline(definition); });
        };
        leadTo(mView->btnArena, EGlintModuleDefinition::ARENA);
        leadTo(mView->btnFriendDuel, EGlintModuleDefinition::DUEL_GROUND);
        onTap(mView->btnSettings, [this] {
            PopupManagerUtil::ShowOption({this, &LoginModule::UpdateLoginButton});
        });
        onTap(mView->btnLoginMini, [this] { Login(); });
        onTap(mView->cheatButton, [] { IScreens::Current().OpenSubModule(EGlintModuleDefinition::CHEAT); });
    }
    UpdateLoginButton();
    if (checksSave && VEXMData::Store().CheckIfShouldDoSync())
        VEXMLogin::DisplaySyncPopup({this, &LoginModule::UpdateLoginButton});
    project::NewsController::DisplayNews();
}

void LoginModule::OpenForPlayersOnline(EGlintModuleDefinition definition) {
    if (VEXMLogin::IsConnected()) return IScreens::Current().ChangeModule(definition);
    PopupManagerUtil::ShowLoginRequiredPopup({this, &LoginModule::UpdateLoginButton});
}

}  // namespace driftpeak::screen

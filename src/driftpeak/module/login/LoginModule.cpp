#include "driftpeak/module/login/LoginModule.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/news/NewsController.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "mobile/display/LeadTo.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::screen {

using platform::DisplayEvent;
using project::EGlintModuleDefinition;
using project::ELoginCloseData;
using project::IFacebookManagerMobile;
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
    mView = AddChild(platform::Make<LoginView>());
    VEXMLogin::Flow().AddEventListener(LoginEvent::LOGOUT_COMPLETE, {this, &LoginModule::UpdateLoginButton});
    if (IsLoggedIn()) return ShowLoginMenu(true);
    mView->DisplayLoginScreen();
    mView->btnLogin->AddEventListener(DisplayEvent::TRIGGERED, {this, &LoginModule::Login});
    mView->btnOffline->AddEventListener(DisplayEvent::TRIGGERED, {this, &LoginModule::PlayOffline});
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
        onTap(mView->btnStory, [] { IScreens::Current().LeaveFor(EGlintModuleDefinition::MAP); });
        const auto leadTo = [this](const LoginView::ButtonPointer& button, EGlintModuleDefinition screen) {
            mobile::LeadTo(*button, screen, {this, [this, screen] { OpenForPlayersOnline(screen); }});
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
    if (VEXMLogin::IsConnected()) return IScreens::Current().LeaveFor(definition);
    PopupManagerUtil::ShowLoginRequiredPopup({this, &LoginModule::UpdateLoginButton});
}

}  // namespace driftpeak::screen

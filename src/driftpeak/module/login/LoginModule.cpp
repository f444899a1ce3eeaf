/*
 * Runs the first screen: the view draws it and hands taps back here, and this class decides when
 * the entry buttons give way to the menu. Logging in and playing offline both end in
 * ShowLoginMenu, which differs only in whether the saves are checked. The view must exist before
 * that, so CreateContent makes it first.
 */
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
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::screen {

using project::ELoginCloseData;
using project::IFacebookManagerMobile;
using project::PopupAnswer;
using project::PopupManagerUtil;
using project::VEXMData;
using project::VEXMLogin;
using tovra::Log;

namespace {

bool IsLoggedIn() {
    const auto* const network = common::FindManager<IFacebookManagerMobile>();
    // Without a manager for the network, the player counts as not logged in.
    return network && network->IsLoggedIn();
}

}  // namespace

mobile::GlintModule::AssetLists LoginModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {LOGIN, NEWS, GUILD_JOINTEAM_POPUP, GUILD_TEAMFEEDBACK_POPUP};
}

void LoginModule::CreateContent() {
    using Action = platform::Callback<void()>;
    mView = AddChild(platform::Make<LoginView>(Action{this, &LoginModule::Login},
                                               Action{this, &LoginModule::PlayOffline}));
    if (IsLoggedIn()) return ShowLoginMenu(true);
    mView->DisplayLoginScreen();
}

void LoginModule::Login() {
    DisplayLoading();
    LogIn("LoginModule", {this, &LoginModule::OnLoggedIn});
}

void LoginModule::OnLoggedIn(LoginResult result) {
    HideLoading();
    // WITHOUT_SAVE leads to the menu as well. After FAILED the screen stays as it was, so the
    // player can tap again.
    if (result != LoginResult::FAILED) ShowLoginMenu(true);
}

void LoginModule::PlayOffline() {
    // A false result means that no popup will answer, so the menu is shown right away. Otherwise
    // it waits for OnAdvantagePopupClosed.
    if (!PopupManagerUtil::ShowAdvantageLoginPopup({this, &LoginModule::OnAdvantagePopupClosed}, false))
        ShowLoginMenu(false);
}

void LoginModule::OnAdvantagePopupClosed(const PopupAnswer& answer) {
    // The answer may hold no choice at all. That case is logged, and the screen stays as it is.
    const auto choice = answer.Get<ELoginCloseData>();
    if (choice == ELoginCloseData::LOGIN || choice == ELoginCloseData::PLAY_OFFLINE)
        ShowLoginMenu(false);
    else if (!choice)
        Log::Report("LoginModule/OnPopupClose", "Unhandled popup closed type :: null", Log::WARNING);
}

void LoginModule::ShowLoginMenu(bool checksSave) {
    mView->DisplayLoginMenu();
    // A login from the corner buttons comes through here too, when the menu is already up. Drawing
    // it again does nothing then, but the saves are still checked.
    if (checksSave && VEXMData::Store().CheckIfShouldDoSync()) VEXMLogin::DisplaySyncPopup(nullptr);
    project::NewsController::DisplayNews();
}

}  // namespace driftpeak::screen

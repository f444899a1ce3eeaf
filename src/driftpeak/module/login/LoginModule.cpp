#include "driftpeak/module/login/LoginModule.hpp"

#include "driftpeak/project/input/InputManager.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/MainLoop.hpp"

namespace driftpeak::screen {

using platform::DisplayEvent;
using project::EGlintModuleDefinition;
using project::ELocalizationName;
using project::EPopupCloseData;
using project::IScreens;

mobile::GlintModule::AssetLists LoginModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {LOGIN, NEWS, GUILD_JOINTEAM_POPUP, GUILD_TEAMFEEDBACK_POPUP};
}

void LoginModule::CreateContent() {
    project::InputManager::GetInstance().RegisterBackable({this, &LoginModule::Back});
    mView = AddChild(platform::Make<LoginView>());
    mView->DisplayLoginScreen();
    mView->btnOffline->AddEventListener(DisplayEvent::TRIGGERED, {this, &LoginModule::ShowLoginMenu});
}

void LoginModule::FlushContent() {
    project::InputManager::GetInstance().UnregisterBackable({this, &LoginModule::Back});
}

void LoginModule::ShowLoginMenu() {
    mView->DisplayLoginMenu();
    const auto onTap = [this](const LoginView::ButtonPointer& button, auto action) {
        button->AddEventListener(DisplayEvent::TRIGGERED, {this, action});
    };
    onTap(mView->btnStory, [] { IScreens::Current().ChangeModule(EGlintModuleDefinition::MAP); });
    onTap(mView->btnArena, [this] { OpenForPlayersOnline(EGlintModuleDefinition::ARENA); });
    onTap(mView->btnFriendDuel, [this] { OpenForPlayersOnline(EGlintModuleDefinition::DUEL_GROUND); });
    if (mView->cheatButton)
        onTap(mView->cheatButton, [] { IScreens::Current().OpenSubModule(EGlintModuleDefinition::CHEAT); });
}

void LoginModule::OpenForPlayersOnline(EGlintModuleDefinition definition) {
    if (project::VEXMLogin::IsConnected()) return IScreens::Current().ChangeModule(definition);
    project::PopupManagerUtil::ShowConnectionWarningPopup();
}

void LoginModule::Back() {
    using Choice = project::TwoChoicePopupData::Choice;
    const auto answer = [](std::string_view key) {
        return project::Localize(ELocalizationName::CARD_GAME, key);
    };
    const auto question = std::make_shared<project::TwoChoicePopupData>(
        "", project::Localize(ELocalizationName::POPUP, "popup_quit_confirmation_desc"),
        Choice{answer("YES_BUTTON"), EPopupCloseData::YES}, Choice{answer("NO_BUTTON"), EPopupCloseData::NO});
    IScreens::Current().ShowPopup(question,
                                  {this,
                                   [](const project::PopupAnswer& given) {
                                       if (given.choice == EPopupCloseData::YES)
                                           platform::Runtime::Current().loop.Quit();
                                   }},
                                  false);
}

}  // namespace driftpeak::screen

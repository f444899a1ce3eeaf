#include "driftpeak/module/mainmenu/MainMenuModule.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/objectives/QuestPopup.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "mobile/display/LeadTo.hpp"

namespace driftpeak::screen {

using platform::DisplayEvent;
using project::EGlintModuleDefinition;
using project::IScreens;
using project::LoginEvent;
using project::PopupManagerUtil;
using project::VEXMData;
using project::VEXMLogin;

namespace {

project::QuestManagerVEX& Quests() { return common::ManagerA::Require<project::QuestManagerVEX>(); }

}  // namespace

mobile::GlintModule::AssetLists MainMenuModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {MAIN_MENU, GUILD_JOINTEAM_POPUP, GUILD_TEAMFEEDBACK_POPUP};
}

void MainMenuModule::CreateContent() {
    mView = AddChild(platform::Make<MainMenuView>());
    RefreshObjectivesMark();
    VEXMLogin::Flow().AddEventListener(LoginEvent::LOGOUT_COMPLETE,
                                       {this, &MainMenuModule::UpdateLoginButton});

    mobile::LeadTo(*mView->storyButton, EGlintModuleDefinition::MAP);
    mobile::LeadTo(*mView->editDeckButton, EGlintModuleDefinition::DECK_BUILDER);
    mobile::LeadTo(*mView->shopButton, EGlintModuleDefinition::SHOP);
    mobile::LeadTo(*mView->craftingButton, EGlintModuleDefinition::CRAFTING);
    OnTap(mView->objectiveButton, [this] { ShowObjectives(); });
    mobile::LeadTo(*mView->arenaButton, EGlintModuleDefinition::ARENA, {this, &MainMenuModule::OpenArena});
    mobile::LeadTo(*mView->friendsButton, EGlintModuleDefinition::DUEL_GROUND,
                   {this, &MainMenuModule::OpenDuelGround});
    OnTap(mView->optionButton, [this] {
        PopupManagerUtil::ShowOption({this, &MainMenuModule::UpdateLoginButton});
    });
    OnTap(mView->loginButton, [this] { Login(); });
    if (mView->cheatButton)
        OnTap(mView->cheatButton, [] { IScreens::Current().OpenSubModule(EGlintModuleDefinition::CHEAT); });
}

void MainMenuModule::OnTap(const MainMenuView::ButtonPointer& button, std::function<void()> action) {
    button->AddEventListener(DisplayEvent::TRIGGERED, {this, std::move(action)});
}

void MainMenuModule::ShowObjectives() {
    IScreens::Current().ShowPopup(std::make_shared<QuestPopupData>());
    Quests().SetAllDialogDisplayed();
    RefreshObjectivesMark();
}

void MainMenuModule::RefreshObjectivesMark() {
    mView->SetNewObjectiveVisible(Quests().CheckQuestNotDialogDisplayed());
}

void MainMenuModule::OpenArena() {
    if (VEXMLogin::IsConnected()) return IScreens::Current().LeaveFor(EGlintModuleDefinition::ARENA);
    PopupManagerUtil::ShowLoginRequiredPopup({this, &MainMenuModule::UpdateLoginButton});
}

void MainMenuModule::OpenDuelGround() {
    const auto open = [] {
        if (VEXMLogin::IsConnected()) IScreens::Current().LeaveFor(EGlintModuleDefinition::DUEL_GROUND);
    };
    if (VEXMLogin::IsConnected()) return open();
    PopupManagerUtil::ShowLoginRequiredPopup({this, open});
}

void MainMenuModule::Login() {
    DisplayLoading();
    LogIn("MainMenuModule", {this, &MainMenuModule::OnLoggedIn});
}

void MainMenuModule::OnLoggedIn(LoginResult result) {
    HideLoading();
    UpdateLoginButton();
    if (result == LoginResult::COMPLETE && VEXMData::Store().CheckIfShouldDoSync())
        VEXMLogin::DisplaySyncPopup({this, &MainMenuModule::UpdateLoginButton});
}

}  // namespace driftpeak::screen

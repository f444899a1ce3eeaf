#include "driftpeak/module/mainmenu/MainMenuModule.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/objectives/QuestPopup.hpp"
#include "driftpeak/project/input/InputManager.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/module/GlintModuleManager.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen {

using platform::DisplayEvent;
using project::EGlintModuleDefinition;
using project::InputManager;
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
    InputManager::GetInstance().RegisterBackable({this, &MainMenuModule::Back});
    mView = AddChild(platform::Make<MainMenuView>());
    RefreshObjectivesMark();
    VEXMLogin::Flow().AddEventListener(LoginEvent::LOGOUT_COMPLETE,
                                       {this, &MainMenuModule::UpdateLoginButton});

    LeadTo(mView->storyButton, EGlintModuleDefinition::MAP);
    LeadTo(mView->backButton, EGlintModuleDefinition::MAP);
    LeadTo(mView->closeButton, EGlintModuleDefinition::MAP);
    LeadTo(mView->editDeckButton, EGlintModuleDefinition::DECK_BUILDER);
    LeadTo(mView->shopButton, EGlintModuleDefinition::SHOP);
    LeadTo(mView->craftingButton, EGlintModuleDefinition::CRAFTING);
    OnTap(mView->objectiveButton, [this] { ShowObjectives(); });
    OnTap(EnableFor(mView->arenaButton, EGlintModuleDefinition::ARENA), [this] { OpenArena(); });
    OnTap(EnableFor(mView->friendsButton, EGlintModuleDefinition::DUEL_GROUND), [this] { OpenDuelGround(); });
    OnTap(mView->optionButton, [this] {
        PopupManagerUtil::ShowOption({this, &MainMenuModule::UpdateLoginButton});
    });
    OnTap(mView->loginButton, [this] { Login(); });
    if (mView->cheatButton)
        OnTap(mView->cheatButton, [] { IScreens::Current().OpenSubModule(EGlintModuleDefinition::CHEAT); });
}

void MainMenuModule::FlushContent() {
    InputManager::GetInstance().UnregisterBackable({this, &MainMenuModule::Back});
}

void MainMenuModule::OnTap(const MainMenuView::ButtonPointer& button, std::function<void()> action) {
    button->AddEventListener(DisplayEvent::TRIGGERED, {this, std::move(action)});
}

const MainMenuView::ButtonPointer& MainMenuModule::EnableFor(const MainMenuView::ButtonPointer& button,
                                                             EGlintModuleDefinition screen) {
    if (!mobile::GlintModuleManager::GetInstance().HasModule(screen))
        utils::DisableSolidly(*button,
                              mobile::Assets().GetScale9Image(project::ECommonButton::DARK_BLUE_BUTTON.up,
                                                              button->Width(), button->Height()));
    return button;
}

void MainMenuModule::LeadTo(const MainMenuView::ButtonPointer& button, EGlintModuleDefinition screen) {
    OnTap(EnableFor(button, screen), [screen] { IScreens::Current().ChangeModule(screen); });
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
    if (VEXMLogin::IsConnected()) return IScreens::Current().ChangeModule(EGlintModuleDefinition::ARENA);
    PopupManagerUtil::ShowLoginRequiredPopup({this, &MainMenuModule::UpdateLoginButton});
}

void MainMenuModule::OpenDuelGround() {
    const auto open = [] {
        if (VEXMLogin::IsConnected()) IScreens::Current().ChangeModule(EGlintModuleDefinition::DUEL_GROUND);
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

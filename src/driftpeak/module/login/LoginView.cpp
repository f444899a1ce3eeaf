#include "driftpeak/module/login/LoginView.hpp"

#include <algorithm>

#include "common/core/engine/EGameEnvironments.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "mobile/display/CenterOnScreen.hpp"
#include "platform/display/Quad.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen {

using mobile::Assets;
using mobile::EElementAlign;
using mobile::Element;
using mobile::ElementLayout;
using platform::Make;
using project::ECommonButton;

namespace {

constexpr double MARGIN = 24;
constexpr double FADE_SECONDS = 2;
constexpr platform::Color DARK = 0x0B1220;

// The room for it on a button.
constexpr double ICON = 72;
constexpr double LARGE_ICON = 96;

const utils::GlintTextFormat LABEL{.size = 36};

}  // namespace

LoginView::LoginView() : AbstractView(project::ELocalizationName::LOGIN) {}

void LoginView::CreateContent() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    AddChild(Make<platform::Quad>(stage.StageWidth(), stage.StageHeight(), DARK));
    mBackground = AddChild(Assets().GetImage("login_background"));
    mobile::CenterOnScreen(*mBackground);
}

void LoginView::DisplayLoginScreen() {
    mEntryRow = AddChild(Make<Element>(ElementLayout{.height = 100,
                                                     .percentWidth = 100,
                                                     .bottom = MARGIN,
                                                     .align = EElementAlign::HORIZONTAL_CENTER,
                                                     .gap = 2 * MARGIN}));
    btnLogin = mEntryRow->AddChild(Assets().GetButton({.width = 300}, Localize("login_login_button"), LABEL));
    utils::AddIcon(*btnLogin, Assets().GetImage("loginpopup_loginbutton_ico"), LARGE_ICON);
    btnOffline =
        mEntryRow->AddChild(Assets().GetButton({.kind = ECommonButton::LIGHT_BLUE_BUTTON, .width = 300},
                                               Localize("login_playoffline_button"), LABEL));
}

void LoginView::DisplayLoginMenu() {
    if (IsMenuDisplayed()) return;
    if (mEntryRow) std::exchange(mEntryRow, nullptr)->Discard();
    btnLogin = btnOffline = nullptr;

    const auto column = AddChild(Make<Element>(ElementLayout{
        .percentHeight = 100, .right = 2 * MARGIN, .align = EElementAlign::VERTICAL_CENTER, .gap = MARGIN}));
    btnStory = column->AddChild(MakeMenuButton("login_story"));
    btnArena = column->AddChild(MakeMenuButton("login_arena"));
    btnFriendDuel = column->AddChild(MakeMenuButton("login_friends"));

    const auto leftCorner = AddChild(Make<Element>(ElementLayout{.left = MARGIN, .bottom = MARGIN}));
    btnSettings = leftCorner->AddChild(
        Assets().GetButton({.kind = ECommonButton::DARK_BLUE_BUTTON, .width = ICON, .height = ICON}));
    utils::AddIcon(*btnSettings, Assets().GetImage("common_settings_ico"), ICON);

    const auto rightCorner = AddChild(Make<Element>(ElementLayout{.right = MARGIN, .bottom = MARGIN}));
    btnLoginMini = rightCorner->AddChild(
        Assets().GetButton({.width = 220, .height = ICON}, Localize("login_login_button"), LABEL));
    utils::AddIcon(*btnLoginMini, Assets().GetImage("common_login_facebook_ico"), ICON);
    UpdateFacebookDisplay();

    if (common::IsForDevelopers())
        cheatButton = AddChild(Assets().GetButton(
            {.kind = ECommonButton::LIGHT_BLUE_BUTTON, .width = 150, .height = 60}, "Cheat", LABEL));

    for (const auto& part : {column, leftCorner, rightCorner}) FadeIn(part);
    // To the side of the menu, as far as the picture still covers the stage.
    const double hidden = mBackground->X() + mBackground->Width() - Width();
    const double shift = std::min(mobile::DeviceManager::GetInstance().IsIPad() ? 220.0 : 200.0, hidden);
    platform::tween::To(mBackground, FADE_SECONDS,
                        {{platform::tween::X, mBackground->X() - std::max(shift, 0.0)}});
}

LoginView::ButtonPointer LoginView::MakeMenuButton(const std::string& name) const {
    auto button = Assets().GetBaseButton("login_button", Localize(name + "_button"), LABEL);
    utils::AddIcon(*button, Assets().GetImage(name + "_icon"), button->Height());
    button->SetName(name);
    return button;
}

void LoginView::FadeIn(const platform::DisplayPointer& object) const {
    object->SetAlpha(0);
    platform::tween::To(object, FADE_SECONDS, {{platform::tween::ALPHA, 1}});
}

void LoginView::UpdateFacebookDisplay() {
    if (btnLoginMini) btnLoginMini->SetVisible(!project::VEXMLogin::IsConnected());
}

}  // namespace driftpeak::screen

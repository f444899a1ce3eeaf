/*
 * Places the options button at the lower left, the login button at the lower right and, for
 * developers, a cheat button at the upper left. The login button is made once and then just shown
 * or hidden: each event of the login flow registered here calls ShowLogin, which asks for the
 * present connection.
 */
#include "driftpeak/module/login/CornerButtons.hpp"

#include "common/core/engine/EGameEnvironments.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "mobile/display/TopBar.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen {

using mobile::Assets;
using project::ECommonButton;
using project::LoginEvent;
using project::VEXMLogin;

void CornerButtons::CreateContent() {
    constexpr double MARGIN = 20;
    constexpr double SIZE = 76;
    const auto options =
        Assets().GetButton({.kind = ECommonButton::DARK_BLUE_BUTTON, .width = SIZE, .height = SIZE});
    utils::AddIcon(*options, Assets().GetImage("common_settings_ico"), SIZE);
    Add({.left = MARGIN, .bottom = MARGIN}, options, [] { project::PopupManagerUtil::ShowOption(); });

    mLogin = Assets().GetButton({.width = 230, .height = SIZE}, Localize("login_login_button"), {.size = 34});
    utils::AddIcon(*mLogin, Assets().GetImage("common_login_facebook_ico"), SIZE);
    Add({.right = MARGIN, .bottom = MARGIN}, mLogin, mOnLogin);
    // The events serve only as a signal to look again, so one handler does for all four. It uses
    // mLogin, which has to exist by now.
    for (const auto type : {LoginEvent::CONNECTION_COMPLETE, LoginEvent::CONNECTION_FAILED,
                            LoginEvent::LOGIN_COMPLETE, LoginEvent::LOGOUT_COMPLETE})
        VEXMLogin::Flow().AddEventListener(type, {this, &CornerButtons::ShowLogin});
    // The listeners report later changes, so the state at the start has to be read here.
    ShowLogin();

    // Whatever is added below this line appears only for developers.
    if (!common::IsForDevelopers()) return;
    Add({.left = MARGIN, .top = mobile::TopBar::BOTTOM},
        Assets().GetButton({.kind = ECommonButton::LIGHT_BLUE_BUTTON, .width = 150, .height = 60}, "Cheat"),
        [] { project::IScreens::Current().OpenSubModule(project::EGlintModuleDefinition::CHEAT); });
}

void CornerButtons::Add(const mobile::ElementLayout& corner, const std::shared_ptr<platform::Button>& button,
                        platform::Callback<void()> onTap) {
    // Each button gets an element of its own, which holds it in its corner.
    AddChild(platform::Make<mobile::Element>(corner))->AddChild(button);
    mobile::OnTap(*button, std::move(onTap));
}

void CornerButtons::ShowLogin() { mLogin->SetVisible(!VEXMLogin::IsConnected()); }

}  // namespace driftpeak::screen

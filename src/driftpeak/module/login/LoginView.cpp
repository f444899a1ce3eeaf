/*
 * Draws the first screen in one of two states over a shared background: a row of two entry
 * buttons, or the menu with the corner buttons. The view doesn't switch by itself: taps on the
 * entry buttons go to the callbacks, and their owner calls DisplayLoginMenu when it is time. The
 * change goes one way, and mMenu records that it has happened.
 */
#include "driftpeak/module/login/LoginView.hpp"

#include <algorithm>

#include "driftpeak/module/login/CornerButtons.hpp"
#include "driftpeak/module/login/LogIn.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/device/DeviceManager.hpp"
#include "mobile/display/CenterOnScreen.hpp"
#include "mobile/display/LeadTo.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/display/Quad.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen {

using mobile::Assets;
using mobile::EElementAlign;
using mobile::Element;
using mobile::ElementLayout;
using platform::Make;
using project::ECommonButton;
using project::EGlintModuleDefinition;

namespace {

constexpr double MARGIN = 24;
constexpr double FADE_SECONDS = 2;
constexpr platform::Color DARK = 0x0B1220;

constexpr double ICON = 96;  // the width on a button that its icon takes

const utils::GlintTextFormat LABEL{.size = 36};

}  // namespace

void LoginView::CreateContent() {
    // The plain colour lies under the picture and fills what the picture doesn't cover.
    AddChild(Make<platform::Quad>(Width(), Height(), DARK));
    mBackground = AddChild(Assets().GetImage("login_background"));
    mobile::CenterOnScreen(*mBackground);
}

void LoginView::DisplayLoginScreen() {
    mEntryRow = AddChild(Make<Element>(ElementLayout{.height = 100,
                                                     .percentWidth = 100,
                                                     .bottom = MARGIN,
                                                     .align = EElementAlign::HORIZONTAL_CENTER,
                                                     .gap = 2 * MARGIN}));
    const auto login =
        mEntryRow->AddChild(Assets().GetButton({.width = 300}, Localize("login_login_button"), LABEL));
    utils::AddIcon(*login, Assets().GetImage("loginpopup_loginbutton_ico"), ICON);
    mobile::OnTap(*login, mOnLogin);
    const auto offline =
        mEntryRow->AddChild(Assets().GetButton({.kind = ECommonButton::LIGHT_BLUE_BUTTON, .width = 300},
                                               Localize("login_playoffline_button"), LABEL));
    mobile::OnTap(*offline, mOnPlayOffline);
}

void LoginView::DisplayLoginMenu() {
    // The corner buttons can start another login while the menu is up, which leads here again.
    // Without this test, a second menu would be added and the background would move once more.
    if (mMenu) return;
    // There is no row when the player was already logged in at the start. The member is emptied
    // first, so it never points to a discarded row.
    if (mEntryRow) std::exchange(mEntryRow, nullptr)->Discard();

    mMenu = AddChild(Make<Element>(ElementLayout{
        .percentHeight = 100, .right = 2 * MARGIN, .align = EElementAlign::VERTICAL_CENTER, .gap = MARGIN}));
    mobile::LeadTo(*AddMenuButton("login_story"), EGlintModuleDefinition::MAP);
    // The arena and the friends need the game server, so their handlers go through LeaveOnlineFor.
    // The story doesn't.
    mobile::LeadTo(*AddMenuButton("login_arena"), EGlintModuleDefinition::ARENA,
                   [] { LeaveOnlineFor(EGlintModuleDefinition::ARENA); });
    mobile::LeadTo(*AddMenuButton("login_friends"), EGlintModuleDefinition::DUEL_GROUND,
                   [] { LeaveOnlineFor(EGlintModuleDefinition::DUEL_GROUND); });
    FadeIn(mMenu);
    FadeIn(AddChild(Make<CornerButtons>(mOnLogin)));

    // The background moves aside for the menu, but only as far as it still covers the stage.
    const double hidden = mBackground->X() + mBackground->Width() - Width();
    // `hidden` is the part of the picture beyond the right edge. With a stage 1024 wide and a
    // picture 1300 wide at X -138, it is 138: the shift is cut from 200 to 138, and the right edge
    // of the picture ends exactly at 1024. A picture narrower than the stage gives a negative
    // value, which the max below turns into no movement.
    const double shift = std::min(mobile::DeviceManager::GetInstance().IsIPad() ? 220.0 : 200.0, hidden);
    platform::tween::To(mBackground, FADE_SECONDS,
                        {{platform::tween::X, mBackground->X() - std::max(shift, 0.0)}});
}

// The name picks both the text and the picture: "login_story" takes "login_story_button" and
// "login_story_icon". The icon gets a square as wide as the button is high.
std::shared_ptr<platform::Button> LoginView::AddMenuButton(const std::string& name) {
    auto button = mMenu->AddChild(Assets().GetBaseButton("login_button", Localize(name + "_button"), LABEL));
    utils::AddIcon(*button, Assets().GetImage(name + "_icon"), button->Height());
    button->SetName(name);
    return button;
}

void LoginView::FadeIn(const platform::DisplayPointer& object) const {
    // The object must start out invisible, or there would be nothing to fade in.
    object->SetAlpha(0);
    platform::tween::To(object, FADE_SECONDS, {{platform::tween::ALPHA, 1}});
}

}  // namespace driftpeak::screen

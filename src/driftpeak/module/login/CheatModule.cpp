/*
 * Covers the stage with a dark layer and offers two columns of buttons, each bound to one method
 * of this class. The methods act on the shared settings, the login flow or the save store, and
 * keep no state here. Those that wait for an event show the loading display first, register for
 * the event, and only then start the work.
 */
#include "driftpeak/module/login/CheatModule.hpp"

#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/login/VEXMLoginImpl.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "mobile/display/OnTap.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Quad.hpp"
#include "platform/display/Stage.hpp"

namespace driftpeak::screen {

using mobile::Assets;
using mobile::EElementAlign;
using mobile::Element;
using mobile::ElementLayout;
using platform::Make;
using project::LoginEvent;
using project::VEXMData;
using project::VEXMDataEvent;
using project::VEXMLogin;

namespace {

constexpr platform::Color LABEL_COLOR = 0x3E2900;

}  // namespace

void CheatModule::CreateContent() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    AddChild(Make<platform::Quad>(stage.StageWidth(), stage.StageHeight(), 0))->SetAlpha(0.75);
    const auto close = AddChild(Assets().GetBaseButton("popup_close_btn"));
    close->SetPosition(stage.StageWidth() - close->Width() - 10, 10);
    close->SetName("cheat_close");
    mobile::OnTap(*close, {this, &CheatModule::Back});

    // Makes a column 270 wide over the full height, with its buttons stacked around the vertical
    // centre.
    const auto addColumn = [this](double x) {
        return AddChild(Make<Element>(ElementLayout{.width = 270,
                                                    .percentHeight = 100,
                                                    .left = x,
                                                    .align = EElementAlign::VERTICAL_CENTER,
                                                    .gap = 20}));
    };
    // The columns lie evenly about the stage's middle with 40 between them. On a stage 1024 wide
    // the left one covers 222 to 492 and the right one 532 to 802.
    const auto left = addColumn(stage.StageWidth() / 2 - 290);
    AddButton(*left, "Logout", &CheatModule::Logout);
    AddButton(*left, "Clear Shared Object", &CheatModule::ClearSettings);
    AddButton(*left, "Delete Saved data File (Debug only)", &CheatModule::DeleteSave);
    const auto right = addColumn(stage.StageWidth() / 2 + 20);
    AddButton(*right, "Reset Progression", &CheatModule::ResetProgression);
    AddButton(*right, "Unlock Progression", &CheatModule::UnlockProgression);
}

void CheatModule::AddButton(Element& column, const std::string& label, void (CheatModule::*action)()) {
    // The label's box is 246 wide and starts at 12, which leaves 12 on either side within the
    // column's 270.
    const auto button = column.AddChild(
        Assets().GetButton({.kind = project::ECommonButton::LIGHT_BLUE_BUTTON}, label,
                           {.x = 12, .width = 246, .height = 94, .size = 26, .color = LABEL_COLOR}));
    mobile::OnTap(*button, {this, action});
}

void CheatModule::Logout() {
    // Logging out also resets the game settings to their defaults, before the flow is asked to log
    // out.
    ClearSettings();
    DisplayLoading();
    // The listener is registered before Logout is called, so the event is caught even if it is
    // sent during that call.
    VEXMLogin::Flow().AwaitEvent({LoginEvent::LOGOUT_COMPLETE}, {this, [this] { HideLoading(); }});
    VEXMLogin::Flow().Logout();
}

void CheatModule::ClearSettings() { project::GameSettings::GetInstance().LoadDefaults(); }

void CheatModule::DeleteSave() { VEXMData::Store().ClearLocalData(); }

void CheatModule::ResetProgression() {
    // This must come before the store's call, for otherwise a save that ends at once would go
    // unnoticed and the loading display would stay. The same holds for UnlockProgression.
    BlockUntilSaved();
    VEXMData::Store().ResetData();
}

void CheatModule::UnlockProgression() {
    BlockUntilSaved();
    VEXMData::Store().UnlockProgression();
}

void CheatModule::BlockUntilSaved() {
    DisplayLoading();
    // Either outcome hides the loading display, so a failed save does not leave the player stuck
    // behind it.
    VEXMData::Store().AwaitEvent({VEXMDataEvent::SAVE_COMPLETE, VEXMDataEvent::SAVE_FAILED},
                                 {this, [this] { HideLoading(); }});
}

}  // namespace driftpeak::screen

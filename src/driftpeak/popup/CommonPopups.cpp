/*
 * Fills in the popups that are described by a data record: the code that opens one sets the texts,
 * and most of the buttons, in the record, and GetData hands it to the methods here. The first two
 * only add buttons to what InfoPopup draws, while the others draw all their content themselves.
 * The player's choice goes back through Close or CloseWith.
 */
#include "driftpeak/popup/CommonPopups.hpp"

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/Runtime.hpp"
#include "platform/net/Network.hpp"

namespace driftpeak::popup {

using project::EGlintModuleDefinition;
using project::ELoginCloseData;
using project::IScreens;

void TwoChoicePopup::AddButtons() {
    const auto& data = GetData<project::TwoChoicePopupData>();
    AddCloseButton();
    // The handlers read the answers from the record only when a button is tapped, so the record
    // has to live as long as the popup.
    AddBottomButton(data.first.look, data.first.text, {this, [&] { Close(data.first.answer); }}, 0, 2);
    AddBottomButton(data.second.look, data.second.text, {this, [&] { Close(data.second.answer); }}, 1, 2);
}

void ContactUsPopup::AddButtons() {
    const auto& data = GetData<project::ContactUsPopupData>();
    AddCloseButton();
    AddBottomButton(data.button, data.buttonText,
                    {this, [this] {
                         Close();
                         platform::Runtime::Current().network.OpenWebPage(
                             common::ManagerA::Util->GetVar("web", "support_page").value_or(""));
                     }});
}

void WarningPopup::Draw() {
    const auto& data = GetData<project::WarningPopupData>();
    constexpr double CLOSE_BUTTON = 60;
    constexpr double MARGIN = 20;
    constexpr double TEXT_Y = 84;
    AddBackground(mobile::Assets().GetImage("popup_small_orange_background"));
    // Leaving the width of the close button free on both sides, not just on one, keeps the title
    // in the middle.
    AddText({.x = CLOSE_BUTTON,
             .y = MARGIN,
             .width = BackgroundWidth() - 2 * CLOSE_BUTTON,
             .height = TEXT_Y - MARGIN,
             .size = 44},
            data.titleText);
    AddText({.x = MARGIN,
             .y = TEXT_Y,
             .width = BackgroundWidth() - 2 * MARGIN,
             .height = BackgroundHeight() - TEXT_Y - MARGIN,
             .size = 36},
            data.contentText);
    AddCloseButton();
}

void LoadingBlockerPopup::Draw() {
    const auto& data = GetData<project::LoadingBlockerPopupData>();
    // The text field covers the whole stage. There is no close button, so the player has no way to
    // end this popup.
    const auto text = UI().AddChild(
        utils::TextFieldFromFormat({.width = StageWidth(), .height = StageHeight()}, data.loadingText));
    if (data.loadingTextFormat) text->SetFormat(*data.loadingTextFormat);
}

void LoginWarningPopup::Draw() {
    const auto& data = GetData<project::LoginWarningPopupData>();
    AddSmallBackground();
    AddTitle(data.titleText);
    DisplayContentText(data.contentText);
    AddCloseButton({this, [this] { Leave(ELoginCloseData::CANCEL); }});
    AddBottomButton({.kind = project::ECommonButton::LIGHT_BLUE_BUTTON}, Localize("login_playoffline_button"),
                    {this, [this] { Leave(ELoginCloseData::PLAY_OFFLINE); }});
}

// Both answers pass through here. A player in the arena or on the duel ground is first sent to the
// main menu, whichever answer was chosen; on other screens the popup just closes.
void LoginWarningPopup::Leave(ELoginCloseData answer) {
    const auto screen = IScreens::Current().MainModule();
    if (screen == EGlintModuleDefinition::ARENA || screen == EGlintModuleDefinition::DUEL_GROUND)
        IScreens::Current().LeaveFor(EGlintModuleDefinition::MAIN_MENU);
    CloseWith(answer);
}

}  // namespace driftpeak::popup

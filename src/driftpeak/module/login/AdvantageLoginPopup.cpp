/*
 * Draws the popup from top to bottom and carries the login from the tap to the answer that closes
 * it. Draw passes the lower edge of each block on to the next, so longer texts push the rest down.
 * A login runs through Login, LogIn and OnLoggedIn, and goes by way of Finish if there is a save
 * to consider. The ways out meet in Leave, which notes that the popup was displayed before it
 * closes with the answer.
 */
#include "driftpeak/module/login/AdvantageLoginPopup.hpp"

#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "platform/display/Image.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen {

using mobile::Assets;
using project::EGlintModuleDefinition;
using project::ELoginCloseData;
using project::IScreens;
using project::VEXMData;
using project::VEXMLogin;

namespace {

constexpr platform::Color INK = project::ETextColor::BROWN;
constexpr double LOGIN_ICON = 96;  // the width on the button that its icon takes

}  // namespace

void AdvantageLoginPopup::Draw() {
    const bool isRequired = GetData<project::AdvantageLoginPopupData>().isRequired;
    AddBigBackground();
    AddTitle(Localize(isRequired ? "login_loginrequired_title" : "login_advantage_title"));
    AddCornerIcon("loginpopup_fbloginico");
    utils::GlintTextFormat line{.x = 20, .y = 80, .width = BackgroundWidth() - 40, .color = INK};
    constexpr double SIZE = 31;
    // AddLines gives the y at which the next block starts. When a login is required, one more
    // paragraph comes first and moves everything below it.
    if (isRequired) line.y = AddLines(line, {{Localize("login_advantage_optionnal"), SIZE}});
    line.y = AddLines(line, {{Localize("login_advantage_access_to"), SIZE}});
    line.y = DrawAdvantages(line.y + 4) + 8;
    AddLines(line, {{Localize("login_advantage_text"), SIZE}});

    AddCloseButton({this, [this] { LeaveByTap(ELoginCloseData::CANCEL); }});
    // The last two arguments are the button's place and the number of buttons in the row: this is
    // 0 of 2, and the one for playing offline is 1 of 2.
    const auto login =
        AddBottomButton({}, Localize("login_login_button"), {this, &AdvantageLoginPopup::Login}, 0, 2);
    utils::AddIcon(*login, Assets().GetImage("loginpopup_loginbutton_ico"), LOGIN_ICON);
    AddBottomButton({.kind = project::ECommonButton::LIGHT_BLUE_BUTTON}, Localize("login_playoffline_button"),
                    {this, [this] { LeaveByTap(ELoginCloseData::PLAY_OFFLINE); }}, 1, 2);
}

double AdvantageLoginPopup::DrawAdvantages(double y) {
    const auto picture = UI().AddChild(Assets().GetImage("loginpopup_advantage_bakground"));
    picture->SetPosition((BackgroundWidth() - picture->Width()) / 2, y);

    // The texts stand beside the signs on the plates.
    constexpr platform::Rectangle FIRST{178, 15, 132, 96};
    constexpr double COLUMN = 238;
    constexpr double LINE = 106;
    constexpr const char* LABELS[][3] = {
        {"login_advantage_arena", "login_advantage_friends_duel", "login_advantage_team"},
        {"login_advantage_invite_friend", "login_advantage_ipod", "login_advantage_help"},
    };
    // The cells are placed relative to the picture. Their left edges are at 178, 416 and 654, and
    // the two rows start 15 and 121 below its top.
    y += FIRST.y;
    for (const auto& line : LABELS) {
        double x = FIRST.x;
        for (const char* const label : line) {
            AddText({.x = x, .y = y, .width = FIRST.width, .height = FIRST.height}, Localize(label));
            x += COLUMN;
        }
        y += LINE;
    }
    // The edge comes from the picture, not from y, which has moved past the last row by now.
    return picture->Y() + picture->Height();
}

void AdvantageLoginPopup::Leave(ELoginCloseData answer) {
    project::GameSettings::GetInstance().Set(project::EGameSettings::ADVANTAGE_POPUP_ALREADY_DISPLAYED, true);
    CloseWith(answer);
}

// The close and offline buttons go through here, so they cannot close the popup while a login is
// under way. The login's own results call Leave directly, as mIsBusy is still true then.
void AdvantageLoginPopup::LeaveByTap(ELoginCloseData answer) {
    if (!mIsBusy) Leave(answer);
}

void AdvantageLoginPopup::Login() {
    // The exchange sets the flag and gives its old value in one step, so a second tap finds true
    // and starts no second login. The flag is not reset, since each result leads on to Leave.
    if (!std::exchange(mIsBusy, true)) LogIn("AdvantageLoginPopup", {this, &AdvantageLoginPopup::OnLoggedIn});
}

void AdvantageLoginPopup::OnLoggedIn(LoginResult result) {
    // A failed login closes the popup with the same answer as the offline button.
    if (result == LoginResult::FAILED) return Leave(ELoginCloseData::PLAY_OFFLINE);
    // Without a save there is nothing to sync, so this skips the check and also the jump to the
    // main menu in Finish.
    if (result == LoginResult::WITHOUT_SAVE) return Leave(ELoginCloseData::LOGIN);
    if (VEXMData::Store().CheckIfShouldDoSync())
        VEXMLogin::DisplaySyncPopup({this, &AdvantageLoginPopup::Finish});
    else
        Finish();
}

void AdvantageLoginPopup::Finish() {
    // The main menu is opened only if the popup's data asks for it. The answer is LOGIN in both
    // cases.
    if (GetData<project::AdvantageLoginPopupData>().autoLoadPlayerData)
        IScreens::Current().LeaveFor(EGlintModuleDefinition::MAIN_MENU);
    Leave(ELoginCloseData::LOGIN);
}

}  // namespace driftpeak::screen

#include "driftpeak/module/mainmenu/MainMenuView.hpp"

#include "common/core/engine/EGameEnvironments.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/TopBar.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen {

using mobile::Assets;
using mobile::EElementAlign;
using mobile::Element;
using mobile::ElementLayout;
using platform::Make;
using project::ECommonButton;

namespace {

constexpr double MARGIN = 20;
constexpr double BUTTON = 184;
constexpr double LABEL_HEIGHT = 48;
constexpr double SMALL_BUTTON = 76;
constexpr double CAPTION = 48;
constexpr platform::Color DARK = 0x0B1220;

utils::GlintTextFormat CaptionFormat() {
    return {.x = 8, .y = BUTTON - CAPTION - 14, .width = BUTTON - 16, .height = CAPTION, .size = 32};
}

}  // namespace

void MainMenuView::CreateContent() {
    AddChild(Make<mobile::AdaptativeBG>(Assets().GetImage("mainmenu_background"), DARK));
    AddTopBar();
    AddRows();
    AddBottomRow();
    UpdateFacebookDisplay();
    if (common::IsForDevelopers()) {
        cheatButton = AddChild(Assets().GetButton(
            {.kind = ECommonButton::LIGHT_BLUE_BUTTON, .width = 150, .height = 60}, "Cheat"));
        cheatButton->SetPosition(MARGIN, mobile::TopBar::BOTTOM);
    }
}

void MainMenuView::AddTopBar() {
    const platform::Callback<void()> toMap{
        this, [] { project::IScreens::Current().ChangeModule(project::EGlintModuleDefinition::MAP); }};
    AddChild(Make<mobile::TopBar>(mobile::TopBarContent{
        .back = Localize("mainmenu_back_btn_text"), .onBack = toMap, .onClose = toMap}));
}

void MainMenuView::AddRows() {
    const auto addRow = [this](double y) {
        return AddChild(Make<Element>(ElementLayout{.height = BUTTON,
                                                    .percentWidth = 100,
                                                    .top = y,
                                                    .align = EElementAlign::HORIZONTAL_CENTER,
                                                    .gap = 12}));
    };
    const double height = 2 * BUTTON + LABEL_HEIGHT + 2 * MARGIN;
    const double top = (Height() - height) / 2;

    const auto alone = addRow(top);
    storyButton = alone->AddChild(MakeMenuButton("mainmenu_storymode"));
    objectiveButton = alone->AddChild(MakeMenuButton("mainmenu_objectives"));
    editDeckButton = alone->AddChild(MakeMenuButton("mainmenu_editdeck"));
    shopButton = alone->AddChild(MakeMenuButton("mainmenu_shop"));
    craftingButton = alone->AddChild(MakeMenuButton("mainmenu_crafting"));
    mObjectivesMark = objectiveButton->AddChild(Assets().GetImage("mainmenu_newcontent"));
    mObjectivesMark->SetPosition(BUTTON - mObjectivesMark->Width() - 6, 6);
    mObjectivesMark->SetTouchable(false);

    AddChild(utils::TextFieldFromFormat(
        {.y = top + BUTTON + MARGIN, .width = Width(), .height = LABEL_HEIGHT, .size = 38},
        project::Localize(project::ELocalizationName::GUILD, "MULTIPLAYER_LBL")));

    const auto together = addRow(top + height - BUTTON);
    arenaButton = together->AddChild(MakeMenuButton("mainmenu_arena"));
    const auto teams = together->AddChild(Make<platform::DisplayContainer>());
    teams->AddChild(Assets().GetImage("mainmenu_guildcomingsoon"))->SetColor(utils::DISABLED_SHADE);
    teams->AddChild(utils::TextFieldFromFormat(CaptionFormat(), Localize("mainmenu_guildcomingsoon_text")))
        ->SetAlpha(0.6);
    friendsButton = together->AddChild(MakeMenuButton("mainmenu_friends"));
}

void MainMenuView::AddBottomRow() {
    const double y = Height() - MARGIN - SMALL_BUTTON;
    optionButton = AddChild(Assets().GetButton(
        {.kind = ECommonButton::DARK_BLUE_BUTTON, .width = SMALL_BUTTON, .height = SMALL_BUTTON}));
    utils::AddIcon(*optionButton, Assets().GetImage("common_settings_ico"), SMALL_BUTTON);
    optionButton->SetPosition(MARGIN, y);
    optionButton->SetName("mainmenu_options");
    loginButton = AddChild(Assets().GetButton({.width = 230, .height = SMALL_BUTTON},
                                              Localize("mainmenu_login_btn_text"), {.size = 34}));
    utils::AddIcon(*loginButton, Assets().GetImage("common_login_facebook_ico"), SMALL_BUTTON);
    loginButton->SetPosition(Width() - MARGIN - 230, y);
}

MainMenuView::ButtonPointer MainMenuView::MakeMenuButton(const std::string& name) const {
    const auto button =
        Assets().GetButton({.kind = ECommonButton::DARK_BLUE_BUTTON, .width = BUTTON, .height = BUTTON},
                           Localize(name + "_text"), CaptionFormat());
    const auto icon = Assets().GetImage(name + "_icon");
    icon->SetPosition((BUTTON - icon->Width()) / 2, 18);
    icon->SetTouchable(false);
    button->Content().AddChild(icon);
    button->SetName(name);
    return button;
}

void MainMenuView::UpdateFacebookDisplay() { loginButton->SetVisible(!project::VEXMLogin::IsConnected()); }

}  // namespace driftpeak::screen

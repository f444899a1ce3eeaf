/*
 * Builds the main menu: a top bar and corner buttons, then two rows of square buttons with a
 * heading between them. Most buttons lead straight to a screen, while those that need the game
 * server go through LeaveOnlineFor. The objectives button is the exception: it opens a popup, and
 * its mark is the one part of the view that changes later. Pictures and texts are found by the
 * button's name.
 */
#include "driftpeak/module/mainmenu/MainMenuView.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/login/CornerButtons.hpp"
#include "driftpeak/module/login/LogIn.hpp"
#include "driftpeak/module/objectives/QuestPopup.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "mobile/adaptativeui/AdaptativeBG.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/LeadTo.hpp"
#include "mobile/display/OnTap.hpp"
#include "mobile/display/TopBar.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen {

using mobile::Assets;
using mobile::EElementAlign;
using mobile::Element;
using mobile::ElementLayout;
using mobile::LeadTo;
using platform::Make;
using project::EGlintModuleDefinition;
using project::IScreens;

namespace {

constexpr double GAP = 20;
constexpr double BUTTON = 184;
constexpr double LABEL_HEIGHT = 48;
constexpr platform::Color DARK = 0x0B1220;

// The caption starts at 184 - 62 = 122 and ends at 170, which leaves 14 below it and 8 on either
// side.
const utils::GlintTextFormat CAPTION{
    .x = 8, .y = BUTTON - 62, .width = BUTTON - 16, .height = 48, .size = 32};

// Requires the manager, so it may be called only where the manager is known to exist. Both callers
// depend on the objectives button, which AddRowForOne adds only after that test.
project::QuestManagerVEX& Quests() { return common::ManagerA::Require<project::QuestManagerVEX>(); }

}  // namespace

void MainMenuView::CreateContent() {
    AddChild(Make<mobile::AdaptativeBG>(Assets().GetImage("mainmenu_background"), DARK));
    const platform::Callback<void()> toMap = [] {
        IScreens::Current().LeaveFor(EGlintModuleDefinition::MAP);
    };
    AddChild(Make<mobile::TopBar>(mobile::TopBarContent{
        .back = Localize("mainmenu_back_btn_text"), .onBack = toMap, .onClose = toMap}));
    AddChild(Make<CornerButtons>(mOnLogin));

    const double middle = Height() / 2;
    // The heading is centred, and the rows keep GAP from it. At a height of 768 the middle is 384:
    // this row spans 156 to 340, the heading 360 to 408, and the second row 428 to 612.
    AddRowForOne(middle - LABEL_HEIGHT / 2 - GAP - BUTTON);
    AddChild(utils::TextFieldFromFormat(
        {.y = middle - LABEL_HEIGHT / 2, .width = Width(), .height = LABEL_HEIGHT, .size = 38},
        project::Localize(project::ELocalizationName::GUILD, "MULTIPLAYER_LBL")));
    AddRowForMany(middle + LABEL_HEIGHT / 2 + GAP);
}

void MainMenuView::AddRowForOne(double y) {
    const auto row = AddRow(y);
    LeadTo(*AddButton(*row, "mainmenu_storymode"), EGlintModuleDefinition::MAP);

    // Without a quest manager the button is left out, and mObjectivesMark stays null.
    if (common::ManagerA::GetManager<project::QuestManagerVEX>()) AddObjectives(*row);
    LeadTo(*AddButton(*row, "mainmenu_editdeck"), EGlintModuleDefinition::DECK_BUILDER);
    LeadTo(*AddButton(*row, "mainmenu_shop"), EGlintModuleDefinition::SHOP);
    LeadTo(*AddButton(*row, "mainmenu_crafting"), EGlintModuleDefinition::CRAFTING);
}

void MainMenuView::AddObjectives(Element& row) {
    const auto button = AddButton(row, "mainmenu_objectives");
    mobile::OnTap(*button, {this, &MainMenuView::ShowObjectives});
    mObjectivesMark = button->AddChild(Assets().GetImage("mainmenu_newcontent"));
    // Puts the mark in the top right corner, 6 from both edges: a mark 40 wide gets x = 184 - 40 -
    // 6 = 138.
    mObjectivesMark->SetPosition(BUTTON - mObjectivesMark->Width() - 6, 6);
    // The mark lies over the button and must not take the taps meant for it.
    mObjectivesMark->SetTouchable(false);
    mObjectivesMark->SetVisible(Quests().CheckQuestNotDialogDisplayed());
}

void MainMenuView::AddRowForMany(double y) {
    const auto row = AddRow(y);
    LeadTo(*AddButton(*row, "mainmenu_arena"), EGlintModuleDefinition::ARENA,
           [] { LeaveOnlineFor(EGlintModuleDefinition::ARENA); });

    // The teams get a plain container instead of a button, without a handler, so a tap leads
    // nowhere. The shade and the faint caption show that.
    const auto teams = row->AddChild(Make<platform::DisplayContainer>());
    teams->AddChild(Assets().GetImage("mainmenu_guildcomingsoon"))->SetColor(utils::DISABLED_SHADE);
    teams->AddChild(utils::TextFieldFromFormat(CAPTION, Localize("mainmenu_guildcomingsoon_text")))
        ->SetAlpha(0.6);

    // A player who has to log in first gets to the duel ground after that.
    const auto goOn = [] {
        // The popup can also be closed without a login, so the connection is tested again before
        // leaving.
        if (project::VEXMLogin::IsConnected())
            IScreens::Current().LeaveFor(EGlintModuleDefinition::DUEL_GROUND);
    };
    // Unlike the arena, this passes `goOn` as the handler for the popup's answer. A connected
    // player leaves at once, and `goOn` isn't needed.
    LeadTo(*AddButton(*row, "mainmenu_friends"), EGlintModuleDefinition::DUEL_GROUND,
           {this, [this, goOn] {
                LeaveOnlineFor(EGlintModuleDefinition::DUEL_GROUND, {this, goOn});
            }});
}

// The row spans the whole width and centres its children. With all five buttons, the first row
// takes 5 * 184 + 4 * 12 = 968.
std::shared_ptr<Element> MainMenuView::AddRow(double y) {
    return AddChild(Make<Element>(ElementLayout{.height = BUTTON,
                                                .percentWidth = 100,
                                                .top = y,
                                                .align = EElementAlign::HORIZONTAL_CENTER,
                                                .gap = 12}));
}

// The name "mainmenu_shop" takes the text "mainmenu_shop_text" and the picture
// "mainmenu_shop_icon", so a new button needs both.
std::shared_ptr<platform::Button> MainMenuView::AddButton(Element& row, const std::string& name) const {
    auto button = row.AddChild(Assets().GetButton(
        {.kind = project::ECommonButton::DARK_BLUE_BUTTON, .width = BUTTON, .height = BUTTON},
        Localize(name + "_text"), CAPTION));
    const auto icon = button->Content().AddChild(Assets().GetImage(name + "_icon"));
    // Centres the icon across the button: one 100 wide starts at 42.
    icon->SetPosition((BUTTON - icon->Width()) / 2, 18);
    icon->SetTouchable(false);
    button->SetName(name);
    return button;
}

void MainMenuView::ShowObjectives() {
    IScreens::Current().ShowPopup(std::make_shared<QuestPopupData>());
    Quests().SetAllDialogDisplayed();
    // The mark's state is read from the quests only once, when the button is made, so it has to be
    // hidden here by hand.
    mObjectivesMark->SetVisible(false);
}

}  // namespace driftpeak::screen

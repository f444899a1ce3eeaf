/*
 * Builds the strip's parts once, then fills in their numbers and fits them into the stage's width.
 * Each Add method appends to mParts, so the order of the calls in OnCreated is the order from left
 * to right. League, energy and currencies are left out if their manager is missing, and their
 * members then stay null or empty, which the refreshing methods allow for. RefreshHud updates the
 * numbers and then calls LayOut, while a league event updates just the league. The way back
 * depends on the main module that is open and on the one before it.
 */
#include "driftpeak/module/hud/PlayerInfoBar.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/currency/CurrencyManagerProject.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "mobile/display/OnTap.hpp"
#include "mobile/module/GlintModuleManager.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Quad.hpp"
#include "platform/display/Stage.hpp"
#include "util/number/NumberStringUtil.hpp"
#include "utils/button/ButtonIcon.hpp"

namespace driftpeak::screen {

using common::ManagerA;
using core::CurrencyTypes;
using mobile::Assets;
using platform::Make;
using project::EGlintModuleDefinition;
using project::IScreens;
using project::LeagueManagerVEX;
using project::LeagueManagerVEXEvent;
using project::WorldmapManagerVEX;

namespace {

constexpr double GAP = 8;  // the largest gap between two parts
constexpr double EDGE_LINE = 2;
constexpr double CENTER_Y = 39;
constexpr double ADD_BUTTON = 54;

}  // namespace

void PlayerInfoBar::OnCreated() {
    DisplayContainer::OnCreated();
    const auto background =
        AddChild(Make<platform::Quad>(platform::Runtime::Current().stage.StageWidth(), HEIGHT, 0x16224A));
    background->SetAlpha(0.75);
    AddChild(Make<platform::Quad>(background->Width(), EDGE_LINE, 0x7A6038))->SetY(HEIGHT - EDGE_LINE);

    // The back button is not among mParts: LayOut keeps it unscaled and gives the other parts the
    // room to the right of it.
    mBackButton = AddChild(Assets().GetBaseButton("common_back_btn"));
    mBackButton->SetName("hud_back");
    mobile::OnTap(*mBackButton, {this, [this] {
                                     // A tap does nothing while a popup is displayed.
                                     if (!IScreens::Current().IsPopupDisplayed()) GoBack();
                                 }});
    AddLeague();
    AddStars();
    if (ManagerA::GetManager<project::EnergyManager>()) {
        mEnergy = AddChild(Make<shared::EnergyWidget>(true));
        mParts.push_back({mEnergy, shared::EnergyWidget::MIDDLE});
    }
    AddCurrencies();
    // This has to come last, as it uses the back button and the stars' text, and lays out the
    // parts collected so far.
    RefreshHud();
}

void PlayerInfoBar::AddLeague() {
    auto* const leagues = ManagerA::GetManager<LeagueManagerVEX>();
    // Without the manager mLevel stays null, and RefreshLeague takes that as the sign to do
    // nothing.
    if (!leagues) return;
    mLeagueIcon = Assets().GetMovieClip("common_leagueicon");
    mLevel = AddTextOver(mLeagueIcon, 10);
    leagues->AddEventListener(LeagueManagerVEXEvent::ON_LEAGUE_NOTIFICATION,
                              {this, &PlayerInfoBar::RefreshLeague});
}

void PlayerInfoBar::AddStars() { mStars = AddTextOver(Assets().GetImage("hud_star"), 20); }

// Puts an icon and a text into one group, so that LayOut moves and scales them together. The text
// is wider than the icon by the margin, and the icon is shifted by half of it, which centres the
// two on each other: an icon 60 wide with a margin of 10 covers 5 to 65 under a text from 0 to 70.
// The text starts empty and is filled by a refresh.
std::shared_ptr<platform::TextField> PlayerInfoBar::AddTextOver(const platform::DisplayPointer& icon,
                                                                double margin) {
    const auto group = AddChild(Make<DisplayContainer>());
    group->AddChild(icon)->SetX(margin / 2);
    auto text = group->AddChild(utils::TextFieldFromFormat({.width = icon->Width() + margin,
                                                            .height = HEIGHT - 4,
                                                            .size = 30,
                                                            .vertical = platform::VerticalAlign::BOTTOM},
                                                           ""));
    mParts.push_back({group, group->Height() / 2});
    return text;
}

void PlayerInfoBar::AddCurrencies() {
    if (!ManagerA::GetManager<project::CurrencyManagerProject>()) return;
    constexpr double DEPTH = 2;  // the plates of currencies lie a little lower than the other parts
    for (const auto currency : {CurrencyTypes::RMT, CurrencyTypes::CARD_PIECE, CurrencyTypes::INGAME}) {
        const auto amount = AddChild(Make<shared::CurrencyDisplay>(currency, "hud_currency_bg"));
        // A smaller middle puts the part lower. A plate 50 high gets 25 - 2 = 23, so at full scale
        // its top is at 39 - 23 = 16 instead of 14.
        mParts.push_back({amount, amount->Height() / 2 - DEPTH});
        mCurrencies.push_back(amount);
    }
    const auto button = AddChild(Assets().GetButton({.width = ADD_BUTTON, .height = ADD_BUTTON}));
    utils::AddIcon(*button, Assets().GetImage("common_add_btn_ico"), ADD_BUTTON);
    button->SetName("currency_add");
    mobile::OnTap(*button,
                  {this, [] {
                       if (!IScreens::Current().IsPopupDisplayed())
                           project::PopupManagerUtil::ShowCurrencyPopup(project::ECurrencyPopupContext::HUD);
                   }});
    // The add button comes after the last currency, so it ends the row. It is added only together
    // with the currencies.
    mParts.push_back({button, button->Height() / 2});
}

void PlayerInfoBar::SetBackButtonVisibility(bool isVisible) {
    mBackButton->SetVisible(isVisible);
    // Visibility and touch change together, and Back reads the visibility to choose its way.
    mBackButton->SetTouchable(isVisible);
}

void PlayerInfoBar::RefreshHud() {
    RefreshLeague();
    auto* const campaign = ManagerA::GetManager<WorldmapManagerVEX>();
    const auto map =
        campaign ? campaign->CacheLogic().GetWorldMapByTemplateId(project::WorldMap::CAMPAIGN_TEMPLATE_ID)
                 : nullptr;
    // Without a campaign manager or the campaign's map, the stars show 0.
    mStars->SetText(util::NumberStringUtil::AddCommaSeperator(map ? map->totalStarCompleted : 0));
    for (const auto& currency : mCurrencies) currency->CurrentCurrencyDisplayText().UpdateCurrencyText();
    if (mEnergy) mEnergy->UpdateEnergyBar();
    // The layout measures the parts' widths, so it follows the changes to their contents.
    LayOut();
}

void PlayerInfoBar::RefreshLeague() {
    if (!mLevel) return;
    const auto& cache = ManagerA::Require<LeagueManagerVEX>().CacheLogic();
    const auto league = cache.GetLeagueByAvatarId(core::SelectedAvatarId());
    const auto leagueTemplate = league ? cache.GetLeagueTemplateById(league->leagueTemplateId) : nullptr;
    // If the avatar has no league or the league has no template, the text and the icon keep what
    // they showed before.
    if (!leagueTemplate) return;
    mLevel->SetText(std::to_string(leagueTemplate->leagueNumber));
    // Frames count from 0 and leagues from 1, so league 3 shows frame 2. A league number of 0 or
    // less is held at frame 0.
    mLeagueIcon->SetCurrentFrame(std::max(leagueTemplate->leagueNumber - 1, 0));
}

// Shrinks the parts if they are too wide, spreads spare room into gaps of at most GAP, and centres
// the row in what remains. Say the room is 944 and there are 7 parts, so 6 gaps. A total of 1000
// gives a scale of 0.944 and no gaps. A total of 900 gives gaps of 44 / 6, about 7.3. A total of
// 800 gives gaps of 8, and the other 96 are split, 48 before the row and 48 after it.
void PlayerInfoBar::LayOut() {
    const double left = mBackButton->Width();
    const double room = platform::Runtime::Current().stage.StageWidth() - left;
    double total = 0;
    for (const Part& part : mParts) {
        // The scale of an earlier layout has to go first, or the widths measured here would
        // already be reduced by it.
        part.shown->SetScale(1);
        total += part.shown->Width();
    }
    // AddStars adds its part without a condition, so mParts has at least one entry and the
    // unsigned subtraction does not wrap.
    const double gaps = static_cast<double>(mParts.size() - 1);
    const double scale = std::min(room / total, 1.0);
    const double gap = std::min((room - scale * total) / gaps, GAP);
    double x = left + (room - scale * total - gaps * gap) / 2;
    for (const auto& [shown, middle] : mParts) {
        shown->SetScale(scale);
        // The part's own middle line is scaled too, and lands on CENTER_Y whatever the part's
        // height.
        shown->SetPosition(x, CENTER_Y - middle * scale);
        x += shown->Width() + gap;
    }
}

void PlayerInfoBar::Back() {
    // While the button is hidden, this leaves for the main menu and does not tell the campaign to
    // return to the world map.
    if (mBackButton->Visible())
        GoBack();
    else
        IScreens::Current().LeaveFor(EGlintModuleDefinition::MAIN_MENU);
}

void PlayerInfoBar::GoBack() {
    // The campaign is put back on the world map before any screen changes, whichever way is taken
    // below.
    if (auto* const campaign = ManagerA::GetManager<WorldmapManagerVEX>()) campaign->ReturnToWorldMap();

    const auto& screens = mobile::GlintModuleManager::GetInstance();
    if (screens.MainModuleDefinition() == EGlintModuleDefinition::MAP)
        return IScreens::Current().ChangeModule(EGlintModuleDefinition::MAP);
    // `LeaveFor` also closes these bars. The map then opens bars of its own, which have the button for its
    // story.
    const bool isAfterDuel = screens.PreviousMainModuleDefinition() == EGlintModuleDefinition::CARD_GAME;
    IScreens::Current().LeaveFor(isAfterDuel ? EGlintModuleDefinition::MAP
                                             : EGlintModuleDefinition::MAIN_MENU);
}

}  // namespace driftpeak::screen

/*
 * Runs the arena screen. While it starts up, it settles old duels, sends the player's deck and
 * fetches the duels and scores; then it builds the view and wires its buttons. The arena manager
 * holds the current set of duels, and ShowNewSet passes it to the view whenever a new one has
 * come. A purchase first has the save dates compared and pays only if they match. Starting a duel
 * tells the manager first and then leaves for the card game with the opponent's data.
 */
#include "driftpeak/module/arena/ArenaModule.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/duel/DuelData.hpp"
#include "driftpeak/module/arena/ArenaRewardPopup.hpp"
#include "driftpeak/module/arena/LeaderboardPopup.hpp"
#include "driftpeak/module/arena/StatisticsPopup.hpp"
#include "driftpeak/project/arena/ArenaManagerVEX.hpp"
#include "driftpeak/project/arena/ArenaQuests.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/guild/MonthlyScore.hpp"
#include "driftpeak/project/leaderboardvex/LeaderboardManagerVEX.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/player/PlayerManagerKX.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/rating/AppRating.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "mobile/display/OnTap.hpp"
#include "mobile/transition/GlintTransitionManager.hpp"

namespace driftpeak::screen::arena {

using common::ManagerA;
using mobile::GlintTransitionManager;
using project::EGlintModuleDefinition;
using project::IScreens;
using project::MatchResultTypes;
using project::PlayerEventKX;
using project::PopupManagerUtil;
using project::VEXMLogin;

namespace {

constexpr double SAVE_DATE_TIME_OUT = 6000;

project::ArenaManagerVEX& Arena() { return ManagerA::Require<project::ArenaManagerVEX>(); }
project::LeaderboardManagerVEX& Leaderboards() { return ManagerA::Require<project::LeaderboardManagerVEX>(); }
project::PlayerManagerKX& Account() { return ManagerA::Require<project::PlayerManagerKX>(); }

// The date of the set of duels that the player has now.
std::optional<platform::Date> DateOfSet() {
    // Empty if there is no set, or if the set carries no date.
    const auto matches = Arena().GetCurrentUserMatches();
    return matches ? matches->lastDateGenerated : std::nullopt;
}

void ShowOnline(std::shared_ptr<project::PopupData> popup) {
    if (VEXMLogin::IsConnected())
        IScreens::Current().ShowPopup(std::move(popup));
    else
        PopupManagerUtil::ShowLoginRequiredPopup();
}

}  // namespace

void ArenaModule::SetData(const project::ModuleData& data) {
    // Data of another kind reads as null, and then the last duel stays unset: the player comes
    // from elsewhere.
    if (const auto* const lastDuel = Read<project::ArenaModuleData>(data)) mLastDuel = *lastDuel;
}

mobile::GlintModule::AssetLists ArenaModule::CreateAssetList() const {
    using enum mobile::EAssetListDefinition;
    return {ARENA, ARENA_POPUP, MAP_POPUP, GUILD_TEAMFEEDBACK_POPUP};
}

// Queues the start-up steps. Their order counts: unfinished duels are set to lost and completed
// ones are sent before the list of duels is fetched.
void ArenaModule::InitQueue() {
    AddInitStep("Opens the HUD module",
                [this] { OpenPanel(EGlintModuleDefinition::HUD, EGlintModuleDefinition::ARENA); });
    AddInitStep("Sets the started but not completed duels to lost.", [] { Arena().LoseUnfinishedDuels(); });
    AddInitStep("Sends the deck being used in arena to the backend", [this] { SendUsedDeck(); });
    AddInitStep("Sends the list of completed duels", [this] {
        // HoldInit makes the start-up wait until the callback it returns is called. Without a
        // connection it isn't taken, so the queue goes on at once.
        if (VEXMLogin::IsConnected()) Arena().CompletePendingDuelArenas(HoldInit());
    });
    AddInitStep("Retreives the list of duels", [this] { FetchMatches(); });
    AddInitStep("Retreives the leaderboard scores from the server", [this] { FetchLeaderboards(); });
    // The date is read now, while the queue is being filled, not when the step runs. By then
    // FetchMatches may have replaced the set, and the old date that the reset needs would be lost.
    AddInitStep("Validate the arena quest reset (daily and weekly)",
                [formerDate = DateOfSet()] { project::ResetArenaQuests(formerDate); });
    GlintModule::InitQueue();
    // Queued after the base class's steps, so that the popup follows them.
    AddInitStep("Show level up popup if trigger in duel", [] {
        if (auto* const leagues = ManagerA::GetManager<project::LeagueManagerVEX>())
            leagues->ShowPendingLevelUp();
    });
}

// --- What the server knows ---

void ArenaModule::FetchMatches() {
    if (!VEXMLogin::IsConnected()) return;
    Arena().GetArenaDuel(project::DeckUtil::GetSelectedDeckTemplateIdArray(), HoldInit());
}

// Also runs when the default deck changes while the arena is open, through the listener set in
// CreateContent.
void ArenaModule::SendUsedDeck() {
    if (VEXMLogin::IsConnected())
        Arena().SetDuelArenaDeck(project::DeckUtil::GetSelectedDeckTemplateIdArray());
}

void ArenaModule::FetchLeaderboards() {
    if (!VEXMLogin::IsConnected()) return;
    // The release has to be called even if the player has no weekly row, or the start-up would
    // keep waiting. That is why it stands outside the condition.
    Leaderboards().GetHighScores(true, {this, [release = HoldInit()] {
                                            if (const auto& row = Leaderboards().PlayerHighScoreWeekly())
                                                project::AppRating::GetInstance().ValidateWeeklyArenaRating(
                                                    platform::ToInt32(row->score));
                                            release();
                                        }});
}

// --- The screen ---

void ArenaModule::CreateContent() {
    mView = AddChild(platform::Make<ArenaModuleUI>(Arena().GetCurrentUserMatches(), mLastDuel));
    for (const auto& duel : mView->duels) {
        // The opponent is looked up at the tap, not here, because a new set can put another duel
        // into the same display. The plain pointer holds as long as the view keeps its displays.
        const auto start = [this, display = duel.get()] { StartDuel(*display->CurrentDisplayedDuel()); };
        mobile::OnTap(*duel->fightButton, {this, [this, start] { CheckVersion({this, start}); }});
    }
    mobile::OnTap(*mView->blocker->buyButton, {this, &ArenaModule::BuyDuels});
    mView->blocker->onSetDue = {this, &ArenaModule::FetchNewSet};
    mobile::OnTap(*mView->leaderboardButton,
                  {this, [] { ShowOnline(std::make_shared<LeaderboardPopupData>()); }});
    mobile::OnTap(*mView->rewardButton, {this, [] { ShowOnline(std::make_shared<ArenaRewardPopupData>()); }});
    mobile::OnTap(*mView->statisticsButton, {this, &ArenaModule::ShowStatistics});
    // If the server doesn't answer, no event tells so.
    mSaveDateTimeOut = platform::Make<platform::Timer>(
        SAVE_DATE_TIME_OUT, 1, platform::Callback<void()>(this, [this] { HideLoading(); }));
    DisplayNeededBlockers();
    // The win streak meter gets its values only when the screen change is over.
    GlintTransitionManager::GetInstance().AwaitEvent({GlintTransitionManager::TRANSITION_COMPLETE},
                                                     {this, [this] { mView->OnTransitionCompleted(); }});
    ManagerA::Require<project::InventoryManagerGame>().AddEventListener(
        project::InventoryManagerEventGame::DEFAULT_DECK_UPDATED, {this, &ArenaModule::SendUsedDeck});
    // With a set, the screen stays; a guild score is shown just for those who come from a victory.
    // Without one, there is nothing to fight.
    if (Arena().GetCurrentUserMatches()) {
        if (mLastDuel && mLastDuel->matchResultId == MatchResultTypes::VICTORY)
            project::guild::ShowMonthlyScore();
        return;
    }
    // The player can't go back from here: the screen before may be a duel that is over.
    IScreens::Current().LeaveFor(EGlintModuleDefinition::MAIN_MENU);
    PopupManagerUtil::ShowLoginRequiredPopup();
}

void ArenaModule::ShowStatistics() {
    if (const auto record = Arena().GetCurrentUserPlayerRegistry())
        IScreens::Current().ShowPopup(std::make_shared<StatisticsPopupData>(record));
    else
        PopupManagerUtil::ShowLoginRequiredPopup();
}

void ArenaModule::DisplayNeededBlockers() {
    const auto matches = Arena().GetCurrentUserMatches();
    // One pending duel is enough to keep the blocker away: with four of five fought, the fifth can
    // still be started. No set, or an empty one, counts as having no duel.
    const bool hasDuel = matches && std::ranges::any_of(matches->duels, [](const auto& duel) {
                             return duel->matchResultId == MatchResultTypes::PENDING;
                         });
    mView->blocker->SetShown(!hasDuel);
}

void ArenaModule::ShowNewSet() {
    HideLoading();
    // This also makes the view forget the last duel, so the score appears at once instead of being
    // counted up again.
    mView->PassData(Arena().GetCurrentUserMatches());
    DisplayNeededBlockers();
}

void ArenaModule::FetchNewSet() {
    if (!VEXMLogin::IsConnected()) return;
    DisplayLoading();
    // The old set's date is kept before the request, since the manager holds the new set when the
    // answer comes. ShowNewSet then removes the loading display.
    const auto onSet = [this, formerDate = DateOfSet()] {
        project::ResetArenaQuests(formerDate);
        ShowNewSet();
    };
    Arena().GetArenaDuel(project::DeckUtil::GetSelectedDeckTemplateIdArray(), {this, onSet});
}

// --- A set for duel points ---

void ArenaModule::BuyDuels() {
    if (!VEXMLogin::IsConnected()) {
        PopupManagerUtil::ShowWarning(Localize("arena_warning_title"),
                                      Localize("no_connection_no_duel_desc"));
        return;
    }
    DisplayLoading();
    // Listen and start the timer before asking the server, so that even an immediate answer finds
    // both ready.
    Account().AwaitEvent({PlayerEventKX::SAVE_DATE_SYNCED, PlayerEventKX::SAVE_DATE_UNSYNCED},
                         {this, &ArenaModule::OnSaveDatesCompared});
    mSaveDateTimeOut->Restart();
    Account().CheckSavedDateServer();
}

void ArenaModule::OnSaveDatesCompared(const platform::Event& event) {
    // An answer that comes after the time-out is dropped. The loading display is already gone by
    // then, and the player must not be charged for a purchase that seemed to have failed.
    if (!mSaveDateTimeOut->IsRunning()) return;
    mSaveDateTimeOut->Stop();
    // The saves differ, so nothing is paid; the player is taken to the sync instead and has to buy
    // again afterwards.
    if (event.Type() == PlayerEventKX::SAVE_DATE_UNSYNCED) {
        HideLoading();
        return project::VEXMData::Store().LoadFromServerAndShowSync();
    }
    // On NONE the loading display stays up until ShowNewSet runs as the callback. Any other result
    // ends the purchase here and offers currency.
    if (Arena().PayDuelArena({this, &ArenaModule::ShowNewSet}) == project::EArenaManagerError::NONE) return;
    HideLoading();
    PopupManagerUtil::ShowCurrencyPopup(project::ECurrencyPopupContext::HUD);
}

// --- A duel ---

void ArenaModule::StartDuel(const project::DuelArena& opponent) {
    // From now on, whoever leaves the duel has lost it.
    Arena().StartDuelArena(opponent.externalId);
    duel::DuelData data;
    // The opponent's cards make up the deck to play against, while the player's own deck goes into
    // selectedDeck.
    data.deckId = opponent.cardTemplatesId;
    data.selectedDeck = project::DeckUtil::GetSelectedDeck();
    data.cardGameContext = duel::ECardGameContext::DUEL_ARENA;
    data.arenaDuelPlayerInfo =
        duel::ArenaDuelPlayerContent{.arenaDuelPlayerId = opponent.externalId,
                                     .arenaDuelPlayerName = opponent.firstName,
                                     .arenaBonusId = Arena().GetCurrentUserMatches()->bonusTypeId};
    IScreens::Current().LeaveFor(EGlintModuleDefinition::CARD_GAME, std::move(data));
}

}  // namespace driftpeak::screen::arena

/*
 * Takes a duel from its result to the screen that follows it. OnGameEnd records how the duel ended
 * and sends GAME_END; ShowEndGame then opens the loss popup or goes straight to EndGame, which a
 * confirmed forfeit enters directly. From EndGame, a win or a lost arena duel passes through the
 * banner, and other results go at once to FinishFlow, which reports the result and picks the way
 * out. BreakOff skips these steps: its popup leads to LeaveScreen. mEnd and mIsBrokenOff tell
 * whether the duel is over, and the later steps read mDuelResult.
 */
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"

#include "common/core/engine/EGameEnvironments.hpp"
#include "common/core/manager/FindManager.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/flowhandling/FlowHandlerBO.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndFeedback.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/player/LocalPlayer.hpp"
#include "driftpeak/module/cardgame/popup/TryAgainPopup.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "driftpeak/module/cardgame/wallposting/CardGameWallPostText.hpp"
#include "driftpeak/module/contextual/VEXMContextualUtil.hpp"
#include "driftpeak/project/arena/ArenaManagerVEX.hpp"
#include "driftpeak/project/arena/ArenaModuleData.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/login/VEXMLogin.hpp"
#include "driftpeak/project/popup/PopupManagerUtil.hpp"
#include "driftpeak/project/rating/AppRating.hpp"
#include "driftpeak/project/save/VEXMData.hpp"
#include "driftpeak/project/save/VEXMDefaultDataUtil.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "driftpeak/project/worldmap/WorldmapManagerVEX.hpp"
#include "mobile/transition/GlintTransitionManager.hpp"
#include "platform/display/Stage.hpp"
#include "utils/blocker/Blocker.hpp"

namespace driftpeak::screen::cardgame {

using common::ManagerA;
using project::EGlintModuleDefinition;
using project::EPopupCloseData;
using project::IScreens;
using project::NodeTypes;
using enum ECardGameContext;
using enum EDuelResult;

namespace {

constexpr std::int32_t FRIEND_DUEL_LOST_REWARD_TEMPLATE_ID = 950;
constexpr std::int32_t FRIEND_DUEL_WON_REWARD_TEMPLATE_ID = 951;
constexpr double ARENA_TIME_OUT = 15'000;  // milliseconds; a server that fails doesn't answer

}  // namespace

bool GameEndHandler::IsIn(ECardGameContext context) const { return mSession.info.cardGameContext == context; }

// A second result, or one that comes after BreakOff, is dropped by the guard. Only WIN_RESULT or
// LOSE_RESULT is set here, so whatever PlayerWin doesn't count as a win is a loss. A forfeit or
// another try comes in later, through EndGame.
void GameEndHandler::OnGameEnd(EDuelEndResult result) {
    if (GameEnded()) return;
    mEnd = result;
    mDuelResult = PlayerWin(result, mSession.info) ? WIN_RESULT : LOSE_RESULT;
    StopPlaying();
    if (GameTimedOut(result)) mSession.hud->RoundLimit().DisplayGameEndedTimeOut();
    // Sent last, so that a listener that asks GameEnded() or End() already gets the answer, and
    // the player's input is already off.
    mSession.flowEvents->DispatchEvent(GameFlowEvent::GAME_END);
}

// A friend's help may end the duel while the player still chooses, or is asked whether they give up.
void GameEndHandler::StopPlaying() {
    mSession.localPlayer->Hand().DeactivateMouseEvents();
    mSession.hud->OnPickPhaseEnd();
    // The id is cleared before the popup is closed, so ForfeitPopupActive() is already false while
    // ClosePopup runs, and a second call finds nothing to close.
    if (const auto popup = std::exchange(mForfeitPopup, {})) IScreens::Current().ClosePopup(*popup);
}

// Leaves mEnd empty and sends no GAME_END, so End() names no result. The steps from EndGame on are
// skipped, and with them the banner, the news and the rewards. Closing the popup leaves the
// screen.
void GameEndHandler::BreakOff(std::string_view reasonId) {
    if (GameEnded()) return;
    mIsBrokenOff = true;
    StopPlaying();
    IScreens::Current().ShowPopup(
        std::make_shared<project::InfoPopupData>(Localize("LIVE_DUEL_BROKEN_OFF_TITLE"), Localize(reasonId)),
        {this, &GameEndHandler::LeaveScreen});
}

// While an arena answer is awaited, EndGame has already set mEnd. So if the first call leaves the
// screen, BreakOff returns at its guard and can't open a popup on top of that.
void GameEndHandler::OnConnectionLost() {
    OnArenaAnswered();
    if (mSession.info.IsAgainstLivePlayer()) BreakOff("LIVE_DUEL_OFFLINE_DESC");
}

// A lost arena duel gets no popup and so no other try: EndGame shows the banner for it instead.
void GameEndHandler::ShowEndGame() {
    if (mDuelResult == WIN_RESULT || IsIn(DUEL_ARENA)) return EndGame(mDuelResult);
    ShowLostPopup();
}

void GameEndHandler::ShowLostPopup() {
    mSession.sounds->PlaySFX(ESoundEffects::BIG_YOU_LOSE);
    const std::string title = Localize("GAME_END_TITLE");
    const std::string description = Localize(LossDescriptionId());
    std::shared_ptr<project::PopupData> data;
    // These duels get a popup with neither a try-again text nor an energy cost.
    if (IsIn(DUEL_FRIEND_BAR_CONTEXT) || IsIn(AMBUSH_CONTEXT) || mSession.info.IsAgainstLivePlayer()) {
        data = std::make_shared<project::InfoPopupData>(title, description);
    } else {
        const auto tryAgain = std::make_shared<TryAgainPopupData>(title, description);
        tryAgain->backToMapText = Localize("BACK_TO_WORLD_MAP_BUTTON");
        // The other label fits what TryAgain does for this context: it drops the friend and puts
        // the default deck into the next duel.
        tryAgain->tryAgainText =
            Localize(IsIn(DUEL_FRIEND_STORY_MAP_CONTEXT) ? "EASIER_DUEL_BUTTON" : "TRY_AGAIN_BUTTON");
        tryAgain->energyCost = mSession.info.energyCost;
        data = tryAgain;
    }
    IScreens::Current().ShowPopup(data, {this, &GameEndHandler::OnLostPopupClosed});
}

// Reads mEnd without a check, so an end must have been recorded first. The cause of the loss is
// tested before the kind of opponent: a round limit gives the same text for a friend as for
// others. Only a duel from the friend bar counts as isAgainstFriend; a friend on the story map
// shares the general deck-out text and gets a text of their own in the last line.
std::string_view GameEndHandler::LossDescriptionId() const {
    const bool isAgainstFriend = IsIn(DUEL_FRIEND_BAR_CONTEXT);
    if (*mEnd == EDuelEndResult::DRAW_NO_CARD) return "DRAW_GAME_DECK_OUT_DESC";  // only lost in live duels
    if (GameDeckedOut(*mEnd))
        return isAgainstFriend ? "LOSE_GAME_TO_FRIEND_DECK_OUT_DESC" : "LOSE_GAME_DECK_OUT_DESC";
    if (GameTimedOut(*mEnd)) return "LOST_ROUND_LIMIT_TEXT";
    if (isAgainstFriend) return "LOSE_GAME_TO_FRIEND_DESC";
    return IsIn(DUEL_FRIEND_STORY_MAP_CONTEXT) ? "LOSE_STORY_FRIEND_DUEL_DESC" : "LOSE_GAME_DESC";
}

// OK asks for another try, and any other choice accepts the loss. The energy is checked again when
// the second popup closes: at a cost of 5, a player who comes with 3 sees that popup, tries again
// if they have 5 by then, and loses with 4.
void GameEndHandler::OnLostPopupClosed(const project::PopupAnswer& answer) {
    if (answer.choice != EPopupCloseData::OK) return EndGame(LOSE_RESULT);
    if (HasEnergyToTryAgain()) return EndGame(TRY_AGAIN_RESULT);
    // The player may buy energy, or wait until there is enough.
    IScreens::Current().ShowPopup(
        project::PopupManagerUtil::MakeOutOfEnergy(),
        {this, [this] { EndGame(HasEnergyToTryAgain() ? TRY_AGAIN_RESULT : LOSE_RESULT); }});
}

// Without a manager or a known energy value, the try is allowed rather than refused. Energy that
// just equals the cost is enough.
bool GameEndHandler::HasEnergyToTryAgain() const {
    const auto* const manager = ManagerA::GetManager<project::EnergyManager>();
    return !manager || !manager->CurrentEnergy() ||
           manager->CurrentEnergy()->energy >= mSession.info.energyCost;
}

void GameEndHandler::OnForfeitClicked() {
    if (GameEnded() || mForfeitPopup) return;
    // The wording goes by the node type, whereas the loss popup and the energy cost of an ambush
    // go by AMBUSH_CONTEXT. A change to what counts as an ambush has to look at both.
    const bool isAmbush = mSession.info.nodeType == static_cast<std::int32_t>(NodeTypes::TRAVEL);
    const auto text = [isAmbush](std::string_view plain, std::string_view ambush) {
        return Localize(isAmbush ? ambush : plain);
    };
    using Choice = project::TwoChoicePopupData::Choice;
    const auto question = std::make_shared<project::TwoChoicePopupData>(
        text("ASK_CONFIRMATION_FORFEIT_TITLE", "ASK_CONFIRMATION_FORFEIT_AMBUSH_TITLE"),
        text("FORFEIT_EXPLAIN", "FORFEIT_AMBUSH_EXPLAIN") + '\n' +
            text("ASK_CONTINUE_FORFEIT", "ASK_CONTINUE_FORFEIT_AMBUSH"),
        Choice{text("YES_BUTTON_FORFEIT", "YES_BUTTON_FORFEIT_AMBUSH"),
               EPopupCloseData::YES,
               {.kind = project::ECommonButton::LIGHT_BLUE_BUTTON}},
        Choice{text("NO_BUTTON_FORFEIT", "NO_BUTTON_FORFEIT_AMBUSH"), EPopupCloseData::NO});
    // The id is kept so that StopPlaying can close the question if the duel ends under it, and so
    // that a second tap opens no second one.
    mForfeitPopup = IScreens::Current().ShowPopup(question, {this, &GameEndHandler::OnForfeitAnswered});
}

// The popup is gone by now, so its id is dropped before anything else asks whether it is open. An
// answer that is neither YES nor, for developers, NO lets the duel go on.
void GameEndHandler::OnForfeitAnswered(const project::PopupAnswer& answer) {
    mForfeitPopup.reset();
    if (answer.choice == EPopupCloseData::YES) {
        // The flow hears of the forfeit before EndGame starts to lead away from the duel.
        mSession.flow->OnForfeit();
        return EndGame(FORFEIT_RESULT);
    }
    // A shortcut for developers: NO wins the duel on the spot. For others, NO only closes the
    // question.
    if (common::IsForDevelopers() && answer.choice == EPopupCloseData::NO) EndGame(WIN_RESULT);
}

// The result given here replaces the one from OnGameEnd, as a loss may have turned into
// TRY_AGAIN_RESULT.
void GameEndHandler::EndGame(EDuelResult result) {
    mDuelResult = result;
    // Empty when the end comes from the forfeit popup, which doesn't pass OnGameEnd. Filling it
    // makes GameEnded() true, so a late result is ignored. An end that is already recorded stays
    // as it is.
    if (!mEnd)
        mEnd = result == WIN_RESULT ? EDuelEndResult::OPPONENT_SURRENDER : EDuelEndResult::PLAYER_SURRENDER;
    // Needed for the forfeit, which gets here without StopPlaying.
    mSession.localPlayer->Hand().DeactivateMouseEvents();
    mSession.hud->OnPickPhaseEnd();
    // An ambush costs energy when it isn't won.
    if (IsIn(AMBUSH_CONTEXT) && result != WIN_RESULT) mSession.ConsumeEnergy();
    // CardGameHUD::Init reads this setting back, so the next duel starts at the speed chosen in
    // this one.
    project::GameSettings::GetInstance().Set(project::EGameSettings::SELECTED_ANIM_SPEED,
                                             mSession.hud->ChosenAccelerationSpeed());
    // Only a plain loss counts. An arena duel that was given up goes to FinishFlow without a
    // banner.
    const bool isArenaLost = result == LOSE_RESULT && mSession.info.arenaDuelPlayerInfo;
    result == WIN_RESULT || isArenaLost ? PlayEndAnimation() : FinishFlow();
}

void GameEndHandler::PlayEndAnimation() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    mSession.layers->GetLayer(ECGLayerList::WHOLE_GAME_MASK)
        .AddChild(platform::Make<utils::Blocker>(stage.StageWidth(), stage.StageHeight()));
    using enum GameEndFeedback::Kind;
    // An activedStar of 0 means that no star is at stake. A loss shows LOSE whether or not there
    // was one.
    const auto won = mSession.info.activedStar == 0 ? WIN : WIN_STAR;
    const auto banner = platform::Make<GameEndFeedback>(mSession, mDuelResult == WIN_RESULT ? won : LOSE);
    // The banner lies below all else in the layer, as the star leaps over it.
    mSession.layers->GetLayer(ECGLayerList::POPUP_LAYER).AddChildAt(banner, 0);
    banner->PlayAnimation({this, &GameEndHandler::FinishFlow});
}

void GameEndHandler::FinishFlow() {
    BragFriend();
    if (mDuelResult == LOSE_RESULT)
        VEXMContextualUtil::ValidateContextualCardOffer(mSession.info.deckId);
    else if (IsIn(DUEL_CONTEXT) || IsIn(DUEL_FRIEND_STORY_MAP_CONTEXT))
        project::AppRating::GetInstance().ValidateNodeCompletion();
    // Another try ends here, before the arena, the friend's record or the world map hears of a
    // result.
    if (mDuelResult == TRY_AGAIN_RESULT) return TryAgain();
    if (IsIn(DUEL_ARENA)) return CompleteArenaDuel();
    if (IsIn(DUEL_FRIEND_BAR_CONTEXT)) {
        CompleteFriendDuel();
    } else if (mDuelResult == WIN_RESULT) {
        CompleteStoryNode();
        // Returns, because the waiting step calls LeaveScreen itself. Falling through would leave
        // at once, before a reward popup could be seen.
        return LeaveWhenRewardsAreSeen();
    }
    LeaveScreen();
}

// Tells the player's friends of a duel that was won against one of them.
void GameEndHandler::BragFriend() const {
    // The wall post text serves only as a test here: if there is none for this duel, no news is
    // told.
    if (mDuelResult == WIN_RESULT &&
        CardGameWallPostText::GetWallPostTextForResult(mSession.info, mDuelResult))
        project::IFacebookManagerMobile::TellNews(project::WinDuelOpenGraphPost());
}

void GameEndHandler::CompleteArenaDuel() {
    auto* const arena = common::FindManager<project::ArenaManagerVEX>();
    const auto& opponent = mSession.info.arenaDuelPlayerInfo;
    if (!arena || !opponent) return LeaveScreen();
    // Starts before the request rather than with the answer, which may take up to 15 seconds.
    mobile::GlintTransitionManager::GetInstance().ForceStartTransition();
    // The duel is over, so nothing is kept with which it could go on.
    for (const auto& setting :
         {project::EGameSettings::SAVE_GAME_AI, project::EGameSettings::SAVE_GAME_PLAYER})
        project::GameSettings::GetInstance().Set(setting, platform::Value());
    project::VEXMData::Save(true);
    // Set before the timer and the request are started, so that either of them finds it set,
    // however soon it calls back.
    mIsAwaitingArena = true;
    platform::Runtime::Current().loop.CallLater(ARENA_TIME_OUT, {this, &GameEndHandler::OnArenaAnswered});
    arena->CompleteDuelArena(opponent->arenaDuelPlayerId, ArenaResult(),
                             {this, &GameEndHandler::OnArenaAnswered});
}

// The server, the timer and a lost connection all end up here, and only the first to come leaves
// the screen. If the answer comes after 2 seconds, it clears the flag, and the timer finds it
// false at 15 seconds and does nothing.
void GameEndHandler::OnArenaAnswered() {
    if (std::exchange(mIsAwaitingArena, false)) LeaveScreen();
}

// Whatever isn't a win is a defeat for the arena, a forfeit included.
project::MatchResultTypes GameEndHandler::ArenaResult() const {
    return mDuelResult == WIN_RESULT ? project::MatchResultTypes::VICTORY : project::MatchResultTypes::DEFEAT;
}

void GameEndHandler::CompleteStoryNode() const {
    auto* const worldMap = ManagerA::GetManager<project::WorldmapManagerVEX>();
    const auto& node = mSession.info.bdStoryNode;
    if (!worldMap || !node) return;
    std::int32_t starId = 0;
    // A star counts only on a DUEL node. Otherwise the node is reported with a starId of 0 and
    // NOT_COMPLETED.
    const bool isForStar = mSession.info.activedStar != 0 &&
                           mSession.info.nodeType == static_cast<std::int32_t>(NodeTypes::DUEL);
    // activedStar counts from 1 and starOrder from 0: an activedStar of 2 picks the star whose
    // starOrder is 1.
    if (isForStar)
        for (const auto& star : node->storyStars)
            if (star->starOrder == mSession.info.activedStar - 1) starId = star->id;
    using enum project::StarCompletionTypes;
    worldMap->CompleteStoryNode(node->id, node->storyMapId, mDuelResult, starId,
                                isForStar ? FULLY_COMPLETED : NOT_COMPLETED);
}

void GameEndHandler::CompleteFriendDuel() const {
    if (auto* const worldMap = ManagerA::GetManager<project::WorldmapManagerVEX>())
        worldMap->OnCompleteFriendDuel(mDuelResult);
    const bool isWon = mDuelResult == WIN_RESULT;
    if (const auto& friendInfo = mSession.info.friendInfo) {
        using enum project::FriendDuelStates;
        // A forfeit is recorded as a lost duel, although it earns no bundle below.
        friendInfo->FightResult = isWon ? DUEL_RESULT_WON : DUEL_RESULT_LOST;
        project::VEXMData::CurrentSave().duelGroundFriendData[friendInfo->ExternalId] = friendInfo;
        project::VEXMData::Save(true);
    }
    auto* const bundles = ManagerA::GetManager<project::BundleManagerProject>();
    // Giving up earns nothing, while both a win and a played-out loss have a bundle.
    if (!bundles || mDuelResult == FORFEIT_RESULT) return;
    bundles->ConsumeBundleByBundleTemplate(bundles->GetBundleTemplate(
        isWon ? FRIEND_DUEL_WON_REWARD_TEMPLATE_ID : FRIEND_DUEL_LOST_REWARD_TEMPLATE_ID));
}

// Leaves the screen as soon as no popup is open: there may be one with the node's reward.
void GameEndHandler::LeaveWhenRewardsAreSeen() {
    mSession.layers->AddEventListener(
        platform::DisplayEvent::ENTER_FRAME,
        {this, [this] {
             if (IScreens::Current().IsPopupDisplayed()) return;
             // The listener goes before the screen is left, so that a further frame can't leave it
             // a second time.
             mSession.layers->RemoveEventListeners(platform::DisplayEvent::ENTER_FRAME);
             LeaveScreen();
         }});
}

// Opens the screen from which the duel was begun. The arena and the duel ground need a connection: without
// one, the player gets to the main menu.
void GameEndHandler::LeaveScreen() {
    IScreens& screens = IScreens::Current();
    if (!IsIn(DUEL_ARENA) && !IsIn(DUEL_FRIEND_BAR_CONTEXT))
        return screens.LeaveFor(EGlintModuleDefinition::MAP);
    if (!project::VEXMLogin::IsConnected()) return screens.LeaveFor(EGlintModuleDefinition::MAIN_MENU);
    if (IsIn(DUEL_FRIEND_BAR_CONTEXT)) return screens.LeaveFor(EGlintModuleDefinition::DUEL_GROUND);
    // CompleteArenaDuel also comes here when there is no opponent, so an empty one stands in.
    const auto opponent = mSession.info.arenaDuelPlayerInfo.value_or(ArenaDuelPlayerContent());
    screens.LeaveFor(EGlintModuleDefinition::ARENA,
                     project::ArenaModuleData{.externalId = opponent.arenaDuelPlayerId,
                                              .matchResultId = ArenaResult(),
                                              .bonusId = opponent.arenaBonusId});
}

void GameEndHandler::TryAgain() const {
    DuelData next = mSession.info.Clone(true);
    if (IsIn(DUEL_FRIEND_STORY_MAP_CONTEXT)) {
        next.friendInfo = nullptr;
        next.deckId.assign(project::VEXMDefaultDataUtil::DEFAULT_DECK.begin(),
                           project::VEXMDefaultDataUtil::DEFAULT_DECK.end());
        // With the new context, the next duel no longer counts as one against a story map friend.
        // If it is lost too, the popup shows the usual try-again label, and a further try keeps
        // the deck as it is.
        next.cardGameContext = DUEL_DEFAULT_FRIEND_STORY_MAP_CONTEXT;
    }
    IScreens::Current().LeaveFor(EGlintModuleDefinition::CARD_GAME, next);
}

}  // namespace driftpeak::screen::cardgame

/*
 * Joins the rules of one duel to its services on screen: it owns them, creates the Duel and both
 * players, and passes the duel's calls on to the handlers. It is built, then Init creates the
 * duel, CreateVisual its display, Update is called again and again, and Dispose ends it. Update
 * alternates between picking cards and playing a round. It changes state only when
 * mIsReadyToSwitch is set, which OnStateFinished does once the current state is over.
 */
#include "driftpeak/module/cardgame/DuelSession.hpp"

#include <set>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/duel/DuelStarHandler.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/card/CardZoomingHandler.hpp"
#include "driftpeak/module/cardgame/featureaccess/FeatureAccessHandler.hpp"
#include "driftpeak/module/cardgame/feedback/FeedbackHandler.hpp"
#include "driftpeak/module/cardgame/flowhandling/FlowHandlerBO.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/friendhelp/FriendHelpHandler.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/player/LocalPlayer.hpp"
#include "driftpeak/module/cardgame/player/OpponentPlayer.hpp"
#include "driftpeak/module/cardgame/powerup/PowerUpHandler.hpp"
#include "driftpeak/module/cardgame/sidebar/SidebarHandler.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "driftpeak/module/cardgame/speech/SpeechHandler.hpp"
#include "driftpeak/project/avatar/AvatarManagerKX.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/facebook/FriendData.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/league/LeagueManagerVEX.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"
#include "platform/Runtime.hpp"
#include "platform/display/Stage.hpp"

namespace driftpeak::screen::cardgame {

using common::ManagerA;
using platform::Make;

namespace {

// As many sides must report that they have picked before a round can start.
constexpr int NBR_PLAYERS = 2;

platform::Point StageSize() {
    const platform::Stage& stage = platform::Runtime::Current().stage;
    return {stage.StageWidth(), stage.StageHeight()};
}

}  // namespace

// The handlers receive the session while it is still being built, so their constructors may keep
// the reference but must not use members that are made later. The star handler reads info, which
// therefore has to come first. The duel, the card skins and the players are not made here but in
// CreateDuel.
DuelSession::DuelSession(DuelData data)
    : info(std::move(data)),
      layers(Make<CGLayerManager>(StageSize())),
      pictures(Make<mobile::ExternalAssetManager>()),
      feedback(Make<FeedbackHandler>(*this)),
      powerUps(Make<PowerUpHandler>(*this)),
      hud(Make<CardGameHUD>(*this)),
      zoom(Make<CardZoomingHandler>(*this)),
      flowEvents(Make<GameFlowEventDispatcher>(*this)),
      speech(Make<SpeechHandler>(*this)),
      friendHelp(Make<FriendHelpHandler>(*this)),
      sounds(Make<SoundHandler>(*this)),
      features(Make<FeatureAccessHandler>(*this)),
      star(std::make_unique<DuelStarHandler>(info)),
      gameEnd(Make<GameEndHandler>(*this)),
      sideBar(Make<SidebarHandler>(*this)),
      flow(GetFlowHandlerRow(info.selectedTutorial).create(*this)) {}

// Defined here, where the included headers make the held types complete, as deleting through a
// unique_ptr requires.
DuelSession::~DuelSession() = default;

template <class Function>
void DuelSession::ForEachHandler(Function function) const {
    // Both Init and Dispose follow this order. The flow, the players and the card skins are not in
    // the list, so Init and Dispose deal with them separately.
    const std::initializer_list<AbstractHandler*> handlers = {
        feedback.get(),   powerUps.get(), hud.get(),      zoom.get(),    flowEvents.get(), speech.get(),
        friendHelp.get(), sounds.get(),   features.get(), gameEnd.get(), sideBar.get()};
    for (AbstractHandler* const handler : handlers) function(*handler);
}

void DuelSession::Init() {
    // The handlers and the flow come before CreateDuel, since the duel is built from info and they
    // may still change it. A change made after that point would come too late for the duel's
    // construction.
    ForEachHandler([](AbstractHandler& handler) { handler.Init(); });
    flow->Init();
    flow->PassData(GetFlowHandlerRow(info.selectedTutorial));
    CreateDuel();
}

void DuelSession::CreateDuel() {
    platform::RandomSource& random = platform::Runtime::Current().random;
    const project::FBUserBO* const user = project::IFacebookManagerMobile::FindOwnUser();
    // The duel reports back through display, which is this session; the short methods near the end
    // of the class receive those calls.
    duel = std::make_unique<Duel>(info,
                                  Duel::Surroundings{.getTemplateById = GetTemplateById,
                                                     .random = random,
                                                     .seed = GetDuelSeed(info, user ? user->uid : "", random),
                                                     .playerFriends = CountFriends(Side::LOCAL),
                                                     .opponentFriends = CountFriends(Side::OPPONENT),
                                                     .star = star.get(),
                                                     .display = this});
    // Made after the duel, so that they can reach it through the session from the start.
    cards = Make<CardSkins>(*this);
    localPlayer = Make<LocalPlayer>(*this);
    opponentPlayer = Make<OpponentPlayer>(*this);
}

// The order is written out by hand and is not that of ForEachHandler. The handlers zoom,
// flowEvents, friendHelp, sounds and features get no call, so one of them that begins to override
// OnVisualCreated has to be added here.
void DuelSession::CreateVisual() {
    hud->OnVisualCreated();
    powerUps->OnVisualCreated();
    localPlayer->OnVisualCreated();
    opponentPlayer->OnVisualCreated();
    speech->OnVisualCreated();
    flow->OnVisualCreated();
    feedback->OnVisualCreated();
    gameEnd->OnVisualCreated();
    sideBar->OnVisualCreated();
    // Sent when the display is complete, so that listeners may use what the calls above have made.
    flowEvents->DispatchEvent(GameFlowEvent::GAME_START);
    features->RestrainAccess();
    // Lets the first Update leave the starting state, as no OnStateFinished has come by then.
    mIsReadyToSwitch = true;
}

void DuelSession::Update() {
    // Reading the flag also clears it, so each switch needs a new report. Once the game has ended,
    // no further state begins.
    if (!std::exchange(mIsReadyToSwitch, false) || gameEnd->GameEnded()) return;
    // Cleared before the next phase starts, so that a side that finishes at once, during the calls
    // below, is still counted.
    mFinishedSides = 0;
    if (mState == ECardGameState::PICK_CARD_STATE) {
        // Set before PlayRound, so that a report made within it is judged as belonging to the
        // round, where a single one is enough.
        mState = ECardGameState::PLAY_ROUND;
        return PlayRound();
    }
    mState = ECardGameState::PICK_CARD_STATE;
    cards->ShowState();
    hud->ShowState();
    flowEvents->DispatchEvent(GameFlowEvent::PICK_PHASE_START);
}

void DuelSession::PlayRound() {
    ++mRoundCount;
    // Power-ups and the cards on the mat are closed before the result is worked out, so that the
    // player can't change a choice that has been counted. Listeners hear of the round only when
    // its result is there.
    powerUps->DeactivateLaunchingPowerups();
    localPlayer->Hand().LockCardsOnMat();
    duel->rounds->CalculateRoundResult();
    friendHelp->OnPickPhaseEnd();
    flowEvents->DispatchEvent(GameFlowEvent::ROUND_START);
}

void DuelSession::StartPickCardPhase() {
    hud->OnPickPhaseStart();
    // Unused power-ups go back before the launching ones are made active for the new phase.
    powerUps->ReturnUnusedPowerUps();
    powerUps->ActivateLaunchingPowerups();
    // Plays the sound once at most, even when both sides lack cards. A side counts only if its
    // deck still has a card to give, so with two empty decks there is no sound.
    for (const Side side : {Side::LOCAL, Side::OPPONENT})
        if (duel->Player(side).GetNBRMissingCard() > 0 && !duel->state[side].deck.empty()) {
            sounds->PlaySFX(ESoundEffects::DUEL_CARD_TO_GRAVEYARD);
            break;
        }
    localPlayer->StartPickCard();
    opponentPlayer->StartPickCard();
}

// Picking ends when both sides have reported: the first report makes the count 1 and changes
// nothing, the second makes it 2 and sets the flag. A round needs just one report.
void DuelSession::OnStateFinished(ECardGameState state) {
    if (state == ECardGameState::PICK_CARD_STATE) ++mFinishedSides;
    if (mState == ECardGameState::PLAY_ROUND || mFinishedSides >= NBR_PLAYERS) mIsReadyToSwitch = true;
}

void DuelSession::ConsumeEnergy() const {
    auto* const energy = ManagerA::GetManager<project::EnergyManager>();
    // Nothing is asked when there is no energy manager or when the duel belongs to no story node.
    if (energy && info.bdStoryNode) energy->DoConsumeEneryRequest(info.bdStoryNode->storyNodeTemplateId);
}

std::vector<std::int32_t> DuelSession::GetCardTemplateIds() const {
    std::set<std::int32_t> ids;
    // Follows each card through its fusion results, so that the picture of a card that may appear
    // later is loaded too. The chain stops at an id that is known already, whose results have been
    // followed before; this also ends a circle of fusions. If 5 fused into 8 and 8 into 9, one
    // card 5 would add 5, 8 and 9, and a second 5 would add nothing.
    for (const CardState& card : duel->state.cards)
        for (const CardDefinition* shown = card.definition; shown && ids.insert(shown->templateId).second;)
            shown = shown->fusion ? shown->fusion->result : nullptr;
    // The set gives each id once, in ascending order.
    return {ids.begin(), ids.end()};
}

// Unless the duel's record says how many friends help the opponent, it is as many as the player's level.
std::int32_t DuelSession::CountFriends(Side side) const {
    if (side == Side::LOCAL && info.aiFriendQuantity != -1) return info.aiFriendQuantity;
    if (side == Side::LOCAL)
        return static_cast<std::int32_t>(project::IFacebookManagerMobile::FindFriendsWhoPlay().size());
    // Here -1 means that the record gives no number, while 0 is a real count and is returned as
    // such.
    if (info.friendQuantity != -1) return info.friendQuantity;
    auto* const leagues = ManagerA::GetManager<project::LeagueManagerVEX>();
    auto* const avatars = ManagerA::GetManager<project::AvatarManagerKX>();
    if (!leagues || !avatars) return 0;
    // The number is that of the league in which the selected avatar plays. If a manager, the
    // league or its template is not found, the result is 0, so the duel can still be created.
    const auto league = leagues->CacheLogic().GetLeagueByAvatarId(avatars->GetSelectedAvatarId());
    const auto row = league ? leagues->CacheLogic().GetLeagueTemplateById(league->leagueTemplateId) : nullptr;
    return row ? row->leagueNumber : 0;
}

// Static, so it can be handed over as a plain function, as the duel and the default deck do. It
// gives null when there is no inventory manager, so callers must be ready for that.
std::shared_ptr<const project::ItemTemplate> DuelSession::GetTemplateById(std::int32_t id) {
    auto* const inventory = ManagerA::GetManager<project::InventoryManagerGame>();
    return inventory ? inventory->GameCacheLogic().GetTemplateById(id) : nullptr;
}

void DuelSession::LaunchPowerUpEffects(Duel&) { powerUps->LaunchPowerUpEffects(); }

void DuelSession::PlayEffectVisual(Duel&, const VisualFeedbackData& data) {
    // The duel moves to its next result only when the feedback calls back, so the effects of a
    // round are shown one after another. Without that call the round would stand still.
    feedback->PlayEffectVisual(data, {this, [this] { duel->rounds->PlayNextRoundResultState(); }});
}

void DuelSession::DispatchEvent(Duel&, platform::EventType event) { flowEvents->DispatchEvent(event); }

void DuelSession::OnRoundEnd(Duel&) { flowEvents->DispatchEvent(GameFlowEvent::ROUND_END); }

void DuelSession::OnGameEnd(Duel&, EDuelEndResult result) { gameEnd->OnGameEnd(result); }

// The flow goes first, while the services it was given still exist. The players and the card skins
// follow and are null if Init has not run, hence the check. The layers go last, after the parts
// that have displays on them.
void DuelSession::Dispose() {
    flow->Dispose();
    for (AbstractHandler* const part :
         std::initializer_list<AbstractHandler*>{localPlayer.get(), opponentPlayer.get(), cards.get()})
        if (part) part->Dispose();
    ForEachHandler([](AbstractHandler& handler) { handler.Dispose(); });
    layers->Discard();
}

}  // namespace driftpeak::screen::cardgame

/*
 * Turns the events of a duel into calls of virtual hooks, and gives those hooks the calls with
 * which they let the duel go on. The row comes first: it is kept, and its decks replace those of
 * the session before the duel is made. Once the listeners are added, each event reaches the hook
 * of the most derived class. The hook either goes on at once or hands its next step to a speech
 * bubble, whose Next button then calls it.
 */
#include "driftpeak/module/cardgame/flowhandling/FlowHandlerBO.hpp"

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/gameend/GameEndHandler.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/player/LocalPlayer.hpp"
#include "driftpeak/module/cardgame/speech/SpeechHandler.hpp"
#include "driftpeak/project/localization/Localize.hpp"

namespace driftpeak::screen::cardgame {

// The hooks are registered as pointers to virtual members, so a lesson only overrides a hook and
// need not add a listener of its own. A class that overrides Init must call this one, or none of
// its hooks is heard.
void FlowHandlerBO::Init() {
    const auto listen = [this](platform::EventType type, auto method) {
        mSession.flowEvents->AddEventListener(type, {this, method});
    };
    listen(GameFlowEvent::GAME_START, &FlowHandlerBO::OnGameStart);
    listen(GameFlowEvent::PICK_PHASE_START, &FlowHandlerBO::OnPickPhaseStart);
    listen(GameFlowEvent::PLAYER_PLACED_CARD, &FlowHandlerBO::OnPlaceCard);
    listen(GameFlowEvent::ROUND_START, &FlowHandlerBO::OnRoundStart);
    listen(GameFlowEvent::FUSION_STEP, &FlowHandlerBO::OnFusionStep);
    listen(GameFlowEvent::ROUND_END, &FlowHandlerBO::OnRoundEnd);
    listen(GameFlowEvent::GAME_END, &FlowHandlerBO::OnGameEnd);

    using Hook = void (FlowHandlerBO::*)(ECardChannel);
    struct LaneEvents {
        Hook hook;
        platform::EventType types[3];
    };
    // The three events of a row must stand in the order of LaneIndex, which picks among them:
    // index 1 in the first row is CHANNEL_2_COLLIDE, and the hook is then called with the lane of
    // that index.
    constexpr LaneEvents LANE_EVENTS[] = {
        {&FlowHandlerBO::OnChannelCollide,
         {GameFlowEvent::CHANNEL_1_COLLIDE, GameFlowEvent::CHANNEL_2_COLLIDE,
          GameFlowEvent::CHANNEL_3_COLLIDE}},
        {&FlowHandlerBO::OnMonsterFightDone,
         {GameFlowEvent::CHANNEL_1_MONSTER_FIGHT_DONE, GameFlowEvent::CHANNEL_2_MONSTER_FIGHT_DONE,
          GameFlowEvent::CHANNEL_3_MONSTER_FIGHT_DONE}},
        {&FlowHandlerBO::OnChannelResolved,
         {GameFlowEvent::CHANNEL_1_PLAYED, GameFlowEvent::CHANNEL_2_PLAYED, GameFlowEvent::CHANNEL_3_PLAYED}},
    };
    // The lambda copies hook and lane, since it runs long after the loop variables are gone.
    for (const auto& [hook, types] : LANE_EVENTS)
        for (const ECardChannel lane : LANES)
            mSession.flowEvents->AddEventListener(types[LaneIndex(lane)],
                                                  {this, [this, hook, lane] { (this->*hook)(lane); }});
}

// Only the address of the row is kept, so the row must outlive the director, as the constant rows
// of the table do. It is stored before the early return, so that Row() works for a director
// without decks too. Such a row leaves the session's power-ups alone as well.
void FlowHandlerBO::PassData(const FlowHandlerRow& row) {
    mRow = &row;
    if (row.opponentDeck.empty()) return;
    SetDecks(row.playerDeck, row.opponentDeck);
    mSession.info.playerPowerUpList =
        ItemInstanceCreator::CreatePowerUpFromTemplateIds(row.powerUps, DuelSession::GetTemplateById);
}

// The two sides are stored differently: the opponent's deck stays a list of template ids, while
// the player's becomes card instances.
void FlowHandlerBO::SetDecks(std::span<const std::int32_t> player, std::span<const std::int32_t> opponent) {
    mSession.info.deckId.assign(opponent.begin(), opponent.end());
    mSession.info.selectedDeck =
        ItemInstanceCreator::CreateCardDeckFromTemplateIds(player, DuelSession::GetTemplateById);
}

// Sorts by the lists of the row, not by what was last given to SetDecks. A row without decks
// leaves the order as it is.
void FlowHandlerBO::OrderDecks() {
    if (!mRow || mRow->opponentDeck.empty()) return;
    mSession.duel->CurrentLocalPlayer().GameMat().OrderDeckByTemplateId(mRow->playerDeck);
    mSession.duel->CurrentOpponentPlayer().GameMat().OrderDeckByTemplateId(mRow->opponentDeck);
}

// The lane count starts anew for each side and is doubled to give the place on the mat, so the
// first three cards go to places 0, 2 and 4.
void FlowHandlerBO::LayOpeningCards() {
    for (const Side side : {Side::LOCAL, Side::OPPONENT}) {
        PlayerBO& player = mSession.duel->Player(side);
        player.PickMissingCards();
        int lane = 0;
        for (const CardBO card : player.PlayerHand().CardsInHand()) {
            player.PlayerHand().PlaceCardOnMat(card, 2 * lane++);
            mSession.cards->ShowCardVisual(card.Index());
        }
    }
}

// Input is enabled first, because the next hook may already run before StartPickCardPhase returns.
void FlowHandlerBO::StartPickPhase() {
    EnablePickingPhaseActions();
    mSession.StartPickCardPhase();
}

void FlowHandlerBO::EnablePickingPhaseActions() {
    mSession.hud->SetCanHandleKlangActivation(true);
    mSession.localPlayer->Hand().ActivateMouseEvents();
    mSession.hud->ActivateKlangButton();
}

// Undoes the three steps of EnablePickingPhaseActions; a change to one belongs in the other too.
void FlowHandlerBO::DisablePickPhaseActions() {
    mSession.hud->SetCanHandleKlangActivation(false);
    mSession.hud->DeactivateKlangButton();
    mSession.localPlayer->Hand().DeactivateMouseEvents();
}

void FlowHandlerBO::StartRound() { mSession.duel->rounds->PlayRound(); }
void FlowHandlerBO::ContinueToNextRoundState() { mSession.duel->rounds->PlayNextRoundResultState(); }
void FlowHandlerBO::EndRound() { mSession.OnStateFinished(ECardGameState::PLAY_ROUND); }
void FlowHandlerBO::EndGame() { mSession.gameEnd->ShowEndGame(); }

void FlowHandlerBO::DisplayBubble(std::string_view textId, platform::Callback<void()> continuation,
                                  bool showNext, std::string_view section) {
    // The number of the bubble is kept so that HideBubble names this text, and not one that
    // somebody else has shown since.
    mBubble = mSession.speech->DisplayText(project::Localize(section, textId),
                                           {.showNext = showNext, .onNext = std::move(continuation)});
}

// Works through the list by calling itself: each bubble's continuation holds a copy of the texts
// still to come. With A and B, A is shown while B waits in the lambda, then B with an empty list,
// and the next call runs the continuation. The ids are views, so their characters must live until
// the last bubble; string literals do.
void FlowHandlerBO::DisplayBubbles(std::vector<std::string_view> textIds,
                                   platform::Callback<void()> continuation) {
    if (textIds.empty()) return continuation();
    const std::string_view next = textIds.front();
    textIds.erase(textIds.begin());
    DisplayBubble(next, {this, [this, textIds, continuation] { DisplayBubbles(textIds, continuation); }});
}

void FlowHandlerBO::HideBubble(double fadeSeconds) { mSession.speech->CloseBubble(mBubble, fadeSeconds); }

}  // namespace driftpeak::screen::cardgame

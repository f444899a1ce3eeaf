/*
 * Runs a duel as a lesson in which the klang button stays off until three cards are laid. Cards
 * laid and cards taken back both meet in OnCardCountChanged, which switches the button and the
 * glow against each other. Bubbles hold up the flow at some points, and their callbacks carry it
 * on.
 */
#include "driftpeak/module/cardgame/tutorial/SpellTutorial.hpp"

#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/feedback/animation/CardGlowAnim.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"

namespace driftpeak::screen::cardgame {

namespace {

constexpr int CARDS_TO_WAIT_FOR = 3;
constexpr std::int32_t ROUND_DISPLAY_LAST_TEXT = 4;

}  // namespace

void SpellTutorial::Init() {
    FlowHandlerBO::Init();
    mSession.flowEvents->AddEventListener(GameFlowEvent::PLAYER_REMOVED_CARD,
                                          {this, [this] { OnCardCountChanged(-1); }});
}

void SpellTutorial::OnVisualCreated() {
    mCardGlow = platform::Make<CardGlowAnim>(mSession);
    mSession.hud->DeactivateShuffleButton();
    mSession.hud->LockShuffleButton(true);
}

void SpellTutorial::OnGameStart() {
    FlowHandlerBO::OnGameStart();
    LayOpeningCards();
}

void SpellTutorial::OnPickPhaseStart() {
    if (mSession.RoundCount() > 0) return StartPickPhase();
    DisablePickPhaseActions();
    DisplayBubbles({"SPELL_ROUND_1_START_1", "SPELL_ROUND_1_START_2"},
                   {this, &SpellTutorial::StartFirstPickPhase});
}

void SpellTutorial::StartFirstPickPhase() {
    mCardGlow->StartAnim();
    StartPickPhase();
    // After StartPickPhase, so that the button is off whatever that call did to it.
    mSession.hud->DeactivateKlangButton();
    mSession.hud->SetCanHandleKlangActivation(false);
}

void SpellTutorial::OnCardCountChanged(int change) {
    // The count runs on through all rounds: three cards laid give 3 and the button, taking one
    // back gives 2 and the glow again.
    mPlacedCards += change;
    if (mPlacedCards >= CARDS_TO_WAIT_FOR) {
        mSession.hud->ActivateKlangButton();
        mCardGlow->StopAnim();
    } else {
        mCardGlow->StartAnim();
        mSession.hud->DeactivateKlangButton();
    }
}

void SpellTutorial::OnRoundEnd() {
    // Every path must reach EndRound, at once or through the callback of the bubbles, or the round
    // would not be ended.
    if (mSession.RoundCount() == 1)
        DisplayBubbles({"SPELL_ROUND_1_END_1", "SPELL_ROUND_1_END_2"}, {this, &SpellTutorial::EndRound});
    else if (mSession.RoundCount() == ROUND_DISPLAY_LAST_TEXT)
        DisplayBubble("SPELL_ROUND_4", {this, &SpellTutorial::EndRound});
    else
        EndRound();
}

void SpellTutorial::Dispose() {
    FlowHandlerBO::Dispose();
    mCardGlow.reset();
}

}  // namespace driftpeak::screen::cardgame

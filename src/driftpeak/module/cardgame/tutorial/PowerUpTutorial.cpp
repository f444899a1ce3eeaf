/*
 * Guides the player through laying power-ups, with a mask that leaves open only the tray and the
 * place where the held one can go. In the first round, bubbles and the raised tray lead step by
 * step to `StartLayingPowerUps`; later rounds begin there. From then on, flow events drive it: the
 * count of laid power-ups decides over the Klang button, and the sockets event moves the mask's
 * opening. The mask is one object that is faded in and out, not rebuilt by each caller.
 */
#include "driftpeak/module/cardgame/tutorial/PowerUpTutorial.hpp"

#include "driftpeak/duel/EffectBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"
#include "driftpeak/module/cardgame/feedback/animation/PowerUpSocketGlowAnim.hpp"
#include "driftpeak/module/cardgame/flowhandling/GameFlowEventDispatcher.hpp"
#include "driftpeak/module/cardgame/hud/CardGameHUD.hpp"
#include "driftpeak/module/cardgame/sidebar/PowerUpSideBarUI.hpp"
#include "driftpeak/module/cardgame/sidebar/SidebarHandler.hpp"
#include "driftpeak/module/cardgame/speech/SpeechHandler.hpp"
#include "driftpeak/module/cardgame/tutorial/PowerUpMask.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

namespace tween = platform::tween;
using Step = PowerUpMask::Step;

namespace {

constexpr double MASK_FADE_DURATION = 1.5;   // seconds
constexpr double MASK_FADE_OUT_DELAY = 200;  // milliseconds

// Maps an effect to the place it's dropped on; empty for kinds that this lesson has no opening
// for.
std::optional<Step> FindStep(EffectKind kind) {
    switch (kind) {
        case EffectKind::HEALTH_EFFECT:
            return Step::OPPONENT;
        case EffectKind::DESTROY_CARD_EFFECT:
            return Step::OPPONENT_MONSTERS;
        case EffectKind::CARD_STAT_MODIFIER:
            return Step::PLAYER_MONSTERS;
        default:
            return std::nullopt;
    }
}

}  // namespace

void PowerUpTutorial::Init() {
    FlowHandlerBO::Init();
    const auto listen = [this](platform::EventType type, platform::EventHandler handler) {
        mSession.flowEvents->AddEventListener(type, std::move(handler));
    };
    listen(GameFlowEvent::PLAYER_PLACED_POWERUP, {this, [this] { OnPowerUpCountChanged(1); }});
    listen(GameFlowEvent::PLAYER_REMOVED_POWERUP, {this, [this] { OnPowerUpCountChanged(-1); }});
    listen(GameFlowEvent::DISPLAY_POWER_UP_SOCKETS, {this, &PowerUpTutorial::OnDisplayedSockets});
    listen(GameFlowEvent::POWER_UP_TRAY_RAISED, {this, &PowerUpTutorial::OnPowerUpTrayRaised});
}

void PowerUpTutorial::OnVisualCreated() {
    mMask = platform::Make<PowerUpMask>(mSession.layers->positioner);
    mMask->SetAlpha(0);
    mGlow = platform::Make<PowerUpSocketGlowAnim>(mSession);
    // Fires once per start. The delay gives a following event time to stop it before the mask
    // fades.
    mFadeOutTimer = platform::Make<platform::Timer>(
        MASK_FADE_OUT_DELAY, 1, platform::Callback<void()>(this, &PowerUpTutorial::FadePowerUpMask));
    mSession.hud->DeactivateShuffleButton();
    mSession.hud->LockShuffleButton(true);
}

void PowerUpTutorial::OnGameStart() {
    FlowHandlerBO::OnGameStart();
    LayOpeningCards();
}

void PowerUpTutorial::OnPickPhaseStart() {
    // Stays in force during the explanations, until `StartLayingPowerUps` starts the phase.
    DisablePickPhaseActions();
    if (mSession.RoundCount() > 0) return StartLayingPowerUps();
    mSession.sideBar->PowerUpSideBar()->SetLocked(true);
    ExplainWithoutMask("POWERUP_ROUND1_START1", {this, &PowerUpTutorial::AskForTray});
}

void PowerUpTutorial::ExplainWithoutMask(std::string_view textId, platform::Callback<void()> continuation,
                                         bool showNext) {
    // The bubble comes first, as showing a text sets the veil's visibility anew.
    DisplayBubble(textId, std::move(continuation), showNext);
    mSession.speech->HideNextButtonMask();
}

void PowerUpTutorial::AskForTray() {
    PowerUpSideBarUI& tray = *mSession.sideBar->PowerUpSideBar();
    // Set before the tray is unlocked, so that raising it is taken as the answer.
    mIsAskingForTray = true;
    tray.SetLocked(false);
    mTrayBlocker = mSession.layers->GetLayer(ECGLayerList::POWER_UP_TUTO_MARK_LAYER)
                       .AddChild(tray.CreateBlockerAroundPowerUpButton());
    ExplainWithoutMask("POWERUP_MOVE_TRAY_UP", nullptr, false);
}

void PowerUpTutorial::OnPowerUpTrayRaised() {
    // Raising the tray counts only once, and only after it was asked for.
    if (!std::exchange(mIsAskingForTray, false)) return;
    mTrayBlocker->Discard();
    mSession.sideBar->PowerUpSideBar()->SetLocked(true);
    mMask->GoToStep(Step::TRAY);
    // Fully dark at once, as the text that follows is about the tray.
    AddPowerUpMask(0);
    ExplainWithoutMask("POWERUP_ROUND1_START2", {this, &PowerUpTutorial::StartLayingPowerUps});
}

void PowerUpTutorial::StartLayingPowerUps() {
    mGlow->StartAnim();
    FadePowerUpMask();
    StartPickPhase();
    // Comes after `StartPickPhase`, so that the button is off however that call leaves it.
    mSession.hud->DeactivateKlangButton();
    mSession.hud->SetCanHandleKlangActivation(false);
    // The last round's count would still be at the maximum, and the first power-up laid would turn
    // the Klang button on.
    mPlacedPowerUps = 0;
}

// Below the maximum the glow and the mask are on and the Klang button is off; at the maximum it's
// the other way round. Taking a power-up back returns to the first state.
void PowerUpTutorial::OnPowerUpCountChanged(int change) {
    mPlacedPowerUps += change;
    if (mPlacedPowerUps >= SidebarHandler::MAX_NBR_POWER_UPS_PER_ROUND) {
        mGlow->StopAnim();
        mSession.hud->ActivateKlangButton();
        FadePowerUpMask();
    } else {
        mGlow->StartAnim();
        AddPowerUpMask(MASK_FADE_DURATION);
        mSession.hud->DeactivateKlangButton();
    }
}

void PowerUpTutorial::OnDisplayedSockets(const GameFlowEvent& event) {
    const EffectBO* const effect = event.EventData().effect;
    // No effect means that no power-up needs a target now: the opening goes back to the tray
    // alone, and the mask fades after the delay unless an event with an effect comes sooner.
    if (!effect) {
        mMask->GoToStep(Step::TRAY);
        return mFadeOutTimer->Restart();
    }
    mFadeOutTimer->Stop();
    AddPowerUpMask(MASK_FADE_DURATION);
    // For an effect without a step the opening stays as it was.
    if (const auto step = FindStep(effect->kind)) mMask->GoToStep(*step);
}

void PowerUpTutorial::AddPowerUpMask(double fadeSeconds) {
    mSession.layers->GetLayer(ECGLayerList::POWER_UP_TUTO_MARK_LAYER).AddChild(mMask);
    mMask->SetTouchable(true);
    tween::Finish(mMask);
    if (fadeSeconds == 0) return mMask->SetAlpha(1);
    // The time shrinks with what is left to darken: 1.5 seconds from alpha 0, none from alpha 1.
    tween::To(mMask, fadeSeconds * (1 - mMask->Alpha()), {{tween::ALPHA, 1}});
}

void PowerUpTutorial::FadePowerUpMask() {
    tween::Finish(mMask);
    // The duel can be touched at once, not only when the fade has ended and the mask is removed.
    mMask->SetTouchable(false);
    tween::To(mMask, MASK_FADE_DURATION, {{tween::ALPHA, 0}},
              {.onComplete = {this, [this] { mMask->RemoveFromParent(); }}});
}

void PowerUpTutorial::OnGameEnd() {
    // The duel may end in the middle of the lesson, by a friend's help.
    mGlow->StopAnim();
    FadePowerUpMask();
    // `EndGame` waits until the player has gone through both texts.
    DisplayBubbles({"POWERUP_ROUND1_END1", "POWERUP_ROUND1_END2"}, {this, &PowerUpTutorial::EndGame});
}

void PowerUpTutorial::Dispose() {
    FlowHandlerBO::Dispose();
    if (!mMask) return;
    // The timer's callback works on the mask, so it's stopped before the mask is discarded.
    mFadeOutTimer->Stop();
    mMask->Discard();
    mGlow.reset();
}

}  // namespace driftpeak::screen::cardgame

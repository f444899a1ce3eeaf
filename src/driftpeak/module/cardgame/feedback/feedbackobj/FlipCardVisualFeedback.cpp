/*
 * Turns the target, if it is a card, and the cards of the list in one shared stretch of time. A
 * wait of the same length completes it, not the tweens, so it also ends when no card had to turn.
 */
#include "driftpeak/module/cardgame/feedback/feedbackobj/FlipCardVisualFeedback.hpp"

#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

using platform::Ease;
namespace tween = platform::tween;

namespace {

constexpr double FLIP_DELAY = 150;

}  // namespace

void FlipCardVisualFeedback::Play() {
    const double duration = FLIP_DELAY / Speed();
    // Tweens count in seconds and `Wait` in milliseconds: a speed of 2 gives 0.075 s and 75 ms.
    if (mData.target.IsCard()) Turn(mData.target.AsCard(), duration / 1000);
    for (const CardPlacement& placement : mData.cards) Turn(placement.card, duration / 1000);
    Wait(duration, &FlipCardVisualFeedback::OnFeedbackComplete);
}

// The face shows at once: it opens like a door that stands on its edge.
void FlipCardVisualFeedback::Turn(CardIndex card, double seconds) {
    const auto skin = Skin(card);
    if (skin->IsFaceUp()) return;
    mSession.cards->ShowCardVisual(card);
    skin->SetScaleX(0);
    // As the width grows from 0, x goes back to 0 at the same pace, so the card's middle stays in
    // place.
    skin->SetX(CARD_SIZE / 2);
    tween::To(skin, seconds, {{tween::SCALE_X, 1}, {tween::X, 0}}, {.ease = Ease::QUAD_OUT});
}

}  // namespace driftpeak::screen::cardgame

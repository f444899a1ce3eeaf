/*
 * Puts each card of the list on its slot, lets it shrink into place, and then plays a clip around
 * each. The fall is timed by a single wait, not by the tweens. The clips are counted down as they
 * end, and the last one completes the animation.
 */
#include "driftpeak/module/cardgame/feedback/feedbackobj/PlaceAICardFeedback.hpp"

#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

namespace tween = platform::tween;

namespace {

constexpr platform::Point CARD_APPEAR_OFFSET{-17.45, -19.65};
constexpr double DROP_TIME = 0.12;  // seconds, at any speed

}  // namespace

void PlaceAICardFeedback::Play() {
    // Without cards no clip would end and the count would never come to 0, so the delay of the
    // base class completes the animation.
    if (mData.cards.empty()) return FeedbackBO::Play();
    for (const CardPlacement& placement : mData.cards) {
        mSession.cards->PlaceOnMat(placement.card, placement.slot);
        mSession.cards->ShowCardVisual(placement.card, false);
        Drop(*Skin(placement.card));
    }
    Wait(DROP_TIME * 1000, &PlaceAICardFeedback::Land);
}

// The card falls onto its slot from above, so it looks larger at first.
void PlaceAICardFeedback::Drop(CardSkin& skin) {
    constexpr double HEIGHT = 1.5;
    skin.SetScale(HEIGHT);
    // The card scales from its corner, so it is moved back by half of what it has grown: a size of
    // 100 gives -25 on both axes. The middle then stays over the slot during the fall.
    skin.SetPosition(CARD_SIZE / 2 * (1 - HEIGHT), CARD_SIZE / 2 * (1 - HEIGHT));
    tween::To(&skin, DROP_TIME, {{tween::SCALE_X, 1}, {tween::SCALE_Y, 1}, {tween::X, 0}, {tween::Y, 0}},
              {.ease = platform::Ease::QUAD_IN});
}

// Lets dust fly up around the cards that have fallen.
void PlaceAICardFeedback::Land() {
    // The full count is set before the first clip starts, so that no clip can end against a count
    // that is too low.
    mClipsToCome = mData.cards.size();
    for (const CardPlacement& placement : mData.cards) {
        const platform::Point slot =
            mSession.layers->positioner.PositionOf(PlaymatContainer(Side::OPPONENT, placement.slot));
        PlayClip(platform::Make<FeedbackClip>("cardbattleanim_cardappear"),
                 {slot.x + CARD_APPEAR_OFFSET.x, slot.y + CARD_APPEAR_OFFSET.y},
                 &PlaceAICardFeedback::OnClipPlayed);
    }
    mSession.sounds->PlaySFX(ESoundEffects::DUEL_CARD_TO_GRAVEYARD);
}

void PlaceAICardFeedback::OnClipPlayed() {
    if (--mClipsToCome == 0) OnFeedbackComplete();
}

}  // namespace driftpeak::screen::cardgame

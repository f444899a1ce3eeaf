/*
 * Takes the skins of both cards away, puts the result on its slot face up and starts a clip over
 * it. The delay of the base class then completes the animation, since the clip is given no
 * callback.
 */
#include "driftpeak/module/cardgame/feedback/feedbackobj/FusionFeedback.hpp"

#include "driftpeak/module/cardgame/card/CardSkins.hpp"

namespace driftpeak::screen::cardgame {

namespace {

constexpr platform::Point EFFECT_ACTIVATION_OFFSET{-45.2, -44.05};

}  // namespace

// The replay doesn't wait for the clip.
void FusionFeedback::Play() {
    for (const DuelObject card : {mData.target, mData.source}) Skin(card.AsCard())->RemoveFromParent();
    const CardBO result = Card(mData.result);
    mSession.cards->PlaceOnMat(result.Index(), result.CurrentCardSlot());
    mSession.cards->ShowCardVisual(result.Index());
    Skin(result.Index())->DisplayImmune(result.IsInvincible());  // it is if one of the two was
    // Measured only now, because the card has its new place only once it lies on the mat.
    const platform::Point card = GetAbsoluteCardPosition(result.Index());
    ShowClip(platform::Make<FeedbackClip>("cardbattleanim_effecttrigger"),
             {card.x + EFFECT_ACTIVATION_OFFSET.x, card.y + EFFECT_ACTIVATION_OFFSET.y});
    FeedbackBO::Play();
}

}  // namespace driftpeak::screen::cardgame

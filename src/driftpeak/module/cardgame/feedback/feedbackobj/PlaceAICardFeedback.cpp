#include "driftpeak/module/cardgame/feedback/feedbackobj/PlaceAICardFeedback.hpp"

#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"

namespace driftpeak::screen::cardgame {

namespace {

constexpr platform::Point CARD_APPEAR_OFFSET{-17.45, -19.65};

}  // namespace

void PlaceAICardFeedback::Play() {
    if (mData.cards.empty()) return FeedbackBO::Play();
    mClipsToCome = mData.cards.size();
    for (const CardPlacement& placement : mData.cards) {
        mSession.cards->PlaceOnMat(placement.card, placement.slot);
        mSession.cards->ShowCardVisual(placement.card, false);
        const platform::Point card = GetAbsoluteCardPosition(placement.card);
        PlayClip(platform::Make<FeedbackClip>("cardbattleanim_cardappear"),
                 {card.x + CARD_APPEAR_OFFSET.x, card.y + CARD_APPEAR_OFFSET.y},
                 &PlaceAICardFeedback::OnClipPlayed);
    }
    mSession.sounds->PlaySFX(ESoundEffects::DUEL_CARD_TO_GRAVEYARD);
}

void PlaceAICardFeedback::OnClipPlayed() {
    if (--mClipsToCome == 0) OnFeedbackComplete();
}

}  // namespace driftpeak::screen::cardgame

#include "driftpeak/module/cardgame/feedback/feedbackobj/PlaceAICardFeedback.hpp"

#include "driftpeak/module/cardgame/card/CardSkins.hpp"
#include "driftpeak/module/cardgame/sound/SoundHandler.hpp"
#include "platform/tween/Tween.hpp"

namespace driftpeak::screen::cardgame {

namespace tween = platform::tween;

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
        Drop(*Skin(placement.card));
        PlayClip(platform::Make<FeedbackClip>("cardbattleanim_cardappear"),
                 {card.x + CARD_APPEAR_OFFSET.x, card.y + CARD_APPEAR_OFFSET.y},
                 &PlaceAICardFeedback::OnClipPlayed);
    }
    mSession.sounds->PlaySFX(ESoundEffects::DUEL_CARD_TO_GRAVEYARD);
}

// From above, which makes it look larger at first.
void PlaceAICardFeedback::Drop(CardSkin& skin) {
    constexpr double HEIGHT = 1.5;
    skin.SetScale(HEIGHT);
    skin.SetPosition(CARD_SIZE / 2 * (1 - HEIGHT), CARD_SIZE / 2 * (1 - HEIGHT));
    tween::To(&skin, 0.12, {{tween::SCALE_X, 1}, {tween::SCALE_Y, 1}, {tween::X, 0}, {tween::Y, 0}},
              {.ease = platform::Ease::QUAD_IN});
}

void PlaceAICardFeedback::OnClipPlayed() {
    if (--mClipsToCome == 0) OnFeedbackComplete();
}

}  // namespace driftpeak::screen::cardgame

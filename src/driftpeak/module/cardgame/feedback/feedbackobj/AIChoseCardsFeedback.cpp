/*
 * Waits, then plays a small vanishing clip for each chosen card, one below the other, and ends
 * when the last clip has ended. `mClipsToCome` counts the clips that still run.
 */
#include "driftpeak/module/cardgame/feedback/feedbackobj/AIChoseCardsFeedback.hpp"

namespace driftpeak::screen::cardgame {

namespace {

constexpr double WAIT_DELAY_TIME = 1500;
constexpr double DISAPPEAR_ANIM_SCALE = 0.25;
constexpr double DISAPPEAR_ANIM_OFFSET_Y = 33;                // from card to card
constexpr platform::Point DISAPPEAR_ANIM_OFFSET{-6.5, -6.5};  // from the hand's corner

}  // namespace

// A pause, as if the opponent had to think.
void AIChoseCardsFeedback::Play() { Wait(WAIT_DELAY_TIME / Speed(), &AIChoseCardsFeedback::PlayDisappear); }

void AIChoseCardsFeedback::PlayDisappear() {
    // Without cards no clip would ever end, and so neither would the feedback.
    if (mData.cards.empty()) return OnFeedbackComplete();
    const platform::Point hand = mSession.layers->positioner.PositionOf(ECardGameContainer::AI_PLAYER_HAND);
    platform::Point position{hand.x + DISAPPEAR_ANIM_OFFSET.x, hand.y + DISAPPEAR_ANIM_OFFSET.y};
    // Set in full before the first clip starts, so that a clip that ends early can't bring the
    // count to 0 too soon.
    mClipsToCome = mData.cards.size();
    // For a hand at y 100, the clips lie at 93.5, 126.5 and 159.5.
    for (std::size_t i = 0; i < mData.cards.size(); ++i, position.y += DISAPPEAR_ANIM_OFFSET_Y) {
        const auto clip = platform::Make<FeedbackClip>("cardbattleanim_disappear");
        clip->SetScale(DISAPPEAR_ANIM_SCALE);
        PlayClip(clip, position, &AIChoseCardsFeedback::OnClipPlayed);
    }
}

void AIChoseCardsFeedback::OnClipPlayed() {
    if (--mClipsToCome == 0) OnFeedbackComplete();
}

}  // namespace driftpeak::screen::cardgame
